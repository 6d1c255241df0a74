#pragma once

#include "economy/items/ItemKind.h"
#include "web/client/WebCallbacks.h"

#include <vector>

/// A skin of a character or weapon. What the player has of it is looked up whenever it is asked for.
struct CatalogueSkin
{
    /// The skin with an id, if the game has it.
    static std::optional<CatalogueSkin> Find(ItemKind kind, const std::optional<std::string>& id);

    /// The skins that the inventory lists for an item, the rarest last.
    static std::vector<CatalogueSkin> ListedFor(ItemKind kind, const std::string& itemId);

    ItemKind Kind{};
    std::string Id;
    std::string ItemId;
    std::string Name;
    ::Rarity Rarity{};
    int32_t Price = 0; ///< in thorium, besides the cards
    int32_t CardCost = 0;
    int32_t LevelLock = 0;

    bool IsOwned() const;

    /// Whether the player's level is too low for it.
    bool IsLocked() const;

    /// How many of its cards the player has, and how many he needs: none once he owns it.
    int32_t Cards() const;
    int32_t CardsNeeded() const { return IsOwned() ? 0 : CardCost; }

    /// Whether nothing but thorium is wanting to unlock it.
    bool CanUnlock() const { return !IsLocked() && !IsOwned() && Cards() >= CardCost; }

    /// Asks the service to unlock it, and books that before it calls back.
    void Unlock(std::function<void()> onSuccess, OnWebError onError) const;
};

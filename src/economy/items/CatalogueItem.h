#pragma once

#include "economy/items/CatalogueSkin.h"
#include "web/records/Inventory.h"
#include "web/records/Progression.h"

/// A character or a weapon of the game. What the player has of it is looked up whenever it is asked for, since replies
/// of the service replace his items.
struct CatalogueItem
{
    explicit CatalogueItem(const Models::Character& character);
    explicit CatalogueItem(const Models::Weapon& weapon);

    /// The item with an id, if the game has it.
    static std::optional<CatalogueItem> Find(ItemKind kind, const std::optional<std::string>& id);

    /// The items that the inventory lists, in the order in which the player's level unlocks them.
    static std::vector<CatalogueItem> Listed(ItemKind kind);

    /// Makes the items in a reply those that the player owns, each still in the skin that he has chosen for it. A reply
    /// without any changes nothing.
    static void TakeOwned(ItemKind kind, const Models::Inventory& reply);

    ItemKind Kind{};
    std::string Id;
    std::string Name;
    std::string Description;
    std::string Prefab;
    int32_t LevelLock = 0;
    int32_t MaxLevel = 0;

    bool IsOwned() const;

    /// Whether the player's level is too low for it.
    bool IsLocked() const;

    /// Gives it to the player at its first level, unless he owns it.
    void Acquire() const;

    /// Its level; the first unless it is owned.
    int32_t Level() const;

    /// How many of its cards the player has, and how many the next level takes: none at the highest.
    int32_t Cards() const;
    int32_t CardsNeeded() const { return Level() < MaxLevel ? UpgradeCost().CardCost : 0; }

    /// What the next level costs.
    Models::ItemUpgradeCost UpgradeCost() const;

    /// Whether nothing but thorium is wanting for the next level.
    bool CanUpgrade() const { return Cards() > 0 && Level() < MaxLevel && Cards() >= CardsNeeded(); }

    /// Asks the service for the next level, and books that before it calls back.
    void Upgrade(std::function<void()> onSuccess, OnWebError onError) const;

    /// The id of the skin that it wears, which is empty for its own look, and that skin.
    std::string SkinId() const;
    std::optional<CatalogueSkin> Skin() const { return CatalogueSkin::Find(Kind, SkinId()); }

    /// Lets it wear another skin, if it is owned. The service hears of that only by SendSkin.
    void Wear(const std::string& skinId) const;
    void SendSkin(OnWebError onError) const;

private:
    CatalogueItem(ItemKind kind, const auto& record);
};

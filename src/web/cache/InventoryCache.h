#pragma once

#include "engine/base/Event.h"
#include "ui/events/UIGroup.h"
#include "web/cache/RecordMap.h"
#include "web/records/Inventory.h"
#include "web/records/RecordEnumerations.h"

#include <map>

/// What the player owns: items, looks for them, and the cards that unlock and upgrade both.
class InventoryCache
{
public:
    static constexpr int32_t FIRST_LEVEL = 1; ///< of an item

    static RecordMap<&Models::LoadoutCharacter::Id> InventoryCharacters;
    static RecordMap<&Models::LoadoutWeapon::Id> InventoryWeapons;
    static RecordMap<&Models::LoadoutKit::Id> InventoryKits;
    static RecordMap<&Models::InventoryCharacterSkin::CharacterSkinId> InventoryCharacterSkins;
    static RecordMap<&Models::InventoryWeaponSkin::WeaponSkinId> InventoryWeaponSkins;
    static RecordMap<&Models::InventoryContraband::ContrabandId> InventoryContraband;

    /// The cards of a type, by the item or skin that they are for.
    using Cards = RecordMap<&Models::InventoryCard::Id>;
    static std::map<CardType, Cards> InventoryCards;

    /// Raised when the player gets something that the menus should mark as new: its id, the part of the menus that
    /// shows it, and the item that it belongs to, or an empty text.
    static inline Event<const std::string&, UITag, const std::string&> OnBadgeAdded;

    /// Raised when the player no longer has what was marked.
    static inline Event<const std::string&> OnBadgeRemoved;

    /// Takes all that the service says the player owns.
    static void SetInventory(const Models::Inventory& inventory);

    /// Add an item of the game at its first level.
    static void AddInventoryCharacter(const Models::Character& character);
    static void AddInventoryWeapon(const Models::Weapon& weapon);

    /// Add and remove a skin, together with its mark.
    static void AddInventoryCharacterSkin(const std::shared_ptr<Models::InventoryCharacterSkin>& skin);
    static void AddInventoryWeaponSkin(const std::shared_ptr<Models::InventoryWeaponSkin>& skin);
    static void RemoveInventoryCharacterSkin(const std::string& skinId);
    static void RemoveInventoryWeaponSkin(const std::string& skinId);

    /// How many cards of an item or skin the player has.
    static int32_t GetCardQuantity(const std::optional<std::string>& cardId, CardType type);

    /// Adds cards to those that the player has. Marked are the first ones of an item, and those of a skin once they
    /// suffice to unlock it.
    static void AddCards(const std::shared_ptr<Models::InventoryCard>& cards, CardType type);

    /// Takes cards that were spent.
    static void RemoveCards(const std::optional<std::string>& cardId, CardType type, int32_t quantity);
};

#pragma once

#include "web/cache/RecordMap.h"
#include "web/records/Inventory.h"
#include "web/records/Progression.h"

/// What is known of single items: how they look, how strong they are, and what it costs to make them stronger. An item
/// is given as one of the game or as one of the player's own.
class ItemDetails
{
public:
    using UpgradeCost = std::shared_ptr<Models::ItemUpgradeCost>;

    /// The skin on the player's own item, or null.
    static std::shared_ptr<Models::CharacterSkin> GetCurrentSkin(const Models::Character& character);
    static std::shared_ptr<Models::WeaponSkin> GetCurrentSkin(const Models::Weapon& weapon);

    /// The level of the player's own item; the first for one that the player doesn't own.
    static int32_t GetCurrentLevel(const Models::Character& character);
    static int32_t GetCurrentLevel(const Models::Weapon& weapon);

    /// The level up to which an item can be upgraded.
    static int32_t GetMaxLevel(const Models::LoadoutCharacter& character);
    static int32_t GetMaxLevel(const Models::LoadoutWeapon& weapon);

    /// What the next upgrade of an item costs. At its highest level that is the cost of the last one.
    static UpgradeCost GetUpgradeCost(const Models::Character& character);
    static UpgradeCost GetUpgradeCost(const Models::Weapon& weapon);
    static UpgradeCost GetUpgradeCost(const Models::LoadoutCharacter& character);
    static UpgradeCost GetUpgradeCost(const Models::LoadoutWeapon& weapon);

    /// What it costs to upgrade any item to a level.
    static UpgradeCost GetUpgradeCost(int32_t level, int32_t maxLevel);

    /// What an item does at its level; null, and an error in the log, when the game has no such item or level.
    static std::shared_ptr<Models::CharacterProperties>
    GetCharacterProperties(const Models::LoadoutCharacter& character);
    static std::shared_ptr<Models::WeaponProperties> GetWeaponProperties(const Models::LoadoutWeapon& weapon);

    /// The kind of a weapon; none, and an error in the log, when the game doesn't know it.
    static WeaponType GetWeaponType(const std::optional<std::string>& weaponId);
};

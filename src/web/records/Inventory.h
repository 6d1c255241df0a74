#pragma once

#include "engine/base/DateTime.h"
#include "web/records/Characters.h"
#include "web/records/Loadout.h"
#include "web/records/Weapons.h"

namespace Velunor::Api::Models
{
/// Cards of one item.
struct InventoryCard
{
    std::optional<std::string> Id; ///< the item's
    int32_t Quantity = 0;
    std::optional<std::string> Rarity; ///< a Rarity

    DESCRIBE(InventoryCard, Id, Quantity, Rarity)
};

/// Cards of one character.
struct InventoryCharacterCard : InventoryCard
{
    DESCRIBE_AFTER(InventoryCard, InventoryCharacterCard)
};

/// A character skin that the player owns.
struct InventoryCharacterSkin
{
    std::optional<std::string> CharacterId;
    std::optional<std::string> CharacterSkinId;
    std::optional<std::string> Prefab; ///< only travels
    std::optional<std::string> Id;

    DESCRIBE(InventoryCharacterSkin, CharacterId, CharacterSkinId, Prefab, Id)
};

/// A weapon skin that the player owns.
struct InventoryWeaponSkin
{
    std::optional<std::string> WeaponId;
    std::optional<std::string> WeaponSkinId;
    std::optional<std::string> Id;

    DESCRIBE(InventoryWeaponSkin, WeaponId, WeaponSkinId, Id)
};

/// Special items of one kind that the player owns.
struct InventoryContraband
{
    std::optional<std::string> Id;
    std::optional<std::string> ContrabandId; ///< their kind
    int32_t Quantity = 0;                    ///< uses left

    DESCRIBE(InventoryContraband, Id, ContrabandId, Quantity)
};

/// A supply crate that the player owns.
struct InventoryCrate
{
    std::optional<std::string> Id;
    bool IsUnlocking = false;
    std::optional<std::string> LeagueEarned;
    int32_t SlotId = 0; ///< 0 for the daily crate, from 1 to 4 for won ones, -1 for a bought one
    DateTime UnlockStartTime;
    std::optional<std::string> Type; ///< the id of a Crate

    DESCRIBE(InventoryCrate, Id, IsUnlocking, LeagueEarned, SlotId, UnlockStartTime, Type)
};

/// All that the player owns.
struct Inventory
{
    std::optional<std::string> Id;
    ListOf<LoadoutCharacter> Characters;
    ListOf<InventoryCharacterSkin> CharacterSkins;
    ListOf<LoadoutWeapon> Weapons;
    ListOf<LoadoutKit> Kits;
    ListOf<InventoryContraband> Contraband;
    ListOf<InventoryWeaponSkin> WeaponSkins;
    ListOf<InventoryCrate> Crates;
    ListOf<InventoryCard> CharacterCards;
    ListOf<InventoryCard> CharacterSkinCards;
    ListOf<InventoryCard> WeaponCards;
    ListOf<InventoryCard> WeaponSkinCards;

    DESCRIBE(Inventory, Id, Characters, CharacterSkins, Weapons, Kits, Contraband, WeaponSkins, Crates, CharacterCards,
             CharacterSkinCards, WeaponCards, WeaponSkinCards)
};

/// The outcome of an upgrade.
struct InventoryCardUpgrade
{
    std::optional<std::string> Id;
    int32_t Quantity = 0;
    int32_t ThoriumBalance = 0;                        ///< only travels
    std::shared_ptr<CharacterProperties> NewCharacter; ///< only travels
    std::shared_ptr<WeaponProperties> NewWeapon;       ///< only travels

    DESCRIBE(InventoryCardUpgrade, Id, Quantity, ThoriumBalance, NewCharacter, NewWeapon)
};

/// The skins that were in a crate.
struct InventoryOpenSupplyCrateResult
{
    std::optional<std::string> InventoryId;              ///< only travels
    std::optional<std::string> InventoryWeaponSkinId;    ///< only travels
    std::optional<std::string> InventoryCharacterSkinId; ///< only travels

    DESCRIBE(InventoryOpenSupplyCrateResult, InventoryId, InventoryWeaponSkinId, InventoryCharacterSkinId)
};
}

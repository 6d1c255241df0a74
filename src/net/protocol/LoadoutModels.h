#pragma once

#include "engine/base/Describe.h"
#include "net/protocol/RoomEnumerations.h"

#include <optional>
#include <string>

// What a player carries, as rooms send it.

/// A character with its upgrade level and skin.
struct PhotonCharacter
{
    std::optional<std::string> Id;
    int32_t Level = 0;
    std::optional<std::string> SkinId;

    DESCRIBE(PhotonCharacter, Id, Level, SkinId)
};

/// A weapon with its upgrade level and skin.
struct PhotonWeapon
{
    std::optional<std::string> Id;
    int32_t Level = 0;
    std::optional<std::string> SkinId;

    /// The weapon of an empty slot.
    static PhotonWeapon None() { return {"", 1, ""}; }

    /// Whether the slot is empty.
    bool IsNullOrEmpty() const { return !Id || Id->empty(); }

    DESCRIBE(PhotonWeapon, Id, Level, SkinId)
};

/// A kit.
struct PhotonKit
{
    std::optional<std::string> Id;

    /// Stands for no kit.
    static PhotonKit None() { return {""}; }

    DESCRIBE(PhotonKit, Id)
};

/// A whole loadout; any part may be missing.
struct PhotonLoadout
{
    std::optional<PhotonCharacter> Character;
    std::optional<PhotonWeapon> MeleeWeapon;
    std::optional<PhotonWeapon> PrimaryWeapon;
    std::optional<PhotonWeapon> SecondaryWeapon;
    std::optional<PhotonKit> Kit;

    /// The weapon of a slot; an unknown slot counts as the primary one.
    const std::optional<PhotonWeapon>& GetWeapon(WeaponSlotType slot) const
    {
        return slot == WeaponSlotType::MeleeWeapon       ? MeleeWeapon
               : slot == WeaponSlotType::SecondaryWeapon ? SecondaryWeapon
                                                         : PrimaryWeapon;
    }

    DESCRIBE(PhotonLoadout, Character, MeleeWeapon, PrimaryWeapon, SecondaryWeapon, Kit)
};

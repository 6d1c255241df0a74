#pragma once

#include <cstdint>

/// What a tile or a row stands for.
enum class InventoryItemUIType : uint8_t
{
    None,
    Weapon,
    WeaponMod,
    Kit,
    WeaponSkin,
    CharacterSkin,
    SupplyCrate = 7,
    Character
};

#pragma once

#include "engine/base/Enumeration.h"

/// The ways in which a figure holds a weapon.
enum class WeaponAnimType
{
    Infected = -1,
    Fists,
    Jericho,
    Akimbo,
    Plutonium,
    ShrinkRay,
    SinglePistol,
    Minigun,
    TwoHandPistol,
    BigSMG
};
ENUMERATION(WeaponAnimType, Infected, Fists, Jericho, Akimbo, Plutonium, ShrinkRay, SinglePistol, Minigun,
            TwoHandPistol, BigSMG)

/// The hands that hold a thing.
enum class Handedness
{
    Right,
    Left,
    Both
};
ENUMERATION(Handedness, Right, Left, Both)

#pragma once

#include "engine/base/Enumeration.h"

/// The teams of a match.
enum class TeamID
{
    None,
    Infected,
    Alpha,
    Delta
};
ENUMERATION(TeamID, None, Infected, Alpha, Delta)

/// The places of a loadout that hold a weapon.
enum class WeaponSlotType
{
    MeleeWeapon,
    PrimaryWeapon,
    SecondaryWeapon
};
ENUMERATION(WeaponSlotType, MeleeWeapon, PrimaryWeapon, SecondaryWeapon)

/// Where a hit lands.
enum class BodyPart
{
    Body,
    Head,
    Nuts,
    UpperBody,
    RightUpperArm,
    RightForearm,
    LeftUpperArm,
    LeftForearm,
    RightUpperLeg,
    RightLowerLeg,
    LeftUpperLeg,
    LeftLowerLeg
};
ENUMERATION(BodyPart, Body, Head, Nuts, UpperBody, RightUpperArm, RightForearm, LeftUpperArm, LeftForearm,
            RightUpperLeg, RightLowerLeg, LeftUpperLeg, LeftLowerLeg)

/// What ended a player's life.
enum class PlayerDeathType
{
    None,
    Disconnected,
    Suicided,
    Killed,
    Falling,
    Infected,
    Crushed,
    Exploded,
    Poisoned
};
ENUMERATION(PlayerDeathType, None, Disconnected, Suicided, Killed, Falling, Infected, Crushed, Exploded, Poisoned)

/// What a player scores for.
enum class PlayerScoreType
{
    None,
    Kill,
    HeadshotKill,
    PlayerSave,
    Objective,
    Domination,
    Revenge,
    LastManStanding,
    FirstInfection,
    Infection,
    InfectionSurvival,
    DoubleKill,
    TripleKill,
    QuadKill,
    MegaKill,
    UberKill
};
ENUMERATION(PlayerScoreType, None, Kill, HeadshotKill, PlayerSave, Objective, Domination, Revenge, LastManStanding,
            FirstInfection, Infection, InfectionSurvival, DoubleKill, TripleKill, QuadKill, MegaKill, UberKill)

/// What a player tells the weapon.
enum class PlayerCommandType
{
    None,
    Fire,
    Reload,
    MachinegunFire
};
ENUMERATION(PlayerCommandType, None, Fire, Reload, MachinegunFire)

/// What a timed effect does to a player.
enum class EffectType
{
    None,
    KnockBack,
    Stun,
    Tracer,
    SpeedMultiplier,
    DamageMultiplier,
    Invulnerability
};
ENUMERATION(EffectType, None, KnockBack, Stun, Tracer, SpeedMultiplier, DamageMultiplier, Invulnerability)

/// What happens to a door.
enum class DoorAction
{
    Open,
    Close,
    Unlock,
    Lock
};
ENUMERATION(DoorAction, Open, Close, Unlock, Lock)

/// How far a fuel container is.
enum class FuelContainerState
{
    Closed,
    Extracting,
    Jammed,
    Extracted,
    Collected
};
ENUMERATION(FuelContainerState, Closed, Extracting, Jammed, Extracted, Collected)

/// What a player does at a fuel container.
enum class FuelContainerAction
{
    StartSwitchOn,
    CancelSwitchOn,
    Collect
};
ENUMERATION(FuelContainerAction, StartSwitchOn, CancelSwitchOn, Collect)

/// How a player moves; the values are flags.
enum class PlayerStates : uint8_t
{
    None = 0,
    Grounded = 1,
    Sprint = 2,
    Walking = 4,
    Teleporting = 8
};
ENUMERATION(PlayerStates, None, Grounded, Sprint, Walking, Teleporting)

constexpr PlayerStates operator|(PlayerStates left, PlayerStates right)
{
    return static_cast<PlayerStates>(static_cast<int>(left) | static_cast<int>(right));
}

constexpr PlayerStates operator&(PlayerStates left, PlayerStates right)
{
    return static_cast<PlayerStates>(static_cast<int>(left) & static_cast<int>(right));
}

constexpr PlayerStates operator~(PlayerStates states)
{
    return static_cast<PlayerStates>(~static_cast<int>(states));
}

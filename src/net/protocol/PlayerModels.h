#pragma once

#include "net/protocol/LoadoutModels.h"
#include "net/protocol/ShortVector3.h"

// What happens to players, as rooms send it. A player is known by a number of one byte, an angle is one byte (see
// AngleConversion), and a time is in milliseconds since the room was made.

/// A player who enters the match.
struct PhotonPlayerState
{
    uint8_t PhotonNumber = 0;
    int32_t ActorNumber = 0; ///< the player's number in the room service
    std::optional<std::string> PlayerId;
    std::optional<std::string> Name;
    int16_t MaxHealth = 0;
    int16_t Health = 0;
    ::TeamID TeamID{};
    std::optional<PhotonLoadout> Loadout;

    DESCRIBE(PhotonPlayerState, PhotonNumber, ActorNumber, PlayerId, Name, MaxHealth, Health, TeamID, Loadout)
};

/// A player who comes to life, for the first time or again.
struct PhotonPlayerRespawn
{
    uint8_t PhotonNumber = 0;
    std::optional<std::string> Name;
    int16_t Health = 0;
    int16_t MaxHealth = 0;
    ShortVector3 Position;
    uint8_t Rotation = 0; ///< where the player looks
    TeamID Team{};
    std::optional<PhotonLoadout> Loadout;

    DESCRIBE(PhotonPlayerRespawn, PhotonNumber, Name, Health, MaxHealth, Position, Rotation, Team, Loadout)
};

/// The death of a player.
struct PhotonPlayerDeath
{
    PlayerDeathType DeathType{};
    uint8_t VictimPhotonNumber = 0;
    uint8_t AttackerPhotonNumber = 0;
    int32_t ItemId = 0; ///< the object of the match that caused it
    ::BodyPart BodyPart{};
    ShortVector3 Force; ///< pushes the body

    DESCRIBE(PhotonPlayerDeath, DeathType, VictimPhotonNumber, AttackerPhotonNumber, ItemId, BodyPart, Force)
};

/// Where a player was at one moment.
struct PhotonCharacterState
{
    uint8_t PhotonNumber = 0;
    ShortVector3 Position;
    uint8_t HorizontalRotation = 0;
    uint8_t VerticalRotation = 0;
    PlayerStates PlayerState{};
    uint32_t Time = 0;

    DESCRIBE(PhotonCharacterState, PhotonNumber, Position, HorizontalRotation, VerticalRotation, PlayerState, Time)
};

/// What a player tells the weapon in hand.
struct PhotonPlayerCommand
{
    uint8_t PhotonNumber = 0;
    PlayerCommandType Command{};
    int32_t Value = 0; ///< 1 when continuous fire starts, else 0

    DESCRIBE(PhotonPlayerCommand, PhotonNumber, Command, Value)
};

/// The ammunition of a weapon.
struct PhotonAmmoPool
{
    WeaponSlotType WeaponSlot{};
    int32_t CurrentMagazine = 0;
    int32_t AmmoPool = 0; ///< in reserve

    DESCRIBE(PhotonAmmoPool, WeaponSlot, CurrentMagazine, AmmoPool)
};

/// An effect on a player for some time.
struct PhotonActiveEffect
{
    std::optional<std::string> Source; ///< a later effect from the same source replaces the earlier one
    EffectType Effect{};
    float Magnitude = 0; ///< the factor of a multiplier
    uint32_t FinishTime = 0;

    DESCRIBE(PhotonActiveEffect, Source, Effect, Magnitude, FinishTime)
};

/// The hits of one frame on one part of a player's body.
struct PlayerHitData
{
    uint8_t VictimPhotonNumber = 0;
    ::BodyPart BodyPart{};
    int32_t HitCount = 0;

    DESCRIBE(PlayerHitData, VictimPhotonNumber, BodyPart, HitCount)
};

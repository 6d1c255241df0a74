#pragma once

#include "engine/base/Enumeration.h"

/// The modes of a match; a room's server plugin bears its mode's name.
enum class GameMode
{
    None,
    Training,
    Scavenge,
    Elimination,
    Mayhem,
    TeamDeathmatch,
    Infected
};
ENUMERATION(GameMode, None, Training, Scavenge, Elimination, Mayhem, TeamDeathmatch, Infected)

/// What a room was opened for.
enum class RoomType
{
    Matchmaking,
    Party,
    SinglePlayer
};
ENUMERATION(RoomType, Matchmaking, Party, SinglePlayer)

/// The phases of a match; none is 0.
enum class MatchState
{
    None = -1,
    Loading = 1,
    Warmup,
    Training,
    Finished,
    Scavenge,
    Elimination,
    Mayhem,
    TeamDeathmatch,
    Infected
};
ENUMERATION(MatchState, None, Loading, Warmup, Training, Finished, Scavenge, Elimination, Mayhem, TeamDeathmatch,
            Infected)

/// How hard a mission is.
enum class Difficulty
{
    Easy,
    Normal,
    Hard,
    Nightmare,
    HellOnEarth
};
ENUMERATION(Difficulty, Easy, Normal, Hard, Nightmare, HellOnEarth)

/// How far a map is; only finished ones are offered to all.
enum class MapStatus
{
    ComingSoon,
    Development,
    Staging,
    Production
};
ENUMERATION(MapStatus, ComingSoon, Development, Staging, Production)

/// The kinds of weapons.
enum class WeaponType
{
    None,
    Melee,
    Handgun,
    AssaultRifle,
    MachineGun,
    Shotgun,
    SniperRifle,
    Launcher,
    Special
};
ENUMERATION(WeaponType, None, Melee, Handgun, AssaultRifle, MachineGun, Shotgun, SniperRifle, Launcher, Special)

/// How a computer-controlled character acts.
enum class BehaviourType
{
    Default,
    Screamer
};
ENUMERATION(BehaviourType, Default, Screamer)

/// What a spawn point is for.
enum class SpawnPointType
{
    TrainingEntrance,
    TrainingShootingRange,
    Deathmatch,
    TeamDeathmatch,
    Cooperative,
    Infected
};
ENUMERATION(SpawnPointType, TrainingEntrance, TrainingShootingRange, Deathmatch, TeamDeathmatch, Cooperative, Infected)

/// What a teleporter does besides.
enum class TeleportType
{
    Normal,
    Infector,
    Disinfector
};
ENUMERATION(TeleportType, Normal, Infector, Disinfector)

/// What a power-up makes stronger.
enum class PowerupType
{
    None,
    Damage,
    Speed
};
ENUMERATION(PowerupType, None, Damage, Speed)

/// Whether players or teams are ranked.
enum class RankType
{
    Normal,
    Team
};
ENUMERATION(RankType, Normal, Team)

/// What a ranking goes by.
enum class RankSorting
{
    Score,
    Kill
};
ENUMERATION(RankSorting, Score, Kill)

#pragma once

#include "web/records/Record.h"

// All of this only travels.

namespace Velunor::Api::Models
{
/// How many infected there are for a number of players.
struct MapInfectedAmounts
{
    int32_t AmountOfPlayers = 0;
    int32_t MinimumInfectedThreshold = 0;
    int32_t MaximumInfectedThreshold = 0;

    DESCRIBE(MapInfectedAmounts, AmountOfPlayers, MinimumInfectedThreshold, MaximumInfectedThreshold)
};

/// How likely a kind of infected is.
struct MapInfectedSpawnChance
{
    std::optional<std::string> InfectedType;
    int32_t SpawnChance = 0;

    DESCRIBE(MapInfectedSpawnChance, InfectedType, SpawnChance)
};

/// The entry of a boss with followers.
struct MapInfectedBossEvent
{
    std::optional<std::string> InfectedType;
    int32_t Time = 0;
    int32_t MinimumInfectedFollowers = 0;
    int32_t MaximumInfectedFollowers = 0;
    ListOf<MapInfectedSpawnChance> InfectedFollowersSpawnChances;

    DESCRIBE(MapInfectedBossEvent, InfectedType, Time, MinimumInfectedFollowers, MaximumInfectedFollowers,
             InfectedFollowersSpawnChances)
};

/// A factor for one kind of infected.
struct MapInfectedModifier
{
    std::optional<std::string> InfectedType;
    float Modifier = 0;

    DESCRIBE(MapInfectedModifier, InfectedType, Modifier)
};

/// A wave of infected.
struct MapWave
{
    int32_t WarmupSec = 0;
    ListOf<MapInfectedAmounts> InfectedAmounts;
    int32_t SpawnRateSec = 0;
    ListOf<MapInfectedSpawnChance> InfectedSpawnChances;
    ListOf<MapInfectedBossEvent> InfectedBossEvents;

    DESCRIBE(MapWave, WarmupSec, InfectedAmounts, SpawnRateSec, InfectedSpawnChances, InfectedBossEvents)
};

/// How a map plays at one difficulty.
struct MapDifficulty
{
    std::optional<std::string> Id;
    ListOf<MapInfectedModifier> InfectedDamageModifiers;
    ListOf<MapInfectedModifier> InfectedHealthModifiers;
    ListOf<MapInfectedModifier> InfectedMovementModifiers;
    float PickupRespawnRateModifier = 0;
    int32_t FuelContainers = 0;
    std::vector<std::string> PrewarmInfectedTypes;
    ListOf<MapWave> Waves;

    DESCRIBE(MapDifficulty, Id, InfectedDamageModifiers, InfectedHealthModifiers, InfectedMovementModifiers,
             PickupRespawnRateModifier, FuelContainers, PrewarmInfectedTypes, Waves)
};
}

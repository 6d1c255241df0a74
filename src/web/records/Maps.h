#pragma once

#include "web/records/MapDifficulty.h"

#include <glm/vec3.hpp>

namespace Velunor::Api::Models
{
/// Where a pickup lies.
struct MapPickup
{
    std::optional<std::string> PickupId;
    glm::vec3 Position;

    DESCRIBE(MapPickup, PickupId, Position)
};

/// Where a prop stands.
struct MapProp
{
    int32_t Id = 0;
    std::optional<std::string> PropId;
    std::optional<std::string> Value;
    float XPos = 0;
    float YPos = 0;
    float ZPos = 0;
    int32_t Rotation = 0;

    DESCRIBE(MapProp, Id, PropId, Value, XPos, YPos, ZPos, Rotation)
};

/// Where players or infected appear.
struct MapSpawnPoint
{
    std::optional<std::string> Type;
    std::optional<std::string> Team;
    float InfectedTypeRange = 0; ///< only travels
    int32_t Rotation = 0;
    glm::vec3 Position;

    DESCRIBE(MapSpawnPoint, Type, Team, InfectedTypeRange, Rotation, Position)
};

/// Where one of several props may appear.
struct MapPropSpawnPoint
{
    std::optional<std::string> PropType;
    std::optional<std::string> SpawnGroup; ///< only travels
    int32_t Rotation = 0;                  ///< in degrees
    float XPos = 0;
    float YPos = 0;
    float ZPos = 0;

    DESCRIBE(MapPropSpawnPoint, PropType, SpawnGroup, Rotation, XPos, YPos, ZPos)
};

/// How many players a mode takes on a map.
struct MapPlayerCountConfiguration
{
    std::optional<std::string> GameMode; ///< a GameMode
    int32_t MinimumPlayers = 0;
    int32_t MaximumPlayers = 0;

    DESCRIBE(MapPlayerCountConfiguration, GameMode, MinimumPlayers, MaximumPlayers)
};

/// Where a teleporter leads.
struct TeleportDestination
{
    std::optional<std::string> Type; ///< a TeleportType
    int32_t Rotation = 0;            ///< in degrees
    glm::vec3 Position;

    DESCRIBE(TeleportDestination, Type, Rotation, Position)
};

/// A map of the game.
struct Map
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    std::optional<std::string> SceneName;
    ListOf<MapDifficulty> Difficulties; ///< only travels
    ListOf<MapPickup> Pickups;
    ListOf<MapProp> Props;
    ListOf<MapSpawnPoint> SpawnPoints;
    ListOf<MapPropSpawnPoint> PropSpawnPoints;
    bool MatchmakingAvailable = false;           ///< only travels
    std::vector<std::string> SupportedGameModes; ///< each a GameMode
    ListOf<MapPlayerCountConfiguration> PlayerCountConfigurations;
    std::optional<std::string> Status;    ///< a MapStatus
    std::optional<std::string> NavMesh;   ///< only travels
    std::optional<std::string> SortOrder; ///< compared as a text

    DESCRIBE(Map, Id, Name, SceneName, Difficulties, Pickups, Props, SpawnPoints, PropSpawnPoints, MatchmakingAvailable,
             SupportedGameModes, PlayerCountConfigurations, Status, NavMesh, SortOrder)
};
}

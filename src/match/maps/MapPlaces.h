#pragma once

#include "engine/base/Describe.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RoomEnumerations.h"

#include <glm/vec3.hpp>
#include <map>
#include <vector>

struct DataNode;

/// A point on the ground and the way that one faces there; data writes it as `[x, y, z, yaw]`.
struct MapPlace
{
    float X = 0;
    float Y = 0;
    float Z = 0;
    int32_t Yaw = 0; ///< degrees, within ±180

    glm::vec3 Position() const { return {X, Y, Z}; }

    DESCRIBE(MapPlace, X, Y, Z, Yaw)
};

/// The places at which one kind of players comes to life.
struct MapSpawns
{
    SpawnPointType Type{};
    TeamID Team = TeamID::None;
    std::vector<MapPlace> At;

    DESCRIBE(MapSpawns, Type, Team, At)
};

/// A teleporter and where it leads.
struct MapTeleporter
{
    TeleportType Type{};
    MapPlace At;
    MapPlace Target;

    DESCRIBE(MapTeleporter, Type, At, Target)
};

/// All that is placed in a map. Props stand on a grid of 0.1 m, so that no id hangs on rounding.
struct MapPlaces
{
    /// Reads them from the file of a map, on any thread; raises ParseError with file and line.
    static MapPlaces Read(const DataNode& map);

    std::vector<MapSpawns> Spawns;
    std::map<std::string, std::vector<MapPlace>> Pickups; ///< by their ids in the catalogue
    std::map<std::string, std::vector<MapPlace>> Props;   ///< likewise; those that are always there
    std::vector<MapTeleporter> Teleporters;
    std::vector<MapPlace> Containers; ///< where the room may put a fuel container
    std::vector<MapPlace> Ladders;    ///< each one storey high, at the foot of the wall that it faces

    DESCRIBE(MapPlaces, Spawns, Pickups, Props, Teleporters, Containers, Ladders)
};

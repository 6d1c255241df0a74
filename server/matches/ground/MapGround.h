#pragma once

#include "server/matches/ground/WalkingMesh.h"

#include <future>
#include <string>

/// What a room knows of a map's shape: where its figures can walk, and what they can see. Doors are open to both.
class MapGround
{
public:
    /// That of a map, shared by all rooms of a thread. It is surveyed beside that thread, which takes some tenths of a
    /// second; `get` raises ParseError when the map's file is missing or broken.
    static std::shared_future<MapGround> Of(const std::string& mapId);

    /// Whether some thread is surveying a map.
    static bool IsSurveying();

    /// Takes the solids that stop those who walk or shoot; only within the arena is there a way.
    MapGround(std::vector<Solid> obstacles, const Bounds& arena);

    /// The ways between its points.
    const WalkingMesh& Ways() const { return m_Ways; }

    /// Whether nothing stands between two points.
    bool IsInSight(const glm::vec3& from, const glm::vec3& to) const;

private:
    std::vector<Solid> m_Obstacles;
    WalkingMesh m_Ways;
};

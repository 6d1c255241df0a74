#pragma once

#include "engine/model/Solid.h"

#include <memory>

class dtNavMesh;
class dtNavMeshQuery;

/// The ground on which a figure has room, and the ways across it; all points are those of feet. Roofs and the insides
/// of large solids are islands of it, so walk to where somebody or something is, and never to a random point. One
/// thread searches it at a time.
class WalkingMesh
{
public:
    /// A way to walk in straight lines.
    struct Path
    {
        std::vector<glm::vec3> Corners; ///< from the start on; none when that is far from the ground
        bool Arrives = false;           ///< else it ends as near to its goal as one gets
    };

    /// Finds the ground on and among the solids within a box; raises InvalidOperation when there is none.
    WalkingMesh(std::span<const Solid> solids, const Bounds& arena);

    /// The nearest point of the ground, within a few metres.
    std::optional<glm::vec3> Nearest(const glm::vec3& point) const;

    /// The shortest way between the ground near two points.
    Path FindPath(const glm::vec3& from, const glm::vec3& to) const;

private:
    std::shared_ptr<dtNavMesh> m_Mesh;
    std::shared_ptr<dtNavMeshQuery> m_Query; ///< a search works in its memory
};

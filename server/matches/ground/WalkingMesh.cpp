#include "server/matches/ground/WalkingMesh.h"

#include "engine/base/Errors.h"
#include "server/matches/ground/GroundSurvey.h"

#include <recastnavigation/DetourNavMeshQuery.h>

static constexpr int MOST_SEARCHED = 4096;  // polygons
static constexpr int MOST_CROSSED = 256;    // polygons, and corners of a path
static constexpr float REACH[] = {3, 4, 3}; // metres along each axis within which a point finds the ground

/// A point of the ground, and the polygon that it lies on; that is 0 when there is none.
struct Footing
{
    dtPolyRef Polygon = 0;
    glm::vec3 Point{0};
};

static Footing FindFooting(const dtNavMeshQuery& query, const glm::vec3& point)
{
    const dtQueryFilter all;
    Footing footing;
    query.findNearestPoly(&point.x, REACH, &all, &footing.Polygon, &footing.Point.x);
    return footing;
}

WalkingMesh::WalkingMesh(std::span<const Solid> solids, const Bounds& arena)
    : m_Mesh(std::make_shared<dtNavMesh>())
    , m_Query(std::make_shared<dtNavMeshQuery>())
{
    SurveyGround(solids, arena, *m_Mesh);
    if (dtStatusFailed(m_Query->init(m_Mesh.get(), MOST_SEARCHED)))
        throw InvalidOperation("There is no memory to search for ways");
}

std::optional<glm::vec3> WalkingMesh::Nearest(const glm::vec3& point) const
{
    const auto footing = FindFooting(*m_Query, point);
    return footing.Polygon ? std::optional(footing.Point) : std::nullopt;
}

WalkingMesh::Path WalkingMesh::FindPath(const glm::vec3& from, const glm::vec3& to) const
{
    const auto start = FindFooting(*m_Query, from);
    const auto goal = FindFooting(*m_Query, to);
    if (!start.Polygon)
        return {};
    if (!goal.Polygon)
        return {{start.Point}};

    const dtQueryFilter all;
    dtPolyRef crossed[MOST_CROSSED];
    int length = 0;
    m_Query->findPath(start.Polygon, goal.Polygon, &start.Point.x, &goal.Point.x, &all, crossed, &length, MOST_CROSSED);
    if (length == 0)
        return {{start.Point}};

    const auto last = crossed[length - 1];
    glm::vec3 end;
    m_Query->closestPointOnPoly(last, &goal.Point.x, &end.x, nullptr);
    Path path{std::vector<glm::vec3>(MOST_CROSSED), last == goal.Polygon};
    int count = 0;
    m_Query->findStraightPath(&start.Point.x, &end.x, crossed, length, &path.Corners.front().x, nullptr, nullptr,
                              &count, MOST_CROSSED,
                              DT_STRAIGHTPATH_ALL_CROSSINGS); // or the foot of a stair would be no corner
    path.Corners.resize(count);
    return path;
}

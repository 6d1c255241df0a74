#include "engine/model/Solid.h"

#include <LinearMath/btConvexHullComputer.h>
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

static constexpr int FEWEST_FACES = 4;

static constexpr float JOINT = 1e-4f;    ///< metres by which bodies that touch may miss each other
static constexpr float STRAIGHT = 1e-6f; ///< what a ray may lean that runs along a face

/// Where those faces look that a ray may run along: upwards, or a floor would stop what glides over it.
static const glm::vec3 FREE_SIDE{0.1f, 1, 0.03f};

std::vector<Solid::Face> Solid::FacesAround(std::span<const glm::vec3> points)
{
    const auto isNumber = [](const glm::vec3& point) { return std::isfinite(point.x + point.y + point.z); };
    if (points.empty() || !std::ranges::all_of(points, isNumber))
        return {};
    btConvexHullComputer hull;
    hull.compute(&points.front().x, sizeof(glm::vec3), static_cast<int>(points.size()), 0, 0);
    if (hull.faces.size() < FEWEST_FACES)
        return {};

    std::vector<Face> faces;
    for (int i = 0; i < hull.faces.size(); ++i)
    {
        auto& face = faces.emplace_back();
        const auto* first = &hull.edges[hull.faces[i]];
        for (const auto* edge = first; face.empty() || edge != first; edge = edge->getNextEdgeOfFace())
            face.push_back(points[hull.original_vertex_index[edge->getSourceVertex()]]); // the hull's own are rounded
    }
    return faces;
}

glm::vec3 Solid::AreaOf(const Face& face)
{
    glm::vec3 area(0);
    for (std::size_t i = 2; i < face.size(); ++i)
        area += cross(face[i - 1] - face[0], face[i] - face[0]);
    return area;
}

Solid::Solid(std::span<const Face> faces)
{
    for (const auto& face : faces)
        for (const auto& corner : face)
            if (std::ranges::find(Corners, corner) == Corners.end())
            {
                Corners.push_back(corner);
                Box.Add(corner);
            }
    for (const auto& face : faces)
    {
        const auto area = AreaOf(face);
        if (dot(area, area) == 0)
            continue;
        // The normal of a sliver is uncertain: laid on the outermost corner, its plane still cuts nothing off.
        const auto normal = normalize(area);
        const auto height = [&](const glm::vec3& corner) { return dot(normal, corner); };
        Planes.emplace_back(normal, -height(*std::ranges::max_element(Corners, {}, height)));
    }
}

Solid Solid::Scaled(const glm::vec3& scale) const
{
    auto scaled = *this;
    scaled.Box = {};
    for (auto& corner : scaled.Corners)
        scaled.Box.Add(corner *= scale);
    for (auto& plane : scaled.Planes)
    {
        const auto normal = glm::vec3(plane) / scale;
        plane = glm::vec4(normal, plane.w) / length(normal);
    }
    return scaled;
}

/// Whether a ray that runs along a face counts as inside. Of two bodies that touch, one has the joint, or rays would
/// slip between them.
static bool OwnsJoint(const glm::vec3& normal, float height, float descent, const glm::vec3& direction)
{
    return height >= 0 && height < JOINT && dot(normal, FREE_SIDE) < 0 &&
           std::abs(descent) < STRAIGHT * length(direction);
}

std::optional<Solid::Entry> Solid::Enter(const glm::vec3& origin, const glm::vec3& direction, float reach) const
{
    std::optional<Entry> entry;
    for (const auto& plane : Planes)
    {
        const glm::vec3 normal(plane);
        const float height = dot(normal, origin) + plane.w;
        const float descent = -dot(normal, direction);
        if (OwnsJoint(normal, height, descent, direction))
            continue;
        if (height >= 0 && descent <= 0)
            return std::nullopt;
        if (height >= 0 && (!entry || height > entry->Distance * descent))
            entry = {height / descent, normal};
        else if (descent < 0)
            reach = std::min(reach, height / descent);
        if (entry && entry->Distance > reach)
            return std::nullopt;
    }
    return entry;
}

bool Solid::Contains(const glm::vec3& point, float margin) const
{
    return std::ranges::all_of(Planes,
                               [&](const glm::vec4& plane) { return dot(plane, glm::vec4(point, 1)) <= margin; });
}

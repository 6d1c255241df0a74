/*
 * Maps points whose y grows upwards to pixels counted downwards from the upper edge.
 */
#include "engine/render/Placement.h"

#include <cmath>
#include <glm/geometric.hpp>

static constexpr float LEAST = 1e-3f; ///< in pixels, below which nothing is to be seen

// Since y is turned round on both sides, the diagonal keeps its signs and the other two values
// change theirs.
Placement::Placement(const glm::mat4& transform, float height)
    : Unit(transform[0].x, -transform[0].y, -transform[1].x, transform[1].y)
    , m_Origin(transform[3].x, height - transform[3].y)
{
    // The root of the change in area: stretching by 2 and 8 gives 4.
    Scale = std::sqrt(std::abs(glm::determinant(Unit)));
    const bool isTurned = std::abs(Unit[0].y) + std::abs(Unit[1].x) > LEAST * Scale;
    IsUpright = !isTurned && Unit[0].x > 0 && Unit[1].y > 0;
}

glm::vec2 Placement::Place(glm::vec2 point) const
{
    return m_Origin + Unit * glm::vec2(point.x, -point.y);
}

std::optional<PlacedArea> Placement::Place(const Area& area) const
{
    const auto right = Unit[0] * area.Size().x;
    const auto down = Unit[1] * area.Size().y;
    const glm::vec2 size(glm::length(right), glm::length(down));
    if (area.IsEmpty() || !(size.x > LEAST && size.y > LEAST))
        return std::nullopt;

    PlacedArea placed{Place({area.Min.x, area.Max.y}), {right / size.x, down / size.y}, size, IsUpright};
    if (IsUpright) // sharp edges matter more than half a pixel
    {
        // Both corners are rounded, not the size, so neighbours still meet: 10.4 to 20.6 becomes
        // 10 to 21, where the next one begins.
        placed.Corner = glm::round(placed.Corner);
        placed.Size = glm::max(glm::round(Place({area.Max.x, area.Min.y})) - placed.Corner, 1.0f);
    }
    return placed;
}

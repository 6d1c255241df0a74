#pragma once

#include <glm/common.hpp>
#include <glm/vec2.hpp>

/// An upright rectangle. y grows upwards.
struct Area
{
    glm::vec2 Min{0};
    glm::vec2 Max{0};

    glm::vec2 Size() const { return Max - Min; }
    glm::vec2 Centre() const { return (Min + Max) * 0.5f; }
    bool IsEmpty() const { return Max.x <= Min.x || Max.y <= Min.y; }

    /// Whether the point lies inside, or on the left or lower edge.
    bool Contains(glm::vec2 point) const
    {
        return point.x >= Min.x && point.y >= Min.y && point.x < Max.x && point.y < Max.y;
    }

    /// What both areas cover; empty when they don't meet.
    Area Overlap(const Area& other) const { return {glm::max(Min, other.Min), glm::min(Max, other.Max)}; }

    bool operator==(const Area&) const = default;
};

#pragma once

#include <glm/common.hpp>
#include <glm/vec3.hpp>
#include <glm/vector_relational.hpp>
#include <limits>

/// A box along the axes. A new one is empty, and grows with what is added.
struct Bounds
{
    glm::vec3 Low{std::numeric_limits<float>::max()};
    glm::vec3 High{std::numeric_limits<float>::lowest()};

    /// Grows to hold a point, or another box.
    void Add(const glm::vec3& point) { Add(Bounds{point, point}); }
    void Add(const Bounds& other) { *this = {glm::min(Low, other.Low), glm::max(High, other.High)}; }

    /// Whether nothing was added.
    bool IsEmpty() const { return Low.x > High.x; }

    /// Whether the two have a point in common.
    bool Meets(const Bounds& other) const
    {
        return all(lessThanEqual(Low, other.High)) && all(lessThanEqual(other.Low, High));
    }

    glm::vec3 Centre() const { return (Low + High) / 2.0f; }
    glm::vec3 Size() const { return High - Low; }
};

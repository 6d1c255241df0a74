#pragma once

#include "engine/model/Bounds.h"

#include <glm/vec4.hpp>
#include <optional>
#include <span>
#include <vector>

/// A convex body, as its corners and as the planes of its faces.
struct Solid
{
    /// The corners of a flat piece, clockwise when seen from outside.
    using Face = std::vector<glm::vec3>;

    /// Where a ray goes in.
    struct Entry
    {
        float Distance = 0;
        glm::vec3 Normal{0};
    };

    /// The faces of the smallest convex body that holds the points; none when they lie in one plane or aren't numbers.
    static std::vector<Face> FacesAround(std::span<const glm::vec3> points);

    /// What points out of a face, and is as long as twice its area.
    static glm::vec3 AreaOf(const Face& face);

    /// Makes the body within these faces.
    explicit Solid(std::span<const Face> faces);

    /// The same body, stretched along the axes.
    Solid Scaled(const glm::vec3& scale) const;

    /// Where a ray enters within so many lengths of its direction; none from inside.
    std::optional<Entry> Enter(const glm::vec3& origin, const glm::vec3& direction, float reach) const;

    /// Whether a point is inside, or no further outside any face than the margin.
    bool Contains(const glm::vec3& point, float margin = 0) const;

    std::vector<glm::vec3> Corners;
    std::vector<glm::vec4> Planes; ///< the normal, which points out, and what makes the product with a point on it 0
    Bounds Box;
};

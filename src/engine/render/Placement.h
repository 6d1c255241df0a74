#pragma once

#include "engine/render/Area.h"
#include "engine/render/PlacedArea.h"

#include <glm/mat4x4.hpp>
#include <optional>

/// Where a transform puts what is drawn.
class Placement
{
public:
    Placement() = default;

    /// Takes a transform from units to pixels that count upwards, and the height of the surface.
    Placement(const glm::mat4& transform, float height);

    glm::vec2 Place(glm::vec2 point) const;

    /// None when nothing of the area is to be seen.
    std::optional<PlacedArea> Place(const Area& area) const;

    glm::mat2 Unit{1}; ///< a unit to the right and one down, in pixels
    float Scale = 1;   ///< the pixels in a unit
    bool IsUpright = true;

private:
    glm::vec2 m_Origin{0};
};

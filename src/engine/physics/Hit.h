#pragma once

#include "engine/base/Ref.h"
#include "engine/model/Material.h"

class Collider;

/// Where a ray, a cast or a body has met a collider.
struct Hit
{
    Ref<Collider> Struck;
    glm::vec3 Point{0};
    glm::vec3 Normal{0}; ///< out of what was struck
    float Distance = 0;  ///< how far the ray or cast had come
    std::optional<MaterialSurface> Surface;
    Rgb Colour;         ///< white where no model tells
    bool IsSeen = true; ///< whether what was struck there can be seen
};

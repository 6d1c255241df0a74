#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

/// A sphere around the colliders on and below its object, such as the limbs of a figure. They cost nothing until a
/// query meets the sphere, and are there for queries only: bodies and walkers pass them, and no trigger notices them.
class ColliderGroup : public Component
{
public:
    glm::vec3 Centre{0, 1, 0};
    float Radius = 1.5f;

    DESCRIBE_AFTER(Component, ColliderGroup, Centre, Radius)
};

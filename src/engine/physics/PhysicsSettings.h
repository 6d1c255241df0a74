#pragma once

#include "engine/base/Describe.h"

#include <glm/vec3.hpp>
#include <map>
#include <vector>

/// The settings asset of the physics.
struct PhysicsSettings
{
    glm::vec3 Gravity{0, -9.81f, 0};
    std::map<int, std::vector<int>> Meetings{{0, {0}}}; ///< for a layer, those that it stops and is stopped by

    DESCRIBE(PhysicsSettings, Gravity, Meetings)
};

#pragma once

#include <glm/vec3.hpp>

/// A position or force that rooms carry as three 16-bit numbers, in steps of 0.01 and from -327.68 to 327.67.
struct ShortVector3 : glm::vec3
{
    using glm::vec3::vec3;

    ShortVector3(const glm::vec3& value) : glm::vec3(value) {}
};

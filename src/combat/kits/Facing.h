#pragma once

#include <glm/gtc/quaternion.hpp>

/// The rotation that looks along a direction, with its top as near to another as can be; where both are in one line,
/// with its head up.
glm::quat Facing(const glm::vec3& forward, const glm::vec3& up);

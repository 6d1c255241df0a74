#pragma once

#include <cstdint>
#include <glm/vec3.hpp>

/// The id by which players and their room know the prop of a map that stands at this position.
int32_t StaticPropId(const glm::vec3& position);

#pragma once

#include "engine/scene/DataNode.h"

#include <glm/mat4x4.hpp>

/// The data of an asset, read on any thread; raises ParseError when there is none, or when it's broken.
std::shared_ptr<const DataNode> ReadModelData(std::string_view folder, std::string_view path);

/// The rotation that data writes as turns about z, then x, then y, in degrees.
glm::mat4 TurnOf(const glm::vec3& angles);

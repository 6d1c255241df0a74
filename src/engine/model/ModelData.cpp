#include "engine/model/ModelData.h"

#include "engine/base/Errors.h"
#include "engine/model/Model.h"

#include <glm/gtx/euler_angles.hpp>

std::shared_ptr<const DataNode> ReadModelData(std::string_view folder, std::string_view path)
{
    const auto file = Resources::Find(folder, path, AssetKind<Model>::ENDINGS);
    if (file.empty())
        throw ParseError("There is no '" + std::string(path) + "' among the " + std::string(folder));
    return DataNode::ReadFile(file);
}

glm::mat4 TurnOf(const glm::vec3& angles)
{
    const auto turns = radians(angles);
    return glm::eulerAngleYXZ(turns.y, turns.x, turns.z);
}

#include "combat/kits/Facing.h"

#include "core/util/Spatial.h"

glm::quat Facing(const glm::vec3& forward, const glm::vec3& up)
{
    const auto ahead = Spatial::Normalized(forward);
    const auto right = Spatial::Normalized(glm::cross(up, ahead));
    if (right == glm::vec3(0))
        return Spatial::LookRotation(forward);
    return glm::quat_cast(glm::mat3(right, glm::cross(ahead, right), ahead));
}

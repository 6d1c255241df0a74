#include "core/util/Spatial.h"

#include "engine/scene/Transform.h"

#include <cmath>

namespace
{

constexpr float FULL_TURN = 360;
constexpr float NO_LENGTH = 1e-5f;

/// A transform of its own, which knows the order of the turns.
struct Turned : Transform
{
};

}

glm::quat Spatial::Lerp(const glm::quat& from, const glm::quat& to, float share)
{
    const float part = glm::clamp(share, 0.0f, 1.0f);
    return glm::normalize(from * (1 - part) + (glm::dot(from, to) < 0 ? -to : to) * part);
}

glm::quat Spatial::Slerp(const glm::quat& from, const glm::quat& to, float share)
{
    return glm::normalize(glm::slerp(from, to, glm::clamp(share, 0.0f, 1.0f)));
}

glm::vec3 Spatial::Slerp(const glm::vec3& from, const glm::vec3& to, float share)
{
    if (glm::length(from) < NO_LENGTH || glm::length(to) < NO_LENGTH)
        return Lerp(from, to, share);
    const glm::vec3 start = glm::normalize(from);
    const glm::quat swing(start, glm::normalize(to));
    return Slerp(NO_ROTATION, swing, share) * start * Lerp(glm::length(from), glm::length(to), share);
}

glm::vec3 Spatial::Normalized(const glm::vec3& vector)
{
    const float length = glm::length(vector);
    return length < NO_LENGTH ? glm::vec3(0) : vector / length;
}

glm::quat Spatial::LookRotation(const glm::vec3& direction)
{
    if (glm::length(direction) < NO_LENGTH)
        return NO_ROTATION;
    const float pitch = std::atan2(-direction.y, glm::length(Flat(direction)));
    return glm::angleAxis(std::atan2(direction.x, direction.z), UP) * glm::angleAxis(pitch, RIGHT);
}

glm::vec3 Spatial::EulerAngles(const glm::quat& rotation)
{
    Turned turned;
    turned.LocalRotation = rotation;
    return glm::mod(turned.LocalAngles() + FULL_TURN, FULL_TURN);
}

glm::quat Spatial::FromEulerAngles(const glm::vec3& angles)
{
    Turned turned;
    turned.SetLocalAngles(angles);
    return turned.LocalRotation;
}

glm::quat Spatial::YawOnly(const glm::quat& rotation)
{
    return AngleAxis(EulerAngles(rotation).y, UP);
}

float Spatial::AngleBetween(const glm::quat& first, const glm::quat& second)
{
    return glm::degrees(2 * std::acos(std::min(std::abs(glm::dot(first, second)), 1.0f)));
}

float Spatial::Signed(float angle)
{
    return std::remainder(angle, FULL_TURN);
}

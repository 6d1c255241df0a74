#pragma once

// For the source files of this folder only: Bullet, and the way between its values and ours.

#include <btBulletDynamicsCommon.h>
#include <cmath>
#include <glm/gtc/quaternion.hpp>

inline btVector3 ToBullet(const glm::vec3& vector)
{
    return {vector.x, vector.y, vector.z};
}

inline btTransform ToBullet(const glm::vec3& position, const glm::quat& rotation)
{
    return btTransform(btQuaternion(rotation.x, rotation.y, rotation.z, rotation.w), ToBullet(position));
}

inline glm::vec3 FromBullet(const btVector3& vector)
{
    return {vector.x(), vector.y(), vector.z()};
}

inline glm::quat FromBullet(const btQuaternion& rotation)
{
    return {rotation.w(), rotation.x(), rotation.y(), rotation.z()};
}

/// Whether a vector may be handed to Bullet: it holds no NaN and nothing endless.
inline bool IsNumber(const glm::vec3& vector)
{
    return std::isfinite(vector.x + vector.y + vector.z);
}

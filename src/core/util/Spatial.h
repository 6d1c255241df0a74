#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>

/// Directions and rotations, and the ways between them. Angles are in degrees.
namespace Spatial
{
inline const glm::vec3 RIGHT{1, 0, 0};
inline const glm::vec3 UP{0, 1, 0};
inline const glm::vec3 FORWARD{0, 0, 1};
inline const glm::quat NO_ROTATION{1, 0, 0, 0};

/// The number or vector on the way to another one: 0 and less give the first, 1 and more the second.
template <class T> T Lerp(const T& from, const T& to, float share)
{
    return glm::mix(from, to, glm::clamp(share, 0.0f, 1.0f));
}

/// The same for rotations, on the shorter way: roughly, or at an even pace.
glm::quat Lerp(const glm::quat& from, const glm::quat& to, float share);
glm::quat Slerp(const glm::quat& from, const glm::quat& to, float share);

/// The same for a vector that swings round to another one while its length changes.
glm::vec3 Slerp(const glm::vec3& from, const glm::vec3& to, float share);

/// The vector with the length 1, or zero when it has no direction.
glm::vec3 Normalized(const glm::vec3& vector);

/// The vector, shortened if it is longer than this.
template <class Vector> Vector ClampLength(const Vector& vector, float longest)
{
    const float length = glm::length(vector);
    return length > longest ? vector * (longest / length) : vector;
}

/// The square of a vector's length.
inline float SquaredLength(const glm::vec3& vector)
{
    return glm::dot(vector, vector);
}

/// The vector without its height.
inline glm::vec3 Flat(const glm::vec3& vector)
{
    return {vector.x, 0, vector.z};
}

/// The turn by an angle about an axis of length 1.
inline glm::quat AngleAxis(float angle, const glm::vec3& axis)
{
    return glm::angleAxis(glm::radians(angle), axis);
}

/// The rotation that looks along a direction with its head up; no rotation for no direction.
glm::quat LookRotation(const glm::vec3& direction);

/// A rotation as turns about z, then x, then y, each from 0 to 360; and back.
glm::vec3 EulerAngles(const glm::quat& rotation);
glm::quat FromEulerAngles(const glm::vec3& angles);

/// The part of a rotation that turns about the up axis.
glm::quat YawOnly(const glm::quat& rotation);

/// The angle by which one rotation must turn to become another.
float AngleBetween(const glm::quat& first, const glm::quat& second);

/// An angle as one from -180 to 180.
float Signed(float angle);
}

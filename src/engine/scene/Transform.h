#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>

/// A place in space, within that of an outer one. Left-handed: x right, y up, z forward; angles in degrees.
class Transform
{
public:
    glm::vec3 LocalPosition{0};
    glm::quat LocalRotation{1, 0, 0, 0};
    glm::vec3 LocalScale{1};

    glm::vec3 Position() const;
    void SetPosition(const glm::vec3& position);
    glm::quat Rotation() const;
    void SetRotation(const glm::quat& rotation);

    /// The product of all scales outwards; exact unless turned objects lie in unevenly scaled ones.
    glm::vec3 Scale() const;

    /// The rotation as turns about z, then x, then y.
    glm::vec3 LocalAngles() const;
    void SetLocalAngles(const glm::vec3& angles);

    glm::vec3 Right() const { return Rotation() * glm::vec3(1, 0, 0); }
    glm::vec3 Up() const { return Rotation() * glm::vec3(0, 1, 0); }
    glm::vec3 Forward() const { return Rotation() * glm::vec3(0, 0, 1); }

    /// Turns about an axis of its own.
    void Rotate(const glm::vec3& axis, float angle);

    /// From the transform's own space to the world's, and back.
    glm::vec3 PointToWorld(const glm::vec3& point) const;
    glm::vec3 PointFromWorld(const glm::vec3& point) const;
    glm::vec3 DirectionToWorld(const glm::vec3& direction) const { return Rotation() * direction; }
    glm::vec3 DirectionFromWorld(const glm::vec3& direction) const;

protected:
    Transform() = default;

    /// Moves into another transform, keeping either the local placement or that in the world.
    void SetOuter(const Transform* outer, bool keepWorld);

private:
    const Transform* m_Outer = nullptr;
};

/*
 * Holds placements relative to an outer transform and works out those in the world on demand.
 * Nothing of the world is stored: getters walk outwards through m_Outer, and setters turn a world
 * value into a local one on the way in. Positions and rotations set here pass through Assign, so a
 * broken value leaves the old one standing.
 */
#include "engine/scene/Transform.h"

#include <cmath>

/// A scale of zero has no inverse: what lies in it stays where it is.
static glm::vec3 Divide(const glm::vec3& vector, const glm::vec3& scale)
{
    const auto divide = [](float value, float by) { return by == 0 ? 0 : value / by; };
    return {divide(vector.x, scale.x), divide(vector.y, scale.y), divide(vector.z, scale.z)};
}

/// What is no number is passed over: it would stay, and spread to all that is worked out from it.
template <class Value> static void Assign(Value& field, const Value& value)
{
    // One component that is infinite or no number spoils the whole dot product, so a single test
    // serves vectors and quaternions. Finite values whose square overflows a float, such as 1e20,
    // are dropped too.
    if (std::isfinite(glm::dot(value, value)))
        field = value;
}

glm::vec3 Transform::Position() const
{
    return m_Outer ? m_Outer->PointToWorld(LocalPosition) : LocalPosition;
}

void Transform::SetPosition(const glm::vec3& position)
{
    Assign(LocalPosition, m_Outer ? m_Outer->PointFromWorld(position) : position);
}

glm::quat Transform::Rotation() const
{
    return m_Outer ? m_Outer->Rotation() * LocalRotation : LocalRotation;
}

void Transform::SetRotation(const glm::quat& rotation)
{
    Assign(LocalRotation, m_Outer ? glm::inverse(m_Outer->Rotation()) * rotation : rotation);
}

glm::vec3 Transform::Scale() const
{
    return m_Outer ? m_Outer->Scale() * LocalScale : LocalScale;
}

glm::vec3 Transform::LocalAngles() const
{
    const auto turn = glm::mat3_cast(LocalRotation);
    // The first index is the column, so turn[2] is where the forward axis points, and its y is
    // minus the sine of the turn about x. Rounding can carry that just past 1, where asin gives no
    // number.
    const float sine = glm::clamp(-turn[2][1], -1.0f, 1.0f);
    const float x = std::asin(sine);
    // Only the difference of y and z can be told here, and y gets all of it: angles of (90, 30,
    // 10) read back as (90, 20, 0).
    if (std::abs(sine) > 0.99999f) // looking straight up or down, where y and z turn the same way
        return glm::degrees(glm::vec3(x, std::atan2(-turn[0][2], turn[0][0]), 0));
    return glm::degrees(glm::vec3(x, std::atan2(turn[2][0], turn[2][2]), std::atan2(turn[0][1], turn[1][1])));
}

void Transform::SetLocalAngles(const glm::vec3& angles)
{
    const auto turns = glm::radians(angles);
    Assign(LocalRotation, glm::angleAxis(turns.y, glm::vec3(0, 1, 0)) * glm::angleAxis(turns.x, glm::vec3(1, 0, 0)) *
                              glm::angleAxis(turns.z, glm::vec3(0, 0, 1)));
}

void Transform::Rotate(const glm::vec3& axis, float angle)
{
    // Multiplying on the right makes the axis the transform's own. Normalising the product keeps
    // rounding errors from growing over many small turns. An axis of length zero becomes no number
    // and is dropped by Assign.
    Assign(LocalRotation, glm::normalize(LocalRotation * glm::angleAxis(glm::radians(angle), glm::normalize(axis))));
}

glm::vec3 Transform::PointToWorld(const glm::vec3& point) const
{
    const auto outer = LocalPosition + LocalRotation * (LocalScale * point);
    return m_Outer ? m_Outer->PointToWorld(outer) : outer;
}

glm::vec3 Transform::PointFromWorld(const glm::vec3& point) const
{
    const auto outer = m_Outer ? m_Outer->PointFromWorld(point) : point;
    // Undoes PointToWorld in reverse order. Without a turn, with a position of 1 and a scale of 2,
    // the point 3 goes out to 7 and comes back as (7 - 1) / 2 = 3.
    return Divide(glm::inverse(LocalRotation) * (outer - LocalPosition), LocalScale);
}

glm::vec3 Transform::DirectionFromWorld(const glm::vec3& direction) const
{
    return glm::inverse(Rotation()) * direction;
}

void Transform::SetOuter(const Transform* outer, bool keepWorld)
{
    if (!keepWorld)
    {
        m_Outer = outer;
        return;
    }
    // All three have to be read before m_Outer changes, since the getters go through it.
    const auto position = Position();
    const auto rotation = Rotation();
    const auto scale = Scale();
    m_Outer = outer;
    SetPosition(position);
    SetRotation(rotation);
    LocalScale = outer ? Divide(scale, outer->Scale()) : scale;
}

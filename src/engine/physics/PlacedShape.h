#pragma once

#include "engine/physics/Bullet.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Hit.h"

/// One convex piece of a collider at its place in the world, and what can be asked of it there.
class PlacedShape
{
public:
    /// What feels for shapes: all within the radius of a line along its own y.
    struct Probe
    {
        glm::vec3 Centre{0};
        float Radius = 0;
        float Length = 0;
        glm::quat Rotation{1, 0, 0, 0};
    };

    /// Where a probe is nearest to the shape.
    struct Contact
    {
        glm::vec3 Point{0};
        glm::vec3 Normal{0, 1, 0}; ///< out of the shape
        float Distance = std::numeric_limits<float>::max();
        float Fraction = 0; ///< of a sweep
    };

    static constexpr float SLACK = 0.0002f; ///< metres that don't count: nearest points are no more exact

    PlacedShape(Collider& owner, ColliderShape shape);
    ~PlacedShape();

    /// Goes where the collider's object is.
    void Place(const glm::vec3& position, const glm::quat& rotation);

    /// Enters the simulation's world as an obstacle, or shows there where it is now; and leaves it.
    void Enlist();
    void Delist();

    /// How far it reaches from the object's origin.
    float Reach() const;

    /// The box around it in the world.
    Bounds Box() const;

    /// Where a ray with a direction of length 1 goes in.
    std::optional<Hit> Enter(const glm::vec3& origin, const glm::vec3& direction, float reach) const;

    /// The nearest points; the distance is negative where they overlap.
    Contact Nearest(const Probe& probe) const;
    Contact Nearest(const PlacedShape& other) const;

    /// Where a moving probe comes within a distance; none when it passes, or moves away.
    std::optional<Contact> Sweep(Probe probe, const glm::vec3& motion, float distance) const;

    /// A hit of this shape.
    Hit HitAt(const glm::vec3& point, const glm::vec3& normal, float distance) const;

    Collider& Owner;
    const ColliderShape Shape;

private:
    Contact Nearest(const btConvexShape& shape, const btTransform& place) const;

    std::unique_ptr<btConvexShape> m_Convex;
    btCollisionObject m_Object;
    glm::vec3 m_Position{0}; ///< of the shape's centre
    glm::quat m_Rotation{1, 0, 0, 0};
};

#pragma once

#include "engine/physics/RigidBody.h"

class btTypedConstraint;

/// Hangs the rigid body of its object, by the object's origin, on another body while both move. The limb lies along y;
/// the two bodies don't collide.
class Joint : public Component
{
public:
    Ref<RigidBody> Connected;
    glm::vec3 Rest{0};   ///< the middle of its range, as angles from the other body
    glm::vec2 Swing{45}; ///< the degrees that it may turn from there about x, and about z
    float Twist = 20;    ///< the same about y

    Joint();
    ~Joint() override;

    DESCRIBE_AFTER(Component, Joint, Connected, Rest, Swing, Twist)

private:
    friend class Simulation;

    void OnEnable() override;
    void OnDisable() override;

    /// Ties the bodies as they lie, once both are simulated.
    void Tie();
    void Untie();

    Ref<RigidBody> m_Body;
    Ref<RigidBody> m_TiedTo;
    std::unique_ptr<btTypedConstraint> m_Constraint;
};

#pragma once

#include "engine/base/Event.h"
#include "engine/physics/Hit.h"
#include "engine/scene/Component.h"

class btConvexShape;
class btRigidBody;

/// Lets gravity, pushes and contacts move its object, as the hull of the object's first collider. While that collider
/// is off, it falls through everything.
class RigidBody : public Component
{
public:
    float Mass = 1;
    float Drag = 0.05f; ///< the share of its speed that it loses in a second
    float AngularDrag = 0.5f;
    float Bounce = 0;
    bool UsesGravity = true;
    bool DetectsCollisions = true; ///< without it, queries don't find its collider either

    glm::vec3 Velocity{0};
    glm::vec3 AngularVelocity{0}; ///< radians a second

    /// Raised when the moving body begins to touch a collider, with the first point of contact.
    Event<const Hit&> OnCollisionEnter;

    RigidBody();
    ~RigidBody() override;

    /// Whether it rests, and only goes where its object is put.
    bool IsKinematic() const { return m_IsKinematic; }

    /// Stops it, or lets it go.
    void SetKinematic(bool isKinematic);

    /// Pushes it for one step of the physics.
    void AddForce(const glm::vec3& force);

    /// Pushes or twists it at once; a kinematic body takes no notice.
    void AddImpulse(const glm::vec3& impulse);
    void AddAngularImpulse(const glm::vec3& impulse);

    DESCRIBE_AFTER(Component, RigidBody, Mass, Drag, AngularDrag, Bounce, UsesGravity, DetectsCollisions, m_IsKinematic)

private:
    friend class Joint;
    friend class Simulation;

    void OnEnable() override;
    void OnDisable() override;

    /// Hands its state to the simulation before a step, and takes it back afterwards.
    void Push();
    void Pull();

    /// Makes the simulated body; false when there is no shape for one.
    bool Begin();
    void End();

    bool m_IsKinematic = false;
    glm::vec3 m_Twist{0};  ///< the angular impulse that waits for the next step
    glm::vec3 m_Centre{0}; ///< of the mass, from the object's origin
    Ref<Collider> m_Collider;
    std::unique_ptr<btConvexShape> m_Shape;
    std::unique_ptr<btRigidBody> m_Simulated;
    std::vector<Ref<Collider>> m_Touched; ///< after the last step
    Event<> m_OnEnd;                      ///< before the simulated body goes
};

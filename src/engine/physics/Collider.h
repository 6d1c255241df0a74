#pragma once

#include "engine/base/Event.h"
#include "engine/model/Material.h"
#include "engine/model/Solid.h"
#include "engine/scene/Component.h"

class ColliderGroup;
class PlacedShape;
class RigidBody;

/// One convex piece of a collider, in its object's space: a solid, or else an upright capsule.
struct ColliderShape
{
    std::optional<Solid> Hull;
    glm::vec3 Centre{0};
    float Radius = 0;
    float Length = 0; ///< between the centres of its round ends; 0 makes it a sphere
    std::optional<MaterialSurface> Surface;
    Rgb Colour;
    bool IsSeen = true;
};

/// What makes an object meet rays, walkers and rigid bodies, or, as a trigger volume, notice its visitors. It follows
/// its object, unless that was static when the collider was enabled.
class Collider : public Component
{
public:
    bool IsTrigger = false;
    bool IsVisitor = false;                 ///< whether trigger volumes notice it
    std::optional<MaterialSurface> Surface; ///< in place of that of its shapes

    /// Raised on a trigger volume in the steps of the physics: when a visitor has come, in each step that finds it
    /// inside, and when it has left or either was switched off.
    Event<Ref<Collider>> OnTriggerEnter;
    Event<Ref<Collider>> OnTriggerStay;
    Event<Ref<Collider>> OnTriggerExit;

    ~Collider() override;

    /// The box around it in the world.
    Bounds WorldBounds();

    /// Takes over a change of the members that give its shape.
    void Reshape();

    DESCRIBE_AFTER(Component, Collider, IsTrigger, IsVisitor, Surface)

protected:
    Collider();

    /// Its pieces, for an object of this scale.
    virtual std::vector<ColliderShape> MakeShapes(const glm::vec3& scale) const = 0;

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class PhysicsWorld;
    friend class RigidBody;
    friend class Simulation;
    friend class TriggerWatch;

    /// Its pieces, where they are now; none while the object's place isn't a number.
    std::span<const std::unique_ptr<PlacedShape>> Place();

    /// Whether its rigid body, if it has one, lets it be met.
    bool IsDetected() const;

    void Join();
    void Leave();

    std::vector<std::unique_ptr<PlacedShape>> m_Shapes;
    std::optional<glm::vec3> m_Scale; ///< that the shapes were made for
    float m_Reach = 0;                ///< of the shapes, from the object's origin
    bool m_IsFixed = false;
    bool m_HasJoined = false;
    Ref<ColliderGroup> m_Group;
    Ref<RigidBody> m_Body;
};

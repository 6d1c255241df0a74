/*
 * Moves a scene object by means of a Bullet body that exists only while it is needed. The
 * component holds the speeds between steps: Push hands them over before a step, and Pull brings
 * the results back. Enabling only enters the component in Simulation::Bodies; Simulation::Step
 * calls Begin when there is no simulated body yet. End throws that body away on disabling, on
 * becoming kinematic or when its place is no longer a number, and a later step can build it anew.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/Simulation.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <glm/gtx/component_wise.hpp>

static constexpr float MARGIN = 0.015f; ///< metres around a hull, within which contacts are found quickly
static constexpr float LEAST_MASS = 0.001f;
static constexpr float FRICTION = 0.8f;
static constexpr float FASTEST_SPIN = 20;    ///< radians a second
static constexpr float NOTICED_MOVE = 0.01f; ///< metres, or radians

RigidBody::RigidBody() = default;
RigidBody::~RigidBody() = default;

void RigidBody::SetKinematic(bool isKinematic)
{
    m_IsKinematic = isKinematic;
    if (isKinematic)
        End();
}

void RigidBody::AddForce(const glm::vec3& force)
{
    AddImpulse(force * Time::PHYSICS_STEP);
}

void RigidBody::AddImpulse(const glm::vec3& impulse)
{
    // An impulse of 10 on a mass of 2 adds 5 to the speed. LEAST_MASS keeps a mass of 0 from
    // dividing by zero.
    if (!m_IsKinematic && IsNumber(impulse))
        Velocity += impulse / std::max(Mass, LEAST_MASS);
}

void RigidBody::AddAngularImpulse(const glm::vec3& impulse)
{
    // This waits for Push, since turning it into a spin takes the inertia of the simulated body,
    // which may not exist yet.
    if (!m_IsKinematic && IsNumber(impulse))
        m_Twist += impulse;
}

void RigidBody::OnEnable()
{
    Component::OnEnable();
    Simulation::Bodies.push_back(this);
}

void RigidBody::OnDisable()
{
    Component::OnDisable();
    std::erase(Simulation::Bodies, this);
    End();
}

bool RigidBody::Begin()
{
    m_Collider = Object().Get<Collider>();
    if (!m_Collider || m_Collider->Place().empty())
        return false;
    m_Collider->m_Body = this;
    if (const auto& first = m_Collider->m_Shapes.front()->Shape; !first.Hull)
    {
        m_Centre = first.Centre;
        m_Shape = std::make_unique<btCapsuleShape>(first.Radius, first.Length);
    }
    else
    {
        // One convex hull wraps all the pieces, so hollows between them are filled. Corners are
        // measured from the box's centre because Bullet has the centre of mass at the shape's
        // origin.
        Bounds box;
        for (const auto& piece : m_Collider->m_Shapes)
            box.Add(piece->Shape.Hull->Box);
        m_Centre = box.Centre();
        auto hull = std::make_unique<btConvexHullShape>();
        for (const auto& piece : m_Collider->m_Shapes)
            for (const auto& corner : piece->Shape.Hull->Corners)
                hull->addPoint(ToBullet(corner - m_Centre), false);
        hull->setMargin(MARGIN);
        // The points were added without working out the box each time; it is done once here, after
        // the margin that it includes.
        hull->recalcLocalAabb();
        m_Shape = std::move(hull);
    }

    const float mass = std::max(Mass, LEAST_MASS);
    btVector3 inertia, low, high;
    m_Shape->calculateLocalInertia(mass, inertia);
    m_Shape->getAabb(btTransform::getIdentity(), low, high);
    // A body 0.3 thick is swept once it goes more than 0.15 in a step, as a sphere of radius 0.1.
    const float thickness = compMin(FromBullet(high - low));
    m_Simulated = std::make_unique<btRigidBody>(mass, nullptr, m_Shape.get(), inertia);
    m_Simulated->setFriction(FRICTION);
    m_Simulated->setCcdMotionThreshold(thickness / 2); // or a throw would pass through a thin wall
    m_Simulated->setCcdSweptSphereRadius(thickness / 3);
    m_Simulated->setSleepingThresholds(0.15f, 0.5f);
    const auto rotation = Object().Rotation();
    m_Simulated->setCenterOfMassTransform(ToBullet(Object().Position() + rotation * m_Centre, rotation));
    PhysicsWorld::Get().Dynamics().addRigidBody(m_Simulated.get());
    return true;
}

void RigidBody::End()
{
    Velocity = AngularVelocity = m_Twist = {};
    m_Touched.clear();
    if (!m_Simulated)
        return;
    m_OnEnd();
    // The body goes before its shape, to which it holds a bare pointer.
    PhysicsWorld::Get().Dynamics().removeRigidBody(m_Simulated.get());
    m_Simulated.reset();
    m_Shape.reset();
}

void RigidBody::Push()
{
    auto& body = *m_Simulated;
    const auto rotation = Object().Rotation();
    const auto centre = Object().Position() + rotation * m_Centre;
    // Smaller differences are dropped, as Pull overwrites them. The dot product is the cosine of
    // half the angle between the rotations, and its sign means nothing, since q and -q are the
    // same rotation.
    const bool wasMoved = distance(centre, FromBullet(body.getCenterOfMassPosition())) > NOTICED_MOVE ||
                          std::abs(dot(rotation, FromBullet(body.getOrientation()))) < std::cos(NOTICED_MOVE);
    if (wasMoved && IsNumber(centre))
        body.setCenterOfMassTransform(ToBullet(centre, rotation));

    auto spin = AngularVelocity + FromBullet(body.getInvInertiaTensorWorld() * ToBullet(std::exchange(m_Twist, {})));
    // A spin of 40 is scaled by 20/40 to 20; one of 5 is scaled by 20/20 and stays.
    spin *= FASTEST_SPIN / std::max(length(spin), FASTEST_SPIN);
    const bool wasPushed = Velocity != glm::vec3(0) || spin != glm::vec3(0);
    const bool isSolid = m_Collider && m_Collider->IsRunning() && DetectsCollisions;
    // A sleeping body would ignore its new place or speed. One that is merely moving and awake
    // isn't activated again, because that restarts Bullet's sleep timer and it would never come to
    // rest.
    if (wasMoved || !isSolid || (wasPushed && !body.isActive()))
        body.activate();
    if (IsNumber(Velocity + spin))
    {
        body.setLinearVelocity(ToBullet(Velocity));
        body.setAngularVelocity(ToBullet(spin));
    }
    body.setGravity(PhysicsWorld::Get().Dynamics().getGravity() * (UsesGravity ? 1 : 0));
    body.setDamping(Drag, AngularDrag);
    body.setRestitution(Bounce);
    body.setUserPointer(m_Collider.Get());
}

void RigidBody::Pull()
{
    const auto rotation = normalize(FromBullet(m_Simulated->getOrientation()));
    const auto position = FromBullet(m_Simulated->getCenterOfMassPosition()) - rotation * m_Centre;
    if (!IsNumber(position))
        return End(); // it begins anew where it last was
    Object().SetPosition(position);
    Object().SetRotation(rotation);
    Velocity = FromBullet(m_Simulated->getLinearVelocity());
    AngularVelocity = FromBullet(m_Simulated->getAngularVelocity());
}

COMPONENT(RigidBody)

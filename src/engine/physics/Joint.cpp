#include "engine/physics/Joint.h"

#include "engine/model/ModelData.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/Simulation.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static constexpr float LEAST_PLAY = 5; ///< degrees; below, Bullet takes a limit for none
static constexpr float DAMPING = 0.05f;

Joint::Joint() = default;
Joint::~Joint() = default;

void Joint::OnEnable()
{
    Component::OnEnable();
    m_Body = Object().Get<RigidBody>();
    Simulation::Joints.push_back(this);
}

void Joint::OnDisable()
{
    Component::OnDisable();
    std::erase(Simulation::Joints, this);
    Untie();
}

void Joint::Tie()
{
    if (m_Constraint || !m_Body || !Connected || !m_Body->m_Simulated || !Connected->m_Simulated)
        return;
    const glm::quat alongY(TurnOf({0, 0, 90})); // Bullet twists about x
    const auto frameIn = [pivot = ToBullet(Object().Position())](const btRigidBody& body, const glm::quat& rotation) {
        return ToBullet(FromBullet(body.getCenterOfMassTransform().invXform(pivot)), rotation);
    };
    auto& limb = *m_Body->m_Simulated;
    auto& trunk = *Connected->m_Simulated;
    auto cone = std::make_unique<btConeTwistConstraint>(trunk, limb, frameIn(trunk, glm::quat(TurnOf(Rest)) * alongY),
                                                        frameIn(limb, alongY));
    const auto limits = radians(max(glm::vec3(Swing, Twist), LEAST_PLAY));
    cone->setLimit(limits[1], limits[0], limits[2]);
    cone->setDamping(DAMPING);
    m_Constraint = std::move(cone);
    PhysicsWorld::Get().Dynamics().addConstraint(m_Constraint.get(), true);
    m_TiedTo = Connected;
    for (const auto& body : {m_Body, m_TiedTo})
        body->m_OnEnd.Add(this, &Joint::Untie);
}

void Joint::Untie()
{
    if (!m_Constraint)
        return;
    PhysicsWorld::Get().Dynamics().removeConstraint(m_Constraint.get());
    m_Constraint.reset();
    for (const auto& body : {m_Body, m_TiedTo})
        body->m_OnEnd.Remove(this, &Joint::Untie);
}

COMPONENT(Joint)

#include "combat/effects/Explodable.h"

#include "core/util/Spatial.h"
#include "engine/base/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/Particles.h"

static constexpr float FORCE_MULTIPLIER = 0.3f;
static constexpr float LIFT = 2; ///< adds to every force
static constexpr float SELF_OUTWARD_MULTIPLIER = 2;

void Explodable::OnEnable()
{
    LooseParts::OnEnable();
    if (m_SelfDetonate)
        Explode(m_DetonateForce, "", SELF_OUTWARD_MULTIPLIER);
}

void Explodable::OnDisable()
{
    LooseParts::OnDisable();
    m_IsExploding = false;
}

void Explodable::TakePose(SceneObject& figure) const
{
    for (const Part& fragment : m_Parts)
    {
        SceneObject& piece = fragment.Body->Object();
        if (const auto bone = figure.Find(piece.Name))
        {
            piece.SetPosition(bone->Position());
            piece.SetRotation(bone->Rotation());
        }
    }
}

void Explodable::Explode(const glm::vec3& force, const std::string& skinId, float outwardMultiplier)
{
    if (std::exchange(m_IsExploding, true))
        return;
    Wear(skinId);
    for (const Part& fragment : m_Parts)
        Throw(fragment, (force + Spatial::UP * LIFT) * FORCE_MULTIPLIER, outwardMultiplier);
    StartTask(Fall());
}

void Explodable::Throw(const Part& fragment, const glm::vec3& direction, float outwardMultiplier) const
{
    const glm::vec3 axis = Spatial::Normalized(direction);
    const glm::vec3 away = fragment.Collider->WorldBounds().Centre() - Object().Position();
    const glm::vec3 outward = away - axis * glm::dot(away, axis);
    fragment.Body->SetKinematic(false);
    fragment.Body->AddImpulse(direction + outward * outwardMultiplier);
    fragment.Body->AddAngularImpulse(Random::InUnitSphere() * m_TorqueForceFactor);
    if (const auto particles = fragment.Body->Object().GetBelow<Particles>())
        particles->Play();
}

Task Explodable::Fall()
{
    co_await Seconds(m_NoGravityForSecs);
    Drop();
    co_await Seconds(m_FallOffScreenAfterSecs);
    co_await Sink(m_DisableAfterSecs);
}

COMPONENT(Explodable)

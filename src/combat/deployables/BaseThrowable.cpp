#include "combat/deployables/BaseThrowable.h"

#include "core/flow/GameManager.h"
#include "core/util/Spatial.h"
#include "engine/physics/Hit.h"
#include "engine/physics/RigidBody.h"
#include "match/flow/MultiplayerGameState.h"

void BaseThrowable::OnCreate()
{
    BaseDeployable::OnCreate();
    Rigidbody = Object().Get<RigidBody>();
    Rigidbody->DetectsCollisions = false;
    Rigidbody->OnCollisionEnter.Add(this, &BaseThrowable::OnCollisionEnter);
}

void BaseThrowable::Throw(float force)
{
    Rigidbody->SetKinematic(false);
    Rigidbody->AddImpulse(Object().Forward() * force);
    Rigidbody->DetectsCollisions = Rigidbody->UsesGravity = true;
}

void BaseThrowable::Dispose()
{
    BaseDeployable::Dispose();
    m_LocallyDeployed = false;
    Rigidbody->DetectsCollisions = Rigidbody->UsesGravity = false;
    Rigidbody->SetKinematic(true);
    Object().SetRotation(Spatial::NO_ROTATION);
}

void BaseThrowable::SetPhotonId(int32_t id)
{
    BaseDeployable::SetPhotonId(id);
    ReportLanding();
}

void BaseThrowable::OnDeploy(uint8_t)
{
    Throw(static_cast<float>(Properties->ThrowForce));
}

void BaseThrowable::Deploy(const glm::vec3& position, const glm::vec3& rotation)
{
    Rigidbody->SetKinematic(true); // another player's may still be in the air here
    BaseDeployable::Deploy(position, rotation);
}

void BaseThrowable::OnCollisionEnter(const Hit& contact)
{
    if (Rigidbody->IsKinematic()) // it has met two things in one step
        return;
    Rigidbody->SetKinematic(true);
    if (!IsLocal)
        return;
    Settle(contact);
    if (!GameManager::IsMultiplayer())
        return Deploy(Object().Position(), Spatial::EulerAngles(Object().Rotation()));
    m_LocallyDeployed = true;
    ReportLanding();
}

void BaseThrowable::ReportLanding() const
{
    if (const auto room = MultiplayerGameState::CurrentRoom(); room && m_LocallyDeployed && Id != 0)
        room->SendKitDeployed(Id, Object().Position(), Spatial::EulerAngles(Object().Rotation()));
}

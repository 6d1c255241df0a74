#pragma once

#include "avatar/body/MecanimController.h"
#include "combat/effects/LooseParts.h"

class RagdollLimb;

/// The body that a player leaves behind: it is thrown by what killed him, lies for a while and sinks into the ground.
class Ragdoll : public LooseParts
{
public:
    Ref<SceneObject> Head;
    Ref<SceneObject> Body;

    /// Lets the body fall from where it stands, in the pose of a figure's limbs or else in its own.
    void Simulate(const MecanimController::LimbMap* pose, BodyPart impactBodyPart, const glm::vec3& force,
                  const std::string& skinId, float removeAfterSecs);

    DESCRIBE_AFTER(LooseParts, Ragdoll)

private:
    void OnCreate() override;

    void Validate() const;
    static void TakePose(const RagdollLimb& limb, const MecanimController::LimbMap& pose);
    static void Push(RigidBody& body, const glm::vec3& force);
    Task Fall(float removeAfterSecs);

    std::vector<Ref<RagdollLimb>> m_RagdollLimbs;
};

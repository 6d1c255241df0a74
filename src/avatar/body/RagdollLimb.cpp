/*
 * Answers a hit with the same upward impulse, whatever struck the limb, on the rigid body that it
 * looks up anew for each call.
 */
#include "avatar/body/RagdollLimb.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static const glm::vec3 HIT_IMPULSE{0, 5, 0};

Ref<RigidBody> RagdollLimb::LimbRigidBody() const
{
    return Object().Get<RigidBody>();
}

void RagdollLimb::OnHit()
{
    LimbRigidBody()->AddImpulse(HIT_IMPULSE);
}

COMPONENT(RagdollLimb)

#pragma once

#include "combat/bullets/IDamageable.h"
#include "engine/scene/Component.h"
#include "net/protocol/RoomEnumerations.h"

class RigidBody;

/// A part of a dead body, which jumps when it is hit.
class RagdollLimb : public Component, public IDamageable
{
public:
    BodyPart LimbBodyPart{};

    /// The body on the same object.
    Ref<RigidBody> LimbRigidBody() const;

    void OnHit() override;

    DESCRIBE_AFTER(Component, RagdollLimb, LimbBodyPart)
};

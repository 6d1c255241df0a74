#pragma once

#include "combat/bullets/IDamageable.h"
#include "engine/scene/Component.h"
#include "net/protocol/RoomEnumerations.h"

class BaseAvatar;

/// A part of a figure that can be hit; it tells the match whose it is, and which.
class CharacterLimb : public Component, public IDamageable
{
public:
    ::BodyPart BodyPart{};
    Ref<BaseAvatar> Avatar; ///< empty while the figure is nobody's

    void OnHit() override;

    DESCRIBE_AFTER(Component, CharacterLimb, BodyPart)
};

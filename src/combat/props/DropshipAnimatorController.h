#pragma once

#include "engine/scene/Component.h"

/// Lets an animation or a map tell the drop ship's animator what the ship does.
class DropshipAnimatorController : public Component
{
public:
    /// Takes "hovering" or "flying"; any other text changes nothing.
    void SetAnimationState(const std::string& state);

    DESCRIBE_AFTER(Component, DropshipAnimatorController, SetAnimationState)
};

#pragma once

#include "engine/scene/Component.h"

/// Lets the animated controls below its object look as suits a gamepad, if there is one.
class UIGamepadAnimator : public Component
{
public:
    DESCRIBE_AFTER(Component, UIGamepadAnimator)

private:
    void OnCreate() override;
};

#pragma once

#include "engine/scene/Component.h"

/// Shows the control on its object as one for gamepads, by the parameter `Gamepad` of its animator. Without a gamepad
/// or a control it removes itself.
class SetGamepadAnimationUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, SetGamepadAnimationUIItem)

private:
    void OnEnable() override;
};

#pragma once

#include "engine/scene/Component.h"

/// Has the window of a desktop hold the mouse while the player fights, so that it looks and shoots as in any shooter.
/// Whenever he has something to choose, it is a finger again.
class MouseHolder : public Component
{
public:
    DESCRIBE_AFTER(Component, MouseHolder)

private:
    void OnLateUpdate() override;
    void OnFocus(bool hasFocus) override { m_HasFocus = hasFocus; }

    bool m_HasFocus = true;
};

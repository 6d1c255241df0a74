#pragma once

#include "engine/scene/Component.h"

/// Shows how to move, look and shoot with what the player has in his hands.
class ControlGuideUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, ControlGuideUIItem, m_Touch, m_Keys, m_Gamepad)

private:
    void OnEnable() override;

    Ref<SceneObject> m_Touch;
    Ref<SceneObject> m_Keys;
    Ref<SceneObject> m_Gamepad;
};

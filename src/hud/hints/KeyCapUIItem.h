#pragma once

#include "avatar/input/GamepadManager.h"
#include "engine/scene/Component.h"

class Label;

/// Names the key that does an action, while the player has a keyboard in his hands.
class KeyCapUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, KeyCapUIItem, m_Action, m_Cap, m_Name)

private:
    void OnEnable() override;

    GamepadButtonMapping m_Action{};
    Ref<SceneObject> m_Cap;
    Ref<Label> m_Name;
};

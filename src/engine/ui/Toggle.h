#pragma once

#include "engine/ui/Selectable.h"

class ToggleGroup;

/// A switch. In a group it is one of several choices.
class Toggle : public Selectable
{
public:
    bool IsOn() const { return m_IsOn; }
    void SetOn(bool isOn);

    /// Moves it to another group, or to none. Scene data needs no group where one stands on an object above.
    void SetGroup(const Ref<ToggleGroup>& group);

    Event<bool> Changed;

    DESCRIBE_AFTER(Selectable, Toggle, m_IsOn, m_Mark, m_Group, Changed)

protected:
    void OnCreate() override;
    void OnUse() override;

private:
    void ShowMark() const;

    bool m_IsOn = false;
    Ref<SceneObject> m_Mark; ///< shown while it is on
    Ref<ToggleGroup> m_Group;
};

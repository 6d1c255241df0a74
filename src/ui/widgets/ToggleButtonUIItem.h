#pragma once

#include "engine/ui/Toggle.h"

/// A toggle that shows one thing while it is on, its mark, and another one while it is off.
class ToggleButtonUIItem : public Toggle
{
public:
    DESCRIBE_AFTER(Toggle, ToggleButtonUIItem, m_OffState)

private:
    void OnCreate() override;
    void ShowOffState() const;

    Ref<SceneObject> m_OffState;
};

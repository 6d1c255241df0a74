#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Component.h"

/// The light that shows whether a door is locked.
class DoorLock : public Component
{
public:
    /// Fades to the colour of a state.
    void SetLockState(bool isLocked);

    /// Takes a colour at once.
    void SetLockColor(const Colour& colour);

    DESCRIBE_AFTER(Component, DoorLock, m_LockedColor, m_UnlockedColor)

private:
    void OnCreate() override;
    void OnLateUpdate() override;

    Colour m_LockedColor;
    Colour m_UnlockedColor;

    Colour m_CurrentColor;
    bool m_IsLocked = true;
    float m_TimeRemaining = 0; ///< seconds of the fade
};

/*
 * Fades a light between its locked and unlocked colours. SetLockState starts the time, and each
 * late update moves the shown colour on until none is left.
 */
#include "combat/props/DoorLock.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/world/ModelRenderer.h"

static constexpr float FADE_SECONDS = 1;

void DoorLock::SetLockState(bool isLocked)
{
    m_IsLocked = isLocked;
    m_TimeRemaining = FADE_SECONDS;
}

void DoorLock::SetLockColor(const Colour& colour)
{
    m_CurrentColor = colour;
    if (const auto renderer = Object().Get<ModelRenderer>())
        renderer->Tint = renderer->Emission = colour;
}

void DoorLock::OnCreate()
{
    Component::OnCreate();
    SetLockColor(m_LockedColor);
}

void DoorLock::OnLateUpdate()
{
    if (m_TimeRemaining <= 0)
        return;
    // Stopping at 0 makes the last share exactly 1, so the fade ends on the target colour.
    m_TimeRemaining = std::max(m_TimeRemaining - Time::Delta, 0.0f);
    const float share = 1 - m_TimeRemaining / FADE_SECONDS;
    // This is the colour of the last frame, not of the fade's start: two frames of 0.5 s give
    // shares 0.5 and 1.
    const auto& from = m_CurrentColor;
    const auto& to = m_IsLocked ? m_LockedColor : m_UnlockedColor;
    SetLockColor({std::lerp(from.r, to.r, share), std::lerp(from.g, to.g, share), std::lerp(from.b, to.b, share)});
}

COMPONENT(DoorLock)

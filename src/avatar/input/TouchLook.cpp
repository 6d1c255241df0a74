#include "avatar/input/TouchLook.h"

#include "avatar/input/InputManager.h"
#include "avatar/input/InputWindow.h"
#include "engine/base/Format.h"
#include "engine/gui/Gui.h"
#include "engine/scene/Time.h"

static constexpr float LOOSE_TAP_DISTANCE = 40; ///< pixels

TouchLook::TouchLook() : TouchBaseControl(LOOSE_TAP_DISTANCE) {}

void TouchLook::UpdateTouches(const Touch& touch, bool isOtherZoneTouched)
{
    if (!Enabled)
        SetTapAndHold(false);
    TouchBaseControl::UpdateTouches(touch, isOtherZoneTouched);
}

void TouchLook::Reset()
{
    TouchBaseControl::Reset();
    Position = {};
    SetTapAndHold(false);
}

void TouchLook::OnBegan(const Touch& touch)
{
    Position = touch.Position;
    TimeDelta = Time::Delta;
    if (Time::Now - m_LastTap < TAP_TIME)
        SetTapAndHold(true);
}

void TouchLook::OnMoved(const Touch& touch)
{
    if (touch.SecondsSinceLast > 0)
        Delta = touch.Delta * (Time::Delta / touch.SecondsSinceLast);
    TimeDelta = touch.SecondsSinceLast;
    Position = touch.Position;
}

void TouchLook::OnTapped()
{
    m_LastTap = Time::Now;
}

void TouchLook::OnEnded()
{
    TimeDelta = 0;
    SetTapAndHold(false);
}

void TouchLook::SetTapAndHold(bool isHeld)
{
    m_TapAndHold = isHeld;
    InputManager::Instance()->EnablePrecisionAim(isHeld);
}

void TouchLook::Draw() const
{
    const auto zone = InputWindow::Open(Boundary);
    Gui::Label("Look: " + InputWindow::ToText(Delta));
    Gui::Label(Format("DeltaTime: {0}", TimeDelta));
}

#include "avatar/input/TouchBaseControl.h"

#include "avatar/input/InputManager.h"
#include "core/util/ExtensionsRect.h"
#include "engine/scene/Time.h"

static constexpr float TAP_DISTANCE = 15; ///< pixels, as below
static constexpr float SWIPE_DRAG_DISTANCE = 200;
static constexpr float SWIPE_DETECTION_TIME = 0.35f; ///< seconds

void TouchBaseControl::UpdateTouches(const Touch& touch, bool isOtherZoneTouched)
{
    if (!Enabled)
        return;
    if (touch.Phase == TouchPhase::Began)
        return Begin(touch);
    if (touch.Finger != Finger.FingerId)
        return;
    if (touch.IsOver())
        return End(touch, isOtherZoneTouched);
    TakePressure(touch);
    OnMoved(touch);
}

void TouchBaseControl::Begin(const Touch& touch)
{
    if (HasTouch() || !ExtensionsRect::ContainsTouch(Boundary, touch.Position) ||
        !InputManager::Instance()->ValidArea(touch.Position))
        return;
    Finger = {touch.Position, touch.Position, touch.Position, Time::Now, touch.Finger};
    TakePressure(touch);
    OnBegan(touch);
}

void TouchBaseControl::End(const Touch& touch, bool isOtherZoneTouched)
{
    Finger.LastPos = touch.Position;
    const double seconds = Time::Now - Finger.StartTouchTime;
    const bool wasLifted = touch.Phase == TouchPhase::Ended;
    const float mostDistance = isOtherZoneTouched ? m_LooseTapDistance : TAP_DISTANCE;
    if (wasLifted && seconds < TAP_TIME && glm::distance(Finger.StartPos, Finger.LastPos) < mostDistance)
    {
        HasTap = true;
        OnTapped();
    }
    if (wasLifted && seconds < SWIPE_DETECTION_TIME)
        DetectSwipe();
    Finger = {};
    Delta = {};
    OnEnded();
}

void TouchBaseControl::DetectSwipe()
{
    const float sideways = Finger.LastPos.x - Finger.DownPos.x;
    if (std::abs(sideways) > SWIPE_DRAG_DISTANCE)
        Swipe = sideways > 0 ? SwipeDirection::Right : SwipeDirection::Left;
}

void TouchBaseControl::TakePressure(const Touch& touch)
{
    PressureTouch = touch.Pressure;
    PressureTouchMax = touch.MaximumPressure;
}

void TouchBaseControl::ClearReports()
{
    HasTap = false;
    Swipe = SwipeDirection::None;
    PressureTouch = 0;
}

void TouchBaseControl::Reset()
{
    ClearReports();
    Finger = {};
    Delta = {};
}

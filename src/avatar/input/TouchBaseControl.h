#pragma once

#include "avatar/input/SwipeDirection.h"
#include "engine/input/Touch.h"
#include "engine/render/Area.h"

/// A finger that a zone follows. Places are in pixels from the lower left corner.
struct TouchFinger
{
    static constexpr int NONE = -1;

    glm::vec2 DownPos{0};  ///< where it came down
    glm::vec2 StartPos{0}; ///< the same, unless the zone lets it trail the finger
    glm::vec2 LastPos{0};
    double StartTouchTime = 0;
    int FingerId = NONE;
};

/// A zone of the screen that follows the first finger which comes down in it, and tells what that does.
class TouchBaseControl
{
public:
    virtual ~TouchBaseControl() = default;

    bool Enabled = true;
    Area Boundary; ///< in pixels from the upper left corner
    TouchFinger Finger;
    glm::vec2 Delta{0};

    /// What the finger did in this frame.
    bool HasTap = false;
    SwipeDirection Swipe = SwipeDirection::None;
    float PressureTouch = 0;
    float PressureTouchMax = 0;

    /// Whether a finger is down.
    bool HasTouch() const { return Finger.FingerId != TouchFinger::NONE; }

    /// Takes a touch of this frame. A tap may be less exact while the other thumb is down too.
    virtual void UpdateTouches(const Touch& touch, bool isOtherZoneTouched);

    /// Forgets what the finger did in this frame.
    void ClearReports();

    /// Forgets that, and the finger.
    virtual void Reset();

protected:
    static constexpr float TAP_TIME = 0.25f; ///< the most seconds of a tap, and from it to a finger that holds on

    /// Takes the pixels that a tap may slide while the other zone is touched.
    explicit TouchBaseControl(float looseTapDistance) : m_LooseTapDistance(looseTapDistance) {}

    /// The finger has come down, is still there, has tapped, or has gone.
    virtual void OnBegan(const Touch&) {}
    virtual void OnMoved(const Touch& touch) = 0;
    virtual void OnTapped() {}
    virtual void OnEnded() {}

private:
    void Begin(const Touch& touch);
    void End(const Touch& touch, bool isOtherZoneTouched);
    void DetectSwipe();
    void TakePressure(const Touch& touch);

    float m_LooseTapDistance;
};

#pragma once

#include "avatar/input/TouchBaseControl.h"

/// The zone in which a finger turns the look; its delta is the pixels that it slides in a frame.
class TouchLook : public TouchBaseControl
{
public:
    TouchLook();

    glm::vec2 Position{0}; ///< of the finger
    float TimeDelta = 0;   ///< seconds between its last two reports

    /// Whether the finger came down right after a tap, which holds the trigger and makes the look finer.
    bool TapAndHold() const { return m_TapAndHold; }

    void UpdateTouches(const Touch& touch, bool isOtherZoneTouched) override;
    void Reset() override;

    /// Shows the zone to a developer.
    void Draw() const;

private:
    void OnBegan(const Touch& touch) override;
    void OnMoved(const Touch& touch) override;
    void OnTapped() override;
    void OnEnded() override;

    void SetTapAndHold(bool isHeld);

    bool m_TapAndHold = false;
    double m_LastTap = -1; ///< in game time
};

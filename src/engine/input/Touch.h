#pragma once

#include "engine/base/Enumeration.h"

#include <glm/vec2.hpp>

enum class TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled ///< the system took the finger away
};
ENUMERATION(TouchPhase, Began, Moved, Stationary, Ended, Cancelled)

/// A finger on the screen in this frame. Places are in pixels from the lower left corner.
struct Touch
{
    int Finger = 0; ///< names the finger as long as it stays on the screen
    TouchPhase Phase = TouchPhase::Began;
    glm::vec2 Position{0};
    glm::vec2 Delta{0};         ///< since the last frame
    float SecondsSinceLast = 0; ///< since the finger was last reported
    int TapCount = 1;           ///< how often it came down here in quick succession
    float Pressure = 1;
    float MaximumPressure = 1;

    bool IsOver() const { return Phase == TouchPhase::Ended || Phase == TouchPhase::Cancelled; }
};

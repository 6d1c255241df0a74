#pragma once

#include "engine/scene/Time.h"

#include <algorithm>
#include <cmath>

/// A number on its way from one value to another.
struct CountUp
{
    static constexpr float START_DELAY = 1.5f;    ///< seconds that the player gets to look before a gain is counted
    static constexpr float COUNTDOWN_TIME = 1.8f; ///< seconds that a count usually takes

    int From = 0;
    int To = 0;
    float Duration = COUNTDOWN_TIME; ///< in seconds
    float Elapsed = 0;

    /// Lets the time of this frame pass, and gives the number to show.
    int Step()
    {
        Elapsed += Time::Delta;
        return IsOver() ? To : static_cast<int>(std::floor(std::lerp(From, To, Elapsed / Duration)));
    }

    /// Whether the number has arrived.
    bool IsOver() const { return Elapsed >= Duration; }
};

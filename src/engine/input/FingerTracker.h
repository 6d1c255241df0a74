#pragma once

#include "engine/input/Touch.h"

#include <cstdint>
#include <optional>
#include <vector>

/// Makes the touches of each frame from what the fingers did since the last one. A finger begins in one frame and ends
/// in a later one, however quick it is.
class FingerTracker
{
public:
    /// A finger came down, slid or left; the source is the caller's number for it.
    void Press(int64_t source, glm::vec2 position, float pressure);
    void Drag(int64_t source, glm::vec2 position, float pressure);
    void End(int64_t source, TouchPhase phase);
    void CancelAll();

    void BeginFrame();

    std::vector<Touch> Touches; ///< of this frame

private:
    struct Finger
    {
        int64_t Source = 0;
        Touch Shown;
        glm::vec2 Position{0};
        float Pressure = 1;
        bool IsShown = false;
        std::optional<TouchPhase> End;
    };

    struct Tap
    {
        glm::vec2 Position{0};
        double Seconds = 0;
        int Count = 0;
    };

    Finger* Find(int64_t source);
    int FreeNumber() const;
    int CountTap(glm::vec2 position);

    std::vector<Finger> m_Fingers;
    Tap m_LastTap;
    double m_LastFrame = 0;
};

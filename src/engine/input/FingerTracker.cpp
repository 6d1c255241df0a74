#include "engine/input/FingerTracker.h"

#include "engine/base/Clock.h"
#include "engine/render/Screen.h"

#include <glm/geometric.hpp>
#include <utility>

static constexpr double TAP_SECONDS = 0.5;  ///< from one tap of a quick succession to the next
static constexpr float TAP_DISTANCE = 0.05; ///< between them, in heights of the screen

void FingerTracker::Press(int64_t source, glm::vec2 position, float pressure)
{
    End(source, TouchPhase::Cancelled); // had its end been lost, it would stay for good
    const Touch touch{
        .Finger = FreeNumber(), .Position = position, .TapCount = CountTap(position), .Pressure = pressure};
    m_Fingers.push_back({source, touch, position, pressure});
}

void FingerTracker::Drag(int64_t source, glm::vec2 position, float pressure)
{
    if (Finger* const finger = Find(source))
    {
        finger->Position = position;
        finger->Pressure = pressure;
    }
}

void FingerTracker::End(int64_t source, TouchPhase phase)
{
    if (Finger* const finger = Find(source))
        finger->End = phase;
}

void FingerTracker::CancelAll()
{
    for (auto& finger : m_Fingers)
        finger.End = TouchPhase::Cancelled;
}

void FingerTracker::BeginFrame()
{
    const double now = Clock::Seconds();
    const auto sinceLast = static_cast<float>(now - std::exchange(m_LastFrame, now));
    std::erase_if(m_Fingers, [](const Finger& each) { return each.Shown.IsOver(); });
    Touches.clear();
    for (auto& finger : m_Fingers)
    {
        Touch& touch = finger.Shown;
        if (std::exchange(finger.IsShown, true))
        {
            touch.Delta = finger.Position - touch.Position;
            touch.Position = finger.Position;
            touch.Pressure = finger.Pressure;
            touch.SecondsSinceLast = sinceLast;
            const bool hasMoved = touch.Delta != glm::vec2(0);
            touch.Phase = finger.End.value_or(hasMoved ? TouchPhase::Moved : TouchPhase::Stationary);
        }
        Touches.push_back(touch);
    }
}

FingerTracker::Finger* FingerTracker::Find(int64_t source)
{
    const auto found =
        std::ranges::find_if(m_Fingers, [&](const Finger& each) { return each.Source == source && !each.End; });
    return found == m_Fingers.end() ? nullptr : &*found;
}

int FingerTracker::FreeNumber() const
{
    int number = 0;
    const auto isTaken = [&](const Finger& each) { return each.Shown.Finger == number && !each.Shown.IsOver(); };
    while (std::ranges::any_of(m_Fingers, isTaken))
        ++number;
    return number;
}

int FingerTracker::CountTap(glm::vec2 position)
{
    const double now = Clock::Seconds();
    const bool isNext = now - m_LastTap.Seconds < TAP_SECONDS &&
                        glm::distance(position, m_LastTap.Position) < TAP_DISTANCE * Screen::Size.y;
    m_LastTap = {position, now, isNext ? m_LastTap.Count + 1 : 1};
    return m_LastTap.Count;
}

#pragma once

#include <functional>

class Animator;

/// How far a banner has come on its way in and out, for how long it stays, and what it shows next.
class BannerSlide
{
public:
    /// Lets it begin to open; its seconds count from when it is open. What has waited is forgotten.
    void Open(float seconds);

    /// Calls what sets a message and opens the banner once the message before has left, which is cut short. Of those
    /// that wait the last is shown.
    void OpenNext(std::function<void()> open);

    /// Keeps the banner's animator in step, once in each frame.
    void Step(Animator& animator);

private:
    enum class Phase
    {
        Closed,
        Opening,
        Opened,
        Closing
    };

    Phase m_Phase = Phase::Closed;
    float m_SecondsLeft = 0;
    std::function<void()> m_Next;
};

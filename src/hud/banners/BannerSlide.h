#pragma once

class Animator;

/// How far a banner has come on its way in and out, and for how long it stays.
class BannerSlide
{
public:
    /// Whether it rests at either end of that way.
    bool IsClosed() const { return m_Phase == Phase::Closed; }
    bool IsOpened() const { return m_Phase == Phase::Opened; }

    /// Lets it begin to open; its seconds count from when it is open.
    void Open(float seconds);

    /// Lets it begin to close.
    void Close() { m_Phase = Phase::Closing; }

    /// Keeps the banner's animator in step, once in each frame; true when the banner has just closed.
    bool Step(Animator& animator);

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
};

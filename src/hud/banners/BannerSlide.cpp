#include "hud/banners/BannerSlide.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Time.h"

void BannerSlide::Open(float seconds)
{
    m_Phase = Phase::Opening;
    m_SecondsLeft = seconds;
    m_Next = {};
}

void BannerSlide::OpenNext(std::function<void()> open)
{
    if (m_Phase == Phase::Closed)
        open();
    else
        m_Next = std::move(open);
}

void BannerSlide::Step(Animator& animator)
{
    if (m_Phase == Phase::Closing && animator.State().Is("Closed"))
    {
        m_Phase = Phase::Closed;
        if (const auto next = m_Next)
            next();
    }
    else if (m_Phase == Phase::Opening && animator.State().Is("Opened"))
        m_Phase = Phase::Opened;
    else if (m_Phase == Phase::Opened && ((m_SecondsLeft -= Time::Delta) <= 0 || m_Next))
        m_Phase = Phase::Closing;

    // Said in every frame: the animator starts afresh whenever the HUD changes its state.
    animator.Set("ShowBanner", m_Phase == Phase::Opening || m_Phase == Phase::Opened);
}

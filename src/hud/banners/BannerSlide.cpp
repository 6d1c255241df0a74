#include "hud/banners/BannerSlide.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Time.h"

void BannerSlide::Open(float seconds)
{
    m_Phase = Phase::Opening;
    m_SecondsLeft = seconds;
}

bool BannerSlide::Step(Animator& animator)
{
    const bool hasClosed = m_Phase == Phase::Closing && animator.State().Is("Closed");
    if (hasClosed)
        m_Phase = Phase::Closed;
    else if (m_Phase == Phase::Opening && animator.State().Is("Opened"))
        m_Phase = Phase::Opened;
    else if (m_Phase == Phase::Opened && (m_SecondsLeft -= Time::Delta) <= 0)
        Close();

    // Said in every frame: the animator starts afresh whenever the HUD changes its state.
    animator.Set("ShowBanner", m_Phase == Phase::Opening || m_Phase == Phase::Opened);
    return hasClosed;
}

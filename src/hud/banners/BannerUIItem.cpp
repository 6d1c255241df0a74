#include "hud/banners/BannerUIItem.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

void BannerUIItem::Show(const std::string& text, float seconds)
{
    m_Label->SetText(text);
    m_SecondsLeft = seconds > 0 ? seconds : std::numeric_limits<float>::infinity();
    m_Phase = Phase::Opening;
    m_Waiting.reset();
}

void BannerUIItem::ShowNext(const std::string& text, float seconds)
{
    if (m_Phase == Phase::Closed)
        Show(text, seconds);
    else
        m_Waiting = Message{text, seconds};
}

void BannerUIItem::OnCreate()
{
    m_Animator = Object().Get<Animator>();
}

void BannerUIItem::OnUpdate()
{
    if (m_Phase == Phase::Opening && m_Animator->State().Is("Opened"))
        m_Phase = Phase::Opened;
    else if (m_Phase == Phase::Opened && ((m_SecondsLeft -= Time::Delta) <= 0 || m_Waiting))
        m_Phase = Phase::Closing;
    else if (m_Phase == Phase::Closing && m_Animator->State().Is("Closed"))
    {
        m_Phase = Phase::Closed;
        if (const auto next = m_Waiting)
            Show(next->Text, next->Seconds);
    }
    // Said in every frame: the animator starts afresh whenever the HUD changes its state.
    m_Animator->Set("ShowBanner", m_Phase == Phase::Opening || m_Phase == Phase::Opened);
}

COMPONENT(BannerUIItem)

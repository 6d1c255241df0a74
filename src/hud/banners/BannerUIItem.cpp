#include "hud/banners/BannerUIItem.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"

void BannerUIItem::Show(const std::string& text, float seconds)
{
    m_Label->SetText(text);
    m_Slide.Open(seconds > 0 ? seconds : INFINITY);
    m_Waiting.reset();
}

void BannerUIItem::ShowNext(const std::string& text, float seconds)
{
    if (m_Slide.IsClosed())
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
    if (m_Waiting && m_Slide.IsOpened())
        m_Slide.Close();
    if (!m_Slide.Step(*m_Animator))
        return;
    if (const auto next = m_Waiting)
        Show(next->Text, next->Seconds);
}

COMPONENT(BannerUIItem)

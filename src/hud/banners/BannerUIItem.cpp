#include "hud/banners/BannerUIItem.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"

void BannerUIItem::Show(const std::string& text, float seconds)
{
    m_Label->SetText(text);
    m_Slide.Open(seconds > 0 ? seconds : INFINITY);
}

void BannerUIItem::ShowNext(const std::string& text, float seconds)
{
    m_Slide.OpenNext([=, this] { Show(text, seconds); });
}

void BannerUIItem::OnCreate()
{
    m_Animator = Object().Get<Animator>();
}

void BannerUIItem::OnUpdate()
{
    m_Slide.Step(*m_Animator);
}

COMPONENT(BannerUIItem)

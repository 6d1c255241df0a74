#include "menus/dock/DockNavItem.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"
#include "engine/ui/Toggle.h"
#include "menus/dock/DockNavUIViewController.h"
#include "ui/widgets/VlLocalize.h"

static constexpr float NEAR_ENOUGH = 0.1f; ///< units from its width at which it rests, and with it the layout

void DockNavItem::Setup(int index, std::string labelKey, const Asset<Texture>& icon)
{
    m_Index = index;
    m_Label->SetKey(std::move(labelKey));
    m_Icon->SetPicture(icon);
    Highlight(false);
}

void DockNavItem::Highlight(bool isHighlighted)
{
    if (std::exchange(m_IsHighlighted, isHighlighted) == isHighlighted)
        return;

    if (IsAnimated())
        m_Animator->Set("Activate", isHighlighted);
    else
        m_Label->Object().SetActive(isHighlighted);
    m_Toggle->SetOn(isHighlighted);
}

glm::vec2 DockNavItem::Size() const
{
    return Rect::Of(Object()).Size();
}

void DockNavItem::OnSelect(bool isOn)
{
    if (isOn)
        DockNavUIViewController::Instance()->OnOpenIndex(m_Index);
}

void DockNavItem::OnUpdate()
{
    Component::OnUpdate();
    const auto size = Size();
    const float width = m_IsHighlighted ? m_HighlightWidth : NORMAL_WIDTH;
    if (!IsAnimated() && std::abs(width - size.x) > NEAR_ENOUGH)
        Rect::Of(Object()).SetSize({std::lerp(size.x, width, std::min(m_TransformSpeed * Time::Delta, 1.0f)), size.y});
}

COMPONENT(DockNavItem)

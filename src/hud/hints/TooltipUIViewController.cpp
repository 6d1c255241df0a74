#include "hud/hints/TooltipUIViewController.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"
#include "engine/ui/Toggle.h"

bool TooltipUIViewController::TooltipEnabled(const std::string& tooltipName) const
{
    const auto found = m_Tooltips.find(tooltipName);
    return found == m_Tooltips.end() || found->second;
}

void TooltipUIViewController::Setup(const std::string& tooltipName, Rect& position, const std::string& title,
                                    const std::string& bodyText)
{
    m_TooltipName = tooltipName;
    auto& panel = Rect::Of(*m_TooltipPanel);
    panel.SetPivot(position.Pivot());
    panel.SetPosition(position.Position());
    m_TitleLabel->SetText(title);
    m_BodyTextLabel->SetText(bodyText);
    m_Toggle->SetOn(true);
    OnToggleState(true);
    Open();
}

void TooltipUIViewController::OnToggleState(bool isTicked)
{
    m_Tooltips[m_TooltipName] = !isTicked;
    SaveState();
}

void TooltipUIViewController::ClearTooltipStates()
{
    PlayerPrefsUtil::DeleteKey(TOOLTIP_SAVE);
    m_Tooltips.clear();
}

void TooltipUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    m_Tooltips = PlayerPrefsUtil::GetDictionary<std::string, bool>(TOOLTIP_SAVE);
}

void TooltipUIViewController::SaveState() const
{
    PlayerPrefsUtil::SetDictionary(TOOLTIP_SAVE, m_Tooltips);
}

COMPONENT(TooltipUIViewController)

#pragma once

#include "ui/views/BaseUIViewController.h"

#include <map>

class Label;
class Rect;
class Toggle;

/// Explains a control on a panel beside it, and remembers across runs which explanations are no longer wanted.
class TooltipUIViewController : public BaseUIViewController<TooltipUIViewController>
{
public:
    static constexpr auto TOOLTIP_SAVE = "TOOLTIP_STATUS";

    /// Whether a tooltip is still offered.
    bool TooltipEnabled(const std::string& tooltipName) const;

    /// Shows a tooltip at a place; it isn't offered again unless the player unticks its box.
    void Setup(const std::string& tooltipName, Rect& position, const std::string& title, const std::string& bodyText);

    /// Closes the panel.
    void OnClick() { Close(); }

    /// Notes whether the player has seen enough of the tooltip that is shown.
    void OnToggleState(bool isTicked);

    /// Offers all tooltips again.
    void ClearTooltipStates();

    DESCRIBE_AFTER(BaseUIViewController, TooltipUIViewController, m_TooltipPanel, m_TitleLabel, m_BodyTextLabel,
                   m_Toggle, OnClick, OnToggleState)

private:
    void OnCreate() override;

    void SaveState() const;

    Ref<SceneObject> m_TooltipPanel;
    Ref<Label> m_TitleLabel;
    Ref<Label> m_BodyTextLabel;
    Ref<Toggle> m_Toggle;
    std::string m_TooltipName;
    std::map<std::string, bool> m_Tooltips; ///< whether each is still offered
};

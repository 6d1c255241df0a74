#pragma once

#include "engine/scene/Component.h"

/// Shows a tooltip at its place when it first appears, if that is still offered.
class TooltipMarkerUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, TooltipMarkerUIItem, m_ToolTipName, m_ToolTipTitle, m_ToolTipBodytext)

private:
    void OnStart() override;

    std::string m_ToolTipName;
    std::string m_ToolTipTitle;
    std::string m_ToolTipBodytext;
};

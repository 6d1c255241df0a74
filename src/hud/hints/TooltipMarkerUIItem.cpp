/*
 * Sets up its tooltip once, on start, at its own Rect. The name decides whether it is still
 * enabled, and an empty one shows nothing; title and body are localisation keys.
 */
#include "hud/hints/TooltipMarkerUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"
#include "hud/hints/TooltipUIViewController.h"

void TooltipMarkerUIItem::OnStart()
{
    const auto tooltip = TooltipUIViewController::Instance();
    if (tooltip && !m_ToolTipName.empty() && tooltip->TooltipEnabled(m_ToolTipName))
        tooltip->Setup(m_ToolTipName, Rect::Of(Object()), LocalisationManager::Get(m_ToolTipTitle),
                       LocalisationManager::Get(m_ToolTipBodytext));
}

COMPONENT(TooltipMarkerUIItem)

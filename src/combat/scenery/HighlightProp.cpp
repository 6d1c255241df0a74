#include "combat/scenery/HighlightProp.h"

#include "combat/effects/Highlighter.h"
#include "core/settings/Settings.h"
#include "engine/gui/Gui.h"
#include "engine/scene/ComponentClass.h"

void HighlightProp::OnGUI()
{
    if (!Settings::Deployment()->IsDebugBuild || !Gui::Button(m_IsHighlighted ? "Remove" : "Add"))
        return;
    m_IsHighlighted = !m_IsHighlighted;
    if (m_IsHighlighted)
        Highlighter::Instance()->Add(Object(), false);
    else
        Highlighter::Remove(Object());
}

COMPONENT(HighlightProp)

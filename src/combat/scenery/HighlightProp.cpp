#include "combat/scenery/HighlightProp.h"

#include "combat/effects/Highlighter.h"
#include "core/settings/Settings.h"
#include "engine/gui/Gui.h"
#include "engine/scene/ComponentClass.h"

static constexpr GuiRect CORNER{0, 0, 80, 32};

void HighlightProp::OnGUI()
{
    if (!Settings::Deployment()->IsDebugBuild)
        return;
    const auto corner = Gui::Area(CORNER); // which all such props share
    if (!Gui::Button(m_IsHighlighted ? "Remove" : "Add"))
        return;
    m_IsHighlighted = !m_IsHighlighted;
    if (m_IsHighlighted)
        Highlighter::Instance()->Add(Object(), false);
    else
        Highlighter::Remove(Object());
}

COMPONENT(HighlightProp)

#include "ui/modals/ManualScreenFader.h"

#include "engine/gui/Gui.h"
#include "engine/scene/ComponentClass.h"

static constexpr float LEAST_ALPHA = 0.01f; ///< from which on it is drawn at all

void ManualScreenFader::OnGUI()
{
    Component::OnGUI();
    if (m_Alpha <= LEAST_ALPHA)
        return;
    Gui::Picture(*m_BlackTexture, {.At = Gui::Screen(), .Tint = {0, 0, 0, std::min(m_Alpha, 1.0f)}});
}

COMPONENT(ManualScreenFader)

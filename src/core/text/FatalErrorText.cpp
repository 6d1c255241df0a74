#include "core/text/FatalErrorText.h"

#include "core/settings/Settings.h"
#include "engine/base/Format.h"
#include "engine/gui/Gui.h"
#include "engine/render/Screen.h"

static constexpr glm::vec2 MARGIN{10, 10}; ///< in pixels

void FatalErrorText::Show(std::string_view message, std::string_view stackTrace)
{
    const auto& deployment = Settings::Deployment(); // the error may be that there is none
    const bool hasAddress = deployment && !deployment->SupportEmail.empty();
    m_ErrorMessage = Format("FATAL APPLICATION ERROR\n"
                            "Please copy this message and send to {0}. Important debugging details are below;\n\n"
                            "{1}\n{2}",
                            hasAddress ? deployment->SupportEmail : "the game's support", message, stackTrace);
}

void FatalErrorText::Draw()
{
    if (!m_ErrorMessage)
        return;
    const auto box = Gui::Area(Gui::FromPixels({MARGIN, Screen::Size - MARGIN}));
    Gui::TextArea(*m_ErrorMessage);
}

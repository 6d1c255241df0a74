#pragma once

#include "engine/gui/GuiPart.h"
#include "engine/render/TextLayout.h"

/// A text in the letters of a part, broken into lines. It refers to the text given, so it lives no longer than that.
/// Lengths are in units of the GUI.
class GuiText
{
public:
    static constexpr float LINE = 14; ///< from the top of a line to the top of the next, in the usual letters

    GuiText(const GuiPart& part, std::string_view text, float width = 0);

    /// The corner of a character's place, named by the byte where it begins.
    glm::vec2 PlaceOf(std::size_t byte) const;

    /// The byte at which the character begins that is nearest to a place.
    std::size_t ByteAt(glm::vec2 place) const;

    TextLayout Layout;

private:
    std::string_view m_Text;
};

#pragma once

#include "engine/gui/GuiPart.h"

struct ImFont;

/// A text broken into lines between words. It refers to the text given, so it lives no longer than that. Lengths are in
/// units of the GUI.
class GuiText
{
public:
    static constexpr float LINE = 14; ///< from the top of a line to the top of the next

    /// Sets a text in the letters of a part.
    GuiText(const GuiPart& part, std::string_view text, float width = INFINITY);

    /// The length of a line, or of a piece of one.
    float WidthOf(std::string_view line) const;

    /// The corner of a character's place, named by the byte where it begins.
    glm::vec2 PlaceOf(std::size_t byte) const;

    /// The byte at which the character begins that is nearest to a place.
    std::size_t ByteAt(glm::vec2 place) const;

    const ImFont* Font;
    std::vector<std::string_view> Lines;
    glm::vec2 Size{0};
};

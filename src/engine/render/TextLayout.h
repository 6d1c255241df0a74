#pragma once

#include "engine/base/Enumeration.h"
#include "engine/render/Colour.h"

#include <glm/vec2.hpp>
#include <vector>

class Font;
class FontFace;

/// Where the lines of a text stand between its left and right edge.
enum class TextAlign
{
    Left,
    Centre,
    Right
};
ENUMERATION(TextAlign, Left, Centre, Right)

/// How a text is set.
struct TextStyle
{
    const Font* Face = nullptr; ///< the usual one when null
    float Size = 24;            ///< from the top of a line to the top of the next
    TextAlign Align = TextAlign::Left;
    bool HasMarkup = false; ///< `<color=#RRGGBB>` to `</color>` colours a part; else that shows as written
    float Width = 0;        ///< at which lines break between words; 0 for nowhere
    float Height = 0;       ///< beyond which lines are left out, the last one ending in an ellipsis; 0 for no limit
    bool IsOneLine = false; ///< whether what is wider ends in an ellipsis instead of going on below

    bool operator==(const TextStyle&) const = default;
};

/// A text broken into lines, with the place of every glyph. It needs no display.
struct TextLayout
{
    struct Glyph
    {
        const FontFace* Face;
        int Index;                 ///< in the font
        glm::vec2 Position;        ///< of its origin on the base line, from the text's upper left corner, y downwards
        std::optional<Colour> Own; ///< set by mark-up
    };

    TextLayout() = default;

    /// Sets a text. Arabic is joined and put into display order unless it already is.
    TextLayout(std::string_view text, const TextStyle& style);

    float FontSize = 0; ///< of an em
    glm::vec2 Size{0};  ///< of all lines; the width is that of the longest one
    std::vector<Glyph> Glyphs;

    /// The upper ends of the places before each character and after the last one, where a caret can stand.
    std::vector<glm::vec2> Carets;
};

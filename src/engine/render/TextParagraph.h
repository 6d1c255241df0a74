#pragma once

#include "engine/render/Font.h"
#include "engine/render/TextMarkup.h"

#include <span>

/// Breaks a text without line breaks of its own into lines.
class TextParagraph
{
public:
    struct Glyph
    {
        const FontFace* Face; ///< null when nothing is to be seen
        int Index;
        float Advance;
        std::optional<Colour> Own;
        std::size_t Letter; ///< its place in the order of reading
    };

    struct Line
    {
        std::vector<Glyph> Glyphs; ///< from left to right
        float Width = 0;
        bool IsRightToLeft = false;
    };

    /// Takes the letters, the pixels or units of an em, and the width of the lines.
    TextParagraph(std::span<const Letter> letters, const Font& font, float size, float width);

    /// Whether all lines have been taken.
    bool IsFinished() const { return m_Next == m_Pieces.size(); }

    /// Takes as many words as a line holds.
    Line TakeLine();

    /// Takes all that is left; what doesn't fit gives way to an ellipsis, as does what `isMore` says comes after.
    Line TakeRest(bool isMore);

private:
    /// A word, the gap between two, or a character beside which a line may break.
    struct Piece
    {
        std::size_t Begin = 0; ///< in m_Glyphs
        std::size_t End = 0;
        float Width = 0;
        bool IsGap = false;
        bool IsLeftToRight = false; ///< whether it keeps its order within right-to-left text
    };

    Glyph Measure(char32_t character) const;
    void Split(std::u32string_view text);
    void Add(Piece piece);
    void Shorten(std::vector<Piece>& line, float width) const;
    Line Set(std::vector<Piece> line) const;

    /// Turns pieces from the order of reading to that of display, or back.
    static void Turn(std::vector<Piece>& pieces);

    const Font& m_Font;
    const float m_Size;
    const float m_Width;
    bool m_IsRightToLeft = false;
    std::vector<Glyph> m_Glyphs; ///< from left to right
    std::vector<Piece> m_Pieces; ///< in the order of reading
    std::size_t m_Next = 0;
};

/*
 * Reads the letters of a text, breaks each paragraph into lines, and places glyphs and carets only
 * when the longest line is known, since alignment may depend on it. Carets are indexed by letter
 * in the order of reading, not by glyph, so they match the text in right-to-left lines too.
 */
#include "engine/render/TextLayout.h"

#include "engine/render/TextParagraph.h"

#include <limits>

static constexpr glm::vec2 NOWHERE{-1};
static constexpr float TOLERANCE = 0.01f; ///< in lines and units, for sizes that were worked out from a layout

static std::size_t CountLines(const TextStyle& style)
{
    if (style.IsOneLine)
        return 1;
    if (style.Height <= 0)
        return std::numeric_limits<std::size_t>::max();
    // A height of 50 at a size of 24 gives 2 lines; the tolerance saves the third when 72 comes
    // out as 71.999.
    return std::max<std::size_t>(1, static_cast<std::size_t>(style.Height / style.Size + TOLERANCE));
}

TextLayout::TextLayout(std::string_view text, const TextStyle& style)
{
    static const Font NONE({});
    const auto usual = style.Face ? Asset<Font>() : Resources::Load<Font>("Text");
    const Font& font = style.Face ? *style.Face : usual ? *usual : NONE;
    FontSize = style.Size / font.LineHeight;

    const float width = style.Width > 0 ? style.Width + TOLERANCE : std::numeric_limits<float>::infinity();
    const auto most = CountLines(style);
    const auto letters = ReadLetters(text, style.HasMarkup);
    std::vector<std::pair<TextParagraph::Line, std::size_t>> lines; // and where their paragraphs begin
    for (auto begin = letters.begin(); lines.size() < most; ++begin)
    {
        const auto end = std::ranges::find(begin, letters.end(), U'\n', &Letter::Character);
        // A line break at the very end has nothing after it, so it calls for no ellipsis.
        const bool isMore = letters.end() - end > 1;
        TextParagraph paragraph({begin, end}, font, FontSize, width);
        // Runs at least once, so that an empty paragraph still takes up a line.
        do
            lines.emplace_back(lines.size() + 1 < most ? paragraph.TakeLine() : paragraph.TakeRest(isMore),
                               begin - letters.begin());
        while (!paragraph.IsFinished());
        if (end == letters.end())
            break;
        begin = end;
    }

    for (const auto& [line, start] : lines)
        Size.x = std::max(Size.x, line.Width);
    Carets.assign(letters.size() + 1, NOWHERE);
    for (const auto& [line, start] : lines)
    {
        const float free = (style.Width > 0 ? style.Width : Size.x) - line.Width;
        // The alignments count as 0, 1 and 2: of 60 free units 0, 30 or 60 go to the left.
        const float left = free * static_cast<float>(style.Align) / 2;
        glm::vec2 origin(left, Size.y + font.Ascent * FontSize);
        std::size_t end = start;
        for (const auto& glyph : line.Glyphs)
        {
            if (glyph.Face)
                Glyphs.push_back({glyph.Face, glyph.Index, origin, glyph.Own});
            Carets[start + glyph.Letter] = {origin.x + (line.IsRightToLeft ? glyph.Advance : 0), Size.y};
            end = std::max(end, start + glyph.Letter + 1);
            origin.x += glyph.Advance;
        }
        if (end < Carets.size())
            Carets[end] = {line.IsRightToLeft ? left : origin.x, Size.y};
        Size.y += style.Size;
    }
    for (std::size_t i = 1; i < Carets.size(); ++i)
        if (Carets[i] == NOWHERE) // a gap at which a line breaks
            Carets[i] = Carets[i - 1];
}

#include "engine/render/TextLayout.h"

#include "engine/render/TextParagraph.h"

#include <limits>

static constexpr float TOLERANCE = 0.01f; ///< in lines and units, for sizes that were worked out from a layout

static std::size_t CountLines(const TextStyle& style)
{
    if (style.IsOneLine)
        return 1;
    if (style.Height <= 0)
        return std::numeric_limits<std::size_t>::max();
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
    std::vector<TextParagraph::Line> lines;
    for (auto begin = letters.begin(); lines.size() < most; ++begin)
    {
        const auto end = std::ranges::find(begin, letters.end(), U'\n', &Letter::Character);
        const bool isMore = letters.end() - end > 1;
        TextParagraph paragraph({begin, end}, font, FontSize, width);
        do
            lines.push_back(lines.size() + 1 < most ? paragraph.TakeLine() : paragraph.TakeRest(isMore));
        while (!paragraph.IsFinished());
        if (end == letters.end())
            break;
        begin = end;
    }

    for (const auto& line : lines)
        Size.x = std::max(Size.x, line.Width);
    for (const auto& line : lines)
    {
        const float free = (style.Width > 0 ? style.Width : Size.x) - line.Width;
        glm::vec2 origin(free * static_cast<float>(style.Align) / 2, Size.y + font.Ascent * FontSize);
        for (const auto& glyph : line.Glyphs)
        {
            if (glyph.Face)
                Glyphs.push_back({glyph.Face, glyph.Index, origin, glyph.Own});
            origin.x += glyph.Advance;
        }
        Size.y += style.Size;
    }
}

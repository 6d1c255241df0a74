/*
 * Turns text into colours and back. Parse reads numbers directly and looks other text up in the
 * palette, whose entries must be numbers themselves: a name that leads to another name gives no
 * colour.
 */
#include "engine/render/Colour.h"

#include "engine/scene/Resources.h"

#include <charconv>
#include <cmath>
#include <map>

/// The colours that data calls by name.
struct Palette
{
    std::map<std::string, std::string, std::less<>> Colours;

    DESCRIBE(Palette, Colours)
};

static std::optional<Colour> ParseNumber(std::string_view text)
{
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9))
        return std::nullopt;
    uint8_t parts[] = {0, 0, 0, 255};
    // Each pair of digits fills one part: i = 1, 3, 5 go to parts 0, 1, 2. With only six digits
    // the opacity stays 255.
    for (std::size_t i = 1; i < text.size(); i += 2)
    {
        const char* const end = text.data() + i + 2;
        if (std::from_chars(text.data() + i, end, parts[i / 2], 16).ptr != end)
            return std::nullopt;
    }
    return Colour{parts[0] / 255.0f, parts[1] / 255.0f, parts[2] / 255.0f, parts[3] / 255.0f};
}

std::optional<Colour> Colour::Parse(std::string_view text)
{
    if (text.starts_with('#'))
        return ParseNumber(text);
    const auto palette = Resources::Load<Palette>("Palette");
    if (!palette)
        return std::nullopt;
    const auto named = palette->Colours.find(text);
    return named == palette->Colours.end() ? std::nullopt : ParseNumber(named->second);
}

std::string Colour::ToText() const
{
    constexpr std::string_view DIGITS = "0123456789ABCDEF";
    std::string text = "#";
    for (const float part : {r, g, b, a})
    {
        // Clamped first, so that two digits suffice: 0.5 gives 127.5, rounded to 128, which is
        // "80".
        const auto byte = static_cast<std::size_t>(std::lround(part > 0 ? std::min(part, 1.0f) * 255 : 0));
        text += DIGITS[byte / 16];
        text += DIGITS[byte % 16];
    }
    return text;
}

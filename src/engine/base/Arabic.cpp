#include "engine/base/Arabic.h"

#include "engine/base/Utf.h"

#include <algorithm>
#include <fribidi.h>
#include <numeric>

/// Whether a letter has the form that it takes beside its neighbours, as only texts in display order hold.
static bool IsPresentationForm(char32_t character)
{
    return (character >= 0xFB50 && character <= 0xFC3F) || (character >= 0xFE70 && character <= 0xFEFC);
}

/// Whether nothing of a character remains: vowel marks, signs of direction, and what a joined pair of letters leaves.
static bool IsDropped(char32_t character)
{
    const auto type = fribidi_get_bidi_type(character);
    return (type == FRIBIDI_TYPE_NSM && character >= 0x0610 && character <= 0x06ED) || FRIBIDI_IS_EXPLICIT_OR_BN(type);
}

bool IsRightToLeft(char32_t character)
{
    return character >= 0x0590 && FRIBIDI_IS_RTL(fribidi_get_bidi_type(character));
}

bool IsRightToLeft(std::u32string_view line)
{
    const auto isRightToLeft = [](char32_t character) { return IsRightToLeft(character); };
    const auto count = std::ranges::count_if(line, isRightToLeft);
    return count > 0 && 2 * count > std::ranges::count_if(line, IsLetter);
}

bool IsUnshaped(std::u32string_view line)
{
    const auto isRightToLeft = [](char32_t character) { return IsRightToLeft(character); };
    return std::ranges::any_of(line, isRightToLeft) && std::ranges::none_of(line, IsPresentationForm);
}

std::vector<std::size_t> ShapeArabic(std::u32string& line, bool isRightToLeft)
{
    const std::vector<FriBidiChar> read(line.begin(), line.end());
    std::vector<FriBidiChar> shown(line.size());
    std::vector<FriBidiStrIndex> places(line.size());
    FriBidiParType direction = isRightToLeft ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_LTR;
    const auto length = static_cast<FriBidiStrIndex>(line.size());
    if (!fribidi_log2vis(read.data(), length, &direction, shown.data(), nullptr, places.data(), nullptr))
        throw std::bad_alloc();

    line.clear();
    std::vector<std::size_t> kept;
    for (std::size_t i = 0; i < shown.size(); ++i)
        if (!IsDropped(shown[i]))
        {
            line += shown[i];
            kept.push_back(places[i]);
        }
    return kept;
}

std::string ShapeArabic(std::string_view text)
{
    std::u32string line;
    std::string shaped;
    const auto finishLine = [&] {
        if (IsUnshaped(line))
            ShapeArabic(line, true);
        for (const auto character : line)
            AppendCharacter(shaped, character);
        line.clear();
    };
    while (!text.empty())
    {
        const auto character = TakeCharacter(text);
        if (character != '\n')
        {
            line += character;
            continue;
        }
        finishLine();
        shaped += '\n';
    }
    finishLine();
    return shaped;
}

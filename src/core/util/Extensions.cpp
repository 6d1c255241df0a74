/*
 * Converts names between the `NorthEast` and `north_east` styles character by character, and
 * writes times and byte counts in a short readable form.
 */
#include "core/util/Extensions.h"

#include "engine/base/Utf.h"

#include <bit>

/// Takes the first character off a text and gives it changed; nothing of an empty text.
static std::string TakeFirst(std::string_view& text, char32_t (*change)(char32_t))
{
    std::string first;
    if (!text.empty())
        AppendCharacter(first, change(TakeCharacter(text)));
    return first;
}

std::string Extensions::ToUnderScores(std::string_view text)
{
    // The first character is taken apart from the rest so that a leading capital gets no
    // underscore; each later capital gets one, so `ABTest` becomes `a_b_test`.
    auto result = TakeFirst(text, ToLower);
    while (!text.empty())
    {
        const auto character = TakeCharacter(text);
        const auto small = ToLower(character);
        if (small != character)
            result += '_';
        AppendCharacter(result, small);
    }
    return result;
}

std::string Extensions::ToCamelCase(std::string_view text)
{
    auto result = TakeFirst(text, ToUpper);
    bool startsWord = false;
    while (!text.empty())
    {
        const auto character = TakeCharacter(text);
        if (character != '_')
            AppendCharacter(result, startsWord ? ToUpper(character) : character);
        startsWord = character == '_';
    }
    return result;
}

std::string Extensions::Capitalize(std::string_view text)
{
    const auto first = TakeFirst(text, ToUpper);
    return first + ToLower(text);
}

std::string Extensions::ToTimeString(int seconds)
{
    return Format("{0}:{1:D2}", seconds / 60, seconds % 60);
}

std::string Extensions::GetBytesReadable(int64_t count)
{
    static constexpr std::string_view UNITS[] = {"B", "KB", "MB", "GB", "TB", "PB", "EB"};
    // Negating as unsigned also gives the lowest int64_t its magnitude.
    const auto size = count < 0 ? -static_cast<uint64_t>(count) : static_cast<uint64_t>(count);
    if (size < 1024)
        return Format("{0} B", count);
    // Each unit spans ten bits: 1536 has 11, so unit is 1. The shift leaves the count in the next
    // smaller unit, and the division then yields the decimals: 1536 / 1024 gives `1.5 KB`.
    const int unit = (std::bit_width(size) - 1) / 10;
    return Format("{0:0.###} {1}", static_cast<double>(count >> 10 * (unit - 1)) / 1024, UNITS[unit]);
}

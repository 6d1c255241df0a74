#include "engine/base/Utf.h"

#include <algorithm>
#include <bit>
#include <cwctype>
#include <locale.h>

static constexpr char32_t REPLACEMENT = 0xFFFD;
static constexpr char32_t SURROGATES = 0xD800;
static constexpr char32_t LOW_SURROGATES = 0xDC00;
static constexpr char32_t SURROGATES_END = 0xE000;
static constexpr char32_t CHARACTERS_END = 0x110000;

/// The first character that needs a number of bytes, or so many more than one.
static constexpr char32_t FIRST_OF_LENGTH[] = {0, 0x80, 0x800, 0x10000};

static bool IsCharacter(char32_t value)
{
    return value < SURROGATES || (value >= SURROGATES_END && value < CHARACTERS_END);
}

char32_t TakeCharacter(std::string_view& text)
{
    const auto first = static_cast<uint8_t>(text[0]);
    text.remove_prefix(1);
    if (first < 0x80)
        return first;

    const std::size_t following = std::countl_one(first) - 1;
    if (following < 1 || following > 3 || following > text.size())
        return REPLACEMENT;
    char32_t character = first & (0x3F >> following);
    for (std::size_t i = 0; i < following; ++i)
    {
        if ((text[i] & 0xC0) != 0x80)
            return REPLACEMENT;
        character = character << 6 | (text[i] & 0x3F);
    }
    if (character < FIRST_OF_LENGTH[following] || !IsCharacter(character))
        return REPLACEMENT;
    text.remove_prefix(following);
    return character;
}

void AppendCharacter(std::string& text, char32_t character)
{
    if (character < 0x80)
    {
        text += static_cast<char>(character);
        return;
    }
    if (!IsCharacter(character))
        character = REPLACEMENT;
    int following = character < FIRST_OF_LENGTH[2] ? 1 : character < FIRST_OF_LENGTH[3] ? 2 : 3;
    text += static_cast<char>(0xFF80 >> following | character >> 6 * following);
    while (--following >= 0)
        text += static_cast<char>(0x80 | (character >> 6 * following & 0x3F));
}

/// The units of UTF-16 that a character takes.
static std::size_t UnitsOf(char32_t character)
{
    return character < FIRST_OF_LENGTH[3] ? 1 : 2;
}

std::u16string ToUtf16(std::string_view text)
{
    std::u16string units;
    units.reserve(text.size());
    while (!text.empty())
    {
        const char32_t character = TakeCharacter(text);
        if (UnitsOf(character) == 1)
        {
            units += static_cast<char16_t>(character);
            continue;
        }
        const char32_t offset = character - FIRST_OF_LENGTH[3];
        units += static_cast<char16_t>(SURROGATES + (offset >> 10));
        units += static_cast<char16_t>(LOW_SURROGATES + (offset & 0x3FF));
    }
    return units;
}

std::string FromUtf16(std::u16string_view text)
{
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i)
    {
        char32_t character = text[i];
        const char32_t next = i + 1 < text.size() ? text[i + 1] : 0;
        const bool isPair =
            character >= SURROGATES && character < LOW_SURROGATES && next >= LOW_SURROGATES && next < SURROGATES_END;
        if (isPair)
        {
            character = FIRST_OF_LENGTH[3] + ((character - SURROGATES) << 10) + (next - LOW_SURROGATES);
            ++i;
        }
        AppendCharacter(result, character);
    }
    return result;
}

std::size_t CountCharacters(std::string_view text)
{
    std::size_t count = 0;
    for (; !text.empty(); TakeCharacter(text))
        ++count;
    return count;
}

std::size_t Utf16Length(std::string_view text)
{
    std::size_t units = 0;
    while (!text.empty())
        units += UnitsOf(TakeCharacter(text));
    return units;
}

std::string_view TruncateUtf16(std::string_view text, std::size_t units)
{
    for (auto rest = text; !rest.empty();)
    {
        const auto before = text.size() - rest.size();
        const auto needed = UnitsOf(TakeCharacter(rest));
        if (needed > units)
            return text.substr(0, before);
        units -= needed;
    }
    return text;
}

static bool IsSpace(char32_t character)
{
    constexpr std::u32string_view SPACES = U"\t\n\v\f\r \u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    return SPACES.find(character) != SPACES.npos || (character >= 0x2000 && character <= 0x200A);
}

std::string_view Trim(std::string_view text)
{
    const char* start = nullptr;
    const char* end = nullptr;
    for (auto rest = text; !rest.empty();)
    {
        const char* const character = rest.data();
        if (IsSpace(TakeCharacter(rest)))
            continue;
        start = start ? start : character;
        end = rest.data();
    }
    return {start, static_cast<std::size_t>(end - start)};
}

/// The rules of Unicode for letters; where a machine lacks them, those of ASCII.
static locale_t Letters()
{
    static const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    static const locale_t letters = unicode ? unicode : newlocale(LC_CTYPE_MASK, "C", nullptr);
    return letters;
}

std::string ReplaceAll(std::string text, std::string_view part, std::string_view replacement)
{
    if (part.empty())
        return text;
    for (auto at = text.find(part); at != text.npos; at = text.find(part, at + replacement.size()))
        text.replace(at, part.size(), replacement);
    return text;
}

bool IsLetter(char32_t character)
{
    return iswalpha_l(character, Letters()) != 0;
}

char32_t ToLower(char32_t character)
{
    return towlower_l(character, Letters());
}

char32_t ToUpper(char32_t character)
{
    return towupper_l(character, Letters());
}

static std::string Map(std::string_view text, char32_t (*change)(char32_t))
{
    std::string result;
    result.reserve(text.size());
    while (!text.empty())
        AppendCharacter(result, change(TakeCharacter(text)));
    return result;
}

std::string ToLower(std::string_view text)
{
    return Map(text, ToLower);
}

std::string ToUpper(std::string_view text)
{
    return Map(text, ToUpper);
}

bool IsUtf8(std::string_view text)
{
    const auto isAscii = [](char byte) { return static_cast<unsigned char>(byte) < 0x80; };
    return std::ranges::all_of(text, isAscii) || FromUtf16(ToUtf16(text)) == text;
}

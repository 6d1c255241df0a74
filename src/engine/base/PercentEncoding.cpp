/*
 * Replaces each byte except ASCII letters, digits and four marks by % and two hex digits.
 * EncodeForm passes names and values through this before joining them, so an & or = inside one
 * can't be taken for a separator.
 */
#include "engine/base/PercentEncoding.h"

static bool IsPlain(char character)
{
    constexpr std::string_view MARKS = "-._~";
    return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z') ||
           (character >= '0' && character <= '9') || MARKS.find(character) != MARKS.npos;
}

std::string PercentEncode(std::string_view text)
{
    constexpr std::string_view DIGITS = "0123456789ABCDEF";
    std::string encoded;
    encoded.reserve(text.size());
    for (const char character : text)
    {
        if (IsPlain(character))
        {
            encoded += character;
            continue;
        }
        // Where char is signed, a byte above 127 would be negative and index outside DIGITS; 0xC3
        // becomes %C3.
        const auto byte = static_cast<unsigned char>(character);
        encoded += {'%', DIGITS[byte >> 4], DIGITS[byte & 15]};
    }
    return encoded;
}

std::string EncodeForm(std::span<const std::pair<std::string, std::string>> fields)
{
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + PercentEncode(name) + "=" + PercentEncode(value);
    return form;
}

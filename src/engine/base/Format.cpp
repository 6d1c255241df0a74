#include "engine/base/Format.h"

#include "engine/base/DateTime.h"
#include "engine/base/Decimal.h"
#include "engine/base/ParseNumber.h"
#include "engine/base/Utf.h"

#include <cmath>

static constexpr int FLOAT_DIGITS = 7;
static constexpr int DOUBLE_DIGITS = 15;

// Formats also come from servers, which mustn't make texts of any size.
static constexpr int MOST_DIGITS = 99;
static constexpr int MOST_WIDTH = 999;

static FormatError Unreadable(std::string_view part)
{
    return FormatError("\"" + std::string(part) + "\" is nothing that a format can hold");
}

static int ReadNumber(std::string_view text, int least, int most)
{
    const auto number = ParseNumber<int>(text);
    if (!number || *number < least || *number > most)
        throw Unreadable(text);
    return *number;
}

/// The number behind the letter of a form such as N2.
static int ReadDigits(std::string_view form, int otherwise)
{
    return form.size() > 1 ? ReadNumber(form.substr(1), 0, MOST_DIGITS) : otherwise;
}

/// Whether the text is made of this character alone.
static bool IsAll(std::string_view text, char character)
{
    return text.find_first_not_of(character) == text.npos;
}

/// A picture such as 0.0##: zeros are digits that always show, the others show when they count.
static std::string WritePicture(const Decimal& number, std::string_view picture)
{
    const auto point = std::min(picture.find('.'), picture.size());
    const auto decimals = picture.substr(std::min(point + 1, picture.size()));
    const auto always = std::min(decimals.find('#'), decimals.size());
    if (point == 0 || picture.size() > MOST_DIGITS || !IsAll(picture.substr(0, point), '0') ||
        !IsAll(decimals.substr(0, always), '0') || !IsAll(decimals.substr(always), '#'))
        throw Unreadable(picture);

    auto text = number.ToText(static_cast<int>(decimals.size()), static_cast<int>(point));
    for (auto optional = decimals.size() - always; optional > 0 && text.back() == '0'; --optional)
        text.pop_back();
    if (text.back() == '.')
        text.pop_back();
    return text;
}

static std::string WriteNumber(const Decimal& number, std::string_view form)
{
    if (form[0] != 'F' && form[0] != 'N')
        return WritePicture(number, form);
    auto text = number.ToText(ReadDigits(form, 2));
    if (form[0] == 'F')
        return text;
    const int first = text[0] == '-' ? 1 : 0;
    for (int comma = static_cast<int>(std::min(text.find('.'), text.size())) - 3; comma > first; comma -= 3)
        text.insert(comma, 1, ',');
    return text;
}

static std::string WriteHexadecimal(uint64_t value, std::string_view form)
{
    const auto digits = form[0] == 'X' ? "0123456789ABCDEF" : "0123456789abcdef";
    std::string text;
    for (int count = ReadDigits(form, 1); count > 0 || value != 0; --count, value >>= 4)
        text.insert(text.begin(), digits[value & 15]);
    return text;
}

static std::string WriteInteger(int64_t value, bool isNegative, std::string_view form)
{
    const auto bits = static_cast<uint64_t>(value);
    const Decimal number(isNegative ? -bits : bits, isNegative);
    if (form.empty())
        return number.ToText(0);
    if (form[0] == 'D')
        return number.ToText(0, ReadDigits(form, 1));
    if (form[0] == 'X' || form[0] == 'x')
        return WriteHexadecimal(bits, form);
    return WriteNumber(number, form);
}

static std::string WriteReal(double value, int precision, std::string_view form)
{
    if (std::isnan(value))
        return "NaN";
    if (std::isinf(value))
        return value < 0 ? "-Infinity" : "Infinity";
    const Decimal number(value, precision);
    return form.empty() ? number.ToGeneralText(precision) : WriteNumber(number, form);
}

FormatArgument::FormatArgument(const DateTime& value) : m_Kind(Kind::DateTime), m_Integer(value.Ticks) {}

std::string FormatArgument::ToText(std::string_view form) const
{
    switch (m_Kind)
    {
    case Kind::Bool:
        return m_Integer ? "True" : "False";
    case Kind::Enumeration:
        if (form.empty())
            return FindEnumName(m_Members, m_Integer);
        [[fallthrough]];
    case Kind::Signed:
        return WriteInteger(m_Integer, m_Integer < 0, form);
    case Kind::Unsigned:
        return WriteInteger(m_Integer, false, form);
    case Kind::Float:
        return WriteReal(m_Real, FLOAT_DIGITS, form);
    case Kind::Double:
        return WriteReal(m_Real, DOUBLE_DIGITS, form);
    case Kind::DateTime:
        return DateTime(m_Integer).ToText();
    case Kind::Text:
        break;
    }
    return std::string(m_Text);
}

/// What stands for a placeholder, given without its braces: index, width, form.
static std::string FillPlaceholder(std::string_view placeholder, std::span<const FormatArgument> arguments)
{
    const auto colon = std::min(placeholder.find(':'), placeholder.size());
    const auto comma = std::min(placeholder.find(','), colon);
    const std::size_t index = ReadNumber(placeholder.substr(0, comma), 0, MOST_WIDTH);
    if (index >= arguments.size())
        throw FormatError("The format asks for argument " + std::to_string(index) + " of " +
                          std::to_string(arguments.size()));

    auto text = arguments[index].ToText(placeholder.substr(std::min(colon + 1, placeholder.size())));
    if (comma == colon)
        return text;
    const int width = ReadNumber(placeholder.substr(comma + 1, colon - comma - 1), -MOST_WIDTH, MOST_WIDTH);
    const int missing = std::abs(width) - static_cast<int>(Utf16Length(text));
    text.insert(width > 0 ? 0 : text.size(), std::max(missing, 0), ' ');
    return text;
}

std::string FormatList(std::string_view format, std::span<const FormatArgument> arguments)
{
    std::string text;
    for (auto brace = format.find_first_of("{}"); brace != format.npos; brace = format.find_first_of("{}"))
    {
        text += format.substr(0, brace);
        format.remove_prefix(brace);
        const bool isDoubled = format.size() > 1 && format[0] == format[1];
        const auto end = isDoubled ? 1 : format.find('}');
        if (!isDoubled && (end == 0 || end == format.npos))
            throw FormatError("A brace stands alone in a format, before \"" + std::string(format.substr(1)) + "\"");
        text += isDoubled ? std::string(1, format[0]) : FillPlaceholder(format.substr(1, end - 1), arguments);
        format.remove_prefix(end + 1);
    }
    return text += format;
}

#pragma once

#include "engine/base/Enumeration.h"

#include <concepts>

struct DateTime;

/// A value on its way into a text. It refers to texts instead of copying them, so it lives no longer than the call.
class FormatArgument
{
public:
    template <std::integral T>
    FormatArgument(T value)
        : m_Kind(std::is_same_v<T, bool> ? Kind::Bool
                 : std::is_signed_v<T>   ? Kind::Signed
                                         : Kind::Unsigned)
        , m_Integer(value)
    {
    }
    FormatArgument(char value) = delete; // a letter or a small number? std::string(1, value) or int(value) tells
    FormatArgument(float value) : m_Kind(Kind::Float), m_Real(value) {}
    FormatArgument(double value) : m_Kind(Kind::Double), m_Real(value) {}
    FormatArgument(std::string_view value) : m_Kind(Kind::Text), m_Text(value) {}
    FormatArgument(const std::string& value) : m_Kind(Kind::Text), m_Text(value) {}
    FormatArgument(const char* value) : m_Kind(Kind::Text), m_Text(value ? value : "") {}
    FormatArgument(const std::optional<std::string>& value) : m_Kind(Kind::Text)
    {
        if (value)
            m_Text = *value;
    }
    FormatArgument(const DateTime& value);

    template <Enumeration T>
    FormatArgument(T value)
        : m_Kind(Kind::Enumeration)
        , m_Integer(static_cast<int64_t>(value))
        , m_Members(ENUM_ENTRIES<T>)
    {
    }

    /// The text of the value in the form that a format names after its colon; the empty form is the usual one.
    std::string ToText(std::string_view form = {}) const;

private:
    enum class Kind : uint8_t
    {
        Bool,
        Signed,
        Unsigned,
        Float,
        Double,
        Enumeration,
        Text,
        DateTime
    };

    Kind m_Kind;
    int64_t m_Integer = 0;
    double m_Real = 0;
    std::string_view m_Text;
    std::span<const EnumEntry> m_Members;
};

/// Fills a format with a list of arguments; see Format.
std::string FormatList(std::string_view format, std::span<const FormatArgument> arguments);

/// Fills the placeholders of a format, which may come from data, in the same way whatever the machine's language:
/// `{0}` is the first argument, `{0,5}` and `{0,-5}` fill it up to 5 characters, `{{` and `}}` are braces. A colon and
/// a form may follow: F1 (decimals), N0 (thousands apart), D2, x2, X2 (digits of whole numbers) and pictures such as
/// 00, 0.00 and 0.###. Halves round away from zero. What can't be filled raises FormatError.
template <class... Args> std::string Format(std::string_view format, const Args&... args)
{
    const std::array<FormatArgument, sizeof...(Args)> arguments{FormatArgument(args)...};
    return FormatList(format, arguments);
}

#include "engine/base/Decimal.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

static constexpr int EXACT_DIGITS = 40; // as many as tell a half from what only comes close to it

Decimal::Decimal(uint64_t magnitude, bool isNegative)
    : m_Digits(std::to_string(magnitude))
    , m_Exponent(static_cast<int>(m_Digits.size()) - 1)
    , m_IsNegative(isNegative)
{
}

// The float next to 0.35 lies a little below it, yet counts as 0.35 and rounds up. So the outcome of a sum whose last
// bit depends on the order of its parts still gives the same text on every machine.
Decimal::Decimal(double value, int precision) : m_IsNegative(value < 0)
{
    std::array<char, EXACT_DIGITS + 10> buffer;
    const auto end =
        std::to_chars(buffer.begin(), buffer.end(), std::abs(value), std::chars_format::scientific, EXACT_DIGITS).ptr;
    const std::string_view text(buffer.begin(), end); // like 3.49999e-01
    const auto mark = text.find('e');
    m_Digits = text[0] + std::string(text.substr(2, mark - 2));
    std::from_chars(text.data() + mark + 2, end, m_Exponent);
    if (text[mark + 1] == '-')
        m_Exponent = -m_Exponent;
    Round(precision);
}

/// Keeps the first digits. Halves go away from zero: nothing else rounds numbers in texts.
void Decimal::Round(int count)
{
    if (count >= static_cast<int>(m_Digits.size()))
        return;
    const bool isUp = count >= 0 && m_Digits[count] >= '5';
    m_Digits.resize(std::max(count, 0));
    if (!isUp)
        return;
    m_Digits.resize(m_Digits.find_last_not_of('9') + 1);
    if (!m_Digits.empty())
    {
        ++m_Digits.back();
        return;
    }
    m_Digits = "1";
    ++m_Exponent;
}

std::string Decimal::ToText(int decimals, int wholeDigits) const
{
    auto rounded = *this;
    rounded.Round(m_Exponent + 1 + decimals);

    auto text = std::string(std::max(-rounded.m_Exponent, 0), '0') + rounded.m_Digits;
    const int whole = std::max(rounded.m_Exponent, 0) + 1;
    text.resize(whole + decimals, '0');
    if (decimals > 0)
        text.insert(whole, 1, '.');
    text.insert(0, std::max(wholeDigits - whole, 0), '0');

    // What shows as zero has no sign: ids are made of such texts, and -0.04 stands where 0.04 does.
    const bool isZero = rounded.m_Digits.find_first_not_of('0') == std::string::npos;
    return m_IsNegative && !isZero ? "-" + text : text;
}

std::string Decimal::ToGeneralText(int precision) const
{
    const int decimals = std::max(static_cast<int>(m_Digits.find_last_not_of('0')), 0); // behind the first digit
    if (m_Exponent > -5 && m_Exponent < precision)
        return ToText(std::max(decimals - m_Exponent, 0));

    auto mantissa = *this;
    mantissa.m_Exponent = 0;
    return mantissa.ToText(decimals) + (m_Exponent < 0 ? "E-" : "E+") + Decimal(std::abs(m_Exponent)).ToText(0, 2);
}

#pragma once

#include <cstdint>
#include <string>

/// A number as the decimal digits that a reader sees, which is how texts round it and write it out.
class Decimal
{
public:
    explicit Decimal(uint64_t magnitude, bool isNegative = false);

    /// Takes a finite value by its first significant digits.
    Decimal(double value, int precision);

    /// The number with so many decimals, filled with zeros up to a number of digits before the point.
    std::string ToText(int decimals, int wholeDigits = 1) const;

    /// The number with all of its digits, as a power of ten when it is very small or longer than the precision.
    std::string ToGeneralText(int precision) const;

private:
    void Round(int count);

    std::string m_Digits; // the first stands before the point
    int m_Exponent = 0;   // the power of ten that they are multiplied by
    bool m_IsNegative = false;
};

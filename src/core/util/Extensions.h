#pragma once

#include "core/util/EnumUtil.h"

/// Names and numbers as texts.
namespace Extensions
{
/// Writes `NorthEast` as `north_east`.
std::string ToUnderScores(std::string_view text);
template <Enumeration T> std::string ToUnderScores(T value)
{
    return ToUnderScores(EnumName(value));
}

/// Writes `north_east` as `NorthEast`.
std::string ToCamelCase(std::string_view text);

/// Writes the first letter large and all others small.
std::string Capitalize(std::string_view text);

/// Writes seconds as minutes and seconds, as `2:05`.
std::string ToTimeString(int seconds);

/// Writes a number of bytes in the unit that suits it, as `1.5 KB`.
std::string GetBytesReadable(int64_t count);

/// The member with exactly this name; raises ParseError when there is none.
template <Enumeration T> T ToEnum(std::string_view name)
{
    return EnumUtil::ParseEnum<T>(name, false);
}
}

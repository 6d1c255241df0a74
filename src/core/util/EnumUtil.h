#pragma once

#include "engine/base/Format.h"
#include "engine/base/TypeName.h"

/// The members of enumerations.
namespace EnumUtil
{
/// The member with this name, in any letter case unless told otherwise; raises ParseError when there is none.
template <Enumeration T> T ParseEnum(std::string_view name, bool ignoreCase = true)
{
    if (const auto value = EnumValue<T>(name, ignoreCase))
        return *value;
    throw ParseError(Format("There is no {0} \"{1}\"", TypeName<T>(), name));
}

/// How many members there are.
template <Enumeration T> constexpr int GetLength()
{
    return static_cast<int>(ENUM_ENTRIES<T>.size());
}

/// All members, in the order of their values.
template <Enumeration T> constexpr auto GetValues()
{
    std::array<T, GetLength<T>()> values{};
    std::ranges::transform(ENUM_ENTRIES<T>, values.begin(), [](auto& entry) { return static_cast<T>(entry.Value); });
    return values;
}
}

#pragma once

#include "engine/base/Errors.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

/// Lists the members of an enumeration once, in the order of their values; stands in its namespace, right after it.
#define ENUMERATION(Type, ...)                                                                                         \
    constexpr auto EnumList(Type)                                                                                      \
    {                                                                                                                  \
        using enum Type;                                                                                               \
        constexpr std::array values{__VA_ARGS__};                                                                      \
        return EnumEntries(values, #__VA_ARGS__);                                                                      \
    }

/// A member of an enumeration: its name and its value.
struct EnumEntry
{
    std::string_view Name;
    int64_t Value = 0;
};

template <class T, std::size_t count>
constexpr auto EnumEntries(const std::array<T, count>& values, std::string_view names)
{
    std::array<EnumEntry, count> entries{};
    for (std::size_t i = 0; i < count; ++i)
    {
        const auto comma = std::min(names.find(','), names.size());
        entries[i] = {names.substr(0, comma), static_cast<int64_t>(values[i])};
        names.remove_prefix(std::min(names.find_first_not_of(", \n", comma), names.size()));
    }
    return entries;
}

/// An enumeration whose members are listed.
template <class T>
concept Enumeration = std::is_enum_v<T> && requires(T value)
{
    EnumList(value);
};

template <Enumeration T> inline constexpr auto ENUM_ENTRIES = EnumList(T{});

/// The value of the member with this name among the entries; none when no member is called so.
std::optional<int64_t> FindEnumValue(std::span<const EnumEntry> entries, std::string_view name, bool ignoreCase);

/// The name of the member with this value among the entries, or the plain number when none has it.
std::string FindEnumName(std::span<const EnumEntry> entries, int64_t value);

/// The name of an enumeration's member, or its plain number when it has no name.
template <Enumeration T> std::string EnumName(T value)
{
    return FindEnumName(ENUM_ENTRIES<T>, static_cast<int64_t>(value));
}

/// The member with exactly this name, or none.
template <Enumeration T> std::optional<T> EnumValue(std::string_view name, bool ignoreCase = false)
{
    const auto value = FindEnumValue(ENUM_ENTRIES<T>, name, ignoreCase);
    return value ? std::optional(static_cast<T>(*value)) : std::nullopt;
}

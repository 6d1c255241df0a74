#pragma once

#include <charconv>
#include <optional>
#include <string_view>

/// The number that a text is, in any locale; none when the text holds anything else, or the type can't hold the number.
template <class Number> std::optional<Number> ParseNumber(std::string_view text)
{
    Number number{};
    const auto* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

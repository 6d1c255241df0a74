#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A date and time, in UTC or local as its user knows. The one made of nothing is the earliest and stands for "never".
struct DateTime
{
    static constexpr int64_t TICKS_PER_SECOND = 10'000'000;
    static const DateTime UNIX_EPOCH;
    static const DateTime MAX;

    constexpr DateTime() = default;
    constexpr explicit DateTime(int64_t ticks) : Ticks(ticks) {}

    /// The present moment in UTC.
    static DateTime UtcNow();

    /// The present moment as the clock on the wall shows it.
    static DateTime LocalNow();

    /// Reads an ISO 8601 text, or the date of an HTTP header, as UTC; none when it is neither.
    static std::optional<DateTime> Parse(std::string_view text);

    /// The ISO 8601 text, without a time zone.
    std::string ToText() const;

    /// The text for an HTTP header; the date is in UTC.
    std::string ToHttpText() const;

    /// The moment so many seconds later, or earlier for a negative number.
    DateTime AddSeconds(double seconds) const;

    /// The seconds from the other moment to this one, negative when the other is later.
    double SecondsSince(DateTime other) const;

    constexpr auto operator<=>(const DateTime&) const = default;

    int64_t Ticks = 0; ///< of 100 ns, since the start of year 1
};

inline constexpr DateTime DateTime::UNIX_EPOCH{621'355'968'000'000'000};
inline constexpr DateTime DateTime::MAX{3'155'378'975'999'999'999};

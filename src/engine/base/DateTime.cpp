#include "engine/base/DateTime.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"

#include <cmath>
#include <ctime>

DateTime DateTime::UtcNow()
{
    return DateTime(Clock::UtcTicks());
}

DateTime DateTime::LocalNow()
{
    return DateTime(Clock::LocalTicks());
}

/// Keeps ticks within the dates that there are.
static DateTime Bounded(int64_t ticks)
{
    return DateTime(std::clamp<int64_t>(ticks, 0, DateTime::MAX.Ticks));
}

/// Reads the digits of a fraction of a second, and moves the text behind them.
static int64_t ReadFraction(const char*& text)
{
    int64_t ticks = 0;
    for (auto unit = DateTime::TICKS_PER_SECOND / 10; *text >= '0' && *text <= '9'; ++text, unit /= 10)
        ticks += (*text - '0') * unit;
    return ticks;
}

std::optional<DateTime> DateTime::Parse(std::string_view text)
{
    const std::string copy(text); // with the end mark that strptime looks for
    std::tm parts{};
    int64_t fraction = 0;
    const char* rest = strptime(copy.c_str(), "%Y-%m-%d", &parts);
    if (!rest)
        rest = strptime(copy.c_str(), "%a, %d %b %Y %H:%M:%S GMT", &parts);
    else if (*rest == 'T' || *rest == ' ')
    {
        rest = strptime(rest + 1, "%H:%M", &parts);
        if (rest && *rest == ':')
            rest = strptime(rest, ":%S", &parts);
        if (rest && *rest == '.')
            fraction = ReadFraction(++rest);
        if (rest && *rest)
            rest = strptime(rest, "%z", &parts);
    }
    if (!rest || *rest)
        return {};

    const auto zone = parts.tm_gmtoff;
    const int day = parts.tm_mday;
    const int64_t seconds = timegm(&parts);
    if (parts.tm_mday != day) // the 30th of February became a day of March
        return {};
    return Bounded(UNIX_EPOCH.Ticks + (seconds - zone) * TICKS_PER_SECOND + fraction);
}

static std::tm Parts(DateTime time)
{
    const std::time_t seconds =
        time.Ticks / DateTime::TICKS_PER_SECOND - DateTime::UNIX_EPOCH.Ticks / DateTime::TICKS_PER_SECOND;
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    return parts;
}

std::string DateTime::ToText() const
{
    const auto parts = Parts(*this);
    const auto seconds = parts.tm_sec + static_cast<double>(Ticks % TICKS_PER_SECOND) / TICKS_PER_SECOND;
    return Format("{0:D4}-{1:D2}-{2:D2}T{3:D2}:{4:D2}:{5:00.#######}", parts.tm_year + 1900, parts.tm_mon + 1,
                  parts.tm_mday, parts.tm_hour, parts.tm_min, seconds);
}

std::string DateTime::ToHttpText() const
{
    const auto parts = Parts(*this);
    std::array<char, 40> text{};
    std::strftime(text.data(), text.size(), "%a, %d %b %Y %H:%M:%S GMT", &parts);
    return text.data();
}

DateTime DateTime::AddSeconds(double seconds) const
{
    const auto most = static_cast<double>(MAX.Ticks) / TICKS_PER_SECOND;
    return Bounded(Ticks + std::llround(std::clamp(seconds, -most, most) * TICKS_PER_SECOND));
}

double DateTime::SecondsSince(DateTime other) const
{
    return static_cast<double>(Ticks - other.Ticks) / TICKS_PER_SECOND;
}

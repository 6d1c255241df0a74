#include "engine/base/Clock.h"

#include "engine/base/DateTime.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <ctime>

using namespace std::chrono;

static int64_t MachineTicks()
{
    const auto sinceEpoch = system_clock::now().time_since_epoch();
    return DateTime::UNIX_EPOCH.Ticks +
           duration_cast<duration<int64_t, std::ratio<1, DateTime::TICKS_PER_SECOND>>>(sinceEpoch).count();
}

/// Goes on while the machine sleeps, as the clocks of all others do.
static double SecondsSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / std::nano::den;
}

static const double START = SecondsSinceBoot();
static const int64_t START_TICKS = MachineTicks();

// Other threads read the clocks too.
static std::atomic<bool> s_IsHeld = false;
static std::atomic<double> s_HeldSeconds = 0;

int64_t Clock::UtcTicks()
{
    return s_IsHeld ? START_TICKS + std::llround(s_HeldSeconds * DateTime::TICKS_PER_SECOND) : MachineTicks();
}

int64_t Clock::LocalTicks()
{
    const int64_t ticks = UtcTicks();
    const std::time_t time = (ticks - DateTime::UNIX_EPOCH.Ticks) / DateTime::TICKS_PER_SECOND;
    std::tm local{};
    tzset(); // a phone may have crossed into another zone
    localtime_r(&time, &local);
    return ticks + local.tm_gmtoff * DateTime::TICKS_PER_SECOND;
}

double Clock::Seconds()
{
    return s_IsHeld ? s_HeldSeconds.load() : SecondsSinceBoot() - START;
}

void Clock::Hold()
{
    s_HeldSeconds = Seconds();
    s_IsHeld = true;
}

bool Clock::IsHeld()
{
    return s_IsHeld;
}

void Clock::Advance(double seconds)
{
    s_HeldSeconds += seconds;
}

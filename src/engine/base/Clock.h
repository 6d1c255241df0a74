#pragma once

#include <cstdint>

/// The clocks of the machine, which a test can hold and move by hand.
class Clock
{
public:
    /// Now in UTC, in ticks of 100 ns since the start of year 1.
    static int64_t UtcTicks();

    /// Now as the clock on the wall shows it, in the same ticks.
    static int64_t LocalTicks();

    /// The real seconds since the program started, also those for which the machine slept.
    static double Seconds();

    /// Stops all clocks where they are; from then on only Advance moves them.
    static void Hold();

    /// Whether they are stopped, so that waiting costs no time.
    static bool IsHeld();

    /// Moves the held clocks on.
    static void Advance(double seconds);
};

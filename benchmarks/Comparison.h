#pragma once

#include <benchmark/benchmark.h>

/// Measures something beside its yardstick, in the same run.
struct Comparison
{
    using Function = void (*)(benchmark::State&);

    /// Registers both; the subject may take at most so many times as long as the yardstick.
    Comparison(const char* name, double limit, Function subject, Function yardstick);
};

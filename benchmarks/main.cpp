/*
 * Runs the registered benchmarks and judges each Comparison by the ratio of its two CPU times. The
 * constructor, called while static objects are set up, registers subject and yardstick and notes
 * the limit; Reporter gathers the times, and Judge divides them afterwards. The exit code is 0 if
 * no limit is exceeded, 1 if one is, and 2 if an argument is unknown or nothing ran.
 */
#include "Comparison.h"

#include <cstdio>
#include <map>
#include <string>

struct Limit
{
    std::string Name;
    double Times;
};

static constexpr const char* YARDSTICK = "/yardstick";

// A static within a function, as Comparison objects in other files may be constructed before a
// global here would be.
static std::vector<Limit>& Limits()
{
    static std::vector<Limit> limits;
    return limits;
}

Comparison::Comparison(const char* name, double limit, Function subject, Function yardstick)
{
    benchmark::RegisterBenchmark(name, subject);
    benchmark::RegisterBenchmark((std::string(name) + YARDSTICK).c_str(), yardstick);
    Limits().push_back({name, limit});
}

/// Shows the measurements as they come, and keeps the times.
class Reporter : public benchmark::ConsoleReporter
{
public:
    void ReportRuns(const std::vector<Run>& runs) override
    {
        ConsoleReporter::ReportRuns(runs);
        for (const auto& run : runs)
            if (!run.error_occurred)
                Times[run.benchmark_name()] = run.GetAdjustedCPUTime();
    }

    std::map<std::string, double> Times;
};

/// Shows how each subject did against its yardstick, and tells whether all kept their limits.
static bool Judge(std::map<std::string, double>& times)
{
    bool isGood = true;
    std::printf("\n%-40s %10s %10s\n", "times its yardstick", "measured", "at most");
    for (const auto& [name, limit] : Limits())
    {
        // A filter may have picked only one of the two, and then there is nothing to divide.
        if (!times.contains(name) || !times.contains(name + YARDSTICK))
            continue;
        // For example, 30 ns beside 12 ns is 2.50, too slow at a limit of 2.
        const double measured = times[name] / times[name + YARDSTICK];
        std::printf("%-40s %10.2f %10.2f%s\n", name.c_str(), measured, limit, measured > limit ? "  too slow" : "");
        isGood &= measured <= limit;
    }
    return isGood;
}

int main(int count, char** arguments)
{
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments))
        return 2;
    Reporter reporter;
    if (benchmark::RunSpecifiedBenchmarks(&reporter) > 0)
        return Judge(reporter.Times) ? 0 : 1;

    std::puts("There are these:");
    for (const auto& [name, limit] : Limits())
        std::puts(name.c_str());
    return 2;
}

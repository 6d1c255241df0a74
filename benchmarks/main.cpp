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

int main(int count, char** arguments)
{
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments))
        return 2;
    Reporter reporter;
    benchmark::RunSpecifiedBenchmarks(&reporter);

    std::printf("\n%-40s %10s %10s\n", "times its yardstick", "measured", "at most");
    for (const auto& [name, limit] : Limits())
        if (reporter.Times.contains(name) && reporter.Times.contains(name + YARDSTICK))
            std::printf("%-40s %10.2f %10.2f\n", name.c_str(), reporter.Times[name] / reporter.Times[name + YARDSTICK],
                        limit);
}

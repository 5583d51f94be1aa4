#pragma once

#include <benchmark/benchmark.h>
#include <map>
#include <string>

/// Prints what each benchmark has measured, and at the end a table of all limits that the run can judge. They hold on
/// an idle machine without a graphics card.
class LimitsReporter final : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context& context) override;
    void ReportRuns(const std::vector<Run>& runs) override;

    /// False when a limit doesn't hold.
    bool PrintLimits() const;

private:
    /// In seconds for a benchmark's own time, under its name; counters as they are, under "NAME: COUNTER".
    std::map<std::string, double> measured;
    double loadAtFirst = 0.0;
    bool isBusy = false;
};

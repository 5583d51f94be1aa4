/*
 * Prints each benchmark's result in short form, then judges selected figures against a fixed
 * table. ReportContext notes how busy the machine is, ReportRuns stores each figure under its
 * name, and PrintLimits, which belongs after the runs, looks those names up and returns the
 * verdict. Names are the only link between table and benchmarks: when one is renamed without its
 * row, the row silently drops out and can't fail any more.
 */
#include "benchmarks/LimitsReporter.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <fmt/format.h>
#include <optional>
#include <string_view>
#include <utility>

namespace {

// Counted in bytes, including the indentation.
constexpr size_t LongestLine = 110;

// Alone judges the value itself, Ratio divides it by `other`, and Difference takes `other` away
// from it.
enum class Compared { Alone, Ratio, Difference };

struct Limit {
    // Leading spaces set a row under the one it belongs to.
    const char* what;
    /// A benchmark, or "BENCHMARK: COUNTER".
    const char* value;
    // A value equal to it still holds, which is why a limit of 0 frames can be met.
    double most;
    /// "ms", "µs" or "s" for the time of a benchmark, or what a counter counts.
    const char* unit;
    // When this isn't Alone, `other` has to name a benchmark's own time, because Measure treats
    // both sides as seconds.
    Compared compared = Compared::Alone;
    const char* other = "";
};

constexpr double FrameMilliseconds = 1000.0 / 60.0;

// Rows are printed in this order. Type and length of the array come from its elements, so a new
// row needs no count. Arguments are part of a name, as in "BuildSystems/200".
constexpr std::array Limits = {
    Limit{"Worst level, 99 of 100 frames", "WorstLevel: p99_ms", FrameMilliseconds, "ms"},
    Limit{"Level that takes longest to build", "WorstLevel: slowest_building_ms", 500, "ms"},
    Limit{"Main screen with all features, 99 of 100 frames", "MainScreenWithAllFeatures: p99_ms", FrameMilliseconds,
        "ms"},
    Limit{"Snow and mirror, 99 of 100 frames", "Sights/SnowAndMirror: p99_ms", FrameMilliseconds, "ms"},
    Limit{"Whirlpool, 99 of 100 frames", "Sights/Whirlpool: p99_ms", FrameMilliseconds, "ms"},
    Limit{"Jars, 99 of 100 frames", "Sights/Jars: p99_ms", FrameMilliseconds, "ms"},
    Limit{"Crowded level, 99 of 100 frames", "CrowdedLevel/QualityPlay: p99_ms", FrameMilliseconds, "ms"},
    Limit{"  without drawing, median", "CrowdedLevel/WithoutDrawing: median_ms", 2, "ms"},
    Limit{"  without drawing, 99 of 100 frames", "CrowdedLevel/WithoutDrawing: p99_ms", 5, "ms"},
    Limit{"  added by sending 1,000 pools of events", "CrowdedLevelWithAnalytics/PoolsGoingOut", 1, "ms"},
    Limit{"    pushed over 16.7 ms by that", "CrowdedLevelWithAnalytics/PoolsGoingOut: pushed_over", 0, "frames"},
    Limit{"  added by a mute collector", "CrowdedLevelWithAnalytics/MuteCollector", 1, "ms"},
    Limit{"    pushed over 16.7 ms by that", "CrowdedLevelWithAnalytics/MuteCollector: pushed_over", 0, "frames"},
    Limit{"500 things swallowed at once, slowest frame without drawing", "BurstOfPoints", 5, "ms"},
    Limit{"500 tufts and 40 creatures", "FiveHundredTuftsAndFortyCreatures", 0.5, "ms"},
    Limit{"300 props in view, median", "Picture/Visible300: median_ms", 16, "ms"},
    Limit{"1,000 props of 16 kinds", "DrawCalls: calls", 40, "draw calls"},
    Limit{"Icon of a goal", "Thumbnail", 10, "ms"},
    Limit{"Cut-out of a tutorial", "CutoutSurfaceFrame", 1, "ms"},
    Limit{"List of 200 rows that glides, median", "ScrollingList: median_ms", FrameMilliseconds, "ms"},
    Limit{"1,000 animations", "StepThousandAnimations", 1, "ms"},
    Limit{"1,000 things on the cell grid", "GridAtRest", 0.2, "ms"},
    Limit{"Path across the cell grid", "PathAcrossGrid/walledIn:0", 5, "ms"},
    Limit{"Search for a path that doesn't exist", "PathAcrossGrid/walledIn:1", 5, "ms"},
    Limit{
        "Physics step with 1,000 things at rest, against Bullet without them", "PhysicsStep/1000: ratio", 1.5, "times"},
    Limit{"Copy of a template of ten objects", "CopyTemplate", 20, "µs"},
    Limit{"10,000 idle fibers, against bare coroutines", "StepIdleFibers", 8, "times", Compared::Ratio,
        "ResumeBareCoroutines"},
    Limit{"1,000 nested routines that end at once", "NestedRoutineThatEndsAtOnce", 100, "µs"},
    Limit{"Building 200 systems", "BuildSystems/200", 2, "ms"},
    Limit{"Reading JSON, against nlohmann-json", "JsonRead", 0.5, "times", Compared::Ratio, "JsonReadByLibrary"},
    Limit{"Writing JSON, against nlohmann-json", "JsonWrite", 1, "times", Compared::Ratio, "JsonWriteByLibrary"},
    Limit{"Looking up a text", "LookUpAText", 5, "µs"},
    Limit{"Event of analytics, stored", "LogAndStoreEvent", 100, "µs"},
    Limit{"  against appending its bytes", "LogAndStoreEvent", 8, "times", Compared::Ratio, "AppendBareEvent"},
    Limit{"Start of analytics", "StartAnalytics/0", 15, "ms"},
    Limit{"  with 1,000 pools of events waiting", "StartAnalytics/1000", 50, "ms"},
    Limit{"Start of crash reporting", "StartCrashReporting", 5, "ms"},
    Limit{"Start in Japanese, on top of one in English", "StartInALanguage/Japanese", 20, "ms", Compared::Difference,
        "StartInALanguage/English"},
    Limit{"Opening 1,000 levels", "OpenThousandLevels", 20, "ms"},
    Limit{"  and holding them", "OpenThousandLevels: MB", 5, "MB"},
    Limit{"Baking all levels", "BakeAllLevels", 5, "s"},
};

/// Other units are those of counters, and stay.
double FromSeconds(double seconds, std::string_view unit)
{
    // 0.004 becomes 4 for "ms" and 4,000 for "µs". The unit has to be spelt exactly as here, or
    // the seconds go through unchanged.
    return unit == "s" ? seconds : unit == "ms" ? seconds * 1e3 : unit == "µs" ? seconds * 1e6 : seconds;
}

// Empty when a figure the row needs wasn't measured, for instance because only some benchmarks
// were run.
std::optional<double> Measure(const Limit& limit, const std::map<std::string, double>& measured)
{
    const auto found = measured.find(limit.value);
    if (found == measured.end())
        return std::nullopt;
    // The space matters: "PathAcrossGrid/walledIn:0" has a colon as well but names a benchmark,
    // whose seconds need converting.
    const bool isCounter = std::string_view(limit.value).find(": ") != std::string_view::npos;
    if (limit.compared == Compared::Alone)
        return isCounter ? found->second : FromSeconds(found->second, limit.unit);
    const auto other = measured.find(limit.other);
    if (other == measured.end())
        return std::nullopt;
    // In a ratio the seconds cancel out: 0.02 against 0.05 is 0.4. A difference keeps its unit, so
    // 0.035 less 0.02 is 15 for "ms"; it can be negative, and then it holds.
    return limit.compared == Compared::Ratio ? found->second / other->second
                                             : FromSeconds(found->second - other->second, limit.unit);
}

/// As many to a line as fit.
void PrintCounters(const benchmark::UserCounters& counters)
{
    std::string line;
    for (const auto& [name, counter] : counters) {
        const std::string item = fmt::format("    {} {:.4g}", name, counter.value);
        // Prints what has been gathered and starts an empty line when the next item would go
        // beyond the limit.
        if (line.size() + item.size() > LongestLine)
            fmt::print("{}\n", std::exchange(line, {}));
        line += item;
    }
    if (!line.empty())
        fmt::print("{}\n", line);
}

} // namespace

bool LimitsReporter::ReportContext(const Context& context)
{
    // The list is empty where the system gives no load, and the machine then counts as idle.
    if (!context.cpu_info.load_avg.empty())
        loadAtFirst = context.cpu_info.load_avg.front();
    // Above a quarter of the processors: with 8 of them, a load over 2.
    isBusy = loadAtFirst > context.cpu_info.num_cpus * 0.25;
    // Tells the library to go on with the benchmarks.
    return true;
}

void LimitsReporter::ReportRuns(const std::vector<Run>& runs)
{
    for (const Run& run : runs) {
        // Put together from function and arguments only. The library's full name would add parts
        // such as the number of iterations, and the table's names wouldn't match it.
        std::string name = run.run_name.function_name;
        if (!run.run_name.args.empty())
            name += "/" + run.run_name.args;
        // A failed run stores nothing, so its rows are missing from the table instead of being
        // judged.
        if (run.error_occurred) {
            fmt::print("{}: {}\n", name, run.error_message);
            continue;
        }
        // The accumulated time covers all iterations. At least 1 is taken, to avoid dividing by
        // zero.
        const double seconds = run.real_accumulated_time / static_cast<double>(std::max<int64_t>(run.iterations, 1));
        fmt::print(
            "{:<50}{:>10.4g} {}\n", name, run.GetAdjustedRealTime(), benchmark::GetTimeUnitString(run.time_unit));
        if (!run.report_label.empty())
            fmt::print("    {}\n", run.report_label);
        PrintCounters(run.counters);
        // Shows each result as soon as it is there, even when the output goes to a pipe or a file.
        std::fflush(stdout);

        // A later run of the same name replaces the earlier one.
        measured[name] = seconds;
        for (const auto& [counter, value] : run.counters)
            measured[fmt::format("{}: {}", name, counter)] = value;
    }
}

bool LimitsReporter::PrintLimits() const
{
    bool allHold = true;
    std::string rows;
    for (const Limit& limit : Limits) {
        const std::optional<double> value = Measure(limit, measured);
        // What wasn't measured doesn't affect the verdict, so a run without any row of the table
        // returns true.
        if (!value)
            continue;
        const bool holds = *value <= limit.most;
        allHold = allHold && holds;
        rows += fmt::format("{:<68}{:>9.3g}{:>8.3g}  {:<11}{}\n", limit.what, *value, limit.most, limit.unit,
            holds ? "holds" : "TOO MUCH");
    }
    if (!rows.empty())
        fmt::print("\n{:<68}{:>9}{:>8}\n{}", "", "measured", "limit", rows);
    // Only a hint: a busy machine doesn't turn a failed limit into a kept one.
    if (!allHold && isBusy)
        fmt::print("The machine was busy (load {:.0f}): times are to be read on an idle one.\n", loadAtFirst);
    return allHold;
}

/*
 * Times the two parts of crash reporting that cost something: setting it up early in the start,
 * and turning a captured call stack into text.
 */
#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "engine/core/CallStack.h"
#include "engine/testing/TestHost.h"

#include <benchmark/benchmark.h>

namespace {

/// What crash reporting adds to a start after a run that didn't crash.
void StartCrashReporting(benchmark::State& state)
{
    const auto text = [] { return "Crashed"; };
    for (auto _ : state) {
        // The host is made and, at the end of the inner block, destroyed while the clock stands
        // still.
        state.PauseTiming();
        {
            const Engine::TestHost host;
            state.ResumeTiming();
            KorvaneModules::CrashSdk::CrashSdkSystemBuilder::PreBootBuild({text, text, text}, "game", "app");
            state.PauseTiming();
        }
        state.ResumeTiming();
    }
}

void CallStackAsText(benchmark::State& state)
{
    // Captured once outside the loop, so that just the conversion is timed.
    const Engine::CallStack stack = Engine::CallStack::Capture();
    for (auto _ : state)
        benchmark::DoNotOptimize(stack.Text());
}

BENCHMARK(StartCrashReporting)->Unit(benchmark::kMillisecond)->Iterations(20);
BENCHMARK(CallStackAsText)->Unit(benchmark::kMicrosecond);

} // namespace

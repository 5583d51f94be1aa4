/*
 * Compares fibers with the plainest coroutines C++ allows, then times nested routines and the
 * start of a fiber. The first two benchmarks resume the same number of idle routines per round and
 * report items, so their rates can be set side by side.
 */
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"
#include "fibers/FiberCtrl.h"

#include <benchmark/benchmark.h>
#include <coroutine>
#include <memory>
#include <vector>

namespace {

using namespace Fibers;

constexpr int64_t Count = 10'000;

/// The least that the language needs: what fibers are measured against.
struct Bare {
    struct promise_type {
        Bare get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
        // Nothing runs until the first resume.
        std::suspend_always initial_suspend() { return {}; }
        // Keeps a finished frame alive, so that it is freed by destroy and not by itself.
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(int) { return {}; }
        void return_void() { }
        void unhandled_exception() { }
    };
    std::coroutine_handle<promise_type> frame;
};

Bare IdleBare()
{
    for (;;)
        co_yield 0;
}

Routine Idle()
{
    for (;;)
        co_yield NextFrame;
}

void ResumeBareCoroutines(benchmark::State& state)
{
    std::vector<Bare> coroutines;
    coroutines.reserve(Count);
    for (int64_t i = 0; i < Count; ++i)
        coroutines.push_back(IdleBare());
    for (auto _ : state) {
        // The first resume goes up to the first co_yield, each later one once round the loop.
        for (const Bare& coroutine : coroutines)
            coroutine.frame.resume();
    }
    // Bare has no destructor, so the frames would leak.
    for (const Bare& coroutine : coroutines)
        coroutine.frame.destroy();
    state.SetItemsProcessed(state.iterations() * Count);
}
BENCHMARK(ResumeBareCoroutines)->Unit(benchmark::kMicrosecond);

void StepIdleFibers(benchmark::State& state)
{
    const Engine::TestHost host;
    std::vector<std::unique_ptr<Fiber>> fibers;
    fibers.reserve(Count);
    for (int64_t i = 0; i < Count; ++i)
        fibers.push_back(std::make_unique<Fiber>(Idle()));
    for (auto _ : state)
        FiberCtrl::ForceUpdate();
    state.SetItemsProcessed(state.iterations() * Count);
}
BENCHMARK(StepIdleFibers)->Unit(benchmark::kMicrosecond);

Routine Nothing()
{
    // Without this word the function would be no coroutine.
    co_return;
}

Routine YieldNothing(int times)
{
    for (int i = 0; i < times; ++i)
        co_yield Nothing();
}

void NestedRoutineThatEndsAtOnce(benchmark::State& state)
{
    constexpr int Times = 1'000;
    // Stepped by hand in the loop, with no ForceUpdate.
    Fiber fiber(FiberBucket::Manual);
    for (auto _ : state) {
        fiber.Start(YieldNothing(Times));
        fiber.Step();
    }
}
BENCHMARK(NestedRoutineThatEndsAtOnce)->Unit(benchmark::kMicrosecond);

void StartUpdateFiber(benchmark::State& state)
{
    const Engine::TestHost host;
    Fiber fiber;
    // Nothing steps all fibers here, so the time is that of starting anew on the same fiber.
    for (auto _ : state)
        fiber.Start(Nothing());
}
BENCHMARK(StartUpdateFiber);

} // namespace

#include "boot/GuestBoot.h"
#include "boot/ThrowawayState.h"
#include "content/authoring/LevelPilot.h"
#include "engine/Application.h"
#include "engine/FramePhases.h"
#include "engine/core/SteppedTime.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "level/steering/JoystickController.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/MainWorld.h"

#include <algorithm>
#include <array>
#include <benchmark/benchmark.h>
#include <cmath>
#include <ctime>
#include <fmt/format.h>
#include <vector>

using namespace Engine;
using Display = ApplicationSettings::Display;
using KorvaneModules::Quarlow::MainWorld;

namespace {

constexpr float FrameTime = 1.0f / 60.0f;
constexpr int MostFramesToStart = 900;
constexpr Vector2 FirstTouch = {270.0f, 400.0f};
constexpr float FullDrag = 64.0f; // pixels
constexpr std::array PhaseNames = {
    "input", "steps", "physics", "updates", "effects", "late", "layout", "drawing", "cleanup"};

/// The game's own clock runs by frames here.
double Milliseconds(clockid_t clock)
{
    timespec time;
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

double Percentile(std::vector<double> values, size_t percent)
{
    const auto wanted = values.begin() + static_cast<std::ptrdiff_t>(values.size() * percent / 100);
    std::ranges::nth_element(values, wanted);
    return *wanted;
}

/// The whole game in its most crowded level, with the hole eating its way through it.
/// Without drawing the median has to stay below 2 ms and 99 of 100 frames below 5; with it, and without a graphics
/// card, the median below 16. The numbered values are the means of the frame's phases.
void CrowdedLevel(benchmark::State& state, Display display)
{
    const ThrowawayState home(ThrowawayState::Content::Empty);
    SteppedTime time;
    ApplicationSettings settings;
    settings.display = display;
    settings.withSound = false;
    settings.seed = 1;
    settings.time = &time;
    Application application(settings);

    GuestBoot::StartAt("10-Carnival");
    const auto isPlayable = [] {
        const Handle<JoystickController> joystick = Scene::FindAny<JoystickController>();
        return joystick && joystick->IsInputEnabled();
    };
    for (int frame = 0; !isPlayable(); ++frame) {
        if (frame == MostFramesToStart)
            return state.SkipWithError("The level never began");
        application.StepFrame(FrameTime);
    }
    const auto level = Scene::FindAny<MainWorld>()->Elements().IterateElements().front()->LevelPlayServices();
    const auto countElements = [&] { return static_cast<double>(level->World().Elements().IterateElements().size()); };
    const double elements = countElements();

    double lastEnd = 0.0;
    std::array<double, PhaseNames.size()> phases = {};
    const Subscription phaseEnded = FramePhases::Ended().Subscribe([&](FramePhase phase) {
        const double now = Milliseconds(CLOCK_MONOTONIC);
        phases.at(static_cast<size_t>(phase)) += now - std::exchange(lastEnd, now);
    });

    Client::Quarlow::LevelPilot pilot;
    std::vector<double> frames;
    std::vector<double> processorFrames;
    // Tells more than the clock on a busy machine. Drawing has threads of its own.
    const clockid_t whose = display == Display::None ? CLOCK_THREAD_CPUTIME_ID : CLOCK_PROCESS_CPUTIME_ID;
    Input::Current().PostFingerDown(0, FirstTouch);
    for (auto _ : state) {
        Input::Current().PostFingerMove(0, FirstTouch + pilot.Steer(*level) * FullDrag);
        const double processorStart = Milliseconds(whose);
        const double start = lastEnd = Milliseconds(CLOCK_MONOTONIC);
        application.StepFrame(FrameTime);
        frames.push_back(Milliseconds(CLOCK_MONOTONIC) - start);
        state.SetIterationTime(frames.back() * 1e-3);
        processorFrames.push_back(Milliseconds(whose) - processorStart);
    }

    for (size_t i = 0; i < phases.size(); ++i) {
        state.counters[fmt::format("{}_{}_us", i + 1, PhaseNames[i])] =
            std::round(phases[i] * 1e3 / static_cast<double>(frames.size()));
    }
    state.counters["elements"] = elements;
    state.counters["eaten"] = elements - countElements();
    state.counters["median_ms"] = Percentile(frames, 50);
    state.counters["p99_ms"] = Percentile(frames, 99);
    state.counters["processor_median_ms"] = Percentile(processorFrames, 50);
    state.counters["processor_p99_ms"] = Percentile(processorFrames, 99);
}
BENCHMARK_CAPTURE(CrowdedLevel, WithoutDrawing, Display::None)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(2400);
BENCHMARK_CAPTURE(CrowdedLevel, QualityPlay, Display::Offscreen)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1200);

} // namespace

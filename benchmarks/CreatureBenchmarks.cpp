/*
 * Finds the cost of many elements as a difference: the same level runs for 1,200 frames without
 * them and for 1,200 with them, and the gap between the two means is the result. It is handed over
 * as manual time, since the loop's own clock would count the boot too.
 */
#include "boot/GuestBoot.h"
#include "boot/ThrowawayState.h"
#include "content/authoring/TouchPilot.h"
#include "engine/Application.h"
#include "engine/core/SteppedTime.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"

#include <array>
#include <benchmark/benchmark.h>
#include <ctime>

namespace {

using Client::Quarlow::TouchPilot;

constexpr int MeasuredFrames = 1200;

/// Mean seconds of processor time.
double MeasureFrames(Engine::Application& application)
{
    // Counts the processor time of the whole process: 2.4 seconds over 1,200 frames give 0.002.
    const std::clock_t start = std::clock();
    for (int frame = 0; frame < MeasuredFrames; ++frame)
        application.StepFrame(1.0f / 60.0f);
    return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC / MeasuredFrames;
}

/// What they add to a frame of the first level, without drawing.
void FiveHundredTuftsAndFortyCreatures(benchmark::State& state)
{
    for (auto _ : state) {
        const ThrowawayState home(ThrowawayState::Content::Empty);
        // Declared before the application, which keeps a pointer to it.
        Engine::SteppedTime time;
        Engine::Application application(
            {.display = Engine::ApplicationSettings::Display::None, .withSound = false, .seed = 1, .time = &time});
        GuestBoot::StartAt("01-Picnic");
        MeasureFrames(application); // until it has begun
        const double without = MeasureFrames(application);

        // On the cells at the far end of the level's list, out of the hole's reach.
        KorvaneModules::Quarlow::IWorld& world = TouchPilot::RunningLevel()->World();
        // Goes round the last 80 cells: of 100, i = 0 takes cell 99, 79 takes 20 and 80 takes 99
        // again.
        const auto place = [&cells = world.WorldCoords()](
                               size_t i) { return cells.at(cells.size() - 1 - i % 80).GetCenterAsVector3(); };
        constexpr std::array creatures = {"Bird", "Duck", "Duckling", "Bean", "Lizard", "Frog"};
        for (size_t i = 0; i < 500; ++i)
            world.CreateElement("Tuft", place(i), {});
        // Twice i puts the forty on every other one of those cells.
        for (size_t i = 0; i < 40; ++i)
            world.CreateElement(creatures[i % creatures.size()], place(i * 2), {});
        state.SetIterationTime(MeasureFrames(application) - without);
    }
}
BENCHMARK(FiveHundredTuftsAndFortyCreatures)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

} // namespace

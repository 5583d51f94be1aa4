/*
 * Plays levels and the main screen in frames of fixed length and reports medians, slow percentiles
 * and the slowest frames. PilotedLevel does this for most benchmarks: its constructor boots the
 * game, waits until the pilot can steer and samples each frame from there, and what remains
 * afterwards is plain numbers for Report, CalmFrames or WorstLevel. Application and throwaway
 * state live only as long as one such run, so runs don't share them. Durations come from the
 * system's clocks and are handed to the library as manual time.
 */
#include "analytics/events/ClientErrorEvent.h"
#include "analytics/events/KorvaneAnalytics.h"
#include "boot/FirstScene.h"
#include "boot/GuestBoot.h"
#include "boot/ThrowawayState.h"
#include "composition/DIContainer.h"
#include "content/authoring/TouchPilot.h"
#include "engine/Application.h"
#include "engine/FramePhases.h"
#include "engine/core/SteppedTime.h"
#include "engine/net/Network.h"
#include "engine/physics/Body.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/testing/ServiceProcess.h"
#include "engine/text/Guid.h"
#include "engine/text/Text.h"
#include "level/databases/LevelFiles.h"
#include "level/progression/LevelProgression.h"
#include "level/world/Element.h"
#include "level/world/MainWorld.h"
#include "meta/mainflow/MainView.h"
#include "presentation/tutorials/views/ITutorials.h"
#include "services/cloud/InstallIdSystemBuilder.h"

#include <algorithm>
#include <array>
#include <benchmark/benchmark.h>
#include <cmath>
#include <ctime>
#include <filesystem>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <functional>
#include <numeric>
#include <stdexcept>
#include <vector>

using namespace Engine;
using Display = ApplicationSettings::Display;
using Client::Quarlow::TouchPilot;
using KorvaneModules::Quarlow::LevelFiles;
using KorvaneModules::Quarlow::MainWorld;

namespace {

// In seconds, while samples are in milliseconds: comparisons with them use FrameTime * 1e3, about
// 16.67.
constexpr float FrameTime = 1.0f / 60.0f;
// 15 seconds of play at 60 frames a second.
constexpr int MostFramesToStart = 900;
// Report pairs these with the phases by index, so their order has to be that of FramePhase. Their
// number also sets the size of `phases`, where a phase beyond the end makes `at` throw.
constexpr std::array PhaseNames = {
    "input", "steps", "physics", "updates", "effects", "late", "layout", "drawing", "cleanup"};

/// The game's own clock runs by frames here.
double Milliseconds(clockid_t clock)
{
    timespec time;
    clock_gettime(clock, &time);
    // 2 s and 500,000 ns give 2000.5.
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

// Takes a copy because nth_element reorders the values, and the callers' frames have to stay in
// order of time. The values mustn't be empty and `percent` has to be below 100, or `wanted` would
// be the end.
double Percentile(std::vector<double> values, size_t percent)
{
    // Rounded down: of 1,200 values the 99th percentile is index 1188, with eleven values after
    // it.
    const auto wanted = values.begin() + static_cast<std::ptrdiff_t>(values.size() * percent / 100);
    std::ranges::nth_element(values, wanted);
    return *wanted;
}

/// What goes on beside a level.
struct SideWork {
    /// Before the game's systems are built.
    std::function<void()> prepare = [] { };
    /// Counts as a part of the frame with that number.
    std::function<void(size_t)> eachFrame = [](size_t) { };
};

/// The whole game as a guest of one level, with the pilot eating its way through it. All times are milliseconds.
struct PilotedLevel {
    PilotedLevel(const std::string& name, Display display, size_t mostFrames, const SideWork& sideWork = {})
    {
        const ThrowawayState home(ThrowawayState::Content::Empty);
        // Declared before the application, which keeps being handed frames while it has this
        // address, and so destroyed after it.
        SteppedTime time;
        Application application({.display = display, .withSound = false, .seed = 1, .time = &time});

        sideWork.prepare();
        GuestBoot::StartAt(name);
        for (int frame = 0; !TouchPilot::CanSteer(); ++frame) {
            // Ends a run whose level doesn't come, which would otherwise loop forever.
            if (frame == MostFramesToStart)
                throw std::runtime_error(name + " never began");
            // Asked before the step: each frame that starts without a world overwrites the two
            // building times, so the values that stay are those of the frame in which the world
            // appeared.
            const bool stood = static_cast<bool>(Scene::FindAny<MainWorld>());
            const double start = Milliseconds(CLOCK_MONOTONIC);
            const double processorStart = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
            application.StepFrame(FrameTime);
            if (!stood) {
                building = Milliseconds(CLOCK_MONOTONIC) - start;
                processorBuilding = Milliseconds(CLOCK_THREAD_CPUTIME_ID) - processorStart;
            }
        }

        double lastEnd = 0.0;
        // Charges the time since the last phase ended to the phase that has just ended. It refers
        // to locals of this constructor, and the subscription ends with them.
        const Subscription phaseEnded = FramePhases::Ended().Subscribe([&](FramePhase phase) {
            const double now = Milliseconds(CLOCK_MONOTONIC);
            // With lastEnd at 103 and now at 105 this adds 2 and moves lastEnd to 105.
            phases.at(static_cast<size_t>(phase)) += now - std::exchange(lastEnd, now);
        });
        // The count is checked first, so the pilot doesn't steer for a frame that isn't played.
        // When Steer returns false the run ends early, and `frames` is then shorter than
        // `mostFrames`.
        for (TouchPilot pilot; frames.size() < mostFrames && pilot.Steer();) {
            time.Advance(FrameTime); // The lesson about bombs can't be tapped away before it has stood for a while.
            const double threadStart = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
            // Adds up all threads of the process, so it can exceed the frame's time on the clock.
            const double processStart = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
            // Resetting lastEnd here keeps the time between two frames out of the first phase. The
            // side work comes after it and does count towards that phase.
            const double start = lastEnd = Milliseconds(CLOCK_MONOTONIC);
            sideWork.eachFrame(frames.size());
            application.StepFrame(FrameTime);
            frames.push_back(Milliseconds(CLOCK_MONOTONIC) - start);
            mainThreadFrames.push_back(Milliseconds(CLOCK_THREAD_CPUTIME_ID) - threadStart);
            processorFrames.push_back(Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - processStart);
        }
    }

    // Needs at least one steered frame, as it divides by their number and takes percentiles of
    // them.
    void Report(benchmark::State& state) const
    {
        const auto count = static_cast<double>(frames.size());
        // The mean frame, in seconds as the library expects.
        state.SetIterationTime(std::accumulate(frames.begin(), frames.end(), 0.0) * 1e-3 / count);
        // `phases` holds totals in milliseconds: 2,400 ms over 1,200 frames become 2,000 µs. The
        // number in front keeps the counters in the order of the phases, because the library sorts
        // them by name.
        for (size_t i = 0; i < phases.size(); ++i)
            state.counters[fmt::format("{}_{}_us", i + 1, PhaseNames[i])] = std::round(phases[i] * 1e3 / count);
        state.counters["median_ms"] = Percentile(frames, 50);
        state.counters["p99_ms"] = Percentile(frames, 99);
        state.counters["main_thread_median_ms"] = Percentile(mainThreadFrames, 50);
        state.counters["main_thread_p99_ms"] = Percentile(mainThreadFrames, 99);
        state.counters["processor_median_ms"] = Percentile(processorFrames, 50);
        state.counters["processor_p99_ms"] = Percentile(processorFrames, 99);
        state.counters["building_ms"] = building;
        state.counters["processor_building_ms"] = processorBuilding;
    }

    /// Of the frame in which the level comes, with the elements that a first level has to load.
    double building = 0.0;
    // One entry for each steered frame, in order; the frames spent waiting for the level aren't
    // among them. The two vectors for processor time below have the same length and order.
    std::vector<double> frames;
    // Sums over all steered frames; Report makes means of them.
    std::array<double, PhaseNames.size()> phases = {};
    // These tell more than the clock on a busy machine. Drawing has threads of its own.
    double processorBuilding = 0.0;
    std::vector<double> mainThreadFrames;
    std::vector<double> processorFrames;
};

/// The numbered values are the means of the frame's phases.
void CrowdedLevel(benchmark::State& state, Display display, size_t frames)
{
    // A single iteration is asked for at registration, since each one plays a whole level and
    // would replace the counters of the one before.
    for (auto _ : state)
        PilotedLevel("10-Carnival", display, frames).Report(state);
}
BENCHMARK_CAPTURE(CrowdedLevel, WithoutDrawing, Display::None, 2400)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);
BENCHMARK_CAPTURE(CrowdedLevel, QualityPlay, Display::Offscreen, 1200)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);

/// The levels whose sights cost most to draw.
void Sights(benchmark::State& state, const char* levelName)
{
    for (auto _ : state)
        PilotedLevel(levelName, Display::Offscreen, 1200).Report(state);
}
BENCHMARK_CAPTURE(Sights, SnowAndMirror, "17-Rink")->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);
BENCHMARK_CAPTURE(Sights, Whirlpool, "22-Cove")->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);
BENCHMARK_CAPTURE(Sights, Jars, "23-Pantry")->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

/// Of each frame of the crowded level the main thread's shortest time in some runs, which all play the same.
std::vector<double> CalmFrames(const SideWork& sideWork)
{
    // Seed, pilot and frame length are the same each time, so a frame number means the same moment
    // of the level in each run.
    const auto play = [&] { return PilotedLevel("10-Carnival", Display::None, 1200, sideWork).mainThreadFrames; };
    std::vector<double> least = play();
    // Three runs in all. If a frame takes 4, 9 and 5 ms, 4 is kept, so a disturbance has to hit
    // the same frame in all three to be seen.
    for (int run = 1; run < 3; ++run) {
        const std::vector<double> next = play();
        // Cut to the shorter run, so that each frame left has a partner.
        least.resize(std::min(least.size(), next.size()));
        std::ranges::transform(least, next, least.begin(), std::ranges::min);
    }
    return least;
}

/// A registered device with 1,000 full pools.
void LeaveBacklog()
{
    using namespace KorvaneModules::InstallIdentification;
    Cast<InstallIdSystem>(InstallIdSystemBuilder().Build())->installId->Set("benchmark");

    std::string pool;
    // Whole events are added until the limit is passed: one has 359 characters, so a pool gets 45
    // of them, 16,155 characters. Each ends with a comma, the last one too.
    while (pool.size() <= 16000)
        pool +=
            fmt::format(R"({{"eventName":"backlog","eventSchemaHash":"","s_param1":"{}"}},)", std::string(300, 'x'));
    const std::string folder = Folders::Persistent() + "/KorvaneAnalytics/production/PersistedEvents";
    Files::CreateFolder(folder);
    // The same pool under 1,000 names, some 16 MB in all.
    for (int number = 1; number <= 1000; ++number)
        Files::AppendText(fmt::format("{}/{}.rawevents", folder, number), pool);
}

/// The crowded level with a backlog of pools and two new events a second, against the same frames without analytics;
/// `order` tells the collectors how to answer.
void CrowdedLevelWithAnalytics(benchmark::State& state, const std::string& order)
{
    using Service = KorvaneAnalytics::KorvaneAnalytics;
    // A new name for each call, so that a folder left by an earlier run isn't met again.
    const std::string serviceHome = std::filesystem::temp_directory_path() / ("collector-" + Guid::New());
    Files::CreateFolder(serviceHome);
    for (auto _ : state) {
        // The baseline is played before the collector exists and before the network is pointed at
        // it. Each frame that finds an instance ends it; until there is one, there is nothing to
        // do.
        const std::vector<double> without = CalmFrames({.eachFrame = [](size_t) {
            if (Service::Instance())
                Service::Instance()->End();
        }});

        // Lives to the end of the iteration, because its log is still asked for after the frames
        // have been played.
        const ServiceProcess collector(serviceHome);
        // Orders are given before the network is directed to the collector, so that the first
        // request already gets the wanted answer.
        for (const char* path : {"/collect", "/eu"})
            ServiceProcess::Command({"--home", serviceHome, "order", path, order});
        Network::TalkToService(collector.Address());
        const std::vector<double> with =
            CalmFrames({LeaveBacklog, [](size_t frame) {
                            if (frame % 30 == 0)
                                Service::Instance()->LogEvent(MakeRef<ClientErrorEvent>("Name", "Place"));
                        }});
        // Done while the collector still runs, so that nothing is sent to its address after it has
        // gone.
        Network::TalkToNobody();

        std::vector<double> added;
        double pushedOver = 0.0;
        // Frames are compared by number, which works because both sides play the same level in the
        // same way. If one side is shorter, the rest of the other is left out.
        for (size_t frame = 0; frame < std::min(with.size(), without.size()); ++frame) {
            added.push_back(with[frame] - without[frame]);
            // The condition adds 1 or 0. A frame that goes from 15.0 to 17.1 ms counts; one that
            // took 18 ms without analytics doesn't.
            pushedOver += with[frame] > FrameTime * 1e3 && without[frame] <= FrameTime * 1e3;
        }
        const std::vector<std::string> log = Text::Split(ServiceProcess::Command({"--home", serviceHome, "log"}), '\n');
        // Noise can make the difference negative, which would be no duration, so zero is the
        // least.
        state.SetIterationTime(std::max(Percentile(added, 99), 0.0) * 1e-3);
        state.counters["added_median_ms"] = Percentile(added, 50);
        state.counters["added_most_ms"] = std::ranges::max(added);
        state.counters["pushed_over"] = pushedOver;
        state.counters["collector_lines"] = static_cast<double>(std::ranges::count_if(
            log, [](const std::string& line) { return line.find("/collect/") != std::string::npos; }));
    }
    // After the loop, when the collector that used the folder has been destroyed.
    Files::DeleteFolder(serviceHome);
}
BENCHMARK_CAPTURE(CrowdedLevelWithAnalytics, PoolsGoingOut, "normal")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);
BENCHMARK_CAPTURE(CrowdedLevelWithAnalytics, MuteCollector, "mute")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);

/// 500 things of a bonus level are swallowed at once: the slowest frame from that one until the last point has landed,
/// without drawing.
void BurstOfPoints(benchmark::State& state)
{
    for (auto _ : state) {
        const ThrowawayState home(ThrowawayState::Content::Empty);
        SteppedTime time;
        Application application({.display = Display::None, .withSound = false, .seed = 1, .time = &time});
        GuestBoot::StartAt("06-Playground");
        // No pilot here: the level gets 900 frames to be built and come to rest before anything is
        // measured.
        for (int frame = 0; frame < MostFramesToStart; ++frame)
            application.StepFrame(FrameTime);

        MainWorld& world = *Scene::FindAny<MainWorld>();
        auto things = world.WorldRoot().GetSceneObject().FindAllBelow<KorvaneModules::Quarlow::Element>();
        // Only things with a body of their own take part.
        std::erase_if(things, [](const auto& thing) { return !thing->GetSceneObject().template Find<Body>(); });
        // At most 500: a level with fewer gives all it has, and the result is then for a smaller
        // burst.
        things.resize(std::min<size_t>(things.size(), 500));

        double slowest = 0.0;
        // Two seconds of play. The first frame also includes the collecting.
        for (int frame = 0; frame < 120; ++frame) {
            const double start = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
            // The exchange empties `things`, so they are collected in the first frame and the loop
            // has nothing to do in later ones.
            for (const auto& thing : std::exchange(things, {}))
                world.CollectElement(*thing);
            application.StepFrame(FrameTime);
            slowest = std::max(slowest, Milliseconds(CLOCK_THREAD_CPUTIME_ID) - start);
        }
        state.SetIterationTime(slowest * 1e-3);
    }
}
BENCHMARK(BurstOfPoints)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

/// The first twenty seconds of every level, when it is fullest and its great towers come down. Reports on the one
/// whose slow frames are slowest, lists all in which more than one frame in a hundred takes over 16.7 ms, and names the
/// one that takes longest to build.
void WorstLevel(benchmark::State& state)
{
    for (auto _ : state) {
        const std::vector<std::string> names = LevelFiles::Names();
        // Gets one entry for each name in the same order, so that a position in it is also the
        // position of the level's name.
        std::vector<PilotedLevel> levels;
        std::vector<std::string> tooSlow;
        for (const std::string& name : names) {
            const double slowFrame = Percentile(levels.emplace_back(name, Display::Offscreen, 1200).frames, 99);
            // With 1,200 frames this means that at least twelve of them were too slow.
            if (slowFrame > FrameTime * 1e3)
                tooSlow.push_back(fmt::format("{} {:.1f}", name, slowFrame));
        }
        const auto worst = std::ranges::max_element(
            levels, {}, [](const PilotedLevel& level) { return Percentile(level.frames, 99); });
        // May be another level than `worst`, whose own time is reported as building_ms. Hence the
        // separate counter below.
        const auto slowest = std::ranges::max_element(levels, {}, &PilotedLevel::building);
        worst->Report(state);
        state.counters["slowest_building_ms"] = slowest->building;
        state.SetLabel(
            fmt::format("{}; too slow: [{}]; slowest to build: {}, {:.0f} ms", names.at(worst - levels.begin()),
                fmt::join(tooSlow, ", "), names.at(slowest - levels.begin()), slowest->building));
    }
}
BENCHMARK(WorstLevel)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

struct NoViewTutorials final : KorvaneModules::ViewTutorials::ITutorialBlocker {
    bool ShouldBlockTutorials() const override { return true; }
};

/// Between two levels, with win streak, collection event and completionist all open.
void MainScreenWithAllFeatures(benchmark::State& state)
{
    for (auto _ : state) {
        const ThrowawayState home(ThrowawayState::Content::Empty);
        SteppedTime time;
        Application application({.display = Display::Offscreen, .withSound = false, .seed = 1, .time = &time});
        StartFirstScene();
        // The container is looked for only after one frame has run. Level and blocker are then set
        // before the frames in which the main screen comes up.
        application.StepFrame(FrameTime);
        const auto systems = Scene::FindAny<Boot_DI>()->Container()->InstanceLocator();
        systems->Get<KorvaneModules::Quarlow::ILevelProgressionGetter>()->Get()->SetNextLevelToPlay(25);
        systems->Get<KorvaneModules::ViewTutorials::ITutorialBlockerRegistry>()->RegisterTutorialBlocker(
            MakeRef<NoViewTutorials>());
        // Five seconds, after which the main screen has to be there.
        for (int frame = 0; frame < MostFramesToStart / 3; ++frame)
            application.StepFrame(FrameTime);
        if (!Scene::FindAny<Client::MainFlow::MainView>())
            throw std::runtime_error("The main screen never came");

        std::vector<double> frames;
        while (frames.size() < 600) {
            const double start = Milliseconds(CLOCK_MONOTONIC);
            application.StepFrame(FrameTime);
            frames.push_back(Milliseconds(CLOCK_MONOTONIC) - start);
        }
        // The median, so that a few slow frames show only in the p99 counter.
        state.SetIterationTime(Percentile(frames, 50) * 1e-3);
        state.counters["p99_ms"] = Percentile(frames, 99);
    }
}
BENCHMARK(MainScreenWithAllFeatures)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

} // namespace

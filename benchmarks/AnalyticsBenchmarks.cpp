/*
 * Measures what analytics costs: logging one event in the running game, the bare file work to hold
 * against it, and the start of the service. GameWithAnalytics boots the game for the first and the
 * last; the bare append needs just a throwaway home. Setup stays outside the timed loops.
 */
#include "analytics/events/ClientErrorEvent.h"
#include "analytics/events/KorvaneAnalytics.h"
#include "boot/GuestBoot.h"
#include "boot/ThrowawayState.h"
#include "composition/DIContainer.h"
#include "engine/Application.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/cloud/IInstallId.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace {

using Engine::Files;
using Service = KorvaneAnalytics::KorvaneAnalytics;
using KorvaneModules::InstallIdentification::IInstallId;

/// The game's systems, built and booted for a registered device that talks to nobody.
struct GameWithAnalytics {
    // The install id is set after the first frame and before the thirty others, so the rest of the
    // start runs with it.
    GameWithAnalytics()
    {
        application.StepFrame();
        Get<IInstallId>()->Set("benchmark");
        for (int frame = 0; frame < 30; ++frame)
            application.StepFrame();
    }

    template <class T> Engine::Ref<T> Get() const { return boot.Container()->InstanceLocator()->Get<T>(); }

    // Members are built in this order and destroyed in reverse: the home is there before the
    // application, and the application before the game is started.
    const ThrowawayState home{ThrowawayState::Content::Empty};
    Engine::Application application{{.display = Engine::ApplicationSettings::Display::None, .withSound = false}};
    const GuestBoot& boot = GuestBoot::StartAt("01-Picnic");
};

/// Eight parameters of its own and those of the two buckets.
void LogAndStoreEvent(benchmark::State& state)
{
    GameWithAnalytics game;
    const auto event = Engine::MakeRef<ClientErrorEvent>("Name", "Place", nullptr, "0", "1", "2", "3", "4", "5");
    for (int count = 0; auto _ : state) {
        Service::Instance()->LogEvent(event);
        if (++count % 20 == 0) { // Or the routines that wait for the next frame would pile up.
            state.PauseTiming();
            game.application.StepFrame();
            game.application.StepFrame();
            state.ResumeTiming();
        }
    }
}
BENCHMARK(LogAndStoreEvent)->Iterations(4000)->Unit(benchmark::kMicrosecond);

void AppendBareEvent(benchmark::State& state)
{
    const ThrowawayState home(ThrowawayState::Content::Empty);
    const std::string pool = Engine::Folders::Persistent() + "/pool";
    const std::string event(370, 'x');
    // Made up front, so that the first round also finds a file to measure.
    Files::CreateEmpty(pool);
    for (auto _ : state) {
        benchmark::DoNotOptimize(Files::Length(pool));
        Files::AppendText(pool, event);
    }
}
BENCHMARK(AppendBareEvent)->Iterations(4000)->Unit(benchmark::kMicrosecond);

/// What the service adds to the start, with so many full pools waiting.
void StartAnalytics(benchmark::State& state)
{
    const GameWithAnalytics game;
    // Ends the game's own service, so that the ones made below don't run beside it.
    Service::Instance()->End();
    // Doubled braces are fmt's way to write single ones. Each pool is one event with a name of
    // 16,000 characters, followed by a comma.
    const std::string pool = fmt::format("{{\"eventName\":\"{}\"}},", std::string(16000, 'x'));
    // With 0 no pool is written, which gives the plain start to compare with.
    for (int number = 1; number <= state.range(0); ++number)
        Files::AppendText(fmt::format("{}/KorvaneAnalytics/production/PersistedEvents/{}.rawevents",
                              Engine::Folders::Persistent(), number),
            pool);

    for (auto _ : state) {
        // Built anew in each round, so construction, Initialize and destruction are all in the
        // time.
        Service service(game.Get<IInstallId>(), {.AppId = "quarlow", .DisableEventCountLogging = true},
            game.Get<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>());
        service.Initialize();
    }
}
BENCHMARK(StartAnalytics)->Arg(0)->Arg(1000)->Iterations(10)->Unit(benchmark::kMillisecond);

} // namespace

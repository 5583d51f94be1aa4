/*
 * Puts the timer system together and brings the stored timers into it. The steps of Build depend
 * on each other: today's timers are loaded, those of the old store are added, the timers are
 * calibrated, and then the updater is created. Repository, factory and time are shared between the
 * parts, so that they work on the same timers and the same clock.
 */
#include "services/timers/TimeTrackingSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/timers/PlayersClock.h"
#include "services/timers/internal/LegacyTimers.h"
#include "services/timers/internal/TimeTracker.h"

namespace KorvaneModules::TimeTracking {

using ApplicationLifeCycle::IApplicationLifeCycleEvents;
using namespace KorvanePrefs;

void TimeTrackingSystem::Describe(TypeDescription<TimeTrackingSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&TimeTrackingSystem::TimeTracker>("TimeTracker");
}

TimeTrackingSystemBuilder::TimeTrackingSystemBuilder(Ref<IApplicationLifeCycleEvents> lifeCycleEvents)
    : lifeCycleEvents(std::move(lifeCycleEvents))
{
}

Ref<Foundation::ISystem> TimeTrackingSystemBuilder::Build()
{
    constexpr float updateInterval = 0.5f; // seconds

    // The player's clock rather than the device's, so that turning the latter neither shortens nor
    // lengthens a timer.
    const auto time = MakeRef<Time>(MakeRef<PlayersClock>());
    const auto factory = MakeRef<TimerFactory>(time);
    const auto converter = MakeRef<LegacyTimerConverter>(MakeRef<LegacyTimerStorage>(), factory, time);

    const auto repository = MakeRef<TimerRepository>(
        MakeRef<LocalStorageJSONObject<PersistedTimersData>>(MakeRef<PlayerPrefsSignedString>("Timing", "Timers")),
        factory);
    repository->Load();
    // After the load, since a timer already held wins over an old one of the same name.
    TimerUpgrader(repository, converter).Upgrade();

    // Before the updater, so that it is also the first to hear of the boot's end.
    const auto calibration = MakeRef<TimeTravellingCalibration>(*lifeCycleEvents, time, repository);
    // Only now are the upgraded timers in the repository, so that they are calibrated as well.
    calibration->CalibrateTimers();
    const auto updater = MakeRef<TimerUpdater>(updateInterval, *lifeCycleEvents, time, repository);

    const auto system = MakeRef<TimeTrackingSystem>();
    system->TimeTracker = MakeRef<TimeTracker>(repository, factory, updater, calibration);
    return system;
}

void TimeTrackingSystemBuilder::Describe(TypeDescription<TimeTrackingSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<IApplicationLifeCycleEvents>("applicationLifeCycleEvents");
}

} // namespace KorvaneModules::TimeTracking

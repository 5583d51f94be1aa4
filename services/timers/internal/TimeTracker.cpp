/*
 * Makes, starts and drops timers for the callers. The factory builds a timer, and the repository
 * holds it and writes it to storage.
 */
#include "services/timers/internal/TimeTracker.h"

namespace KorvaneModules::TimeTracking {

TimeTracker::TimeTracker(Ref<ITimerRepository> repository, Ref<ITimerFactory> factory, Ref<ITimerUpdater> updater,
    Ref<TimeTravellingCalibration> calibration)
    : repository(std::move(repository))
    , factory(std::move(factory))
    , updater(std::move(updater))
    , calibration(std::move(calibration))
{
}

void TimeTracker::AddTimer(std::string identifier, int32_t durationInSeconds)
{
    const Ref<ITimer> timer = factory->CreateTimer(std::move(identifier));
    // Comes before the adding, which saves the list at once and would else store a timer without
    // its start.
    timer->Start(durationInSeconds);
    repository->AddOrReplaceTimer(timer);
}

void TimeTracker::RemoveTimer(const Ref<ITimer>& timer)
{
    repository->RemoveTimer(timer);
    // The removal touches only the list in memory; without this the next load would bring the
    // timer back.
    repository->Save();
}

} // namespace KorvaneModules::TimeTracking

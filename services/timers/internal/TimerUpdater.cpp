/*
 * Looks for timers that have run out, from the end of the boot on, in a fiber that wakes each
 * frame but checks only once the interval has passed.
 */
#include "services/timers/internal/TimerUpdater.h"

namespace KorvaneModules::TimeTracking {

TimerUpdater::TimerUpdater(float updateInterval, ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents,
    Ref<ITime> time, Ref<ITimerRepository> repository)
    : updateInterval(updateInterval)
    , time(std::move(time))
    , repository(std::move(repository))
    , bootCompleted(lifeCycleEvents.BootCompleted().Subscribe([this] { fiber.Start(Poll()); }))
{
}

Fibers::Routine TimerUpdater::Poll()
{
    int64_t lastUpdateTime = time->GetNow();
    for (;;) {
        // The clock counts whole seconds, so an interval of 0.5 is met only at a difference of 1.
        if (static_cast<float>(time->GetNow() - lastUpdateTime) >= updateInterval) {
            HandleExpiredTimers();
            lastUpdateTime = time->GetNow();
        }
        co_yield Fibers::NextFrame;
    }
}

void TimerUpdater::HandleExpiredTimers()
{
    Timers expired;
    for (const Ref<ITimer>& timer : repository->GetAll()) {
        if (timer->HasExpired()) {
            // The timer is still in the repository while listeners hear of it, so they can look it
            // up.
            timerExpired.Raise(timer);
            expired.push_back(timer);
        }
    }
    if (expired.empty())
        return;
    // Goes by the timer itself: one that a listener has started anew under the same name stays.
    for (const Ref<ITimer>& timer : expired)
        repository->RemoveTimer(timer);
    repository->Save();
}

} // namespace KorvaneModules::TimeTracking

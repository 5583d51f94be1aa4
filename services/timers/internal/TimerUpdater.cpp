#include "services/timers/internal/TimerUpdater.h"

namespace KorvaneModules::TimeTracking {

TimerUpdater::TimerUpdater(float updateInterval, ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents,
    Ref<ITime> time, Ref<ITimerRepository> repository, Ref<TimeTravellingCalibration> calibration)
    : updateInterval(updateInterval)
    , time(std::move(time))
    , repository(std::move(repository))
    , calibration(std::move(calibration))
    , bootCompleted(lifeCycleEvents.BootCompleted().Subscribe([this] { fiber.Start(Poll()); }))
{
}

Fibers::Routine TimerUpdater::Poll()
{
    int64_t lastUpdateTime = time->GetNow();
    for (;;) {
        const int64_t passed = time->GetNow() - lastUpdateTime;
        // A clock that was set back mustn't hold up all timers until it has caught up.
        if (passed < 0)
            calibration->CalibrateTimers();
        if (passed < 0 || static_cast<float>(passed) >= updateInterval) {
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
            timerExpired.Raise(timer);
            expired.push_back(timer);
        }
    }
    if (expired.empty())
        return;
    for (const Ref<ITimer>& timer : expired)
        repository->RemoveTimer(timer);
    repository->Save();
}

} // namespace KorvaneModules::TimeTracking

/*
 * Pulls start times that lie in the future back to the present, at the end of the boot and at each
 * return to the foreground.
 */
#include "services/timers/internal/TimeTravellingCalibration.h"

namespace KorvaneModules::TimeTracking {

TimeTravellingCalibration::TimeTravellingCalibration(ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents,
    Ref<ITime> time, Ref<ITimerRepository> repository)
    : time(std::move(time))
    , repository(std::move(repository))
    , bootCompleted(lifeCycleEvents.BootCompleted().Subscribe([this] { CalibrateTimers(); }))
    , cameBack(lifeCycleEvents.ApplicationWillEnterForeground().Subscribe([this] { CalibrateTimers(); }))
{
}

void TimeTravellingCalibration::CalibrateTimers()
{
    const int64_t now = time->GetNow();
    bool isAnyChanged = false;
    for (const Ref<ITimer>& timer : repository->GetAll()) {
        if (timer->GetTimeStarted() > now) {
            // The duration stays: a timer of 60 s that starts at 1000 when it is 400 now ends at
            // 460. The data is the timer's own, so saving the repository stores the change.
            timer->GetData()->StartTimeStamp = now;
            isAnyChanged = true;
        }
    }
    if (isAnyChanged)
        repository->Save();
}

} // namespace KorvaneModules::TimeTracking

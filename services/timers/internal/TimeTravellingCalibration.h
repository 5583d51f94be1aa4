#pragma once

#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/timers/internal/TimerRepository.h"

namespace KorvaneModules::TimeTracking {

/// A timer that starts in the future runs its whole time from now on. The player's clock is never set back, so only a
/// saved game that has lost or never had its record holds one.
class TimeTravellingCalibration {
public:
    TimeTravellingCalibration(ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, Ref<ITime> time,
        Ref<ITimerRepository> repository);

    void CalibrateTimers();

private:
    const Ref<ITime> time;
    const Ref<ITimerRepository> repository;
    Subscription bootCompleted;
    Subscription cameBack;
};

} // namespace KorvaneModules::TimeTracking

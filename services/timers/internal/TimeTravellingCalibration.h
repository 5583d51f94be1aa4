#pragma once

#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/timers/internal/TimerRepository.h"

namespace KorvaneModules::TimeTracking {

/// After the device's clock was set back, a timer that starts in the future runs its whole time from now on. Looks
/// when the boot is completed, whenever the player comes back, and when the updater notices.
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

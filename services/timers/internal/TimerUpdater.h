#pragma once

#include "fibers/Fiber.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/timers/internal/TimerRepository.h"

namespace KorvaneModules::TimeTracking {

class ITimerUpdater {
public:
    virtual ~ITimerUpdater() = default;
    virtual Event<const Ref<ITimer>&>& TimerExpired() = 0;
};

/// From the end of the boot on it announces the timers that have run out, and then removes them.
class TimerUpdater final : public ITimerUpdater {
public:
    /// `updateInterval` is seconds, by a clock that counts whole ones.
    TimerUpdater(float updateInterval, ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents,
        Ref<ITime> time, Ref<ITimerRepository> repository);

    Event<const Ref<ITimer>&>& TimerExpired() override { return timerExpired; }

private:
    Fibers::Routine Poll();
    void HandleExpiredTimers();

    const float updateInterval;
    const Ref<ITime> time;
    const Ref<ITimerRepository> repository;
    Event<const Ref<ITimer>&> timerExpired;
    Fibers::Fiber fiber;
    Subscription bootCompleted;
};

} // namespace KorvaneModules::TimeTracking

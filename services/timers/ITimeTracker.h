#pragma once

#include "services/timers/ITimer.h"

#include <string_view>

namespace KorvaneModules::TimeTracking {

/// Countdowns that go on while the game is closed. Main thread only.
class ITimeTracker {
public:
    virtual ~ITimeTracker() = default;

    /// Once for each timer, within a second of its end but not before the boot is completed. The timer is still held
    /// then and goes afterwards; a handler may remove it or start another of the same name.
    virtual Event<const Ref<ITimer>&>& TimerExpired() = 0;

    virtual bool HasTimer(std::string_view identifier) const = 0;
    /// None when no timer has that name.
    virtual Ref<ITimer> GetTimer(std::string_view identifier) const = 0;
    /// Starts it now, in place of one of the same name.
    virtual void AddTimer(std::string identifier, int32_t durationInSeconds) = 0;
    /// Removes just this timer, not a later one of the same name.
    virtual void RemoveTimer(const Ref<ITimer>& timer) = 0;

    static void Describe(TypeDescription<ITimeTracker>&) { }
};

} // namespace KorvaneModules::TimeTracking

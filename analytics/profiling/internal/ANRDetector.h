#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/profiling/LiveProfilerEnabler.h"
#include "engine/core/Clock.h"
#include "fibers/Fiber.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::LiveProfiling {

/// Reports each frame that takes so long that the game looks frozen ("application not responding"), on every device.
/// It begins when the boot is over, and only if the feature is on then.
class ANRDetector {
public:
    ANRDetector(Ref<ProfilerConfigGetter> configGetter,
        Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
        ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents);

    // Whichever way it goes, the next frame doesn't count.
    void OnApplicationFocus(bool) { isPaused = true; }
    void OnApplicationPause(bool) { isPaused = true; }

private:
    Fibers::Routine Detect();
    void Check(float frameSeconds) const;

    const Ref<ProfilerConfigGetter> configGetter;
    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    bool isPaused = false;
    Subscription bootCompleted;
    Subscription enteredForeground;
    Fibers::Fiber fiber;
};

} // namespace KorvaneModules::LiveProfiling

/*
 * Measures the time from frame to frame in a fiber and logs an error event when it was too long.
 * The end of the boot starts the fiber. Coming to the foreground, or a change of focus or pause,
 * sets isPaused, which makes the fiber skip one measurement.
 */
#include "analytics/profiling/internal/ANRDetector.h"

#include "analytics/events/ClientErrorEvent.h"
#include "engine/core/CallStack.h"
#include "engine/text/NumberText.h"

#include <utility>

namespace KorvaneModules::LiveProfiling {

// Both handlers capture this, so the detector must stay at the address where it was made.
ANRDetector::ANRDetector(Ref<ProfilerConfigGetter> configGetter,
    Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
    ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents)
    : configGetter(std::move(configGetter))
    , analytics(std::move(analytics))
    , bootCompleted(lifeCycleEvents.BootCompleted().Subscribe([this] { fiber.Start(Detect()); }))
    , enteredForeground(lifeCycleEvents.ApplicationWillEnterForeground().Subscribe([this] { isPaused = true; }))
{
}

Fibers::Routine ANRDetector::Detect()
{
    // Asked only once, when the fiber starts; Check reads its settings anew each time.
    if (!configGetter->Get()->FeatureEnabled)
        co_return;
    for (Engine::Stopwatch frame;;) {
        const auto seconds = static_cast<float>(frame.Seconds());
        // Restarted even when the measurement is skipped, so that time spent in the background
        // isn't added to the next frame.
        frame.Restart();
        if (!std::exchange(isPaused, false))
            Check(seconds);
        co_yield Fibers::NextFrame;
    }
}

void ANRDetector::Check(float frameSeconds) const
{
    using Engine::NumberText;
    const Ref<Config::LiveProfilerConfig> config = configGetter->Get();
    // With a threshold of 5, a frame of exactly 5 seconds passes and one of 5.2 is reported.
    if (config->ReportANRErrors && frameSeconds > config->ANRThresholdSeconds) {
        analytics->LogEvent(MakeRef<ClientErrorEvent>("ANR Detected", Engine::CallStack::Capture().Text(), nullptr,
            "Frame Time " + NumberText::General(frameSeconds) + " > "
                + NumberText::General(config->ANRThresholdSeconds)));
    }
}

} // namespace KorvaneModules::LiveProfiling

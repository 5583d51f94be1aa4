/*
 * Declares the composer that holds the parts of live profiling and offers the profiler to other
 * systems.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/profiling/ILiveProfiler.h"
#include "analytics/profiling/LiveProfilerEnabler.h"
#include "assets/bundles/IDownloadStatsTracker.h"
#include "composition/ISystemComposer.h"
#include "runtime/device/ISystemInfo.h"
#include "runtime/device/Tier.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::LiveProfiling {

// Declared only by name, which keeps the detector's internal header out of the files that include
// this one.
class ANRDetector;

/// Makes the live profiler, which `LiveProfilerHooks` reach from then on, and the ANR detector. No entry system asks
/// for it; `./play --profile` does.
class LiveProfilingSystemBuilder final : public SystemComposition::ISystemComposer {
public:
    LiveProfilingSystemBuilder(const Ref<Configuration::IConfigurationGetterFactory>& configurationGetterFactory,
        const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents>& lifeCycleEvents,
        const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics>& analytics,
        const Ref<SystemInfoHelperModule::ISystemInfo>& systemInfo,
        const Ref<TieredPerformance::Model::IDeviceTier>& deviceTier,
        const Ref<AssetBundles::IDownloadStatsTracker>& downloadStatsTracker);

    // Assigned in the constructor's body, after the two private members are made.
    Ref<ILiveProfiler> liveProfiler;
    // This is the object the profiler was given, and it isn't const: a ForceEnable set through it
    // counts from the next IsEnabled.
    LiveProfilerEnabler& Enabler() const { return *enabler; }

    static void Describe(TypeDescription<LiveProfilingSystemBuilder>& type);

private:
    // Has to stay before the detector: members are made in this order, and the detector's
    // initialiser reads the enabler's configGetter.
    const Ref<LiveProfilerEnabler> enabler;
    const Ref<ANRDetector> detector;
};

} // namespace KorvaneModules::LiveProfiling

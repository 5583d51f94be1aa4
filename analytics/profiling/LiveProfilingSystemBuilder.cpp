/*
 * Puts live profiling together on construction: the enabler, the ANR detector and the profiler,
 * which is then made known to the hooks. The profiler gets the whole enabler, while the detector
 * gets only its config getter, so ForceEnable doesn't reach the detector. Both listen to the same
 * life cycle events.
 */
#include "analytics/profiling/LiveProfilingSystemBuilder.h"

#include "analytics/profiling/LiveProfilerHooks.h"
#include "analytics/profiling/internal/ANRDetector.h"
#include "analytics/profiling/internal/LiveProfiler.h"
#include "engine/types/TypeDescription.h"
#include "runtime/device/SystemInfoHelper.h"

namespace KorvaneModules::LiveProfiling {

using ApplicationLifeCycle::IApplicationLifeCycleEvents;
using AssetBundles::IDownloadStatsTracker;
using Configuration::IConfigurationGetterFactory;
using KorvaneModules::Analytics::TextHashCode;
using KorvaneModules::Analytics::Interfaces::IAnalytics;
using SystemInfoHelperModule::ISystemInfo;
using TieredPerformance::Model::IDeviceTier;

// The hash of the device's id is taken once, here; the tuning is kept as a getter, so it can be
// asked again later.
LiveProfilingSystemBuilder::LiveProfilingSystemBuilder(
    const Ref<IConfigurationGetterFactory>& configurationGetterFactory,
    const Ref<IApplicationLifeCycleEvents>& lifeCycleEvents, const Ref<IAnalytics>& analytics,
    const Ref<ISystemInfo>& systemInfo, const Ref<IDeviceTier>& /*deviceTier*/,
    const Ref<IDownloadStatsTracker>& downloadStatsTracker)
    : enabler(MakeRef<LiveProfilerEnabler>(configurationGetterFactory->GetConfiguration<Config::LiveProfilerConfig>(),
          TextHashCode(SystemInfoHelper::DeviceID())))
    , detector(MakeRef<ANRDetector>(enabler->configGetter, analytics, *lifeCycleEvents))
{
    // The profiler's reports go through the decorator; the detector above logs straight to
    // analytics.
    const Analytics::LiveProfilerAnalytics reports{MakeRef<Analytics::LiveProfilingAnalyticsDecorator>(analytics)};
    liveProfiler = MakeRef<LiveProfiler>(reports, *lifeCycleEvents, enabler, *systemInfo, downloadStatsTracker);
    // The hooks don't keep the profiler alive; the member set above does.
    LiveProfilerHooks::SetLiveProfiler(liveProfiler);
}

void LiveProfilingSystemBuilder::Describe(TypeDescription<LiveProfilingSystemBuilder>& type)
{
    // The names stand in the order of the types, which is that of the constructor's parameters.
    type.Is<SystemComposition::ISystemComposer>()
        .Built<IConfigurationGetterFactory, IApplicationLifeCycleEvents, IAnalytics, ISystemInfo, IDeviceTier,
            IDownloadStatsTracker>("configurationGetterFactory", "lifeCycleEvents", "analytics", "systemInfo",
            "deviceTier", "downloadStatsTracker")
        .Gives<&LiveProfilingSystemBuilder::liveProfiler>("liveProfiler");
}

} // namespace KorvaneModules::LiveProfiling

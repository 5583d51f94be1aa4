#pragma once

#include "analytics/profiling/ILiveProfiler.h"
#include "analytics/profiling/LiveProfilerEnabler.h"
#include "analytics/profiling/internal/LiveProfilerAnalytics.h"
#include "assets/bundles/IDownloadStatsTracker.h"
#include "fibers/Fiber.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

#include <functional>

namespace KorvaneModules::LiveProfiling {

/// Looks at every frame for the samples that are running, and reports each when it ends. Misuse is logged, never
/// thrown.
class LiveProfiler final : public ILiveProfiler {
public:
    /// Reports what the device can do, whether it is enabled or not. Without a tracker no downloads are seen.
    LiveProfiler(Analytics::LiveProfilerAnalytics analytics,
        ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, Ref<LiveProfilerEnabler> enabler,
        SystemInfoHelperModule::ISystemInfo& systemInfo, Ref<AssetBundles::IDownloadStatsTracker> downloadStatsTracker);

    void AddListener(Ref<ILiveProfilerListener> listener) override;
    void TrackUserInteraction() override;
    void BeginSample(const std::string& sampleID, const std::string& trigger, const std::string& context,
        const std::string& uniqueSampleId) override;
    void PauseSample(const std::string& sampleID, const std::string& uniqueSampleId) override;
    void ResumeSample(const std::string& sampleID, const std::string& uniqueSampleId) override;
    void EndSample(const std::string& sampleID, const std::string& uniqueSampleId) override;
    // These two report on every device.
    void SampleTimeSinceBoot(const std::string& sampleID) override;
    void RecordSampleWithManualTiming(const std::string& sampleID, const std::string& trigger,
        const std::string& context, int64_t sampleDuration) override;

private:
    void WatchDownloads();
    Fibers::Routine MeasureFrames();
    void ForEachRunning(const std::function<void(LiveProfilerSample&)>& update) const;
    /// None also while the device isn't enabled.
    Ref<LiveProfilerSample> Find(const std::string& key) const;
    void RecordDownloads(LiveProfilerSample& sample) const;
    void ReportSinceStart(LiveProfilerSample& sample) const;
    void OnForeground();

    const Analytics::LiveProfilerAnalytics analytics;
    const Ref<LiveProfilerEnabler> enabler;
    const Ref<AssetBundles::IDownloadStatsTracker> downloadStatsTracker;
    OrderedMap<std::string, Ref<LiveProfilerSample>> activeSamples;
    std::vector<Ref<ILiveProfilerListener>> listeners;
    std::vector<Subscription> subscriptions;
    Fibers::Fiber updateFiber;
};

} // namespace KorvaneModules::LiveProfiling

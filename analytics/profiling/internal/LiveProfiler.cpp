/*
 * Keeps the active samples in a map and feeds them from three sides: a fiber that measures each
 * frame, the download tracker's events and the user interactions that callers report. BeginSample
 * puts a sample in the map; EndSample takes it out, tells the listeners and hands it to analytics.
 * A paused sample stays in the map but ForEachRunning passes over it. The two methods for a
 * duration that is already known bypass the map, the enabler and the listeners and report at once.
 */
#include "analytics/profiling/internal/LiveProfiler.h"

#include "engine/math/Numbers.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

#include <algorithm>

namespace KorvaneModules::LiveProfiling {

using Engine::Clock;
using KorvaneLogging::Log;

namespace {

using ProfilerCategory = KorvaneLogging::NamedLogCategory<"LiveProfiler">;

// A unique id takes precedence, so two samples with the same sampleID can run side by side. "load"
// with the unique id "load2" is kept under "load2", and Pause, Resume and End must then be given
// that unique id too.
std::string KeyOf(const std::string& sampleID, const std::string& uniqueSampleId)
{
    return uniqueSampleId.empty() ? sampleID : uniqueSampleId;
}

void LogStatistics(const LiveProfilerSample& sample)
{
    Log::Info(ProfilerCategory(), [&] { return sample.Statistics(); });
}

} // namespace

LiveProfiler::LiveProfiler(Analytics::LiveProfilerAnalytics analytics,
    ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, Ref<LiveProfilerEnabler> enabler,
    SystemInfoHelperModule::ISystemInfo& systemInfo, Ref<AssetBundles::IDownloadStatsTracker> downloadStatsTracker)
    : analytics(std::move(analytics))
    , enabler(std::move(enabler))
    , downloadStatsTracker(std::move(downloadStatsTracker))
{
    // Here and below `this->` matters: the parameters analytics and downloadStatsTracker have been
    // moved from, and only the members hold the values.
    this->analytics.LogDeviceCapabilities(systemInfo);
    subscriptions.push_back(lifeCycleEvents.ApplicationWillEnterForeground().Subscribe([this] { OnForeground(); }));
    if (this->downloadStatsTracker)
        WatchDownloads();
    updateFiber.Start(MeasureFrames());
}

void LiveProfiler::AddListener(Ref<ILiveProfilerListener> listener)
{
    if (listener && std::ranges::count(listeners, listener) == 0)
        listeners.push_back(std::move(listener));
}

void LiveProfiler::TrackUserInteraction()
{
    ForEachRunning(&LiveProfilerSample::OnUserInteraction);
}

void LiveProfiler::BeginSample(const std::string& sampleID, const std::string& trigger, const std::string& context,
    const std::string& uniqueSampleId)
{
    if (!enabler->IsEnabled() || sampleID.empty())
        return;
    const std::string key = KeyOf(sampleID, uniqueSampleId);
    // The older sample is ended and logged, but analytics gets it as an error event and not as a
    // sample, and the listeners hear nothing of its end. The new one then takes its place under
    // the same key.
    if (const Ref<LiveProfilerSample> older = Find(key)) {
        Log::Warning(ProfilerCategory(),
            [&] { return "Overlapping LiveProfilerSamples " + key + " Current samples being terminated"; });
        older->End();
        LogStatistics(*older);
        analytics.LogClientErrorEventFromSample("LiveProfiler.BeginSampleCalledTwiceForSameID", *older);
    }
    const auto sample = MakeRef<LiveProfilerSample>(sampleID, trigger, context);
    activeSamples.Set(key, sample);
    // Walks a copy, since a listener may call AddListener from here, which could reallocate the
    // vector under the loop.
    for (const Ref<ILiveProfilerListener>& listener : std::vector(listeners))
        listener->OnSampleStarted(*sample);
}

void LiveProfiler::PauseSample(const std::string& sampleID, const std::string& uniqueSampleId)
{
    const std::string key = KeyOf(sampleID, uniqueSampleId);
    const Ref<LiveProfilerSample> sample = Find(key);
    if (sample && sample->Paused)
        Log::Error(ProfilerCategory(), [&] { return "Pause requested on a sample that was already paused: " + key; });
    else if (sample)
        sample->Pause();
}

void LiveProfiler::ResumeSample(const std::string& sampleID, const std::string& uniqueSampleId)
{
    const std::string key = KeyOf(sampleID, uniqueSampleId);
    const Ref<LiveProfilerSample> sample = Find(key);
    if (sample && !sample->Paused)
        Log::Error(ProfilerCategory(), [&] { return "Resume requested on a sample that was not paused: " + key; });
    else if (sample)
        sample->Resume();
}

void LiveProfiler::EndSample(const std::string& sampleID, const std::string& uniqueSampleId)
{
    // Find gives none on a device that isn't enabled, so without this test each call there would
    // log a false mismatch.
    if (!enabler->IsEnabled())
        return;
    const std::string key = KeyOf(sampleID, uniqueSampleId);
    const Ref<LiveProfilerSample> sample = Find(key);
    if (!sample) {
        Log::Warning(ProfilerCategory(), [&] {
            return "Possible BeginSample/EndSample mismatch (Or the application has been in the background) : " + key;
        });
        return;
    }
    // Taken out before the listeners are told, so that one of them can begin the same key again
    // without an overlap. The local Ref keeps the sample alive meanwhile.
    activeSamples.Remove(key);
    sample->End();
    LogStatistics(*sample);
    for (const Ref<ILiveProfilerListener>& listener : std::vector(listeners))
        listener->OnSampleEnded(*sample);
    analytics.LogLiveProfilerSample(*sample);
}

void LiveProfiler::SampleTimeSinceBoot(const std::string& sampleID)
{
    LiveProfilerSample sample(sampleID, "Boot", "Boot", static_cast<int64_t>(Clock::RealTime() * 1000.0));
    ReportSinceStart(sample);
}

void LiveProfiler::RecordSampleWithManualTiming(
    const std::string& sampleID, const std::string& trigger, const std::string& context, int64_t sampleDuration)
{
    LiveProfilerSample sample(sampleID, trigger, context, sampleDuration);
    RecordDownloads(sample);
    ReportSinceStart(sample);
}

void LiveProfiler::WatchDownloads()
{
    // A download counts in full for every sample running at that moment, so the totals of
    // overlapping samples can't be added up.
    subscriptions.push_back(downloadStatsTracker->OnDownloadCompleted().Subscribe([this](int32_t bytes) {
        ForEachRunning([bytes](LiveProfilerSample& sample) {
            ++sample.AssetBundleDownloadsCompleted;
            sample.AssetBundleBytesDownloaded += bytes;
        });
    }));
    subscriptions.push_back(downloadStatsTracker->OnDownloadFailed().Subscribe(
        [this] { ForEachRunning([](LiveProfilerSample& sample) { ++sample.AssetBundleDownloadsFailed; }); }));
    subscriptions.push_back(downloadStatsTracker->OnDownloadStarted().Subscribe(
        [this] { ForEachRunning([](LiveProfilerSample& sample) { ++sample.AssetBundleDownloadsStarted; }); }));
}

Fibers::Routine LiveProfiler::MeasureFrames()
{
    for (;;) {
        ForEachRunning([this](LiveProfilerSample& sample) {
            const float seconds = Clock::FrameTime();
            // A frame of 0.02 seconds is passed as 20 ms and 50 FPS. With a target rate of 60 the
            // last argument is 0.02 - 0.0167 = 0.0033: it is in seconds, and positive when the
            // frame took too long.
            sample.OnFrame(Engine::RoundToInt(seconds * 1000.0f), Engine::RoundToInt(1.0f / seconds),
                seconds - 1.0f / static_cast<float>(Clock::TargetFrameRate()));
            sample.RecordMemory();
            RecordDownloads(sample);
        });
        co_yield Fibers::NextFrame;
    }
}

void LiveProfiler::ForEachRunning(const std::function<void(LiveProfilerSample&)>& update) const
{
    if (activeSamples.IsEmpty() || !enabler->IsEnabled())
        return;
    // Walks the map itself and not a copy, so an update must not begin or end samples.
    for (const auto& [key, sample] : activeSamples) {
        if (!sample->Paused)
            update(*sample);
    }
}

Ref<LiveProfilerSample> LiveProfiler::Find(const std::string& key) const
{
    const Ref<LiveProfilerSample>* const sample = activeSamples.Find(key);
    return sample && enabler->IsEnabled() ? *sample : nullptr;
}

void LiveProfiler::RecordDownloads(LiveProfilerSample& sample) const
{
    if (downloadStatsTracker)
        sample.MaxActiveBundleDownloads =
            std::max(sample.MaxActiveBundleDownloads, downloadStatsTracker->NumActiveDownloads());
}

void LiveProfiler::ReportSinceStart(LiveProfilerSample& sample) const
{
    // With a FrameCountStart of 900 this leaves 0 as the start and 900 as the end, so the sample
    // spans the frames from zero on.
    sample.FrameCountEnd = std::exchange(sample.FrameCountStart, 0);
    sample.RecordMemory();
    analytics.LogLiveProfilerSample(sample);
    LogStatistics(sample);
}

// Drops the samples without ending them or telling listeners or analytics. A later EndSample for
// one of them finds nothing and only logs its warning.
void LiveProfiler::OnForeground()
{
    Log::Info(ProfilerCategory(),
        [] { return "Application has left the foreground, live profiler samples have been cleared"; });
    activeSamples.Clear();
}

} // namespace KorvaneModules::LiveProfiling

#pragma once

#include "analytics/profiling/ILiveProfiler.h"

namespace KorvaneModules::LiveProfiling {

/// Lets any code mark its work for the live profiler. Without a profiler nothing happens. Main thread only.
class LiveProfilerHooks {
public:
    static Engine::Ref<ILiveProfiler> LiveProfiler();
    /// It isn't kept alive from here.
    static void SetLiveProfiler(const Engine::Ref<ILiveProfiler>& liveProfiler);
    static void ResetInstance() { SetLiveProfiler(nullptr); }

    static void BeginSample(const std::string& sampleID, const std::string& trigger = {},
        const std::string& context = {}, const std::string& uniqueSampleId = {});
    static void PauseSample(const std::string& sampleID, const std::string& uniqueSampleId = {});
    static void ResumeSample(const std::string& sampleID, const std::string& uniqueSampleId = {});
    static void EndSample(const std::string& sampleID, const std::string& uniqueSampleId = {});
    static void TrackUserInteraction();
    /// The duration is in milliseconds.
    static void RecordSampleWithManualTiming(
        const std::string& sampleID, const std::string& trigger, const std::string& context, int64_t sampleDuration);
    static void LogBootComplete();
};

} // namespace KorvaneModules::LiveProfiling

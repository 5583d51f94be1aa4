/*
 * Passes static calls on to the one profiler that is currently set. It is held weakly, in a
 * variable that all the hooks share: each hook locks it, and where that gives nothing, because
 * none was set or its owner let it go, the call is dropped silently. SetLiveProfiler therefore has
 * to come before the work that is to be measured.
 */
#include "analytics/profiling/LiveProfilerHooks.h"

namespace KorvaneModules::LiveProfiling {

namespace {

Engine::WeakRef<ILiveProfiler> current;

} // namespace

Engine::Ref<ILiveProfiler> LiveProfilerHooks::LiveProfiler()
{
    return current.Lock();
}

void LiveProfilerHooks::SetLiveProfiler(const Engine::Ref<ILiveProfiler>& liveProfiler)
{
    current = liveProfiler;
}

void LiveProfilerHooks::BeginSample(const std::string& sampleID, const std::string& trigger, const std::string& context,
    const std::string& uniqueSampleId)
{
    // The locked reference lives until the end of the if, so the profiler can't be destroyed in
    // the middle of the call.
    if (const auto profiler = LiveProfiler())
        profiler->BeginSample(sampleID, trigger, context, uniqueSampleId);
}

void LiveProfilerHooks::PauseSample(const std::string& sampleID, const std::string& uniqueSampleId)
{
    if (const auto profiler = LiveProfiler())
        profiler->PauseSample(sampleID, uniqueSampleId);
}

void LiveProfilerHooks::ResumeSample(const std::string& sampleID, const std::string& uniqueSampleId)
{
    if (const auto profiler = LiveProfiler())
        profiler->ResumeSample(sampleID, uniqueSampleId);
}

void LiveProfilerHooks::EndSample(const std::string& sampleID, const std::string& uniqueSampleId)
{
    if (const auto profiler = LiveProfiler())
        profiler->EndSample(sampleID, uniqueSampleId);
}

void LiveProfilerHooks::TrackUserInteraction()
{
    if (const auto profiler = LiveProfiler())
        profiler->TrackUserInteraction();
}

void LiveProfilerHooks::RecordSampleWithManualTiming(
    const std::string& sampleID, const std::string& trigger, const std::string& context, int64_t sampleDuration)
{
    if (const auto profiler = LiveProfiler())
        profiler->RecordSampleWithManualTiming(sampleID, trigger, context, sampleDuration);
}

void LiveProfilerHooks::LogBootComplete()
{
    // The id is fixed here, so callers can't record the boot under different names.
    if (const auto profiler = LiveProfiler())
        profiler->SampleTimeSinceBoot("BootCompleted");
}

} // namespace KorvaneModules::LiveProfiling

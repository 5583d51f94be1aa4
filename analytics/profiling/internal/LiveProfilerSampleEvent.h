/*
 * Holds the figures of one sample in the form in which they are sent. The constructor fills them
 * from the sample and the machine, and Describe gives the schema their names.
 * LiveProfilerAnalytics makes one for each sample that it reports.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "analytics/profiling/LiveProfilerSample.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::LiveProfiling::Analytics {

/// Memory, battery and cache are those of the moment in which it is made.
struct LiveProfilerSampleEvent {
    template <class T> using Required = ::KorvaneAnalytics::RequiredParam<T>;

    explicit LiveProfilerSampleEvent(const LiveProfilerSample& sample);

    Required<std::string> SampleID;
    Required<int32_t> SampleDurationMS;
    Required<std::string> SampleTrigger;
    Required<std::string> SampleContext;
    // Rounded to a whole number.
    Required<int32_t> MeanFPS;
    Required<int32_t> NumFramesBelowTargetFPS;
    // An average per frame of the differences that LiveProfiler measures in seconds, so it is not
    // a number of frames. Above zero the frames took longer than the target on average.
    Required<double> MeanTargetFPSDifference;
    Required<int32_t> SampleDurationFrames;
    Required<int32_t> SampleFrameCountBelow10FPS;
    Required<int32_t> SampleFrameCountBelow20FPS;
    Required<int32_t> SampleFrameCountBelow30FPS;
    Required<int32_t> SampleFrameCountAbove55FPS;
    Required<int32_t> SampleLongestFrameMS;
    Required<int32_t> MaxApplicationMemoryUsageKB;
    Required<int32_t> MaxManagedMemoryUsageKB;
    Required<int32_t> MaxTextureMemoryUsageKB;
    Required<int32_t> UserInteractionCount;
    Required<int32_t> UserInteractionSpikeCount;
    Required<int32_t> TotalReservedMemoryKB;
    // In percent, without the fraction.
    Required<int32_t> BatteryLevel;
    Required<int32_t> DiskCacheUsageKB;
    Required<int32_t> MaxActiveBundleDownloads;
    Required<int32_t> AssetBundleDownloadsStarted;
    Required<int32_t> AssetBundleDownloadsCompleted;
    Required<int32_t> AssetBundleDownloadsFailed;
    Required<int32_t> AssetBundleKbDownloaded;

    static void Describe(TypeDescription<LiveProfilerSampleEvent>& type);
};

} // namespace KorvaneModules::LiveProfiling::Analytics

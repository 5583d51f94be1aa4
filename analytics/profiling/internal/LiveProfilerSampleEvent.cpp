/*
 * Copies a sample into the flat set of values that is sent to analytics, and names each value for
 * the event schema. The constructor takes most of them from the sample, puts a default where a
 * text is empty or a mean can't be formed, and reads reserved memory, battery and disk cache from
 * the machine. The event doesn't refer to the sample afterwards.
 */
#include "analytics/profiling/internal/LiveProfilerSampleEvent.h"

#include "analytics/events/EventSchema.h"
#include "analytics/profiling/LiveProfilerUtils.h"
#include "engine/net/BundleCache.h"

#include <algorithm>
#include <limits>

namespace KorvaneModules::LiveProfiling::Analytics {

LiveProfilerSampleEvent::LiveProfilerSampleEvent(const LiveProfilerSample& sample)
{
    const int32_t frames = sample.DurationFrames();
    SampleID = sample.Id;
    // Compared in 64 bits before the cast, so a longer duration is capped at 2147483647 ms, about
    // 24.8 days, and doesn't wrap to a negative number.
    SampleDurationMS = static_cast<int32_t>(std::min<int64_t>(sample.DurationMS, std::numeric_limits<int32_t>::max()));
    // An empty trigger or context falls back to the sample's id, so neither is blank unless the id
    // is.
    SampleTrigger = sample.Trigger.empty() ? sample.Id : sample.Trigger;
    SampleContext = sample.Context.empty() ? sample.Id : sample.Context;
    // A mean that isn't above zero is sent as 0; 59.6 is sent as 60.
    MeanFPS = sample.MeanFPS() > 0.0 ? Engine::RoundToInt(static_cast<float>(sample.MeanFPS())) : 0;
    NumFramesBelowTargetFPS = sample.FramesBelowTargetFPS;
    // Without frames there is nothing to divide by. A total of 0.5 over 100 frames gives 0.005.
    MeanTargetFPSDifference = frames > 0 ? sample.CumulativeTargetFPSDifference / frames : 0.0;
    SampleDurationFrames = frames;
    SampleFrameCountBelow10FPS = sample.FramesBelow10FPS;
    SampleFrameCountBelow20FPS = sample.FramesBelow20FPS;
    SampleFrameCountBelow30FPS = sample.FramesBelow30FPS;
    SampleFrameCountAbove55FPS = sample.FramesAbove55FPS;
    SampleLongestFrameMS = sample.LongestFrameMS;
    MaxApplicationMemoryUsageKB = sample.MaxApplicationMemoryUsageKB;
    MaxManagedMemoryUsageKB = sample.MaxManagedMemoryUsageKB;
    MaxTextureMemoryUsageKB = sample.MaxTextureMemoryUsageKB;
    UserInteractionCount = sample.UserInteractionCount;
    UserInteractionSpikeCount = sample.UserInteractionSpikeCount;
    // Unlike the maxima above, this is one reading taken now, perhaps well after the sample's
    // peak.
    TotalReservedMemoryKB = LiveProfilerUtils::Kilobytes(Engine::MachineFacts::ReservedMemory());
    // The fraction becomes a percentage and is cut, not rounded: 0.559 gives 55.
    BatteryLevel = Engine::CutToInt(Engine::MachineFacts::BatteryLevel() * 100.0f);
    DiskCacheUsageKB = LiveProfilerUtils::Kilobytes(Engine::BundleCache::BytesUsed());
    MaxActiveBundleDownloads = sample.MaxActiveBundleDownloads;
    AssetBundleDownloadsStarted = sample.AssetBundleDownloadsStarted;
    AssetBundleDownloadsCompleted = sample.AssetBundleDownloadsCompleted;
    AssetBundleDownloadsFailed = sample.AssetBundleDownloadsFailed;
    // The sample adds up bytes, and the sum is converted once here.
    AssetBundleKbDownloaded = LiveProfilerUtils::Kilobytes(sample.AssetBundleBytesDownloaded);
}

// Ties each field to the name it has in the event. The names are written out as text, so a member
// can be renamed without changing the event, and a new field needs its own entry here to be
// described.
void LiveProfilerSampleEvent::Describe(TypeDescription<LiveProfilerSampleEvent>& type)
{
    using Self = LiveProfilerSampleEvent;
    ::KorvaneAnalytics::EventSchema(type)
        .Named("liveProfilerSample")
        .Category("LiveProfiling")
        .Description("How the game performed during one named stretch of work.")
        .Parameter<&Self::SampleID>("SampleID")
        .Parameter<&Self::SampleDurationMS>("SampleDurationMS")
        .Parameter<&Self::SampleTrigger>("SampleTrigger")
        .Parameter<&Self::SampleContext>("SampleContext")
        .Parameter<&Self::MeanFPS>("MeanFPS")
        .Parameter<&Self::NumFramesBelowTargetFPS>("NumFramesBelowTargetFPS")
        .Parameter<&Self::MeanTargetFPSDifference>("MeanTargetFPSDifference")
        .Parameter<&Self::SampleDurationFrames>("SampleDurationFrames")
        .Parameter<&Self::SampleFrameCountBelow10FPS>("SampleFrameCountBelow10FPS")
        .Parameter<&Self::SampleFrameCountBelow20FPS>("SampleFrameCountBelow20FPS")
        .Parameter<&Self::SampleFrameCountBelow30FPS>("SampleFrameCountBelow30FPS")
        .Parameter<&Self::SampleFrameCountAbove55FPS>("SampleFrameCountAbove55FPS")
        .Parameter<&Self::SampleLongestFrameMS>("SampleLongestFrameMS")
        .Parameter<&Self::MaxApplicationMemoryUsageKB>("MaxApplicationMemoryUsageKB")
        .Parameter<&Self::MaxManagedMemoryUsageKB>("MaxManagedMemoryUsageKB")
        .Parameter<&Self::MaxTextureMemoryUsageKB>("MaxTextureMemoryUsageKB")
        .Parameter<&Self::UserInteractionCount>("UserInteractionCount")
        .Parameter<&Self::UserInteractionSpikeCount>("UserInteractionSpikeCount")
        .Parameter<&Self::TotalReservedMemoryKB>("TotalReservedMemoryKB")
        .Parameter<&Self::BatteryLevel>("BatteryLevel")
        .Parameter<&Self::DiskCacheUsageKB>("DiskCacheUsageKB")
        .Parameter<&Self::MaxActiveBundleDownloads>("MaxActiveBundleDownloads")
        .Parameter<&Self::AssetBundleDownloadsStarted>("AssetBundleDownloadsStarted")
        .Parameter<&Self::AssetBundleDownloadsCompleted>("AssetBundleDownloadsCompleted")
        .Parameter<&Self::AssetBundleDownloadsFailed>("AssetBundleDownloadsFailed")
        .Parameter<&Self::AssetBundleKbDownloaded>("AssetBundleKbDownloaded");
}

} // namespace KorvaneModules::LiveProfiling::Analytics

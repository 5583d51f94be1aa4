/*
 * Gathers the numbers of one sample while it runs. Frames, interactions and memory readings update
 * counters, sums and maxima; time comes from the stopwatch, which Pause empties into a total and
 * Resume starts anew. End closes the last stretch, then settles the duration and the last frame
 * number.
 */
#include "analytics/profiling/LiveProfilerSample.h"

#include "analytics/profiling/LiveProfilerUtils.h"
#include "engine/text/NumberText.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

namespace KorvaneModules::LiveProfiling {

LiveProfilerSample::LiveProfilerSample(
    std::string id, std::string trigger, std::string context, int64_t durationMS, Ref<IStopwatch> stopwatch)
    : Id(std::move(id))
    , Trigger(std::move(trigger))
    , Context(std::move(context))
    , DurationMS(durationMS)
    , FrameCountStart(static_cast<int32_t>(Engine::Clock::FrameNumber()))
    , stopwatch(std::move(stopwatch))
{
}

void LiveProfilerSample::OnFrame(int32_t frameTimeMs, int32_t frameFps, float targetFrameTimeDifference)
{
    // A bool adds 0 or 1. The three low limits overlap: a frame at 15 FPS counts for 30 and 20 but
    // not for 10, and one at 40 counts for none of the four.
    FramesAbove55FPS += frameFps >= 55;
    FramesBelow30FPS += frameFps <= 30;
    FramesBelow20FPS += frameFps <= 20;
    FramesBelow10FPS += frameFps <= 10;
    FramesBelowTargetFPS += targetFrameTimeDifference < belowTargetFrameTimeThresholdMs;
    CumulativeTargetFPSDifference += targetFrameTimeDifference;
    LongestFrameMS = std::max(LongestFrameMS, frameTimeMs);

    // An interaction opens a window of 5 frames. The first one at 10 FPS or less counts as a spike
    // and closes the window, so further slow frames don't count again; any other frame takes one
    // off it.
    if (interactionSpikeFrameCounter > 0) {
        const bool isSpike = frameFps <= interactionSpikeThresholdFPS;
        UserInteractionSpikeCount += isSpike;
        interactionSpikeFrameCounter = isSpike ? 0 : interactionSpikeFrameCounter - 1;
    }
}

void LiveProfilerSample::OnUserInteraction()
{
    ++UserInteractionCount;
    interactionSpikeFrameCounter = interactionSpikeThresholdFrames;
}

void LiveProfilerSample::RecordMemory()
{
    using Utils = LiveProfilerUtils;
    MaxApplicationMemoryUsageKB = std::max(MaxApplicationMemoryUsageKB, Utils::GetApplicationMemoryUsageKB());
    MaxManagedMemoryUsageKB = std::max(MaxManagedMemoryUsageKB, Utils::GetManagedMemoryUsageKB());
    MaxTextureMemoryUsageKB = std::max(MaxTextureMemoryUsageKB, Utils::GetTextureMemoryUsageKB());
}

void LiveProfilerSample::Pause()
{
    // Already paused, so the time is in the total and nothing is added twice.
    if (std::exchange(Paused, true))
        return;
    // Runs of 300 ms and 200 ms with a pause between them give 500; the reset keeps the first 300
    // out of the second reading.
    totalElapsedMs += stopwatch->ElapsedMilliseconds();
    stopwatch->Reset();
}

void LiveProfilerSample::Resume()
{
    if (std::exchange(Paused, false))
        stopwatch->Restart();
}

void LiveProfilerSample::End()
{
    // Adds the stretch still running; if the sample is already paused, the total stays as it is.
    Pause();
    FrameCountEnd = static_cast<int32_t>(Engine::Clock::FrameNumber());
    DurationMS = totalElapsedMs;
}

std::string LiveProfilerSample::Statistics() const
{
    return fmt::format("[LiveProfiler]Sample:{} - {} - {} - {}ms MeanFPS:{}\n MaxActiveBundleDownloads:{}"
                       "\n AssetBundleDownloadsStarted:{}\n AssetBundleDownloadsCompleted:{}"
                       "\n AssetBundleDownloadsFailed:{}\n AssetBundleBytesDownloaded:{}\n FramesBelowTargetFPS:{}",
        Id, Trigger, Context, DurationMS, Engine::NumberText::General(MeanFPS()), MaxActiveBundleDownloads,
        AssetBundleDownloadsStarted, AssetBundleDownloadsCompleted, AssetBundleDownloadsFailed,
        AssetBundleBytesDownloaded, FramesBelowTargetFPS);
}

} // namespace KorvaneModules::LiveProfiling

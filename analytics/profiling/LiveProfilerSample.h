#pragma once

#include "analytics/profiling/StopwatchWrapper.h"
#include "foundation/EngineNames.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::LiveProfiling {

/// What was measured during one named stretch of work. It runs from its making.
class LiveProfilerSample {
public:
    LiveProfilerSample(std::string id, std::string trigger, std::string context, int64_t durationMS = 0,
        Ref<IStopwatch> stopwatch = MakeRef<StopwatchWrapper>());

    std::string Id;
    std::string Trigger;
    std::string Context;
    /// Without its pauses; known at the end.
    int64_t DurationMS = 0;
    int32_t FrameCountStart = 0;
    int32_t FrameCountEnd = 0;
    // A frame counts for each of the three that it is below, or at.
    int32_t FramesBelow10FPS = 0;
    int32_t FramesBelow20FPS = 0;
    int32_t FramesBelow30FPS = 0;
    int32_t FramesAbove55FPS = 0;
    int32_t LongestFrameMS = 0;
    /// Nearly all, as dashboards have always had it: those less than half a second over the target.
    int32_t FramesBelowTargetFPS = 0;
    int32_t MaxApplicationMemoryUsageKB = 0;
    int32_t MaxManagedMemoryUsageKB = 0;
    int32_t MaxTextureMemoryUsageKB = 0;
    int32_t MaxActiveBundleDownloads = 0;
    int32_t AssetBundleDownloadsStarted = 0;
    int32_t AssetBundleDownloadsCompleted = 0;
    int32_t AssetBundleDownloadsFailed = 0;
    int64_t AssetBundleBytesDownloaded = 0;
    int32_t UserInteractionCount = 0;
    /// Interactions that a very slow frame followed.
    int32_t UserInteractionSpikeCount = 0;
    /// Seconds.
    double CumulativeTargetFPSDifference = 0.0;
    /// Also after the end.
    bool Paused = false;

    /// With its pauses.
    int32_t DurationFrames() const { return FrameCountEnd - FrameCountStart; }
    double MeanFPS() const { return DurationFrames() / (static_cast<double>(DurationMS) / 1000.0); }

    /// The difference is in seconds.
    void OnFrame(int32_t frameTimeMs, int32_t frameFps, float targetFrameTimeDifference);
    void OnUserInteraction();
    void RecordMemory();
    void Pause();
    void Resume();
    void End();

    /// For the log.
    std::string Statistics() const;

private:
    static constexpr int32_t interactionSpikeThresholdFPS = 10;
    static constexpr int32_t interactionSpikeThresholdFrames = 5;
    static constexpr float belowTargetFrameTimeThresholdMs = 0.5f;

    int32_t interactionSpikeFrameCounter = interactionSpikeThresholdFrames;
    Ref<IStopwatch> stopwatch;
    int64_t totalElapsedMs = 0;
};

class ILiveProfilerListener {
public:
    virtual ~ILiveProfilerListener() = default;

    virtual void OnSampleStarted(const LiveProfilerSample& sample) = 0;
    /// Before it is reported.
    virtual void OnSampleEnded(const LiveProfilerSample& sample) = 0;
};

} // namespace KorvaneModules::LiveProfiling

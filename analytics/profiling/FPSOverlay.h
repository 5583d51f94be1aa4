#pragma once

#include "analytics/profiling/PerformanceCounter.h"
#include "assets/bundles/IDownloadStatsTracker.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Canvas;
}

namespace KorvaneModules::LiveProfiling {

class InfoDisplay;
class PerformanceCounterRenderer;

/// Graphs of frame time, memory and downloads over the game, for developers: `./play --overlay`. Hidden at first, and
/// then it measures nothing.
class FPSOverlay final : public Component {
public:
    // Which counters are drawn.
    static inline bool showFPS = true;
    static inline bool showFramesBelowTarget = false;
    static inline bool showTextureMemory = true;
    static inline bool showManagedMemory = false;
    static inline bool showAppMemory = true;
    static inline bool showActiveDownloads = false;
    static inline bool showTotalDownloads = false;

    /// Made when the scene has none.
    static FPSOverlay& Instance();

    /// Without one the downloads stay at 0.
    void InjectDependencies(Ref<AssetBundles::IDownloadStatsTracker> tracker)
    {
        downloadStatsTracker = std::move(tracker);
    }
    void Toggle();
    /// Shown below the counters.
    void SetInfoText(const std::string& info);

    void Created() override;
    void Update() override;

private:
    enum Counter { FrameTime, BelowTarget, TextureMemory, ManagedMemory, AppMemory, ActiveDownloads, Downloaded };

    void SampleMemory();
    void Draw();

    bool visible = false;
    float memoryUpdateTimer = 0.0f; // seconds
    Ref<AssetBundles::IDownloadStatsTracker> downloadStatsTracker;
    std::vector<PerformanceCounter> counters; // by `Counter`
    Handle<Engine::Canvas> canvas;
    Ref<PerformanceCounterRenderer> renderer;
    Ref<InfoDisplay> infoDisplay;
};

} // namespace KorvaneModules::LiveProfiling

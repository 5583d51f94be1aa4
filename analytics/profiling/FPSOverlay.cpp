/*
 * Shows live performance counters on a developer canvas, with an optional info text below them.
 * While visible, each update feeds the counters with new samples and then draws them; memory is
 * read at a slower pace than frame times. The counters are addressed by fixed indices, so their
 * order in the list ties together the sampling, the visibility flags and the drawing.
 */
#include "analytics/profiling/FPSOverlay.h"

#include "analytics/profiling/LiveProfilerUtils.h"
#include "analytics/profiling/internal/PerformanceCounterRenderer.h"
#include "engine/core/Clock.h"
#include "engine/device/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "presentation/screens/DeveloperCanvas.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::LiveProfiling {

using Engine::Clock;

namespace {

constexpr float MemoryInterval = 0.3f; // seconds

} // namespace

FPSOverlay& FPSOverlay::Instance()
{
    // Looks for an overlay in the scene before creating one, so repeated calls share it.
    const Handle<FPSOverlay> present = Engine::Scene::FindAny<FPSOverlay>();
    return present ? *present : Engine::Scene::Create("FPSOverlay").AddComponent<FPSOverlay>();
}

void FPSOverlay::Toggle()
{
    // Flag and canvas have to change together: `Update` goes by the flag, while the active state
    // decides what is on screen.
    visible = !visible;
    canvas->GetSceneObject().Parent()->SetActive(visible);
}

void FPSOverlay::SetInfoText(const std::string& info)
{
    // Created with the first text. Until then `Draw` leaves the info part out.
    if (!infoDisplay)
        infoDisplay = MakeRef<InfoDisplay>(canvas->GetSceneObject());
    infoDisplay->SetInfoString(info);
}

void FPSOverlay::Created()
{
    const double graphicsMemory = Engine::GraphicsFacts::Read().memoryInMegabytes;
    // Shifting by 20 bits turns bytes into megabytes: 4294967296 bytes become 4096, which gives
    // 1638.4 and 2457.6 for the app memory counter.
    const auto systemMemory = static_cast<double>(Engine::MachineFacts::SystemMemory() >> 20);
    // The order must match the indices used for sampling and the list of flags in `Draw`.
    counters = {
        {" Frame Time", 1.0 / 30.0, 1.0 / 15.0, "0.000"},
        {"BelowTarget Frames", 0.02, 0.05, "0.000"},
        {"Texture Memory (MB)", graphicsMemory * 0.5, graphicsMemory * 0.75, "#.#"},
        {"Heap Memory (MB)", 0.0, 0.0, "#.#"},
        {"App Memory (MB)", systemMemory * 0.4, systemMemory * 0.6, "#.#"},
        {"Active Downloads", 5.0, 10.0, ""},
        {"KB Downloaded", 30000.0, 100000.0, "###"},
    };
    canvas = CanvasViewPresentation::DeveloperCanvas::Create("Counters", &GetSceneObject());
    renderer = MakeRef<PerformanceCounterRenderer>(canvas->GetSceneObject());
    for (const PerformanceCounter& counter : counters)
        renderer->RegisterPerformanceCounter(counter);
    canvas->GetSceneObject().Parent()->SetActive(false);
}

void FPSOverlay::Update()
{
    // Nothing is sampled while hidden, so that time doesn't enter the counters.
    if (!visible)
        return;
    const float seconds = Clock::FrameTime();
    memoryUpdateTimer += seconds;
    // At 0.125 seconds a frame this samples on every third frame, as 0.375 is the first sum above
    // 0.3. The timer then restarts from zero.
    if (memoryUpdateTimer > MemoryInterval)
        SampleMemory();
    // Without a tracker both download counters simply get no samples.
    if (downloadStatsTracker) {
        counters[ActiveDownloads].AddSample(downloadStatsTracker->NumActiveDownloads());
        counters[Downloaded].AddSample(LiveProfilerUtils::Kilobytes(downloadStatsTracker->TotalBytesDownloaded()));
    }
    counters[FrameTime].AddSample(seconds);
    // Records by how much a frame missed its target. At a target of 60, a frame of 0.025 seconds
    // gives about 0.0083, and the clamp turns the negative result of a faster frame into 0.
    counters[BelowTarget].AddSample(
        std::clamp(seconds - 1.0f / static_cast<float>(Clock::TargetFrameRate()), 0.0f, 60.0f));
    Draw();
}

void FPSOverlay::SampleMemory()
{
    memoryUpdateTimer = 0.0f;
    counters[TextureMemory].AddSample(LiveProfilerUtils::GetTextureMemoryUsageKB() / 1024.0);
    counters[ManagedMemory].AddSample(LiveProfilerUtils::GetManagedMemoryUsageKB() / 1024.0);
    // A reading of zero or less is left out, so that it doesn't distort the counter.
    if (const int32_t kilobytes = LiveProfilerUtils::GetApplicationMemoryUsageKB(); kilobytes > 0)
        counters[AppMemory].AddSample(kilobytes / 1024.0);
}

void FPSOverlay::Draw()
{
    // `Update` adds the frame time before it draws, so the average has a sample to work with. An
    // average of 0.025 seconds shows as "FPS:40.0".
    counters[FrameTime].InfoText = fmt::format(" FPS:{:04.1f} Target:{} / {}", 1.0 / counters[FrameTime].Average(),
        Clock::TargetFrameRate(), Engine::GraphicsFacts::RenderFrameInterval);
    // One flag for each counter, in the same order. With more counters than flags, `at` would
    // throw instead of reading past the end.
    const std::array shown = {showFPS, showFramesBelowTarget, showTextureMemory, showManagedMemory, showAppMemory,
        showActiveDownloads, showTotalDownloads};
    for (size_t index = 0; index < counters.size(); ++index)
        counters[index].Visible = shown.at(index);

    const Vector2 screen = {static_cast<float>(Engine::Screen::Width()), static_cast<float>(Engine::Screen::Height())};
    canvas->referenceSize = screen;
    // Position and size scale with the screen, except for the fixed 10 from the edge: 1000 by 2000
    // gives (50, 10) and (150, 100). The returned position is where the info text goes.
    const Vector2 below = renderer->Draw({0.05f * screen.x, 10.0f}, {0.15f * screen.x, 0.05f * screen.y});
    if (infoDisplay)
        infoDisplay->Draw(below);
}

} // namespace KorvaneModules::LiveProfiling

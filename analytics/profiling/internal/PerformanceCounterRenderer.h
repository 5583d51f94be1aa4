#pragma once

#include "analytics/profiling/PerformanceCounter.h"
#include "analytics/profiling/internal/InfoDisplay.h"
#include "engine/math/Rect.h"
#include "engine/render/Texture.h"
#include "engine/ui/TextureImage.h"

namespace KorvaneModules::LiveProfiling {

/// Draws counters below each other, each a title and a graph, on a canvas in pixels.
class PerformanceCounterRenderer {
public:
    static constexpr int GRAPH_MAX_SAMPLES = PerformanceCounter::NUM_SAMPLES;
    static constexpr int GRAPH_HEIGHT = 16; // pixels of the texture for each counter
    static constexpr int GRAPH_RENDER_FREQ = 10; // frames

    explicit PerformanceCounterRenderer(SceneObject& canvas);

    /// It outlives the renderer.
    void RegisterPerformanceCounter(const PerformanceCounter& counter);
    /// From that far from the upper left corner, with graphs of that size. Gives the corner below the last one.
    Vector2 Draw(Vector2 corner, Vector2 graphSize);

private:
    struct Row {
        const PerformanceCounter* counter;
        InfoDisplay title;
        Handle<Engine::TextureImage> graph;
    };

    void UpdateGraphTexture();
    void Paint(const PerformanceCounter& counter, int firstRow) const;

    Handle<SceneObject> canvas;
    std::vector<Row> rows;
    Ref<Engine::Texture> graphTexture; // a band for each counter, from the bottom
};

} // namespace KorvaneModules::LiveProfiling

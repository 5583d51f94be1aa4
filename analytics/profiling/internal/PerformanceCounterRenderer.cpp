/*
 * Lays out a title and a graph for each visible counter, with all graphs cut from one shared
 * texture. Registering a counter adds its row and discards the texture, and the next Draw makes
 * one of the right height. Titles are updated on each Draw, the graphs only on some frames.
 */
#include "analytics/profiling/internal/PerformanceCounterRenderer.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"

namespace KorvaneModules::LiveProfiling {

PerformanceCounterRenderer::PerformanceCounterRenderer(SceneObject& canvas)
    : canvas(canvas)
{
}

void PerformanceCounterRenderer::RegisterPerformanceCounter(const PerformanceCounter& counter)
{
    rows.push_back({&counter, InfoDisplay(*canvas), InfoDisplay::AddGraphic<Engine::TextureImage>("Graph", *canvas)});
    graphTexture = nullptr;
}

Vector2 PerformanceCounterRenderer::Draw(Vector2 corner, Vector2 graphSize)
{
    UpdateGraphTexture();
    for (Row& row : rows) {
        row.title.SetInfoString(row.counter->Visible ? row.counter->Title() : "");
        row.graph->SetEnabled(row.counter->Visible);
        if (!row.counter->Visible)
            continue;
        corner.y += row.title.Draw(corner, graphSize.x);
        InfoDisplay::Place(*row.graph, corner, graphSize);
        // Leaves a gap of a tenth of the graph's height: a graph of 50 pixels moves the corner by
        // 55.
        corner.y += 1.1f * graphSize.y;
    }
    return corner;
}

void PerformanceCounterRenderer::UpdateGraphTexture()
{
    if (graphTexture && Engine::Clock::FrameNumber() % GRAPH_RENDER_FREQ != 0)
        return;
    const auto count = static_cast<int>(rows.size());
    if (!graphTexture) {
        graphTexture = MakeRef<Engine::Texture>(GRAPH_MAX_SAMPLES, GRAPH_HEIGHT * count);
        graphTexture->filter = Engine::TextureFilter::Point;
    }
    const float band = 1.0f / static_cast<float>(count);
    for (int index = 0; const Row& row : rows) {
        // With two counters each band is 0.5 high. The first starts at 0 and the second at 0.5,
        // which matches the pixel rows 0 to 15 and 16 to 31 that Paint fills.
        row.graph->part = {0.0f, band * static_cast<float>(index), 1.0f, band};
        row.graph->SetTexture(graphTexture);
        Paint(*row.counter, GRAPH_HEIGHT * index++);
    }
    graphTexture->Apply();
}

void PerformanceCounterRenderer::Paint(const PerformanceCounter& counter, int firstRow) const
{
    for (int column = 0; const double sample : counter.Samples()) {
        const int32_t top = Engine::RoundToInt(counter.HeightOf(sample) * GRAPH_HEIGHT);
        // The pixel at top is coloured too: a height of 0.5 gives 8 and colours 9 pixels, and a
        // height of 0 still leaves one.
        for (int y = 0; y < GRAPH_HEIGHT; ++y)
            graphTexture->SetPixel(column, firstRow + y, y <= top ? counter.ColorOf(sample) : InfoDisplay::BoxColor);
        ++column;
    }
}

} // namespace KorvaneModules::LiveProfiling

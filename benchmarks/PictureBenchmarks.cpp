#include "engine/Application.h"
#include "engine/core/Clock.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Transform.h"
#include "samples/props/PropScene.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <cmath>
#include <ctime>
#include <vector>

using namespace Engine;

namespace {

double ProcessorSeconds()
{
    return static_cast<double>(std::clock()) / CLOCKS_PER_SEC;
}

/// The drawing of whole frames at a phone's shape, while the camera follows something that moves. Median in
/// milliseconds; without a graphics card it has to stay below 16.
void Picture(benchmark::State& state, int propCount, float cameraDistance, Quality quality)
{
    ApplicationSettings settings;
    settings.display = ApplicationSettings::Display::Offscreen;
    settings.quality = quality;
    settings.withSound = false;
    settings.seed = 1;
    Application application(settings);
    const PropScene scene(propCount);
    Transform& camera = scene.camera->GetTransform();
    const Vector3 start = camera.Forward() * -cameraDistance;

    std::vector<double> milliseconds;
    size_t mostCalls = 0;
    float way = 0.0f;
    for (int i = 0; i < 10; ++i)
        application.StepFrame(1.0f / 60.0f);
    const double processorTime = ProcessorSeconds();
    for (auto _ : state) {
        way += 4.0f / 60.0f;
        camera.SetPosition(start + Vector3::Right * std::sin(way) * 2.0f);
        const Stopwatch watch;
        application.StepFrame(1.0f / 60.0f);
        milliseconds.push_back(watch.Seconds() * 1000.0);
        mostCalls = std::max(mostCalls, Renderer::LastFrame().drawCalls);
    }
    const auto middle = milliseconds.begin() + static_cast<std::ptrdiff_t>(milliseconds.size() / 2);
    std::nth_element(milliseconds.begin(), middle, milliseconds.end());
    // Of all threads together: tells more than the clock on a busy machine.
    state.counters["processor_ms"] =
        (ProcessorSeconds() - processorTime) * 1000.0 / static_cast<double>(milliseconds.size());
    state.counters["median_ms"] = *middle;
    state.counters["calls"] = static_cast<double>(mostCalls);
    state.counters["triangles"] = static_cast<double>(Renderer::LastFrame().triangles);
    state.counters["props"] = static_cast<double>(Renderer::LastFrame().drawnObjects);
}
BENCHMARK_CAPTURE(Picture, Visible300, 760, 38.0f, Quality::Play)->Unit(benchmark::kMillisecond)->Iterations(200);
BENCHMARK_CAPTURE(Picture, UsualView, 300, 15.0f, Quality::Play)->Unit(benchmark::kMillisecond)->Iterations(200);
BENCHMARK_CAPTURE(Picture, All1000, 1000, 75.0f, Quality::Play)->Unit(benchmark::kMillisecond)->Iterations(100);

} // namespace

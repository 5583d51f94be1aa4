#include "boot/ThrowawayState.h"
#include "engine/Application.h"
#include "engine/core/Clock.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/Renderer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "presentation/elements/ThumbnailGenerator.h"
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

ApplicationSettings Offscreen(Quality quality)
{
    ApplicationSettings settings;
    settings.display = ApplicationSettings::Display::Offscreen;
    settings.quality = quality;
    settings.withSound = false;
    settings.seed = 1;
    return settings;
}

/// The drawing of whole frames at a phone's shape, while the camera follows something that moves.
void Picture(benchmark::State& state, int propCount, float cameraDistance, Quality quality)
{
    const ThrowawayState home(ThrowawayState::Content::Empty);
    Application application(Offscreen(quality));
    const PropScene scene(propCount);
    Transform& camera = scene.camera->GetTransform();
    const Vector3 start = camera.Forward() * -cameraDistance;

    std::vector<double> milliseconds;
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
    }
    const auto middle = milliseconds.begin() + static_cast<std::ptrdiff_t>(milliseconds.size() / 2);
    std::nth_element(milliseconds.begin(), middle, milliseconds.end());
    // Of all threads together: tells more than the clock on a busy machine.
    state.counters["processor_ms"] =
        (ProcessorSeconds() - processorTime) * 1000.0 / static_cast<double>(milliseconds.size());
    state.counters["median_ms"] = *middle;
    state.counters["triangles"] = static_cast<double>(Renderer::LastFrame().triangles);
    state.counters["props"] = static_cast<double>(Renderer::LastFrame().drawnObjects);
}
BENCHMARK_CAPTURE(Picture, Visible300, 760, 38.0f, Quality::Play)->Unit(benchmark::kMillisecond)->Iterations(200);
BENCHMARK_CAPTURE(Picture, UsualView, 300, 15.0f, Quality::Play)->Unit(benchmark::kMillisecond)->Iterations(200);

/// 1,000 props of 16 kinds, all in view, while the sun moves and so every shadow is drawn anew.
void DrawCalls(benchmark::State& state)
{
    constexpr size_t Kinds = 16;
    const ThrowawayState home(ThrowawayState::Content::Empty);
    Application application(Offscreen(Quality::Play));
    const PropScene scene(0);
    scene.camera->farPlane = 500.0f;
    scene.camera->GetTransform().SetPosition(scene.camera->GetTransform().Forward() * -200.0f);
    for (const Handle<MeshDrawer>& drawer : Scene::FindAll<MeshDrawer>())
        drawer->SetEnabled(drawer->GetSceneObject().Name() == "Ground");
    const std::vector<Ref<Mesh>> meshes = Resources::LoadAll<Mesh>("Props/Meshes");
    for (size_t i = 0; i < 1000; ++i) {
        auto& prop = Scene::Create("Prop").AddComponent<MeshDrawer>();
        prop.SetMesh(meshes.at(i % Kinds));
        prop.SetSharedMaterial(Resources::Load<Material>("Materials/Toy"));
        const size_t row = i / 25;
        prop.GetTransform().SetPosition(
            {static_cast<float>(i % 25) * 2.0f - 24.0f, 0.0f, static_cast<float>(row) * 2.0f - 40.0f});
    }

    Transform& sun = Scene::FindAny<Light>()->GetTransform();
    size_t mostCalls = 0;
    for (auto _ : state) {
        sun.SetRotation(Quaternion::Euler(0.0f, 1.0f, 0.0f) * sun.Rotation());
        application.StepFrame(1.0f / 60.0f);
        mostCalls = std::max(mostCalls, Renderer::LastFrame().drawCalls);
    }
    state.counters["calls"] = static_cast<double>(mostCalls);
    state.counters["props"] = static_cast<double>(Renderer::LastFrame().drawnObjects - 1); // without the ground
}
BENCHMARK(DrawCalls)->Unit(benchmark::kMillisecond)->Iterations(20);

/// The icon of one goal, taken beside a scene.
void Thumbnail(benchmark::State& state)
{
    using Thumbnails::ThumbnailGenerator;
    Application application(Offscreen(Quality::Play));
    const PropScene scene(760);
    const Ref<SceneObject> apple = Resources::Load<SceneObject>("Elements/Apple");
    const auto take = [&] {
        return ThumbnailGenerator::CreateThumbnailForTemplate(*apple, ThumbnailGenerator::STANDARD_ROTATION, 128);
    };
    application.StepFrame(1.0f / 60.0f);
    take(); // The driver compiles at the first draw.
    for (auto _ : state)
        benchmark::DoNotOptimize(take());
}
BENCHMARK(Thumbnail)->Unit(benchmark::kMillisecond)->Iterations(100)->MeasureProcessCPUTime();

} // namespace

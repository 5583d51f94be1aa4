/*
 * Times the drawing of a cutout mask with one spotlight, on a real offscreen display. The surface
 * is made for a camera, given its cutout and stepped once before timing starts. Then each round
 * raises the event for the start of a frame instead of running a whole one.
 */
#include "boot/ThrowawayState.h"
#include "engine/Application.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "presentation/tutorials/cutouts/CutoutSurfacesSystem.h"

#include <benchmark/benchmark.h>

using namespace Engine;
using namespace KorvaneModules::CutoutSurfaces;

namespace {

// Stays the same in every frame; with equal sides its oval is a circle.
struct Spotlight final : Component, ICutout {
    Vector3 Position() const override { return Vector3::Zero; }
    Vector2 Size() const override { return {250.0f, 250.0f}; }
    bool Oval() const override { return true; }
};

/// One frame's mask of a tutorial step.
void CutoutSurfaceFrame(benchmark::State& state)
{
    const ThrowawayState player(ThrowawayState::Content::Empty);
    Application application({.display = ApplicationSettings::Display::Offscreen, .withSound = false, .seed = 1});
    auto& camera = Scene::Create("Camera").AddComponent<Camera>();
    camera.orthographic = true;
    camera.orthographicSize = 1389.0f;
    const Ref<ICutoutSurface> surface = CutoutSurfacesSystem().cutoutSurfaceFactory->Create(camera);
    surface->Cutouts().emplace_back(Scene::Create("Spotlight").AddComponent<Spotlight>());
    application.StepFrame(1.0f / 60.0f);

    // Reading waits until all is drawn, but costs more than drawing.
    constexpr int FramesPerReading = 50;
    // A single pixel will do, as the reading is there for the waiting.
    Texture picture(1, 1);
    RenderTexture::SetActive(surface->Texture());
    for (int frame = 1; auto _ : state) {
        Renderer::BeginFrame().Raise();
        // 500 rounds make 10 readings, the last in the final round, so no drawing is left out of
        // the time.
        if (frame++ % FramesPerReading == 0)
            picture.ReadPixels();
    }
}
BENCHMARK(CutoutSurfaceFrame)->Unit(benchmark::kMillisecond)->Iterations(500)->MeasureProcessCPUTime();

} // namespace

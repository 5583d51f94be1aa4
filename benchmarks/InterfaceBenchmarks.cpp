/*
 * Measures whole frames of an offscreen application while a long list scrolls, and reports their
 * median. The scene is started and given ten frames, then pages that don't contain the list are
 * switched off and ten more frames pass before the timing starts.
 */
#include "boot/ThrowawayState.h"
#include "engine/Application.h"
#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"
#include "presentation/elements/UIList.h"
#include "presentation/preview/PreviewHints.h"
#include "samples/interface/InterfaceScene.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <vector>

using namespace Engine;

namespace {

/// Whole frames while the sample's list of 200 rows glides.
void ScrollingList(benchmark::State& state)
{
    const ThrowawayState player(ThrowawayState::Content::Empty);
    Application application({.display = ApplicationSettings::Display::Offscreen, .withSound = false, .seed = 1});
    const auto run = [&application](int frames) {
        for (int i = 0; i < frames; ++i)
            application.StepFrame(1.0f / 60.0f);
    };
    StartInterfaceScene();
    run(10);
    const SceneObject& list = Scene::FindAny<Client::UIList>()->GetSceneObject();
    for (const Client::UI::ViewState& page : Scene::FindAny<Client::UI::ViewStates>()->states)
        page.shown.front()->SetActive(list.IsBelow(*page.shown.front()));
    run(10);

    std::vector<double> milliseconds;
    for (auto _ : state) {
        // Set again for each measured frame, so that all of them begin at the same speed whatever
        // the frame before did to it.
        list.Find<ScrollArea>()->SetVelocity({0.0f, 3000.0f});
        const Stopwatch watch;
        run(1);
        milliseconds.push_back(watch.Seconds() * 1000.0);
    }
    std::ranges::sort(milliseconds);
    // With 200 samples this is index 100, the upper of the two middle values.
    state.counters["median_ms"] = milliseconds[milliseconds.size() / 2];
}
BENCHMARK(ScrollingList)->Unit(benchmark::kMillisecond)->Iterations(200)->MeasureProcessCPUTime();

} // namespace

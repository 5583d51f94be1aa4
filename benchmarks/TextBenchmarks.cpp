#include "assets/localization/L.h"
#include "assets/localization/LocalizationSystemBuilder.h"
#include "engine/device/DeviceFacts.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/TextLabel.h"

#include <benchmark/benchmark.h>

using namespace KorvaneModules;
using Engine::SystemLanguage;

namespace {

Ref<Foundation::ISystem> Speak(SystemLanguage language)
{
    Engine::DeviceFacts::Set({.language = language});
    return Localization::LocalizationSystemBuilder::BuildAlone();
}

void LookUpAText(benchmark::State& state)
{
    const Engine::TestHost host;
    const auto system = Speak(SystemLanguage::Japanese);
    for (auto _ : state)
        benchmark::DoNotOptimize(L::Get("Try again"));
}

/// The language and the letters of the first screens.
void StartInALanguage(benchmark::State& state, SystemLanguage language)
{
    for (auto _ : state) {
        state.PauseTiming();
        {
            const Engine::TestHost host;
            state.ResumeTiming();
            const auto system = Speak(language);
            Engine::TextLabel& label = Engine::Scene::Create("Label").AddComponent<Engine::TextLabel>();
            label.SetText(L::Format("Size {0}", 1) + L::Get("Level") + L::Get("Play") + L::Get("Free"));
            label.Rebuild();
            state.PauseTiming();
        }
        state.ResumeTiming();
    }
}

BENCHMARK(LookUpAText)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(StartInALanguage, English, SystemLanguage::English)->Unit(benchmark::kMillisecond)->Iterations(20);
BENCHMARK_CAPTURE(StartInALanguage, Japanese, SystemLanguage::Japanese)->Unit(benchmark::kMillisecond)->Iterations(20);

} // namespace

/*
 * Times one step of a player that has been given a thousand animations, each with its own object
 * and component. The bounce logic is registered with the system before the first Play. Creating
 * and starting the animations isn't timed; a result of 100 microseconds means 0.1 for each.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "presentation/animations/SceneObjectAnimationsSystemBuilder.h"
#include "samples/panels/Movements.h"

#include <benchmark/benchmark.h>

using namespace Engine;
using namespace KorvaneModules::SceneObjectAnimations;

namespace {

void StepThousandAnimations(benchmark::State& state)
{
    TestHost host;
    host.Step();
    const auto system = Cast<SceneObjectAnimationsSystem>(SceneObjectAnimationsSystemBuilder().Build());
    system->LogicRegistry->RegisterLogic(MakeRef<PanelsSample::BounceLogic>());
    const Ref<ISceneObjectAnimationPlayer> player = system->PlayerFactory->CreatePlayer();
    for (int i = 0; i < 1'000; ++i) {
        SceneObject& ball = Scene::Create("Ball");
        player->Play(ball, ball.AddComponent<PanelsSample::Bounce>());
    }
    for (auto _ : state)
        player->Step();
}
BENCHMARK(StepThousandAnimations)->Unit(benchmark::kMicrosecond);

} // namespace

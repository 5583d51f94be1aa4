#include "presentation/animations/AutonomousAnimationPlayer.h"

#include "engine/core/Guard.h"

namespace KorvaneModules::SceneObjectAnimations {

namespace {

Fibers::Routine StepWhileAnyRuns(Ref<ISceneObjectAnimationPlayer> player)
{
    while (player->AnyRunning()) {
        Engine::Guard::Run([&player] { player->Step(); });
        co_yield Fibers::NextFrame;
    }
    player->Clear(); // There is no next step in which it would forget those that have ended.
}

} // namespace

AutonomousAnimationPlayer::AutonomousAnimationPlayer(Ref<ISceneObjectAnimationPlayer> manualPlayer)
    : manualPlayer(std::move(manualPlayer))
{
}

void AutonomousAnimationPlayer::Play(const Handle<SceneObject>& target, const Handle<ISceneObjectAnimation>& animation)
{
    manualPlayer->Play(target, animation);
    if (updateFiber.IsTerminated())
        updateFiber.Start(StepWhileAnyRuns(manualPlayer));
}

void AutonomousAnimationPlayer::Clear()
{
    updateFiber.Terminate(); // First: what runs at an animation's end may play the next one.
    manualPlayer->Clear();
}

} // namespace KorvaneModules::SceneObjectAnimations

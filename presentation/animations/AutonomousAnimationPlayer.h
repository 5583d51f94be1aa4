#pragma once

#include "fibers/Fiber.h"
#include "presentation/animations/ISceneObjectAnimationPlayer.h"

namespace KorvaneModules::SceneObjectAnimations {

/// Steps another player once a frame, on a fiber that runs only while something plays. The first animation begins
/// inside `Play`. The error of one animation is logged, and the others go on.
class AutonomousAnimationPlayer final : public ISceneObjectAnimationPlayer {
public:
    explicit AutonomousAnimationPlayer(Ref<ISceneObjectAnimationPlayer> manualPlayer);

    void Play(const Handle<SceneObject>& target, const Handle<ISceneObjectAnimation>& animation) override;
    void Stop(const Handle<SceneObject>& target) override { manualPlayer->Stop(target); }
    void Clear() override;
    void Step() override { }
    bool AnyRunning() const override { return manualPlayer->AnyRunning(); }

private:
    const Ref<ISceneObjectAnimationPlayer> manualPlayer;
    Fibers::Fiber updateFiber;
};

} // namespace KorvaneModules::SceneObjectAnimations

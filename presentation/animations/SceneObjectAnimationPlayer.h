#pragma once

#include "presentation/animations/ISceneObjectAnimationPlayer.h"

#include <cstdint>
#include <functional>
#include <map>
#include <vector>

namespace Fibers {
class Fiber;
}

namespace KorvaneModules::SceneObjectAnimations {

class ISceneObjectAnimationLogicRegistry;

/// Its animations go on only when its owner steps it; a new one begins with the next step.
class SceneObjectAnimationPlayer final : public ISceneObjectAnimationPlayer {
public:
    /// `deltaTime` tells the seconds of a step.
    SceneObjectAnimationPlayer(Ref<ISceneObjectAnimationLogicRegistry> registry, std::function<float()> deltaTime);
    ~SceneObjectAnimationPlayer() override;
    SceneObjectAnimationPlayer(const SceneObjectAnimationPlayer&) = delete;

    void Play(const Handle<SceneObject>& target, const Handle<ISceneObjectAnimation>& animation) override;
    void Stop(const Handle<SceneObject>& target) override;
    void Clear() override;
    /// An error ends its animation and leaves the call; those after it go on with the next step.
    void Step() override;
    bool AnyRunning() const override;

    /// How many objects it knows: one is forgotten with the step after its last animation. For leak checks.
    size_t ObjectCount() const { return runningAnimations.size(); }

private:
    /// Shared with the step under way, in which an animation may do anything to the player.
    using FiberList = std::vector<Ref<Fibers::Fiber>>;

    void ForgetEnded();

    const Ref<ISceneObjectAnimationLogicRegistry> registry;
    const std::function<float()> deltaTime;
    std::map<uint32_t, FiberList> runningAnimations; // by the unique id of the object
};

} // namespace KorvaneModules::SceneObjectAnimations

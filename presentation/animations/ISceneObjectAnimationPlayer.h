#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::SceneObjectAnimations {

class ISceneObjectAnimation;

/// Runs any number of animations on each object, side by side. They end with their object. An animation may itself
/// play, stop and clear: when it ends itself, it runs on until its next wait.
class ISceneObjectAnimationPlayer {
public:
    virtual ~ISceneObjectAnimationPlayer() = default;
    /// Does nothing for an animation that is none. A kind without logic is an error of its first step.
    virtual void Play(const Handle<SceneObject>& target, const Handle<ISceneObjectAnimation>& animation) = 0;
    /// Stops all animations of that object, which keeps its pose.
    virtual void Stop(const Handle<SceneObject>& target) = 0;
    virtual void Clear() = 0;
    virtual void Step() = 0;
    virtual bool AnyRunning() const = 0;
};

class ISceneObjectAnimationPlayerFactory {
public:
    virtual ~ISceneObjectAnimationPlayerFactory() = default;
    /// One that its owner steps. An `AutonomousAnimationPlayer` round it does that by itself.
    virtual Ref<ISceneObjectAnimationPlayer> CreatePlayer() = 0;
};

} // namespace KorvaneModules::SceneObjectAnimations

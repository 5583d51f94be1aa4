#pragma once

#include "engine/core/TypeId.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::SceneObjectAnimations {

class ISceneObjectAnimation;

/// What one running animation works with.
class ISceneObjectAnimationContext {
public:
    virtual ~ISceneObjectAnimationContext() = default;
    virtual Handle<SceneObject> Target() const = 0;
    /// Seconds of this step, 0.05 at most: a long frame doesn't swallow the animation.
    virtual float DeltaTime() const = 0;
};

/// Knows how to play one kind of animation. One logic serves all objects, so what changes lies in its routine.
class ISceneObjectAnimationLogic {
public:
    virtual ~ISceneObjectAnimationLogic() = default;
    virtual Engine::TypeId AnimationType() const = 0;
    virtual Fibers::Routine Animate(
        Ref<ISceneObjectAnimationContext> context, Handle<ISceneObjectAnimation> animation) = 0;
};

class ISceneObjectAnimationLogicRegistry {
public:
    virtual ~ISceneObjectAnimationLogicRegistry() = default;
    /// Throws when its kind has one already.
    virtual void RegisterLogic(Ref<ISceneObjectAnimationLogic> logic) = 0;
    /// By its exact class. Throws when there is none.
    virtual Ref<ISceneObjectAnimationLogic> GetLogicForAnimation(const ISceneObjectAnimation& animation) const = 0;
};

} // namespace KorvaneModules::SceneObjectAnimations

#pragma once

#include "engine/math/Curve.h"
#include "presentation/animations/ISceneObjectAnimationLogic.h"
#include "presentation/animations/SceneObjectAnimation.h"

#include <functional>

namespace KorvaneModules::SceneObjectAnimations {

/// What the logics of all kinds share.
class SceneObjectAnimationLogic : public ISceneObjectAnimationLogic {
protected:
    /// Calls `setValue` once a step while the whole curve is run through in `duration` seconds, the last time with its
    /// end. Without keys the value goes evenly from 0 to 1. A duration of 0 or less means the curve's own length, 0.25
    /// without one.
    static Fibers::Routine AnimateCurve(Ref<ISceneObjectAnimationContext> context, float duration, Engine::Curve curve,
        std::function<void(float)> setValue);
    /// `value` as the curve maps it.
    static float Interpolate(float value, const Engine::Curve& curve);

    static Fibers::Routine RunWhileTargetExists(Ref<ISceneObjectAnimationContext> context, Fibers::Routine code);
};

/// Base of the logic for the kind `T`.
template <class T> class SceneObjectAnimationLogicBase : public SceneObjectAnimationLogic {
public:
    Engine::TypeId AnimationType() const final { return typeid(T); }
    Fibers::Routine Animate(Ref<ISceneObjectAnimationContext> context, Handle<ISceneObjectAnimation> animation) final
    {
        return RunWhileTargetExists(context, AnimateTarget(context, Engine::Cast<T>(animation)));
    }

protected:
    /// It is stepped only while the target exists. The animation may lie on another object, and go earlier.
    virtual Fibers::Routine AnimateTarget(Ref<ISceneObjectAnimationContext> context, Handle<T> animation) = 0;
};

} // namespace KorvaneModules::SceneObjectAnimations

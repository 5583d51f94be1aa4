/*
 * Shared routines for animation logics, which step once a frame and end early when the target is
 * gone.
 */
#include "presentation/animations/SceneObjectAnimationLogicBase.h"

#include "engine/math/Numbers.h"
#include "fibers/FiberHelper.h"

namespace KorvaneModules::SceneObjectAnimations {

using Fibers::Routine;

namespace {

constexpr float DurationWithoutCurve = 0.25f; // seconds

} // namespace

Routine SceneObjectAnimationLogic::AnimateCurve(
    Ref<ISceneObjectAnimationContext> context, float duration, Engine::Curve curve, std::function<void(float)> setValue)
{
    const float curveLength = curve ? curve.LastTime() : 1.0f;
    // Written this way round, it also catches NaN.
    if (!(duration > 0.0f))
        duration = curve ? curveLength : DurationWithoutCurve;

    for (float timer = 0.0f; context->Target();) {
        const float progress = duration > 0.0f ? Engine::Clamp01(timer / duration) : 1.0f; // Its only key may lie at 0.
        // Stretches the curve over the duration: one of 2 seconds played in 0.5 is read at 1 when
        // the timer is at 0.25.
        setValue(Interpolate(curveLength * progress, curve));
        // Checked after setting, so the last value is that of the full progress, even when a frame
        // jumps past the end.
        if (timer > duration)
            co_return;
        timer += context->DeltaTime();
        co_yield Fibers::NextFrame;
    }
}

float SceneObjectAnimationLogic::Interpolate(float value, const Engine::Curve& curve)
{
    return curve ? curve.Evaluate(value) : value;
}

// The condition owns the context and so keeps it alive.
Routine SceneObjectAnimationLogic::RunWhileTargetExists(Ref<ISceneObjectAnimationContext> context, Routine code)
{
    return FiberHelper::RunWhile(
        std::move(code), [context = std::move(context)] { return static_cast<bool>(context->Target()); });
}

} // namespace KorvaneModules::SceneObjectAnimations

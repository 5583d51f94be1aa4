/*
 * Gives the panels their three movements, each as a routine that sets a transform from a curve
 * over time. Slide goes both ways through Show, while the two logics read height and seconds from
 * the component they are handed.
 */
#include "samples/panels/Movements.h"

#include "engine/scene/SceneObject.h"
#include "fibers/FiberAnimation.h"

namespace PanelsSample {

using Engine::Curve;
using Engine::Handle;
using Engine::Ref;
using Fibers::Routine;

Routine Slide::AnimateIn()
{
    // Overshoots at 70% of the time: at 1.03 an element with a way out of -2400 stands 72 units
    // past its place, then settles back at 1.
    const Curve arriving({{.time = 0.0f, .outSlope = 3.0f}, {.time = 0.7f, .value = 1.03f}, {1.0f, 1.0f}});
    return FiberAnimation::Animate(duration, arriving, [this](float part) { Show(part); });
}

Routine Slide::AnimateOut()
{
    // Leaves slowly and gathers speed: at half time Show gets 0.75, a quarter of the way out.
    return FiberAnimation::Animate(duration, [this](float part) { Show(1.0f - part * part); });
}

Routine BounceLogic::AnimateTarget(Ref<ISceneObjectAnimationContext> context, Handle<Bounce> animation)
{
    Engine::Transform& transform = context->Target()->GetTransform();
    const Curve arc({{.time = 0.0f, .outSlope = 4.0f}, {0.5f, 1.0f}, {.time = 1.0f, .inSlope = -4.0f}});
    // The loop ends when the animation's component is gone; the test comes once per bounce.
    while (animation) {
        co_yield AnimateCurve(context, animation->seconds, arc, [&transform, height = animation->height](float part) {
            transform.SetLocalPosition({0.0f, height * part, 0.0f});
        });
    }
}

Routine SomersaultLogic::AnimateTarget(Ref<ISceneObjectAnimationContext> context, Handle<Somersault> animation)
{
    Engine::Transform& transform = context->Target()->GetTransform();
    co_yield AnimateCurve(context, animation->seconds, Curve::EaseInOut(0.0f, 0.0f, 1.0f, -360.0f),
        [&transform](float degrees) { transform.SetLocalEulerAngles({0.0f, 0.0f, degrees}); });
}

} // namespace PanelsSample

/*
 * Lets a view pop up and shrink away by scaling `target` and fading `backdrop`. `AnimateIn` and
 * `AnimateOut` only choose the duration and the two curves; `Animate` plays them and calls `Pose`
 * with the values of the moment. Either object may be absent, and is then left out.
 */
#include "presentation/screens/PopRevealAnimator.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Graphic.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"

#include <algorithm>

namespace KorvaneModules::CanvasViewPresentation {

using Engine::Curve;
using Fibers::Routine;

namespace {

/// Frames in which a screen is built are long; they must not swallow the motion.
constexpr bool ClampsFrames = true;
/// A rectangle of no size has no inverse, which touches ask for.
constexpr float SmallestScale = 0.001f;

} // namespace

Routine PopRevealAnimator::AnimateIn()
{
    // Overshoots to 1.07 at 62% of the time, then settles at 1. The backdrop is faster than the
    // whole motion: it has its full strength at 67%.
    const Curve pop({{0.0f, 0.0f, 0.0f, 3.5f}, {0.62f, 1.07f}, {1.0f, 1.0f}});
    return Animate(secondsIn, Curve::Linear(0.0f, 0.0f, 0.67f, 1.0f), pop);
}

Routine PopRevealAnimator::AnimateOut()
{
    const Curve shrink({{0.0f, 1.0f}, {1.0f, 0.0f, -2.0f, 0.0f}});
    return Animate(secondsOut, Curve::Linear(0.0f, 1.0f, 1.0f, 0.0f), shrink);
}

Routine PopRevealAnimator::Animate(float seconds, Curve shown, Curve scale)
{
    const Handle<CanvasView> view = GetSceneObject().Find<CanvasView>();
    // The hindmost view has no other behind it to fade over, so its backdrop stays at full
    // strength and only the target moves.
    const bool fades = !view || !view->IsHindmost();
    if (!fades && !target)
        return FiberHelper::WaitForFrames(0); // Nothing would be seen of it.
    // Holds a handle, as the component may be destroyed before the animation ends; the remaining
    // steps then do nothing.
    const auto pose = [self = Handle(*this), fades, shown = std::move(shown), scale = std::move(scale)](float time) {
        if (self)
            self->Pose(fades ? shown.Evaluate(time) : 1.0f, scale.Evaluate(time));
    };
    return FiberAnimation::Animate(seconds, {}, pose, ClampsFrames);
}

void PopRevealAnimator::Pose(float shown, float scale)
{
    if (target)
        target->SetLocalScale(Vector3::One * std::max(scale, SmallestScale));
    if (backdrop) {
        Engine::Color color = backdrop->GetColor();
        // Remembered at the first pose, before the colour is changed. With an alpha of 0.6, half
        // shown gives 0.3; reading the colour anew each time would multiply that 0.3 again and
        // lose the original.
        fullAlpha = fullAlpha.value_or(color.a);
        color.a = *fullAlpha * shown;
        backdrop->SetColor(color);
    }
}

void PopRevealAnimator::Describe(TypeDescription<PopRevealAnimator>& type)
{
    type.Is<Component, IViewRevealAnimator>()
        .Stored<&PopRevealAnimator::target>("target", Engine::Optional)
        .Stored<&PopRevealAnimator::backdrop>("backdrop", Engine::Optional)
        .Stored<&PopRevealAnimator::secondsIn>("secondsIn")
        .Stored<&PopRevealAnimator::secondsOut>("secondsOut");
}

} // namespace KorvaneModules::CanvasViewPresentation

#include "presentation/screens/PopRevealAnimator.h"

#include "engine/core/TypeDescription.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "fibers/FiberAnimation.h"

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
    const Curve pop({{0.0f, 0.0f, 0.0f, 3.5f}, {0.62f, 1.07f}, {1.0f, 1.0f}});
    const auto pose = [self = Handle(*this), pop](float time) {
        if (self)
            self->Pose(std::min(time * 1.5f, 1.0f), pop.Evaluate(time));
    };
    return FiberAnimation::Animate(secondsIn, {}, pose, ClampsFrames);
}

Routine PopRevealAnimator::AnimateOut()
{
    // With nothing behind it the backdrop stays to the end, or the screen would flash black before the next view.
    const Handle<Engine::Canvas> canvas = GetSceneObject().Find<Engine::Canvas>();
    const bool fades = !canvas || !canvas->camera || canvas->camera->kind == Engine::CameraKind::Overlay;
    const auto pose = [self = Handle(*this), fades](float time) {
        if (self)
            self->Pose(fades ? 1.0f - time : 1.0f, 1.0f - time * time);
    };
    return FiberAnimation::Animate(secondsOut, {}, pose, ClampsFrames);
}

void PopRevealAnimator::Pose(float shown, float scale)
{
    if (target)
        target->SetLocalScale(Vector3::One * std::max(scale, SmallestScale));
    if (backdrop) {
        Engine::Color color = backdrop->GetColor();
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

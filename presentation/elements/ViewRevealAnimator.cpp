/*
 * Starts the animation with which a view appears or leaves, and tells the `ViewBackgroundColor` on
 * the same object which of the two it is. `AnimateIn` and `AnimateOut` are plain functions, not
 * coroutines, so the background is told at the call, before the asset is asked for its routine. It
 * is told even if no asset is set, in which case the returned routine is null.
 */
#include "presentation/elements/ViewRevealAnimator.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "presentation/elements/ViewBackgroundColor.h"

namespace TimelineAdditions::ViewAnimation {

void ViewRevealAnimationAsset::Describe(Engine::TypeDescription<ViewRevealAnimationAsset>& type)
{
    type.Is<DataAsset>();
}

Fibers::Routine ViewRevealAnimator::AnimateIn()
{
    // Looked up with each call, so the background is optional.
    if (const auto background = GetSceneObject().Find<ViewBackgroundColor>())
        background->SetLeaving(false);
    return inAnimation ? inAnimation->AnimateIn(target) : nullptr;
}

Fibers::Routine ViewRevealAnimator::AnimateOut()
{
    if (const auto background = GetSceneObject().Find<ViewBackgroundColor>())
        background->SetLeaving(true);
    return outAnimation ? outAnimation->AnimateOut(target) : nullptr;
}

void ViewRevealAnimator::Describe(Engine::TypeDescription<ViewRevealAnimator>& type)
{
    type.Is<Component, IViewRevealAnimator>()
        .Stored<&ViewRevealAnimator::inAnimation>("inAnimation", Engine::Optional)
        .Stored<&ViewRevealAnimator::outAnimation>("outAnimation", Engine::Optional)
        .Stored<&ViewRevealAnimator::target>("target");
}

} // namespace TimelineAdditions::ViewAnimation

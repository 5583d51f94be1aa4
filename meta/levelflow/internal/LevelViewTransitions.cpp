#include "meta/levelflow/internal/LevelViewTransitions.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"

#include <algorithm>

namespace Client::ViewControllers {

namespace {

/// So that the cover is on the screen before the long frame in which a level is built or torn down.
constexpr int FramesToAppear = 2;
constexpr float SmallestLogoScale = 0.001f;

} // namespace

void LevelTransitionView::Cover(LevelTransition transition, float amount)
{
    cover->SetColor(cover->GetColor().WithAlpha(IsHindmost() ? 1.0f : amount));
    logoPivot->SetActive(transition == LevelTransition::Logo);
    logoPivot->GetTransform().SetLocalScale(Vector3::One * std::max(amount, SmallestLogoScale));
}

void LevelTransitionView::Describe(TypeDescription<LevelTransitionView>& type)
{
    type.Is<CanvasView>()
        .Stored<&LevelTransitionView::cover>("cover")
        .Stored<&LevelTransitionView::logoPivot>("logoPivot")
        .Stored<&LevelTransitionView::logoDuration>("logoDuration")
        .Stored<&LevelTransitionView::fadeDuration>("fadeDuration")
        .Stored<&LevelTransitionView::fadeCurve>("fadeCurve");
}

LevelViewTransitions::LevelViewTransitions(Ref<IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

void LevelViewTransitions::Cover(LevelTransition transition)
{
    if (!view) {
        view = std::make_unique<OwnedView<LevelTransitionView>>(viewPresenter);
        view->ShowInstantly();
    }
    (*view)->Cover(transition, 1.0f);
}

Fibers::Routine LevelViewTransitions::TransitionIn(LevelTransition transition)
{
    Cover(transition);
    co_yield FiberHelper::WaitForFrames(FramesToAppear);
}

Fibers::Routine LevelViewTransitions::TransitionOut(LevelTransition transition)
{
    Cover(transition);
    // From here on the cover is this routine's: ended early, it takes it along.
    const std::unique_ptr<OwnedView<LevelTransitionView>> leaving = std::move(view);
    LevelTransitionView& cover = **leaving;
    if (transition == LevelTransition::Logo)
        co_yield FiberHelper::Wait(cover.logoDuration);
    co_yield FiberAnimation::Animate(
        cover.fadeDuration, cover.fadeCurve, [&](float amount) { cover.Cover(transition, amount); });
}

} // namespace Client::ViewControllers

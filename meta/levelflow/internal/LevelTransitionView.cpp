/*
 * Covers the screen while a level is built or torn down, with either a logo or a black image, and
 * uncovers it again. TransitionIn() puts the cover up and waits for it to be drawn;
 * TransitionOut() holds or fades it, then switches both covers off. IsHindmost() decides whether
 * there is anything behind to reveal.
 */
#include "meta/levelflow/internal/LevelTransitionView.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "fibers/FiberHelper.h"
#include "presentation/elements/PlayableDirectorExtensions.h"

namespace Client::ViewControllers {

using Fibers::Routine;

namespace {

/// So that the cover is on the screen before the long frame in which a level is built or torn down.
constexpr int FramesToAppear = 2;
constexpr float LogoSeconds = 0.8f;

} // namespace

Routine LevelTransitionView::TransitionIn(LevelTransition transition)
{
    Cover(transition);
    co_yield FiberHelper::WaitForFrames(FramesToAppear);
}

Routine LevelTransitionView::TransitionOut(LevelTransition transition)
{
    // Set up afresh, so this also works when the cover that went in was of the other kind or there
    // was none.
    Cover(transition);
    if (transition == LevelTransition::Logo) {
        co_yield FiberHelper::Wait(LogoSeconds);
        if (!IsHindmost())
            co_yield TimelineAdditions::PlayableDirectorExtensions::PlayAndWait(logoLeaving);
    } else {
        co_yield FadeAway();
    }
    logoPivot->SetActive(false);
    fadeToBlackImage->GetSceneObject().SetActive(false);
}

void LevelTransitionView::Cover(LevelTransition transition)
{
    logoPivot->SetActive(transition == LevelTransition::Logo);
    fadeToBlackImage->GetSceneObject().SetActive(transition == LevelTransition::FadeToBlack);
    // An earlier fade may have left the image transparent.
    SetOpacity(1.0f);
}

Routine LevelTransitionView::FadeAway()
{
    for (float time = 0.0f; time < fadeDuration;) {
        // Time is added before it is used, so the first step already moves. With frames of 0.1 s
        // and a duration of 0.25 s the curve is read at 0.4, 0.8 and, clamped, 1. A duration of
        // zero skips the loop and with it the division.
        time += Engine::Clock::FrameTime();
        // Asked again each frame, as views behind may come or go during the fade.
        SetOpacity(IsHindmost() ? 1.0f : fadeCurve.Evaluate(Engine::Clamp01(time / fadeDuration)));
        co_yield Fibers::NextFrame;
    }
}

void LevelTransitionView::SetOpacity(float opacity)
{
    fadeToBlackImage->SetColor(fadeToBlackImage->GetColor().WithAlpha(opacity));
}

void LevelTransitionView::Describe(TypeDescription<LevelTransitionView>& type)
{
    type.Is<CanvasView, ILevelTransitionView>()
        .Stored<&LevelTransitionView::logoPivot>("logoPivot")
        .Stored<&LevelTransitionView::logoLeaving>("logoLeaving", Engine::Optional)
        .Stored<&LevelTransitionView::fadeToBlackImage>("fadeToBlackImage")
        .Stored<&LevelTransitionView::fadeCurve>("fadeCurve")
        .Stored<&LevelTransitionView::fadeDuration>("fadeDuration");
}

} // namespace Client::ViewControllers

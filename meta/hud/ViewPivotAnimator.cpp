/*
 * Slides a part of a view from a waiting place to the place it was authored at, with curves for
 * position and scale. Initialize records both places and moves the pivot out; AnimateIn then
 * returns a routine that works on its own copy of the record.
 */
#include "meta/hud/ViewPivotAnimator.h"

#include "engine/core/Clock.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberHelper.h"

namespace Client::Quarlow {

void ViewPivotAnimator::Initialize()
{
    if (ignore)
        return;
    const Transform* const parent = pivot->Parent();
    endPosition = pivot->LocalPosition();
    // World position turned into the parent's space, so it can be compared with the local end
    // position.
    startPosition = parent ? parent->ToLocal(from->Position()) : from->Position();
    pivot->SetLocalPosition(startPosition);
}

Fibers::Routine ViewPivotAnimator::AnimateIn() const
{
    return Slide(*this);
}

Fibers::Routine ViewPivotAnimator::Slide(ViewPivotAnimator slide)
{
    if (slide.ignore || !slide.pivot)
        co_return;
    // After Initialize this is the whole way: from x = -300 to x = 100 it is 400, so a curve value
    // of 0.5 puts the pivot at -100.
    const Vector3 offset = slide.endPosition - slide.pivot->LocalPosition();
    const Vector3 scale = slide.pivot->LocalScale();
    co_yield FiberHelper::Wait(slide.startDelay);
    // The pivot is checked again after every wait, as it may be gone by then. A duration of 0
    // skips the loop, and with it the division, and lands at once.
    for (float elapsed = 0.0f; slide.pivot && elapsed < slide.duration;) {
        const float time = elapsed / slide.duration;
        slide.pivot->SetLocalPosition(slide.startPosition + offset * slide.postionCurve.Evaluate(time));
        slide.pivot->SetLocalScale(scale * slide.scaleCurve.Evaluate(time));
        elapsed += Engine::Clock::FrameTime();
        co_yield Fibers::NextFrame;
    }
    if (slide.pivot) {
        // The last frame rarely hits the end exactly, so the place and scale are set outright,
        // whatever the curves end on.
        slide.pivot->SetLocalPosition(slide.endPosition);
        slide.pivot->SetLocalScale(scale);
    }
}

void ViewPivotAnimator::Describe(TypeDescription<ViewPivotAnimator>& type)
{
    type.Stored<&ViewPivotAnimator::ignore>("ignore")
        .Stored<&ViewPivotAnimator::pivot>("pivot")
        .Stored<&ViewPivotAnimator::from>("from")
        .Stored<&ViewPivotAnimator::startDelay>("startDelay")
        .Stored<&ViewPivotAnimator::duration>("duration")
        .Stored<&ViewPivotAnimator::postionCurve>("postionCurve")
        .Stored<&ViewPivotAnimator::scaleCurve>("scaleCurve");
}

} // namespace Client::Quarlow

#include "meta/hud/ViewPivotAnimator.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"
#include "fibers/FiberAnimation.h"

namespace Client::Quarlow {

namespace {

constexpr float SlideSeconds = 0.35f;

} // namespace

void ViewPivotAnimator::Initialize()
{
    endPosition = pivot->AnchoredPosition();
    pivot->SetAnchoredPosition(endPosition + from);
}

Fibers::Routine ViewPivotAnimator::AnimateIn() const
{
    const Engine::Curve wayLeft({{0.0f, 1.0f, 0.0f, -3.0f}, {0.7f, -0.03f}, {1.0f, 0.0f}});
    return FiberAnimation::Animate(SlideSeconds, wayLeft, [*this](float left) {
        if (pivot)
            pivot->SetAnchoredPosition(endPosition + from * left);
    });
}

void ViewPivotAnimator::Describe(TypeDescription<ViewPivotAnimator>& type)
{
    type.Stored<&ViewPivotAnimator::pivot>("pivot").Stored<&ViewPivotAnimator::from>("from");
}

} // namespace Client::Quarlow

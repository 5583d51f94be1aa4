/*
 * Shows a gained score as a label that rises, scales and fades, then reports that it is done.
 * Created records the authored colour and font proportion, which SetSize and the animation later
 * build on. Text, size and position are to be set before StartAnimating, which takes the current
 * position as its start.
 */
#include "meta/hud/internal/CollectionScore.h"

#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "meta/hud/internal/HudAnimation.h"

namespace Client::Quarlow {

UiRect& CollectionScore::GetUiRect() const
{
    return dynamic_cast<UiRect&>(GetTransform());
}

void CollectionScore::Created()
{
    startColor = label->GetColor();
    // A font size of 40 in a rect 100 high gives 0.4, so SetSize(150) later sets 60. The authored
    // height must not be 0.
    fontSizePerSide = label->fontSize / GetUiRect().SizeDelta().y;
}

void CollectionScore::SetScore(int score)
{
    label->SetText("+" + std::to_string(score));
}

void CollectionScore::SetSize(float side)
{
    GetUiRect().SetSizeDelta({side, side});
    label->SetFontSize(side * fontSizePerSide);
}

void CollectionScore::StartAnimating()
{
    animationFiber.Start(Rise());
    animationFiber.Step(); // A pooled one is never seen as its last rise left it.
}

Fibers::Routine CollectionScore::Rise()
{
    UiRect& rect = GetUiRect();
    const Vector2 start = rect.AnchoredPosition();
    const Vector2 way = {0.0f, yAnimationOffset};
    co_yield OverTime(animationDuration, [&](float time) {
        // Clamped, so a curve that overshoots to 1.2 still stops at the full way.
        rect.SetAnchoredPosition(start + way * Engine::Clamp01(positionAnimationCurve.Evaluate(time)));
        rect.SetLocalScale(Vector3::One * scaleAnimationCurve.Evaluate(time));
        // Fades from the recorded colour, not the current one, so a reused label regains its
        // opacity: from an alpha of 0.8, a curve value of 0.25 gives 0.6.
        label->SetColor(startColor.WithAlpha(Engine::Lerp(startColor.a, 0.0f, alphaAnimationCurve.Evaluate(time))));
    });
    rect.SetAnchoredPosition(start + way);
    // Raised last, when the rise no longer touches the rect or the label.
    doneAnimating.Raise();
}

void CollectionScore::Describe(TypeDescription<CollectionScore>& type)
{
    type.Is<Component>()
        .Requires<UiRect>()
        .Stored<&CollectionScore::label>("label")
        .Stored<&CollectionScore::yAnimationOffset>("yAnimationOffset")
        .Stored<&CollectionScore::animationDuration>("animationDuration")
        .Stored<&CollectionScore::alphaAnimationCurve>("alphaAnimationCurve")
        .Stored<&CollectionScore::positionAnimationCurve>("positionAnimationCurve")
        .Stored<&CollectionScore::scaleAnimationCurve>("scaleAnimationCurve");
}

} // namespace Client::Quarlow

/*
 * Makes the routines by which a view comes and goes. The curved kinds send both directions through
 * `Follow` and differ in what the curve drives: scale, position or alpha. The proxy kind looks up
 * another asset for each direction and hands the target on to it. Assets hold only settings; the
 * progress of a reveal lives in its routine.
 */
#include "presentation/elements/ViewAnimations.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Graphic.h"
#include "fibers/FiberAnimation.h"

#include <set>

namespace TimelineAdditions::ViewAnimation {

using Engine::Curve;
using Engine::Handle;
using Engine::Ref;
using Engine::Transform;
using Engine::TypeDescription;
using Engine::Vector3;
using Fibers::Routine;

namespace {

/// As a duration: that of the curve.
constexpr float OwnLength = 0.0f;

Routine AtOnce()
{
    co_return;
}

// The curve is taken by value because a coroutine keeps its parameters across yields; a reference
// into the asset could dangle. `Follow` therefore passes its reference to this function and isn't
// a coroutine itself.
Routine Slide(Curve curve, Handle<Transform> target)
{
    if (!target)
        co_return;
    const Handle<Engine::UiRect> rect = Engine::Cast<Engine::UiRect>(target);
    const Vector3 center = target->LocalPosition();
    // A rect 300 high that rests at x 40 starts from (40, -300). A target without a rect has no
    // height to go by and starts from 0.
    const Vector3 edge = {center.x, rect ? -rect->SizeDelta().y : 0.0f, center.z};
    co_yield FiberAnimation::MoveLocalTransform(target, edge, center, std::move(curve), OwnLength);
}

Routine FadeCover(Curve curve, Handle<Transform> target)
{
    if (!target)
        co_return;
    const auto graphic = target->GetSceneObject().Find<Engine::Graphic>();
    const auto view = target->GetSceneObject().FindAbove<KorvaneModules::CanvasViewPresentation::CanvasView>();
    // Leaving here keeps the graphic's alpha as it is.
    if (view && view->IsHindmost())
        co_return;
    const auto setAlpha = [graphic](float alpha) {
        // The colour is read anew at each step, so only the alpha changes and a tint set meanwhile
        // survives.
        if (graphic)
            graphic->SetColor(graphic->GetColor().WithAlpha(alpha));
    };
    // The frames in which a screen is built are long; they must not swallow the fade.
    co_yield FiberAnimation::Animate(OwnLength, std::move(curve), setAlpha, true);
}

} // namespace

void CurvedViewAnimation::Describe(TypeDescription<CurvedViewAnimation>& type)
{
    type.Is<ViewRevealAnimationAsset>()
        .Stored<&CurvedViewAnimation::curveIn>("curveIn")
        .Stored<&CurvedViewAnimation::curveOut>("curveOut");
}

Routine ScaleViewAnimation::Follow(const Curve& curve, Handle<Transform> target) const
{
    // With zero and one as the ends, the value of the curve is the scale itself. The ends are the
    // same for leaving, since that curve falls.
    return FiberAnimation::ScaleTransform(target, Vector3::Zero, Vector3::One, curve, OwnLength);
}

void ScaleViewAnimation::Describe(TypeDescription<ScaleViewAnimation>& type)
{
    type.Is<CurvedViewAnimation>();
}

Routine SlidingViewAnimation::Follow(const Curve& curve, Handle<Transform> target) const
{
    return Slide(curve, target);
}

void SlidingViewAnimation::Describe(TypeDescription<SlidingViewAnimation>& type)
{
    type.Is<CurvedViewAnimation>();
}

Routine FadeViewAnimation::Follow(const Curve& curve, Handle<Transform> target) const
{
    return FadeCover(curve, target);
}

void FadeViewAnimation::Describe(TypeDescription<FadeViewAnimation>& type)
{
    type.Is<CurvedViewAnimation>();
}

// The member pointer lets one loop serve both directions; a chain is followed along the same field
// throughout. If A names B and B names A, the second arrival at A fails to insert and gives null.
// An empty field ends the loop too, as the cast of null is null.
const ViewRevealAnimationAsset* ProxyViewAnimation::Resolve(
    Ref<ViewRevealAnimationAsset> ProxyViewAnimation::* field) const
{
    std::set<const ProxyViewAnimation*> passed;
    const ViewRevealAnimationAsset* asset = this;
    while (const auto* const proxy = dynamic_cast<const ProxyViewAnimation*>(asset)) {
        if (!passed.insert(proxy).second)
            return nullptr;
        asset = (proxy->*field).Get();
    }
    return asset;
}

Routine ProxyViewAnimation::AnimateIn(Handle<Transform> target) const
{
    const ViewRevealAnimationAsset* const asset = Resolve(&ProxyViewAnimation::assetIn);
    // The resolved asset is never a proxy, so this call can't lead back here.
    return asset ? asset->AnimateIn(target) : AtOnce();
}

Routine ProxyViewAnimation::AnimateOut(Handle<Transform> target) const
{
    const ViewRevealAnimationAsset* const asset = Resolve(&ProxyViewAnimation::assetOut);
    return asset ? asset->AnimateOut(target) : AtOnce();
}

void ProxyViewAnimation::Describe(TypeDescription<ProxyViewAnimation>& type)
{
    type.Is<ViewRevealAnimationAsset>()
        .Stored<&ProxyViewAnimation::assetIn>("assetIn", Engine::Optional)
        .Stored<&ProxyViewAnimation::assetOut>("assetOut", Engine::Optional);
}

} // namespace TimelineAdditions::ViewAnimation

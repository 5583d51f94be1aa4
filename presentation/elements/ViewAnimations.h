#pragma once

#include "engine/math/Curve.h"
#include "presentation/elements/ViewRevealAnimator.h"

namespace TimelineAdditions::ViewAnimation {

/// Base of the reveals that follow a curve over seconds. The curves carry the direction: `curveIn` rises to 1,
/// `curveOut` falls to 0, and either may overshoot.
class CurvedViewAnimation : public ViewRevealAnimationAsset {
public:
    Engine::Curve curveIn;
    Engine::Curve curveOut;

    Fibers::Routine AnimateIn(Engine::Handle<Engine::Transform> target) const final { return Follow(curveIn, target); }
    Fibers::Routine AnimateOut(Engine::Handle<Engine::Transform> target) const final
    {
        return Follow(curveOut, target);
    }

    static void Describe(Engine::TypeDescription<CurvedViewAnimation>& type);

protected:
    virtual Fibers::Routine Follow(const Engine::Curve& curve, Engine::Handle<Engine::Transform> target) const = 0;
};

/// The curve is the target's scale.
class ScaleViewAnimation final : public CurvedViewAnimation {
public:
    static void Describe(Engine::TypeDescription<ScaleViewAnimation>& type);

protected:
    Fibers::Routine Follow(const Engine::Curve& curve, Engine::Handle<Engine::Transform> target) const override;
};

/// At 1 the target is where it stood when the routine began, at 0 by its own height below the origin of its parent.
/// So the parent's pivot belongs on the lower edge of the screen.
class SlidingViewAnimation final : public CurvedViewAnimation {
public:
    static void Describe(Engine::TypeDescription<SlidingViewAnimation>& type);

protected:
    Fibers::Routine Follow(const Engine::Curve& curve, Engine::Handle<Engine::Transform> target) const override;
};

/// For covers: the curve is the alpha of the target's graphic. With nothing behind the view it would fade to black, so
/// then it comes and goes at once.
class FadeViewAnimation final : public CurvedViewAnimation {
public:
    static void Describe(Engine::TypeDescription<FadeViewAnimation>& type);

protected:
    Fibers::Routine Follow(const Engine::Curve& curve, Engine::Handle<Engine::Transform> target) const override;
};

/// Comes in like one asset and leaves like another. Without one, or among proxies that name each other, at once.
class ProxyViewAnimation final : public ViewRevealAnimationAsset {
public:
    Engine::Ref<ViewRevealAnimationAsset> assetIn;
    Engine::Ref<ViewRevealAnimationAsset> assetOut;

    Fibers::Routine AnimateIn(Engine::Handle<Engine::Transform> target) const override;
    Fibers::Routine AnimateOut(Engine::Handle<Engine::Transform> target) const override;

    static void Describe(Engine::TypeDescription<ProxyViewAnimation>& type);

private:
    /// The first asset along that field that is no proxy; null when there is none.
    const ViewRevealAnimationAsset* Resolve(Engine::Ref<ViewRevealAnimationAsset> ProxyViewAnimation::* field) const;
};

} // namespace TimelineAdditions::ViewAnimation

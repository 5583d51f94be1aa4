#pragma once

#include "engine/resources/DataAsset.h"
#include "presentation/screens/CanvasView.h"

namespace TimelineAdditions::ViewAnimation {

/// How views appear and leave. One asset serves many of them.
class ViewRevealAnimationAsset : public Engine::DataAsset {
public:
    virtual Fibers::Routine AnimateIn(Engine::Handle<Engine::Transform> target) const = 0;
    virtual Fibers::Routine AnimateOut(Engine::Handle<Engine::Transform> target) const = 0;

    static void Describe(Engine::TypeDescription<ViewRevealAnimationAsset>& type);
};

/// On the root of a view: lets the presenter show and hide it with these assets; without one, at once. A
/// `ViewBackgroundColor` beside it clears while the view leaves.
class ViewRevealAnimator final : public Engine::Component,
                                 public KorvaneModules::CanvasViewPresentation::IViewRevealAnimator {
public:
    Engine::Ref<ViewRevealAnimationAsset> inAnimation;
    Engine::Ref<ViewRevealAnimationAsset> outAnimation;
    Engine::Handle<Engine::Transform> target;

    Fibers::Routine AnimateIn() override;
    Fibers::Routine AnimateOut() override;

    static void Describe(Engine::TypeDescription<ViewRevealAnimator>& type);
};

} // namespace TimelineAdditions::ViewAnimation

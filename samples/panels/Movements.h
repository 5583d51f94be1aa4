#pragma once

#include "engine/ui/UiRect.h"
#include "presentation/animations/SceneObjectAnimationLogicBase.h"
#include "presentation/elements/ElementsAnimator.h"

namespace PanelsSample {

using KorvaneModules::SceneObjectAnimations::ISceneObjectAnimationContext;
using KorvaneModules::SceneObjectAnimations::SceneObjectAnimation;
using KorvaneModules::SceneObjectAnimations::SceneObjectAnimationLogicBase;

/// An element that comes from beyond the screen's edge, a little too far at first.
class Slide final : public ViewElements::BaseElementAnimation {
public:
    /// From its place to where it waits, in canvas units.
    Engine::Vector2 wayOut;

    bool IsActive() const override { return IsActiveAndEnabled(); }
    Fibers::Routine AnimateIn() override;
    Fibers::Routine AnimateOut() override;
    void SetInstantIn() override { Show(1.0f); }
    void SetInstantOut() override { Show(0.0f); }

    void Created() override { place = Rect().AnchoredPosition(); }

private:
    Engine::UiRect& Rect() const { return dynamic_cast<Engine::UiRect&>(GetTransform()); }
    /// 0 out, 1 in.
    void Show(float part) const { Rect().SetAnchoredPosition(place + wayOut * (1.0f - part)); }

    Engine::Vector2 place;
};

/// Up and down, for ever.
struct Bounce final : SceneObjectAnimation {
    float height = 380.0f; // canvas units
    float seconds = 0.8f;
};

class BounceLogic final : public SceneObjectAnimationLogicBase<Bounce> {
protected:
    Fibers::Routine AnimateTarget(
        Engine::Ref<ISceneObjectAnimationContext> context, Engine::Handle<Bounce> animation) override;
};

/// Once round.
struct Somersault final : SceneObjectAnimation {
    float seconds = 0.7f;
};

class SomersaultLogic final : public SceneObjectAnimationLogicBase<Somersault> {
protected:
    Fibers::Routine AnimateTarget(
        Engine::Ref<ISceneObjectAnimationContext> context, Engine::Handle<Somersault> animation) override;
};

} // namespace PanelsSample

#pragma once

#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "presentation/screens/IView.h"

namespace KorvaneModules::CanvasViewPresentation {

/// Base of the game's views, and itself the view of a template that needs no code. Beside a view that isn't one, it
/// holds the same settings.
class CanvasView : public Component, public virtual ViewFramework::IView {
public:
    /// In front of all views that aren't, and not taken away by a change of screens.
    bool onTop = false;
    /// The player has tapped to see just this, and may go on tapping at once: it needs no `HastyPressGuard`.
    bool takesPressesAtOnce = false;

    SceneObject& ViewObject() const override { return GetSceneObject(); }
    /// Shown with no other view and no world behind it. What it doesn't cover then is black, so it mustn't fade.
    bool IsHindmost() const;

    static void Describe(TypeDescription<CanvasView>& type);
};

/// On the root of a view: how it appears and leaves. No routine means at once.
class IViewRevealAnimator {
public:
    virtual ~IViewRevealAnimator() = default;

    virtual Fibers::Routine AnimateIn() = 0;
    virtual Fibers::Routine AnimateOut() = 0;
};

} // namespace KorvaneModules::CanvasViewPresentation

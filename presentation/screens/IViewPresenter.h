#pragma once

#include "fibers/Routine.h"
#include "presentation/screens/ICameraStack.h"
#include "presentation/screens/IView.h"

namespace KorvaneModules::ViewPresentation {

/// Puts views on the screen, each on a camera layer of its own, later ones in front. A hidden view is neither
/// destroyed nor switched off: that is left to whoever made it.
class IViewPresenter {
public:
    virtual ~IViewPresenter() = default;

    /// After the view's layer has joined the stack, before its animation.
    virtual Event<Handle<ViewFramework::IView>>& ViewShown() = 0;
    /// After its layer has left the stack.
    virtual Event<Handle<ViewFramework::IView>>& ViewHidden() = 0;

    /// A view that is shown already comes to the front.
    virtual void ShowInstantly(Handle<ViewFramework::IView> view) = 0;
    /// Throws for a view that is not shown. One that was destroyed while it was shown is fine.
    virtual void HideInstantly(Handle<ViewFramework::IView> view) = 0;
    /// With the animation of the `IViewRevealAnimator` on the view's root, if it has one.
    virtual Fibers::Routine Show(Handle<ViewFramework::IView> view) = 0;
    virtual Fibers::Routine Hide(Handle<ViewFramework::IView> view) = 0;

    /// Throws for a view that is not shown.
    virtual Ref<CameraStacking::ICameraLayer> FindLayer(Handle<ViewFramework::IView> view) const = 0;
};

} // namespace KorvaneModules::ViewPresentation

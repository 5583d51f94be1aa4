#pragma once

#include "fibers/Fiber.h"
#include "presentation/screens/IViewPresentation.h"
#include "presentation/screens/IViewPresenter.h"

#include <list>

namespace KorvaneModules::ViewFramework {

/// The game's view presenter as an `IViewPresentation`. The views that it has shown go with it.
class ViewPresenterAdapter final : public IViewPresentation {
public:
    explicit ViewPresenterAdapter(Ref<ViewPresentation::IViewPresenter> viewPresenter);

    /// Throws for a view that it shows already.
    void ShowView(Handle<IView> view) override;
    /// Throws for one that it doesn't show. With `animate`, one that is still coming arrives first.
    void CloseAndDestroyView(Handle<IView> view, bool animate) override;
    Fibers::Routine WaitForAnimatingViews() override;

private:
    /// One view's time on the screen.
    struct Stay {
        Handle<IView> view;
        bool hasArrived = false;
        bool isToLeave = false;
        Fibers::Fiber fiber;
    };

    static Fibers::Routine Present(Ref<ViewPresentation::IViewPresenter> viewPresenter, Stay* stay);

    const Ref<ViewPresentation::IViewPresenter> viewPresenter;
    std::list<Stay> stays;
};

} // namespace KorvaneModules::ViewFramework

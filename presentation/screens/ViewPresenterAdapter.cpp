/*
 * Gives each view a fiber of its own, in which `Present` shows it, waits and hides it again. The
 * public methods just start that fiber, set a flag that it looks at once a frame, or terminate it.
 * They share the list of stays, from which ended ones are dropped at the next `ShowView`.
 */
#include "presentation/screens/ViewPresenterAdapter.h"

#include "presentation/screens/OwnedView.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::ViewFramework {

ViewPresenterAdapter::ViewPresenterAdapter(Ref<ViewPresentation::IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

void ViewPresenterAdapter::ShowView(Handle<IView> view)
{
    stays.remove_if([](const Stay& stay) { return !stay.view && stay.fiber.IsTerminated(); });
    if (!view || std::ranges::find(stays, view, &Stay::view) != stays.end())
        throw std::invalid_argument("The view to show doesn't exist, or is shown already");
    // The fiber keeps the address of this entry over many frames. A list leaves its entries in
    // place while others come and go; a vector would move them.
    Stay& stay = stays.emplace_back();
    stay.view = view;
    stay.fiber.Start(Present(viewPresenter, &stay));
}

void ViewPresenterAdapter::CloseAndDestroyView(Handle<IView> view, bool animate)
{
    const auto stay = std::ranges::find(stays, view, &Stay::view);
    if (stay == stays.end())
        throw std::invalid_argument("The view to close is not shown");
    if (animate)
        stay->isToLeave = true;
    else
        stay->fiber.Terminate();
}

Fibers::Routine ViewPresenterAdapter::WaitForAnimatingViews()
{
    const auto isAnimating = [](const Stay& stay) {
        // A view counts until it has arrived and again once it is told to leave, but not while it
        // just stands there.
        return !stay.fiber.IsTerminated() && (!stay.hasArrived || stay.isToLeave);
    };
    while (std::ranges::any_of(stays, isAnimating))
        co_yield Fibers::NextFrame;
}

Fibers::Routine ViewPresenterAdapter::Present(Ref<ViewPresentation::IViewPresenter> viewPresenter, Stay* stay)
{
    ::Client::ViewControllers::OwnedView<IView> owned(viewPresenter, *stay->view);
    co_yield owned.Show();
    stay->hasArrived = true;
    // One that somebody else destroys has to give its layer back all the same.
    while (stay->view && !stay->isToLeave)
        co_yield Fibers::NextFrame;
    co_yield owned.Hide();
}

} // namespace KorvaneModules::ViewFramework

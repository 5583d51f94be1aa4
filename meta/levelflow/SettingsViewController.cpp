/*
 * Shows the settings view and waits for the view's own routine, which ends when the player closes
 * it. The view is owned by this routine, so it also goes when the routine is ended early.
 */
#include "meta/levelflow/SettingsViewController.h"

#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

SettingsViewController::SettingsViewController(
    Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
{
}

Fibers::Routine SettingsViewController::ShowUntilResolved()
{
    OwnedView<ISettingsView> view(viewPresenter, *viewsInstanceFactory);
    view.ShowInstantly();
    co_yield view->ShowUntilResolved();
}

} // namespace Client::ViewControllers

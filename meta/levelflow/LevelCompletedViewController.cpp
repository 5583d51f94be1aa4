/*
 * Shows the view of a won level with its reward and ends when the view's celebration does.
 */
#include "meta/levelflow/LevelCompletedViewController.h"

#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

LevelCompletedViewController::LevelCompletedViewController(
    Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
{
}

Fibers::Routine LevelCompletedViewController::ShowUntilResolved()
{
    // A local of the routine, so it lasts through the celebration and is given up at the end.
    OwnedView<ILevelCompletedView> view(viewPresenter, *viewsInstanceFactory);
    view.ShowInstantly();
    co_yield view->WaitForVisualCelebration(coinRewardAmount);
}

} // namespace Client::ViewControllers

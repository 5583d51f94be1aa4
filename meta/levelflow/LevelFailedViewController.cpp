/*
 * Runs the dialog after a lost level: it fills the view with booster buttons, waits for a press
 * and keeps the answer in shouldRetry. SetLevelProxy has to come first, as the boosters on offer
 * are looked up for that level.
 */
#include "meta/levelflow/LevelFailedViewController.h"

#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/PreGameBoosterButtons.h"
#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

LevelFailedViewController::LevelFailedViewController(Ref<IViewPresenter> viewPresenter,
    Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<ILevelPreGameBoosters> preGameBoosters,
    Ref<Icons::IInventoryIcons> inventoryIcons, Ref<IInventory> inventory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , preGameBoosters(std::move(preGameBoosters))
    , inventoryIcons(std::move(inventoryIcons))
    , inventory(std::move(inventory))
{
}

Fibers::Routine LevelFailedViewController::ShowUntilResolved()
{
    shouldRetry = false;
    preGameBoosters->ClearAllSelected();
    OwnedView<ILevelFailedView> view(viewPresenter, *viewsInstanceFactory);
    for (const auto& booster : preGameBoosters->GetAvailablePreGameBoostersForLevel(levelProxy))
        view->InitializePreGameBoosterButton(preGameBoosters, booster, *inventoryIcons, *inventory);

    // Has to follow the loop above, which gives the view the buttons that are collected here.
    Quarlow::PreGameBoosterButtons buttons(preGameBoosters, view->PreGameBoosterButtons(), "PreGameView");
    co_yield view.Show();
    co_yield view->WaitForRetryResponse();
    // Leaving during a purchase would destroy buttons and view while it still runs.
    while (buttons.IsRunningPurchase())
        co_yield Fibers::NextFrame;
    buttons.UnsubscribeButtons();

    // Read only after the wait, since a later press may have changed the answer.
    shouldRetry = view->Result() == LevelFailedViewResult::Retry;
    co_yield view.Hide();
}

} // namespace Client::ViewControllers

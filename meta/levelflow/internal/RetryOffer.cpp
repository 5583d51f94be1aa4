/*
 * Offers another try at a lost level, with boosters to choose for it. `ShowUntilResolved` clears
 * old selections, gives the boosters their buttons, shows the view, and then waits for an answer
 * and for a running purchase. The answer is left in `shouldRetry`.
 */
#include "meta/levelflow/internal/RetryOffer.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "level/boosters/IBooster.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/PreGameBoosterButtons.h"
#include "meta/hud/PreGameBoosterToggle.h"
#include "presentation/screens/OwnedView.h"

#include <optional>
#include <stdexcept>

namespace Client::ViewControllers {

void MainLevelFailedView::Describe(TypeDescription<MainLevelFailedView>& type)
{
    type.Is<CanvasView>()
        .Stored<&MainLevelFailedView::preGameBoosterButtons>("preGameBoosterButtons")
        .Stored<&MainLevelFailedView::retryButton>("retryButton")
        .Stored<&MainLevelFailedView::exitButton>("exitButton");
}

RetryOffer::RetryOffer(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory,
    Ref<ILevelPreGameBoosters> preGameBoosters, Ref<Icons::IInventoryIcons> inventoryIcons, Ref<IInventory> inventory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , preGameBoosters(std::move(preGameBoosters))
    , inventoryIcons(std::move(inventoryIcons))
    , inventory(std::move(inventory))
{
}

Fibers::Routine RetryOffer::ShowUntilResolved()
{
    // If the routine breaks off before there is an answer, this counts as no retry.
    shouldRetry = false;
    preGameBoosters->ClearAllSelected();
    OwnedView<MainLevelFailedView> view(viewPresenter, *viewsInstanceFactory);
    // Done before showing, so that the buttons are filled and the spare ones hidden when the view
    // appears. If there are too few, it throws before anything is shown.
    const std::vector<Handle<PreGameBoosterButton>> buttons = BindBoosters(view->preGameBoosterButtons);
    co_yield view.Show();

    {
        const Quarlow::PreGameBoosterButtons selection(preGameBoosters, buttons, "PreGameView");
        // Empty means no answer yet, which a plain bool couldn't tell from a tap on exit.
        std::optional<bool> wantsRetry;
        const Subscription retry = view->retryButton->Clicked().Subscribe([&] { wantsRetry = true; });
        const Subscription leave = view->exitButton->Clicked().Subscribe([&] { wantsRetry = false; });
        // An answer given during a purchase waits for its end and can still change: retry and then
        // exit, both tapped before it is done, give false.
        while (!wantsRetry.has_value() || selection.IsRunningPurchase())
            co_yield Fibers::NextFrame;
        shouldRetry = *wantsRetry;
    }
    co_yield view.Hide();
}

std::vector<Handle<PreGameBoosterButton>> RetryOffer::BindBoosters(
    const std::vector<Handle<PreGameBoosterToggle>>& buttons)
{
    std::vector<Handle<PreGameBoosterButton>> bound;
    for (const auto& booster : preGameBoosters->GetAvailablePreGameBoostersForLevel(levelProxy)) {
        // With three buttons and four boosters, the fourth finds three bound and throws instead of
        // reading past the list.
        if (bound.size() == buttons.size())
            throw std::runtime_error(
                "Not enough PreGameBoosterButtons in MainLevelsPreGameView to initialize all boosters: "
                + booster->Id());
        PreGameBoosterToggle& button = *buttons[bound.size()];
        button.Initialize(preGameBoosters, booster, *inventoryIcons, *inventory);
        bound.emplace_back(button);
    }
    // With two boosters and four buttons, the buttons at 2 and 3 are switched off.
    for (size_t i = bound.size(); i < buttons.size(); ++i)
        buttons[i]->GetSceneObject().SetActive(false);
    return bound;
}

} // namespace Client::ViewControllers

/*
 * Shows the player's lives and sells a refill for coins. The routine opens the view, then once a
 * frame handles a pending press and redraws from the inventory, so lives that arrive in another
 * way show up too. A purchase doesn't close the view; an exit button does, and only then is it
 * settled whether the player has lives.
 */
#include "meta/levelflow/internal/LivesOffer.h"

#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "economy/inventory/InventoryFormatting.h"
#include "economy/items/Items.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextLabel.h"
#include "meta/levelflow/internal/CoinOffer.h"
#include "presentation/screens/OwnedView.h"

#include <utility>

namespace Client::ViewControllers {

using KorvaneModules::InventoryItems::InventoryFormatting;
using Quarlow::Items;

namespace {

constexpr int LivesPerRefill = 5;

} // namespace

void LivesView::UpdateVisualState(const IInventory& inventory)
{
    const int seconds = inventory.UnlimitedSecondsLeft(Items::LIVES);
    const int amount = inventory.GetAmount(Items::LIVES);
    // The three conditions exclude each other, and unlimited time wins over the amount: 30 seconds
    // with 0 lives shows the unlimited look, 0 seconds with 3 lives the amount, 0 with 0 the
    // refill.
    unlimitedPivot->SetActive(seconds > 0);
    hasAmountPivot->SetActive(seconds <= 0 && amount > 0);
    refillPivot->SetActive(seconds <= 0 && amount <= 0);
    const bool canPay = inventory.HasEnough(Items::COINS, RefillLivesViewController::COST);
    refillNote->SetActive(canPay);
    shortfallNote->SetActive(!canPay);
    nextLifeLabel->GetSceneObject().SetActive(inventory.IsItemRegenerating(Items::LIVES));
    const int wait = inventory.GetSecondsLeftUntilItemRegenerate(Items::LIVES);
    // This runs every frame, but the text changes just once a second, so it is formatted only for
    // a new value. The initial -1 differs from any real wait, which makes the first call set the
    // text.
    if (std::exchange(waitShown, wait) != wait)
        nextLifeLabel->SetText(L::Format("Next life in {0}", InventoryFormatting::FormatTimeLeftFromSeconds(wait)));
    unlimitedTimeLabel->SetText(InventoryFormatting::FormatTimeLeftFromSeconds(seconds));
    amountLabel->SetText(std::to_string(amount));
}

void LivesView::Describe(TypeDescription<LivesView>& type)
{
    type.Is<CanvasView>()
        .Stored<&LivesView::refillPivot>("refillPivot")
        .Stored<&LivesView::unlimitedPivot>("unlimitedPivot")
        .Stored<&LivesView::hasAmountPivot>("hasAmountPivot")
        .Stored<&LivesView::refillNote>("refillNote")
        .Stored<&LivesView::shortfallNote>("shortfallNote")
        .Stored<&LivesView::nextLifeLabel>("nextLifeLabel")
        .Stored<&LivesView::amountLabel>("amountLabel")
        .Stored<&LivesView::unlimitedTimeLabel>("unlimitedTimeLabel")
        .Stored<&LivesView::offer>("offer")
        .Stored<&LivesView::exitButtons>("exitButtons");
}

LivesOffer::LivesOffer(
    Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IInventory> inventory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , inventory(std::move(inventory))
{
}

Fibers::Routine LivesOffer::ShowUntilResolved()
{
    OwnedView<LivesView> view(viewPresenter, *viewsInstanceFactory);
    // Before Show(), so that the view doesn't appear with whatever was last active in it.
    view->UpdateVisualState(*inventory);
    view->offer->Initialize(inventory, COST);
    co_yield view.Show();

    bool wantsRefill = false;
    bool isClosed = false;
    // Holds a subscription for each button until the routine ends. Any of the exit buttons closes
    // the view.
    std::vector<Subscription> clicks;
    clicks.push_back(view->offer->button->Clicked().Subscribe([&] { wantsRefill = true; }));
    for (const Handle<Button>& button : view->exitButtons)
        clicks.push_back(button->Clicked().Subscribe([&] { isClosed = true; }));
    while (!isClosed) {
        // Payment comes first, and lives are added only if it succeeded, with no yield between the
        // two. A press that can't be paid for is dropped, not kept for later.
        if (std::exchange(wantsRefill, false) && TryPayCoins(*inventory, COST, refillSource))
            inventory->Add(Items::LIVES, LivesPerRefill, refillSource);
        view->UpdateVisualState(*inventory); // takes the offer away before a second tap can reach it
        co_yield Fibers::NextFrame;
    }
    // Asked of the inventory at the end, not derived from a purchase, so lives that grew back
    // while the view was open count as well.
    resultedInHasLives = inventory->IsEligibleForUse(Items::LIVES);
}

} // namespace Client::ViewControllers

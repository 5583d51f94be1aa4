/*
 * Shows the player's lives and sells more through a CoinOffer. Handlers accept the offer or set
 * Exit, inventory events redraw the view, and the loop pays, adds lives or visits the shop. A
 * purchase does not end the loop; the view stays until the player closes it. Whether the player
 * can and wants to play on is worked out last.
 */
#include "meta/levelflow/RefillLivesViewController.h"

#include "economy/inventory/IInventory.h"
#include "economy/inventory/InventoryGameItems.h"
#include "economy/items/Items.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "meta/levelflow/internal/CoinOffer.h"
#include "meta/levelflow/internal/LivesView.h"
#include "meta/mainflow/IFirstTimePlayingProvider.h"
#include "meta/mainflow/StartingLives.h"
#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

using KorvaneModules::GameItems::GameItemsPackage;
using KorvaneModules::InventoryItems::InventoryGameItems;
using Quarlow::Items;

namespace {

// Used for the lives added here as well as for the package the shop is told about, so both ways of
// buying give the same.
constexpr int LivesPerRefill = 5;

} // namespace

RefillLivesViewController::RefillLivesViewController(Ref<IShopViewFlowFactory> shopViewFlowFactory,
    Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IViewPresenter> viewPresenter, Ref<IInventory> inventory,
    Ref<IFirstTimePlayingProvider> firstTimePlaying)
    : shopViewFlowFactory(std::move(shopViewFlowFactory))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , viewPresenter(std::move(viewPresenter))
    , inventory(std::move(inventory))
    , firstTimePlaying(std::move(firstTimePlaying))
{
}

Fibers::Routine RefillLivesViewController::ShowUntilResolved()
{
    using enum RefillLivesResult;

    const auto hasLives = [this] { return inventory->IsEligibleForUse(Items::LIVES); };
    // The gift needs both a first-time player and no usable life. If lives are still missing after
    // it, the routine goes on to the ordinary offer.
    if (!hasLives() && firstTimePlaying->IsFirstTimePlaying()) {
        FirstTimePlaying::StartingLives::FillUp(*inventory);
        resultedInHasLives = hasLives();
        if (resultedInHasLives && !refillSource.empty())
            co_return; // The level that waits for a life begins. Who has tapped the hearts sees them full.
    }

    OwnedView<LivesView> view(viewPresenter, *viewsInstanceFactory);
    // Set before the view is shown. An empty source means that the player asked for this view,
    // instead of being led here by an attempt to start a level.
    view->takesPressesAtOnce = refillSource.empty();
    view.ShowInstantly();
    const auto refresh = [this, &view] { view->UpdateVisualState(*inventory, COST, true); };
    refresh();
    CoinOffer offer(inventory,
        {.price = COST, .visitShop = [this] { return VisitShop(); }, .isNeeded = [hasLives] { return !hasLives(); }});
    const Subscription refill = view->RefillLivesClicked().Subscribe([&offer] { offer.Accept(); });
    // Both ways out set Exit, so this flag tells them apart. Leaving by the exit button gives
    // false at the end even if a life came in meanwhile; leaving by the done button with 5 lives
    // gives true.
    bool hasTurnedAway = false;
    const Subscription leave = view->ExitClicked().Subscribe([&] {
        offer.Withdraw();
        hasTurnedAway = true;
        result = Exit;
    });
    const Subscription done = view->DoneClicked().Subscribe([this] { result = Exit; });
    // The offer goes as soon as there is a life or a pass, wherever that comes from.
    const Subscription changed = inventory->InventoryChanged().Subscribe([refresh](const auto&) { refresh(); });
    const Subscription passAdded = inventory->UnlimitedItemTimeAdded().Subscribe([refresh](const auto&) { refresh(); });

    // The result is set back here, so an Exit from an earlier showing does not end this one at
    // once.
    for (result = WaitingPlayerInput; result != Exit;) {
        view->UpdateVisualState(*inventory, COST, false);
        if (offer.TryPay(refillSource)) {
            // The lives are in the inventory before the animation yields, so they are kept even if
            // the routine is ended while it plays.
            inventory->Add(Items::LIVES, LivesPerRefill, refillSource);
            co_yield view->AnimateRefillSuccess();
        }
        co_yield offer.WaitOrVisitShop();
    }
    resultedInHasLives = hasLives() && !hasTurnedAway;
}

Fibers::Routine RefillLivesViewController::VisitShop()
{
    co_yield shopViewFlowFactory->CreateFlow(CreateCoinPurchase(), false);
}

// Carries the same deal as the view: 1200 coins for 5 lives. It needs no controller, as both
// numbers are constants.
Ref<Shop::CoinPurchase> RefillLivesViewController::CreateCoinPurchase()
{
    return MakeRef<Shop::CoinPurchase>(
        COST, GameItemsPackage({InventoryGameItems::AmountOf(Items::LIVES, LivesPerRefill)}));
}

} // namespace Client::ViewControllers

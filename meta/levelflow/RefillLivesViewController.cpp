#include "meta/levelflow/RefillLivesViewController.h"

#include "economy/inventory/IInventory.h"
#include "economy/inventory/InventoryGameItems.h"
#include "economy/items/Items.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "meta/levelflow/internal/LivesView.h"
#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

using KorvaneModules::GameItems::GameItemsPackage;
using KorvaneModules::InventoryItems::InventoryGameItems;
using Quarlow::Items;

namespace {

constexpr int LivesPerRefill = 5;

} // namespace

RefillLivesViewController::RefillLivesViewController(Ref<IShopViewFlowFactory> shopViewFlowFactory,
    Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IViewPresenter> viewPresenter, Ref<IInventory> inventory)
    : shopViewFlowFactory(std::move(shopViewFlowFactory))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , viewPresenter(std::move(viewPresenter))
    , inventory(std::move(inventory))
{
}

Fibers::Routine RefillLivesViewController::ShowUntilResolved()
{
    using enum RefillLivesResult;

    OwnedView<LivesView> view(viewPresenter, *viewsInstanceFactory);
    if (refillSource.empty())
        view.WasAskedFor();
    view.ShowInstantly();
    view->UpdateVisualState(*inventory, COST, true);
    const Subscription refill = view->RefillLivesClicked().Subscribe([this] { result = TryToRefill; });
    const Subscription leave = view->ExitClicked().Subscribe([this] { result = Exit; });
    // The offer goes as soon as there is a life, wherever that comes from: a tap a moment later would be paid in vain.
    const Subscription changed = inventory->InventoryChanged().Subscribe(
        [this, &view](const auto&) { view->UpdateVisualState(*inventory, COST, true); });

    for (result = WaitingPlayerInput; result != Exit;) {
        view->UpdateVisualState(*inventory, COST, false);
        if (result == TryToRefill) {
            result = WaitingPlayerInput;
            if (!CanPay())
                co_yield shopViewFlowFactory->CreateFlow(CreateCoinPurchase(), false);
            if (CanPay()) {
                inventory->Consume(Items::COINS, COST, refillSource);
                inventory->Add(Items::LIVES, LivesPerRefill, refillSource);
                co_yield view->AnimateRefillSuccess();
            }
        }
        co_yield Fibers::NextFrame;
    }
    resultedInHasLives = inventory->IsEligibleForUse(Items::LIVES);
}

Ref<Shop::CoinPurchase> RefillLivesViewController::CreateCoinPurchase()
{
    return MakeRef<Shop::CoinPurchase>(
        COST, GameItemsPackage({InventoryGameItems::AmountOf(Items::LIVES, LivesPerRefill)}));
}

bool RefillLivesViewController::CanPay() const
{
    return inventory->HasEnough(Items::COINS, COST);
}

} // namespace Client::ViewControllers

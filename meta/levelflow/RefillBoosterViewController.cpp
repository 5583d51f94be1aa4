#include "meta/levelflow/RefillBoosterViewController.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "level/boosters/IBoosters.h"
#include "meta/levelflow/ShopViewController.h"
#include "presentation/screens/OwnedView.h"

#include <stdexcept>

namespace Client::ViewControllers {

RefillBoosterViewController::RefillBoosterViewController(Ref<IViewPresenter> viewPresenter, Ref<IInventory> inventory,
    Ref<Icons::IInventoryIcons> inventoryIcons, Ref<IBoosters> boosters,
    Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IViewControllerFactory> viewControllerFactory)
    : viewPresenter(std::move(viewPresenter))
    , inventory(std::move(inventory))
    , inventoryIcons(std::move(inventoryIcons))
    , boosters(std::move(boosters))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , viewControllerFactory(std::move(viewControllerFactory))
{
}

void RefillBoosterViewController::SetBoosterToPurchase(std::string boosterId, std::string source)
{
    booster = &boosters->GetBooster(boosterId);
    refillSource = std::move(source);
}

Fibers::Routine RefillBoosterViewController::ShowUntilResolved()
{
    using enum RefillBoosterResult;

    if (!booster)
        throw std::logic_error("Use SetBoosterToPurchase before ShowUntilResolved");
    // What is shown holds, even if another configuration arrives meanwhile.
    const int cost = booster->Cost();
    const int amount = booster->PurchaseAmount();
    const auto canPay = [this, cost] { return inventory->HasEnough(Quarlow::Items::COINS, cost); };

    OwnedView<IRefillBoostersView> view(viewPresenter, *viewsInstanceFactory);
    view.ShowInstantly();
    view->Initialize(inventory, *inventoryIcons, booster->Id(), cost, amount);
    const Subscription buy = view->ClickedRefillButton().Subscribe([this] { result = TryToRefill; });
    const Subscription leave = view->ClickedExitButton().Subscribe([this] { result = Exit; });
    do {
        result = WaitingPlayerInput;
        while (result == WaitingPlayerInput)
            co_yield Fibers::NextFrame;
        if (result == Exit)
            co_return;
        if (!canPay()) {
            const auto shop = viewControllerFactory->CreateViewController<ShopViewController>();
            shop->SetThingToPurchase(booster->Id(), amount, cost);
            co_yield shop->ShowUntilResolved();
        }
    } while (!canPay());

    inventory->Consume(Quarlow::Items::COINS, cost, refillSource);
    inventory->Add(booster->Id(), amount, refillSource);
    co_yield view->AnimatePurchaseSuccess();
    result = Refilled;
}

} // namespace Client::ViewControllers

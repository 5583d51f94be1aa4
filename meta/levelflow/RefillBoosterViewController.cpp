/*
 * Sells a booster for coins. The button handlers merely accept or withdraw a CoinOffer; the loop
 * in ShowUntilResolved does the paying, the adding and the visit to the shop. SetBoosterToPurchase
 * has to come first, or the routine throws.
 */
#include "meta/levelflow/RefillBoosterViewController.h"

#include "economy/inventory/IInventory.h"
#include "level/boosters/IBoosters.h"
#include "meta/levelflow/ShopViewController.h"
#include "meta/levelflow/internal/CoinOffer.h"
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

void RefillBoosterViewController::SetBoosterToPurchase(const std::string& boosterId, std::string source)
{
    // Keeps an address and no copy, so the booster has to stay in place until the routine has
    // ended.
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
    // Price and amount go into the shop callback by value, so the shop is told the same numbers
    // that the view shows.
    CoinOffer offer(inventory,
        {.price = cost,
            .visitShop =
                [=, this] { return ShopViewController::Visit(viewControllerFactory, booster->Id(), amount, cost); },
            .isNeeded = [this] { return !inventory->IsEligibleForUse(booster->Id()); }});

    OwnedView<IRefillBoostersView> view(viewPresenter, *viewsInstanceFactory);
    view.ShowInstantly();
    view->Initialize(inventory, *inventoryIcons, booster->Id(), cost, amount);
    // Both handlers hold the offer by reference. It is declared before the subscriptions and so
    // destroyed after them.
    const Subscription buy = view->ClickedRefillButton().Subscribe([&offer] { offer.Accept(); });
    const Subscription leave = view->ClickedExitButton().Subscribe([this, &offer] {
        offer.Withdraw();
        result = Exit;
    });
    // The need is checked before the payment on each pass: a booster that came in while the player
    // was waiting or in the shop ends the offer without a charge.
    for (result = WaitingPlayerInput; result == WaitingPlayerInput;) {
        if (!offer.IsNeeded()) {
            result = Refilled;
        } else if (offer.TryPay(refillSource)) {
            // Nothing yields between payment and delivery, so a routine that is ended during the
            // animation has already handed over the booster.
            inventory->Add(booster->Id(), amount, refillSource);
            co_yield view->AnimatePurchaseSuccess();
            result = Refilled; // A press to leave comes too late now.
        } else {
            // Afterwards the loop starts over, so coins brought back from the shop are tried
            // against the same price.
            co_yield offer.WaitOrVisitShop();
        }
    }
}

} // namespace Client::ViewControllers

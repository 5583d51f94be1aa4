/*
 * Turns something the player lacks coins for into a CoinPurchase and runs a shop flow with it.
 * Visit does all the steps in order: create the controller, name the thing, wait for the flow.
 * Without a thing ShowUntilResolved throws.
 */
#include "meta/levelflow/ShopViewController.h"

#include "economy/inventory/InventoryGameItems.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/IShopViewFlowFactory.h"

#include <stdexcept>

namespace Client::ViewControllers {

using KorvaneModules::GameItems::GameItemsPackage;
using KorvaneModules::InventoryItems::InventoryGameItems;

ShopViewController::ShopViewController(Ref<IShopViewFlowFactory> shopViewFlowFactory)
    : shopViewFlowFactory(std::move(shopViewFlowFactory))
{
}

void ShopViewController::SetThingToPurchase(std::string id, int amount, int cost)
{
    wanted = Thing{std::move(id), amount, cost};
}

// Takes its arguments by value, so that the routine owns them: it may still run when the caller's
// own strings are gone. The local shop likewise keeps the controller alive while its routine is
// waited for.
Fibers::Routine ShopViewController::Visit(Ref<IViewControllerFactory> factory, std::string id, int amount, int cost)
{
    const auto shop = factory->CreateViewController<ShopViewController>();
    shop->SetThingToPurchase(std::move(id), amount, cost);
    co_yield shop->ShowUntilResolved();
}

Fibers::Routine ShopViewController::ShowUntilResolved()
{
    if (!wanted)
        throw std::logic_error("ShopViewController: SetThingToPurchase must be called before ShowUntilResolved.");
    co_yield shopViewFlowFactory->CreateFlow(CreateCoinPurchase(), false);
}

Ref<Shop::CoinPurchase> ShopViewController::CreateCoinPurchase() const
{
    // Called before SetThingToPurchase, this does not throw: the purchase then has an empty id,
    // amount 0 and cost 0.
    const Thing thing = wanted.value_or(Thing());
    return MakeRef<Shop::CoinPurchase>(
        thing.cost, GameItemsPackage({InventoryGameItems::AmountOf(thing.id, thing.amount)}));
}

} // namespace Client::ViewControllers

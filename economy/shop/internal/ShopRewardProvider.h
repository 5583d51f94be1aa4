#pragma once

#include "economy/inventory/IInventory.h"
#include "economy/shop/ShopPurchaseEvents.h"
#include "presentation/screens/IViewPresenter.h"
#include "presentation/screens/Screens.h"

namespace Client::Shop {

/// Lets what was bought fly to where it belongs on the main screen, in front of all dialogs. Over any other screen it
/// shows nothing.
class ShopRewardProvider final : public KorvaneModules::Shop::IShopRewardProvider {
public:
    ShopRewardProvider(Ref<IShopPurchaseEvents> events, Ref<::ScreenManagement::Screens> screens,
        Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory);

    void ShopPurchaseStarted(const Ref<Purchase>&) override { }
    Fibers::Routine ShowPurchaseReward(Ref<Purchase> purchase) override;

private:
    const Ref<IShopPurchaseEvents> events;
    const Ref<::ScreenManagement::Screens> screens;
    const Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
};

} // namespace Client::Shop

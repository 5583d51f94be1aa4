/*
 * Declares the system that supplies the shop with the parts specific to this game. Its public
 * fields are the parts it gives to other systems, filled once by the constructor and published by
 * Describe. A new part needs both a field and an entry there to be offered.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "economy/inventory/IInventory.h"
#include "economy/shop/PurchasePriceWidget.h"
#include "economy/shop/ShopPurchaseEvents.h"
#include "economy/shop/ShopViewPresentation.h"
#include "presentation/screens/Screens.h"

namespace Client::Shop {

/// This game's answers to what the shop leaves open.
class ClientShopSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    ClientShopSystem(const Ref<KorvaneModules::InventoryItems::IInventory>& inventory,
        const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter,
        const Ref<KorvaneModules::Purchasing::IPurchasePriceFormatter>& purchasePriceFormatter,
        const Ref<::ScreenManagement::Screens>& screens);

    Ref<KorvaneModules::Shop::IShopAssets> shopAssets;
    Ref<KorvaneModules::Shop::IShopEnoughCurrencyProvider> enoughCurrencyProvider;
    // Has to stay above shopRewardProvider, which is built from it.
    Ref<IShopPurchaseEvents> shopPurchaseEvents;
    Ref<KorvaneModules::Shop::IShopRewardProvider> shopRewardProvider;
    // Points to the same object as shopViewPresentation.
    Ref<IShopViewPresentationOverrider> shopViewPresentationOverrider;
    Ref<IShopViewPresentation> shopViewPresentation;

    static void Describe(TypeDescription<ClientShopSystem>& type);

private:
    // Held by value and not published, so it lives exactly as long as this system.
    PurchasePriceWidgetController priceWidgets;
};

} // namespace Client::Shop

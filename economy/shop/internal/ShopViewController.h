/*
 * Declares the controller of the shop's main view and the bundle of services it is made from. Run
 * drives the view, Close ends it from outside without animation, and BuyPressed reports a wish to
 * buy. The buying itself is left to whoever subscribes.
 */
#pragma once

#include "economy/shop/IControllerFactory.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "economy/shop/internal/PresentedView.h"
#include "fibers/Fiber.h"

namespace KorvaneModules::Shop {

/// What the controllers of the shop's views work with.
struct ShopViewServices {
    Ref<IShopViewPresentation> presentation;
    Ref<IShopAssets> assets;
    Ref<IShopConfigGetter> config;
    Ref<::Client::Shop::IShopItemFactoryIterator> itemFactories;
    Ref<IShopViewRefresher> refresher;
    Ref<IShopEntryAvailability> availability;
    Ref<IShopEntryPurchaseTracker> tracker;
    Ref<InAppPurchase::IProducts> products;
};

class ShopViewController final : public IShopViewController {
public:
    ShopViewController(ShopViewServices services, bool isShowingMore);

    Fibers::Routine Run() override;
    Fibers::Routine Close() override;
    Event<const Ref<Purchasing::Purchase>&>& BuyPressed() override { return buyPressed; }

private:
    void Refresh();
    void ToggleMore();
    void OnBuyPressed(const Ref<Purchasing::Purchase>& purchase);

    const ShopViewServices services;
    // Starts as the constructor was told and is flipped by ToggleMore.
    bool isShowingMore;
    // Ends the loop in Run and makes OnBuyPressed drop presses that come while the view is
    // closing.
    bool dismissed = false;
    // Copies of the entries in the view, replaced by each Refresh.
    std::vector<ShopEntry> shownEntries;
    Handle<IShopView> view;
    Engine::WeakRef<PresentedView> presented; // `Run` owns it
    Event<const Ref<Purchasing::Purchase>&> buyPressed;
    Fibers::Fiber fiber{Fibers::FiberBucket::Manual}; // for the list's entrance
};

} // namespace KorvaneModules::Shop

#pragma once

#include "economy/iap/IStore.h"
#include "economy/purchasing/IShop.h"
#include "economy/shop/IControllerFactory.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "economy/shop/ShopContent.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "fibers/Fiber.h"

namespace KorvaneModules::Shop {

/// Lets one visit in at a time: two fingers can press two ways into the shop at once.
struct ShopDoor {
    bool isOccupied = false;
};

struct ShopFlowServices {
    Ref<InAppPurchase::IProducts> products;
    Ref<InAppPurchase::IStore> store;
    Ref<IControllerFactory> controllers;
    Ref<Purchasing::IShop> shop;
    Ref<IShopEnoughCurrencyProvider> enoughCurrency;
    Ref<IShopRewardProvider> rewards;
    /// Shared by all visits.
    Ref<ShopDoor> door = MakeRef<ShopDoor>();
};

/// One visit to the shop. It outlasts the view until a purchase that is under way has shown its reward. Ended from
/// outside, it takes its views and that purchase along; what is paid after all arrives as a late delivery.
class ShopViewFlow : public Fibers::IFiberRunnable {
public:
    ShopViewFlow(ShopFlowServices services, Ref<Purchasing::Purchase> wantedPurchase, bool isShowingMore);

    Fibers::Routine Run() override;
    void OnExit() override;

protected:
    /// In the frame in which the rewards were delivered.
    virtual void OnPurchased(const Ref<Purchasing::Purchase>& purchase) { }

private:
    Fibers::Routine ShowViews();
    Fibers::Routine WaitForProducts(InAppPurchase::Box<InAppPurchase::Results::Result> result);
    Fibers::Routine Buy(Ref<Purchasing::Purchase> purchase);

    const ShopFlowServices services;
    const Ref<Purchasing::Purchase> wantedPurchase;
    const bool isShowingMore;
    Ref<IShopViewController> shopViewController;
    Fibers::Fiber shopPurchaseFiber;
};

/// A visit whose purchases count towards the limits of their entries.
class ShopEntryViewFlow final : public ShopViewFlow {
public:
    ShopEntryViewFlow(ShopFlowServices services, Ref<IShopEntryPurchaseTracker> tracker,
        Ref<Purchasing::Purchase> wantedPurchase, bool isShowingMore);

private:
    void OnPurchased(const Ref<Purchasing::Purchase>& purchase) override;

    const Ref<IShopEntryPurchaseTracker> tracker;
};

class ShopViewFlowFactory final : public IShopViewFlowFactory {
public:
    ShopViewFlowFactory(ShopFlowServices services, Ref<IShopEntryPurchaseTracker> tracker);

    Ref<Fibers::IFiberRunnable> CreateFlow(Ref<Purchasing::Purchase> wantedPurchase, bool isShowingMore) override;

private:
    const ShopFlowServices services;
    const Ref<IShopEntryPurchaseTracker> tracker;
};

} // namespace KorvaneModules::Shop

#pragma once

#include "economy/iap/IProducts.h"
#include "economy/iap/internal/PlatformSpecifics.h"
#include "fibers/Fiber.h"

namespace KorvaneModules::InAppPurchase {

/// Brings the store's titles and prices into the catalogue.
class ProductUpdater {
public:
    ProductUpdater(Ref<IStoreRequestFactory> requestFactory, Ref<IProducts> products);

    /// After every answer of the store, also one that confirmed nothing.
    Event<>& StoreProductsUpdated() { return storeProductsUpdated; }
    /// Fails at once while another update runs.
    Fibers::Routine UpdateProducts(Box<Results::Result> result);
    /// Without store-ready products it waits so many seconds for an update: the running one, or one of its own.
    Fibers::Routine EnsureStoreProductsIsReceived(float maxWaitTime, Box<Results::Result> result);

private:
    const Ref<IStoreRequestFactory> requestFactory;
    const Ref<IProducts> products;
    Event<> storeProductsUpdated;
    bool isInProgress = false;
    Fibers::Fiber fiber;
};

} // namespace KorvaneModules::InAppPurchase

#pragma once

#include "economy/iap/IProducts.h"
#include "economy/iap/internal/IAPLogger.h"
#include "economy/iap/internal/PlatformSpecifics.h"
#include "economy/iap/internal/Timeout.h"
#include "fibers/Fiber.h"

namespace KorvaneModules::InAppPurchase {

/// Brings the store's titles and prices into the catalogue.
class IProductUpdater {
public:
    virtual ~IProductUpdater() = default;

    /// After every answer of the store, also one that confirmed nothing.
    virtual Event<>& StoreProductsUpdated() = 0;
    /// Fails at once while another update runs.
    virtual Fibers::Routine UpdateProducts(Box<Results::Result> result) = 0;
    /// Without store-ready products it waits so many seconds for an update: the running one, or one of its own.
    virtual Fibers::Routine EnsureStoreProductsIsReceived(float maxWaitTime, Box<Results::Result> result) = 0;
};

class ProductUpdater final : public IProductUpdater {
public:
    ProductUpdater(Ref<IStoreRequestFactory> requestFactory, Ref<IProducts> products, Ref<Utils::ITimeout> timeout,
        Ref<Logging::IIAPLogger> logger);

    Event<>& StoreProductsUpdated() override { return storeProductsUpdated; }
    Fibers::Routine UpdateProducts(Box<Results::Result> result) override;
    Fibers::Routine EnsureStoreProductsIsReceived(float maxWaitTime, Box<Results::Result> result) override;

private:
    const Ref<IStoreRequestFactory> requestFactory;
    const Ref<IProducts> products;
    const Ref<Utils::ITimeout> timeout;
    const Ref<Logging::IIAPLogger> logger;
    Event<> storeProductsUpdated;
    bool isInProgress = false;
    Fibers::Fiber fiber;
};

} // namespace KorvaneModules::InAppPurchase

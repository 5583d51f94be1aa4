#pragma once

#include "economy/iap/internal/ActivePurchaseCompletedNotifier.h"
#include "economy/iap/internal/ProductUpdater.h"
#include "economy/iap/internal/Purchaser.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::InAppPurchase {

/// Holds the store's deliveries until the boot is over, the products are known and no purchase is with the store.
class DeferredPurchaseScheduler final : public IActivePurchaseCompletedObserver {
public:
    DeferredPurchaseScheduler(Ref<Purchaser> purchaser, IStoreEventListener& storeEventListener,
        ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, ProductUpdater& productUpdater);

    Event<const Data::PurchaseEventData&>& DeferredPurchaseReady() { return deferredPurchaseReady; }
    void PurchaseSucceeded(const Data::PurchaseEventData& purchase);
    /// Hands on all but that purchase's own delivery.
    void OnActivePurchaseCompleted(const Data::PurchaseEventData& completed) override;

private:
    void HandOnIfDue();
    void HandOn();

    const Ref<Purchaser> purchaser;
    /// By transaction id, in the order of arrival.
    OrderedMap<std::string, Data::PurchaseEventData> unprocessed;
    bool isBootCompleted = false;
    bool areProductsUpdated = false;
    Event<const Data::PurchaseEventData&> deferredPurchaseReady;
    Subscription delivered;
    Subscription bootCompleted;
    Subscription productsUpdated;
};

} // namespace KorvaneModules::InAppPurchase

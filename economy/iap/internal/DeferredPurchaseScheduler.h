#pragma once

#include "economy/iap/internal/ActivePurchaseCompletedNotifier.h"
#include "economy/iap/internal/ProductUpdater.h"
#include "economy/iap/internal/Purchaser.h"
#include "fibers/Fiber.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::InAppPurchase {

/// Holds the store's deliveries until the boot is over, the products are known and no purchase is with the store.
class IDeferredPurchaseScheduler {
public:
    virtual ~IDeferredPurchaseScheduler() = default;

    virtual Event<const Data::PurchaseEventData&>& DeferredPurchaseReady() = 0;
    virtual void PurchaseSucceeded(const Data::PurchaseEventData& purchase) = 0;
};

class DeferredPurchaseScheduler final : public IDeferredPurchaseScheduler, public IActivePurchaseCompletedObserver {
public:
    DeferredPurchaseScheduler(Ref<IPurchaser> purchaser, IStoreEventListener& storeEventListener,
        ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, IProductUpdater& productUpdater);

    Event<const Data::PurchaseEventData&>& DeferredPurchaseReady() override { return deferredPurchaseReady; }
    void PurchaseSucceeded(const Data::PurchaseEventData& purchase) override;
    /// Hands on all but that purchase's own delivery, in the next frame: by then its record is settled. That of a try
    /// which the store has refused would claim the payment for which it was refused.
    void OnActivePurchaseCompleted(const Data::PurchaseEventData& completed) override;

private:
    void HandOnIfDue();
    void HandOn();
    Fibers::Routine HandOnInNextFrame();

    const Ref<IPurchaser> purchaser;
    /// By transaction id, in the order of arrival.
    OrderedMap<std::string, Data::PurchaseEventData> unprocessed;
    bool isBootCompleted = false;
    bool areProductsUpdated = false;
    Event<const Data::PurchaseEventData&> deferredPurchaseReady;
    Subscription delivered;
    Subscription bootCompleted;
    Subscription productsUpdated;
    Fibers::Fiber fiber;
};

} // namespace KorvaneModules::InAppPurchase

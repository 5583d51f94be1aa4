/*
 * Queues the store's deliveries by transaction id and raises them as one batch when both start-up
 * flags are set and the purchaser is idle. A delivery, the end of the boot and the product update
 * each lead to HandOnIfDue, so the three may come in whatever order. The end of the active
 * purchase goes straight to HandOn, one frame later.
 */
#include "economy/iap/internal/DeferredPurchaseScheduler.h"

#include "economy/iap/internal/IAPLogger.h"

namespace KorvaneModules::InAppPurchase {

DeferredPurchaseScheduler::DeferredPurchaseScheduler(Ref<IPurchaser> purchaser, IStoreEventListener& storeEventListener,
    ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, IProductUpdater& productUpdater)
    : purchaser(std::move(purchaser))
{
    delivered = storeEventListener.PurchaseSucceededEvent().Subscribe(
        [this](const Data::PurchaseEventData& purchase) { PurchaseSucceeded(purchase); });
    bootCompleted = lifeCycleEvents.BootCompleted().Subscribe([this] {
        isBootCompleted = true;
        HandOnIfDue();
    });
    productsUpdated = productUpdater.StoreProductsUpdated().Subscribe([this] {
        areProductsUpdated = true;
        HandOnIfDue();
    });
}

void DeferredPurchaseScheduler::PurchaseSucceeded(const Data::PurchaseEventData& purchase)
{
    KorvaneLogging::Log::Info(
        Logging::InAppPurchaseCategory(), [&] { return "The store has delivered " + purchase.ProductIdentifier; });
    // A payment that is delivered again while it waits has the same id, so it is queued once.
    unprocessed.TryAdd(purchase.TransactionData->Id(), purchase);
    HandOnIfDue();
}

void DeferredPurchaseScheduler::OnActivePurchaseCompleted(const Data::PurchaseEventData& completed)
{
    unprocessed.Remove(completed.TransactionData->Id());
    fiber.Start(HandOnInNextFrame());
}

Fibers::Routine DeferredPurchaseScheduler::HandOnInNextFrame()
{
    co_yield Fibers::NextFrame;
    HandOn();
}

void DeferredPurchaseScheduler::HandOnIfDue()
{
    if (isBootCompleted && areProductsUpdated && !purchaser->IsProcessing())
        HandOn();
}

void DeferredPurchaseScheduler::HandOn()
{
    // The queue is emptied before the first event goes out: a handler that causes another delivery
    // adds to the new map, not to the one being walked.
    for (const auto& [id, purchase] : std::exchange(unprocessed, {}))
        deferredPurchaseReady.Raise(purchase);
}

} // namespace KorvaneModules::InAppPurchase

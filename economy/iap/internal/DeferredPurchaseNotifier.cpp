/*
 * Takes late payments from the scheduler and passes each to the observers that can handle it. A
 * payment that was already granted is only settled; for others the takers are gathered, the
 * payment is reported, the active mark is removed, and then the takers give the goods. Observers
 * have to register before the boot completes, or RequireObserver throws.
 */
#include "economy/iap/internal/DeferredPurchaseNotifier.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::InAppPurchase {

// The subscriptions are declared after the fields their callbacks use, so these exist before a
// payment can come in and outlive the subscriptions.
DeferredPurchaseNotifier::DeferredPurchaseNotifier(IDeferredPurchaseScheduler& scheduler,
    ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, Ref<Data::IActivePurchases> activePurchases,
    Ref<Analytics::IAnalyticsReporter> reporter, Ref<IUser> user, Ref<GrantedTransactions> grantedTransactions)
    : activePurchases(std::move(activePurchases))
    , reporter(std::move(reporter))
    , user(std::move(user))
    , grantedTransactions(std::move(grantedTransactions))
    , purchaseReady(scheduler.DeferredPurchaseReady().Subscribe([this](const auto& purchase) { HandOn(purchase); }))
    , bootCompleted(lifeCycleEvents.BootCompleted().Subscribe([this] { RequireObserver(); }))
{
}

void DeferredPurchaseNotifier::HandOn(const Data::PurchaseEventData& purchase)
{
    if (grantedTransactions->WasGranted(purchase.TransactionData))
        return grantedTransactions->Settle(purchase.TransactionData);

    // Gathered before anything is given, since giving can close the very record that makes an
    // observer say yes.
    std::vector<Ref<IDeferredPurchaseObserver>> takers;
    for (const Ref<IDeferredPurchaseObserver>& observer : observers) {
        if (observer->CanHandlePurchase(purchase))
            takers.push_back(observer);
    }
    if (takers.empty()) {
        // Checked only when there are no takers, so a payment left over earlier is still handed on
        // once an observer can handle it.
        if (unhandled.Contains(purchase.TransactionData->Id()))
            return;
        unhandled.Add(purchase.TransactionData->Id());
    } else {
        Analytics::ReportIfFirst(purchase, *user, *reporter);
    }

    // Has to read the active mark before it is removed below. A payment with neither a taker nor a
    // mark gets only the deferred report, with a count of 0.
    if (!takers.empty() || activePurchases->HasActivePurchase(purchase.ProductIdentifier))
        reporter->LogCompletedStorePurchase(purchase);
    activePurchases->Remove(purchase.ProductIdentifier);
    for (const Ref<IDeferredPurchaseObserver>& taker : takers)
        taker->GivePurchaseRewards(purchase);
    reporter->LogDeferredPurchase(purchase, static_cast<int32_t>(takers.size()));
}

void DeferredPurchaseNotifier::RequireObserver() const
{
    if (ObserverCount() == 0) {
        throw std::logic_error("No Deferred IAP Observer is registered, please add one or more through the "
                               "IDeferredPurchaseNotifier.Regiser().");
    }
}

} // namespace KorvaneModules::InAppPurchase

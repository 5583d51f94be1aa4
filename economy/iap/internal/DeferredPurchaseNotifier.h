#pragma once

#include "economy/iap/GrantedTransactions.h"
#include "economy/iap/IDeferredPurchaseNotifier.h"
#include "economy/iap/internal/ActivePurchases.h"
#include "economy/iap/internal/DeferredPurchaseScheduler.h"

namespace KorvaneModules::InAppPurchase {

/// Hands each late payment to the observers, once. One that nobody takes stays unconfirmed.
class DeferredPurchaseNotifier final : public IDeferredPurchaseNotifier {
public:
    DeferredPurchaseNotifier(IDeferredPurchaseScheduler& scheduler,
        ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, Ref<Data::IActivePurchases> activePurchases,
        Ref<Analytics::IAnalyticsReporter> reporter, Ref<IUser> user, Ref<GrantedTransactions> grantedTransactions);

    void Register(Ref<IDeferredPurchaseObserver> observer) override { observers.Add(observer); }
    size_t ObserverCount() const { return observers.Count(); }

private:
    void HandOn(const Data::PurchaseEventData& purchase);
    void RequireObserver() const;

    const Ref<Data::IActivePurchases> activePurchases;
    const Ref<Analytics::IAnalyticsReporter> reporter;
    const Ref<IUser> user;
    const Ref<GrantedTransactions> grantedTransactions;
    OrderedSet<Ref<IDeferredPurchaseObserver>> observers;
    /// Transactions that nobody took. The store keeps delivering them; one report in a run is enough.
    OrderedSet<std::string> unhandled;
    Subscription purchaseReady;
    Subscription bootCompleted;
};

} // namespace KorvaneModules::InAppPurchase

/*
 * Tells the registered observers how a request to the store ended. NotifyAll builds one
 * PurchaseEventData from the product and the result, and hands that same object to each observer
 * in the set.
 */
#pragma once

#include "economy/iap/Results.h"

namespace KorvaneModules::InAppPurchase {

class IActivePurchaseCompletedObserver {
public:
    virtual ~IActivePurchaseCompletedObserver() = default;

    /// After every request to the store, whatever its status.
    virtual void OnActivePurchaseCompleted(const Data::PurchaseEventData& completed) = 0;
};

class IActivePurchaseCompletedNotifier {
public:
    virtual ~IActivePurchaseCompletedNotifier() = default;

    virtual size_t ObserverCount() const = 0;
    /// An observer that registers twice is still told only once.
    virtual void Register(const Ref<IActivePurchaseCompletedObserver>& observer) = 0;
    // The product supplies the identifier; session, transaction and status come from the result.
    virtual void NotifyAll(const InAppProduct& product, const Results::PurchaseResult& result) const = 0;
};

class ActivePurchaseCompletedNotifier final : public IActivePurchaseCompletedNotifier {
public:
    size_t ObserverCount() const override { return observers.Count(); }
    void Register(const Ref<IActivePurchaseCompletedObserver>& observer) override { observers.Add(observer); }
    void NotifyAll(const InAppProduct& product, const Results::PurchaseResult& result) const override
    {
        // The error text isn't passed on, so observers have to go by the status. EconomyChangeId
        // isn't set here and stays empty.
        const Data::PurchaseEventData completed{
            product.Identifier(), result.SessionId, result.TransactionData, result.Status};
        for (const Ref<IActivePurchaseCompletedObserver>& observer : observers)
            observer->OnActivePurchaseCompleted(completed);
    }

private:
    // The interface has no call that takes an observer out, so one that is registered stays for
    // the notifier's lifetime.
    OrderedSet<Ref<IActivePurchaseCompletedObserver>> observers;
};

} // namespace KorvaneModules::InAppPurchase

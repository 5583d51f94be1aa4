#pragma once

#include "economy/iap/Results.h"

namespace KorvaneModules::InAppPurchase {

class IActivePurchaseCompletedObserver {
public:
    virtual ~IActivePurchaseCompletedObserver() = default;

    /// After every request to the store, whatever its status.
    virtual void OnActivePurchaseCompleted(const Data::PurchaseEventData& completed) = 0;
};

class ActivePurchaseCompletedNotifier {
public:
    size_t ObserverCount() const { return observers.Count(); }
    void Register(const Ref<IActivePurchaseCompletedObserver>& observer) { observers.Add(observer); }
    void NotifyAll(const InAppProduct& product, const Results::PurchaseResult& result) const
    {
        const Data::PurchaseEventData completed{
            product.Identifier(), result.SessionId, result.TransactionData, result.Status};
        for (const Ref<IActivePurchaseCompletedObserver>& observer : observers)
            observer->OnActivePurchaseCompleted(completed);
    }

private:
    OrderedSet<Ref<IActivePurchaseCompletedObserver>> observers;
};

} // namespace KorvaneModules::InAppPurchase

#pragma once

#include "economy/iap/Results.h"

namespace KorvaneModules::InAppPurchase {

/// Gives the goods of payments that arrive outside their purchase.
class IDeferredPurchaseObserver {
public:
    virtual ~IDeferredPurchaseObserver() = default;

    virtual bool CanHandlePurchase(const Data::PurchaseEventData& purchase) const = 0;
    /// Ends with `GrantedTransactions::Settle`.
    virtual void GivePurchaseRewards(const Data::PurchaseEventData& purchase) = 0;
};

class IDeferredPurchaseNotifier {
public:
    virtual ~IDeferredPurchaseNotifier() = default;

    /// Before the boot is completed, which throws when there is none.
    virtual void Register(Ref<IDeferredPurchaseObserver> observer) = 0;
};

} // namespace KorvaneModules::InAppPurchase

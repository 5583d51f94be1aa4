#pragma once

#include "economy/iap/Results.h"

namespace KorvaneModules::InAppPurchase {

/// Gives the goods of payments that arrive outside their purchase.
class IDeferredPurchaseObserver {
public:
    virtual ~IDeferredPurchaseObserver() = default;

    virtual bool CanHandlePurchase(const Data::PurchaseEventData& purchase) const = 0;
    /// The observer ends this with `GrantedTransactions::Settle`.
    virtual void GivePurchaseRewards(const Data::PurchaseEventData& purchase) = 0;
};

class IDeferredPurchaseNotifier {
public:
    virtual ~IDeferredPurchaseNotifier() = default;

    /// Call it before the boot is completed: when nobody has registered by then, the game's wiring is at fault, and
    /// that throws.
    virtual void Register(Ref<IDeferredPurchaseObserver> observer) = 0;
};

} // namespace KorvaneModules::InAppPurchase

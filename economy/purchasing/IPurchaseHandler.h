#pragma once

#include "economy/purchasing/Purchase.h"
#include "economy/purchasing/Results.h"
#include "fibers/Routine.h"

namespace KorvaneModules::Purchasing {

/// Charges the player for one class of purchases. The shop delivers the rewards.
class IPurchaseHandler {
public:
    virtual ~IPurchaseHandler() = default;

    /// Exactly this class, none derived from it.
    virtual Engine::TypeId PurchaseType() const = 0;
    virtual Fibers::Routine Purchase(std::string economyChangeId, Ref<Purchasing::Purchase> purchase,
        std::optional<std::string> analyticsTag, Ref<ResultBox<CompletedPurchaseResult>> result) = 0;
    /// Called after a successful payment, in the same step, when all rewards that could be delivered are in.
    virtual void OnRewardsDelivered(const std::string& economyChangeId) { }
};

/// A handler that is one of several stores for its class of purchases.
class ISupportingStore {
public:
    virtual ~ISupportingStore() = default;

    virtual std::string StoreId() const = 0;
    virtual bool SupportsPurchase(const Purchase& purchase) const = 0;
};

} // namespace KorvaneModules::Purchasing

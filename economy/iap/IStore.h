#pragma once

#include "economy/iap/Results.h"
#include "fibers/Routine.h"

namespace KorvaneModules::InAppPurchase {

/// Whether the player has ever paid real money.
class IUser {
public:
    virtual ~IUser() = default;

    virtual bool IsPayingUser() const = 0;
    virtual void MarkAsPayingUser() = 0;
    virtual void MarkAsNotPayingUser() = 0;
};

/// The front of the platform's store: one purchase at a time. It takes the money and gives nothing; features buy
/// through `IShop`.
class IStore {
public:
    virtual ~IStore() = default;

    virtual Event<const Results::SucceededPurchase&>& PurchaseSucceededEvent() = 0;
    virtual bool IsSessionActive() const = 0;
    virtual Ref<IUser> User() const = 0;
    /// Waits for the player at the store's sheet without a limit.
    virtual Fibers::Routine Purchase(
        Ref<InAppProduct> product, Box<Results::PurchaseResult> result, std::string economyChangeId) = 0;
    /// Asks the store for titles and prices; it gets 15 seconds to start.
    virtual Fibers::Routine UpdateStoreProducts(Box<Results::Result> result) = 0;
};

} // namespace KorvaneModules::InAppPurchase

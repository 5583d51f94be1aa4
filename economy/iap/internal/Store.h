/*
 * Declares the store of in-app purchases, whose purchase and product update are fiber routines
 * that take a box for their result. Its collaborators arrive in one bundle and stay fixed for the
 * store's life, while the event for succeeded purchases belongs to the store itself.
 */
#pragma once

#include "economy/iap/internal/ActivePurchaseCompletedNotifier.h"
#include "economy/iap/internal/ActivePurchases.h"
#include "economy/iap/internal/ProductUpdater.h"
#include "economy/iap/internal/Purchaser.h"

namespace KorvaneModules::InAppPurchase {

class Store final : public IStore {
public:
    // Fields of one struct can be filled by name, which keeps eight references from being mixed up
    // in a long argument list.
    struct Parts {
        Ref<IStoreInitializer> initializer;
        Ref<IPurchaser> purchaser;
        Ref<IProductUpdater> productUpdater;
        Ref<IUser> user;
        Ref<Analytics::IAnalyticsReporter> reporter;
        Ref<Data::IActivePurchases> activePurchases;
        Ref<IActivePurchaseCompletedNotifier> completedNotifier;
        Ref<IActiveSessionId> activeSessionId;
    };

    explicit Store(Parts parts);

    Event<const Results::SucceededPurchase&>& PurchaseSucceededEvent() override { return purchaseSucceeded; }
    // Nothing is stored here: the id is read again with each call, and an empty one means no
    // session.
    bool IsSessionActive() const override { return !parts.activeSessionId->SessionId().empty(); }
    Ref<IUser> User() const override { return parts.user; }
    Fibers::Routine Purchase(
        Ref<InAppProduct> product, Box<Results::PurchaseResult> result, std::string economyChangeId) override;
    Fibers::Routine UpdateStoreProducts(Box<Results::Result> result) override;

private:
    void Complete(const Data::PurchaseSession& session, const Results::PurchaseResult& result,
        const std::string& economyChangeId);

    const Parts parts;
    Event<const Results::SucceededPurchase&> purchaseSucceeded;
};

} // namespace KorvaneModules::InAppPurchase

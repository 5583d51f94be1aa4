/*
 * Declares the observer that turns late payments into goods, with the purchase book as its source
 * for what a payment is to bring.
 */
#pragma once

#include "economy/iap/IDeferredPurchaseNotifier.h"
#include "economy/iap/internal/PurchaseBook.h"
#include "economy/items/IGameItemsDistributor.h"
#include "economy/purchasing/IAnalyticsReporter.h"

namespace KorvaneModules::IAPPurchasing {

/// Gives the goods of a payment that arrives outside its purchase.
class DeferredIapPurchases final : public InAppPurchase::IDeferredPurchaseObserver {
public:
    DeferredIapPurchases(Ref<PurchaseBook> book, Ref<ICompletedDeferredPurchases> completed,
        Ref<GameItems::IGameItemsDistributor> distributor, Ref<Purchasing::Analytics::IAnalyticsReporter> reporter);

    // Yes as long as the book finds a record for the product.
    bool CanHandlePurchase(const InAppPurchase::Data::PurchaseEventData& purchase) const override;
    // Gives nothing when the book has no record for the product.
    void GivePurchaseRewards(const InAppPurchase::Data::PurchaseEventData& purchase) override;

private:
    // Asked for the record, and told to close it once the goods are distributed.
    const Ref<PurchaseBook> book;
    const Ref<ICompletedDeferredPurchases> completed;
    const Ref<GameItems::IGameItemsDistributor> distributor;
    // The reporter of the Purchasing module, not the one in InAppPurchase::Analytics.
    const Ref<Purchasing::Analytics::IAnalyticsReporter> reporter;
};

} // namespace KorvaneModules::IAPPurchasing

#pragma once

#include "economy/iap/IProducts.h"
#include "economy/iap/IPurchaseFlow.h"
#include "economy/iap/internal/PurchaseBook.h"
#include "economy/purchasing/IPurchaseHandler.h"

namespace KorvaneModules::IAPPurchasing {

/// Charges real money. The shop delivers the rewards, and only then is the payment confirmed to the store.
class IAPPurchaseHandler final : public Purchasing::IPurchaseHandler {
public:
    IAPPurchaseHandler(Ref<InAppPurchase::IProducts> products, Ref<InAppPurchase::IPurchaseFlowFactory> flowFactory,
        Ref<PurchaseBook> book);

    Engine::TypeId PurchaseType() const override { return typeid(IAPPurchase); }
    Fibers::Routine Purchase(std::string economyChangeId, Ref<Purchasing::Purchase> purchase,
        std::optional<std::string> analyticsTag,
        Ref<Purchasing::ResultBox<Purchasing::CompletedPurchaseResult>> result) override;
    void OnRewardsDelivered(const std::string& economyChangeId) override;

private:
    struct Paid {
        Ref<SerializablePurchase> record;
        Ref<Purchasing::Purchase> purchase;
        Ref<InAppPurchase::Data::ITransactionData> transaction;
    };

    const Ref<InAppPurchase::IProducts> products;
    const Ref<InAppPurchase::IPurchaseFlowFactory> flowFactory;
    const Ref<PurchaseBook> book;
    /// By economy change id, until the rewards are in.
    OrderedMap<std::string, Paid> paid;
};

} // namespace KorvaneModules::IAPPurchasing

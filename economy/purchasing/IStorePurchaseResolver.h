#pragma once

#include "economy/purchasing/IPurchaseHandler.h"

namespace KorvaneModules::Purchasing {

struct StorePurchaseOffer {
    Ref<Purchasing::Purchase> Purchase;
    std::vector<Ref<ISupportingStore>> Stores;
};

struct StorePurchaseResult {
    std::string StoreId;
    /// Takes the place of the one that was offered.
    Ref<Purchasing::Purchase> Purchase;
};

/// Picks the store for a purchase that several handlers could serve. An empty box calls the purchase off.
class IStorePurchaseResolver {
public:
    virtual ~IStorePurchaseResolver() = default;

    virtual Fibers::Routine Resolve(StorePurchaseOffer offer, Ref<ResultBox<StorePurchaseResult>> result) = 0;
};

/// Takes the first store.
class DefaultStorePurchaseResolver final : public IStorePurchaseResolver {
public:
    Fibers::Routine Resolve(StorePurchaseOffer offer, Ref<ResultBox<StorePurchaseResult>> result) override
    {
        if (!offer.Stores.empty())
            result->value = {offer.Stores.front()->StoreId(), offer.Purchase};
        co_return;
    }
};

} // namespace KorvaneModules::Purchasing

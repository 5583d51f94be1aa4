#pragma once

#include "economy/iap/IShopOffers.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"

namespace KorvaneModules::Shop {

/// The shop's entries as those see them who grant what was paid for.
class ShopOffers final : public IAPPurchasing::IShopOffers {
public:
    ShopOffers(Ref<IShopConfigGetter> config, Ref<IShopEntryPurchaseTracker> tracker);

    Ref<IAPPurchasing::IAPPurchase> FindOffer(const std::string& productId) const override;
    void CountPurchase(
        const IAPPurchasing::SerializablePurchase& paid, const Ref<Purchasing::Purchase>& purchase) override;

private:
    std::vector<Ref<IAPPurchasing::IAPPurchase>> OffersOf(const std::string& productId) const;

    const Ref<IShopConfigGetter> config;
    const Ref<IShopEntryPurchaseTracker> tracker;
};

} // namespace KorvaneModules::Shop

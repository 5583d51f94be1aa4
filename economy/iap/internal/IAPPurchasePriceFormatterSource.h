/*
 * Declares the price source for purchases with real money, which the purchasing module selects by
 * PurchaseType and asks for text or numbers.
 */
#pragma once

#include "economy/iap/IAPPurchase.h"
#include "economy/iap/IProducts.h"
#include "economy/purchasing/IPurchasePriceFormatter.h"

namespace KorvaneModules::IAPPurchasing {

/// The store's prices: "-" and 0 for a product that it hasn't confirmed.
class IAPPurchasePriceFormatterSource final : public Purchasing::IPurchasePriceFormatterSource {
public:
    explicit IAPPurchasePriceFormatterSource(Ref<InAppPurchase::IProducts> products);

    Engine::TypeId PurchaseType() const override { return typeid(IAPPurchase); }
    std::string GetFormattedPrice(const Purchasing::Purchase& purchase) const override;
    float GetPrice(const Purchasing::Purchase& purchase) const override;
    // Spreads the price evenly over the item rewards, whatever their kinds.
    float GetPricePerItem(const Purchasing::Purchase& purchase) const override;

private:
    // Null if the purchase isn't an IAPPurchase or its product isn't found; the callers turn that
    // into their fallback values.
    Ref<InAppPurchase::InAppProduct> ProductOf(const Purchasing::Purchase& purchase) const;

    const Ref<InAppPurchase::IProducts> products;
};

} // namespace KorvaneModules::IAPPurchasing

/*
 * Answers price questions by finding the store product behind a purchase. All three go through
 * ProductOf, whose null stands both for an unknown product and for a purchase of another type.
 */
#include "economy/iap/internal/IAPPurchasePriceFormatterSource.h"

namespace KorvaneModules::IAPPurchasing {

IAPPurchasePriceFormatterSource::IAPPurchasePriceFormatterSource(Ref<InAppPurchase::IProducts> products)
    : products(std::move(products))
{
}

std::string IAPPurchasePriceFormatterSource::GetFormattedPrice(const Purchasing::Purchase& purchase) const
{
    const auto product = ProductOf(purchase);
    return product ? product->FormattedPrice() : "-";
}

float IAPPurchasePriceFormatterSource::GetPrice(const Purchasing::Purchase& purchase) const
{
    const auto product = ProductOf(purchase);
    return product ? static_cast<float>(product->GetParsedLocalPrice()) : 0.0f;
}

float IAPPurchasePriceFormatterSource::GetPricePerItem(const Purchasing::Purchase& purchase) const
{
    // Amounts are added up, not entries: rewards of 3 and 2 at a price of 10 give 2 per item.
    // Without items the sum is 0, and the full price is returned instead of dividing by it.
    int64_t count = 0;
    for (const GameItems::GameItemAmount& reward : purchase.Rewards.Items)
        count += reward.Amount;
    return count == 0 ? GetPrice(purchase) : GetPrice(purchase) / static_cast<float>(count);
}

Ref<InAppPurchase::InAppProduct> IAPPurchasePriceFormatterSource::ProductOf(const Purchasing::Purchase& purchase) const
{
    const auto* const forMoney = dynamic_cast<const IAPPurchase*>(&purchase);
    return forMoney ? products->GetProductFromIdentifier(forMoney->FullIAPIdentifier()) : nullptr;
}

} // namespace KorvaneModules::IAPPurchasing

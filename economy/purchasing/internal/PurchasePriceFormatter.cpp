/*
 * Answers price questions by passing each one to the source registered for the type of the
 * purchase.
 */
#include "economy/purchasing/internal/PurchasePriceFormatter.h"

#include <stdexcept>

namespace KorvaneModules::Purchasing {

void PurchasePriceFormatter::RegisterPriceFormatter(Ref<IPurchasePriceFormatterSource> source)
{
    // Read before the call below, because argument order is unspecified and the source might
    // already have been moved from.
    const Engine::TypeId purchaseType = source->PurchaseType();
    if (!sources.TryAdd(purchaseType, std::move(source)))
        throw std::invalid_argument("Only one IPurchasePriceFormatterSource can be registered per $Purchase type");
}

std::string PurchasePriceFormatter::GetFormattedPrice(const Purchase& purchase) const
{
    // The type has to match exactly: a source registered for a base type is not found for a
    // derived purchase.
    const auto* const source = sources.Find(typeid(purchase));
    return source ? (*source)->GetFormattedPrice(purchase) : "";
}

float PurchasePriceFormatter::GetPrice(const Purchase& purchase) const
{
    const auto* const source = sources.Find(typeid(purchase));
    // An unregistered type gives zero, the same number as a free purchase.
    return source ? (*source)->GetPrice(purchase) : 0.0f;
}

float PurchasePriceFormatter::GetPricePerItem(const Purchase& purchase) const
{
    const auto* const source = sources.Find(typeid(purchase));
    return source ? (*source)->GetPricePerItem(purchase) : 0.0f;
}

} // namespace KorvaneModules::Purchasing

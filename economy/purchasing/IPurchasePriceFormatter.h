#pragma once

#include "economy/purchasing/Purchase.h"

namespace KorvaneModules::Purchasing {

/// Knows the prices of one class of purchases.
class IPurchasePriceFormatterSource {
public:
    virtual ~IPurchasePriceFormatterSource() = default;

    /// Exactly this class, none derived from it.
    virtual Engine::TypeId PurchaseType() const = 0;
    virtual std::string GetFormattedPrice(const Purchase& purchase) const = 0;
    virtual float GetPrice(const Purchase& purchase) const = 0;
    virtual float GetPricePerItem(const Purchase& purchase) const = 0;
};

/// The price of any purchase, however it is paid: the empty text and 0 for a class without a source.
class IPurchasePriceFormatter {
public:
    virtual ~IPurchasePriceFormatter() = default;

    /// Throws when its class has one.
    virtual void RegisterPriceFormatter(Ref<IPurchasePriceFormatterSource> source) = 0;
    virtual std::string GetFormattedPrice(const Purchase& purchase) const = 0;
    virtual float GetPrice(const Purchase& purchase) const = 0;
    virtual float GetPricePerItem(const Purchase& purchase) const = 0;
};

} // namespace KorvaneModules::Purchasing

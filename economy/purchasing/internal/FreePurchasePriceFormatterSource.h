/*
 * Supplies the price of a FreePurchase, which is a localized word as text and zero as a number.
 */
#pragma once

#include "assets/localization/L.h"
#include "economy/purchasing/IPurchasePriceFormatter.h"

namespace KorvaneModules::Purchasing {

class FreePurchasePriceFormatterSource final : public IPurchasePriceFormatterSource {
public:
    Engine::TypeId PurchaseType() const override { return typeid(FreePurchase); }
    // Looked up on each call, so no translated text is kept here.
    std::string GetFormattedPrice(const Purchase&) const override { return L::Get("Free"); }
    float GetPrice(const Purchase&) const override { return 0.0f; }
    float GetPricePerItem(const Purchase&) const override { return 0.0f; }
};

} // namespace KorvaneModules::Purchasing

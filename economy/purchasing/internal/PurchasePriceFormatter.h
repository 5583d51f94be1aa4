/*
 * Declares the price formatter, a registry of sources that has to be filled before prices are
 * asked for.
 */
#pragma once

#include "economy/purchasing/IPurchasePriceFormatter.h"

namespace KorvaneModules::Purchasing {

class PurchasePriceFormatter final : public IPurchasePriceFormatter {
public:
    void RegisterPriceFormatter(Ref<IPurchasePriceFormatterSource> source) override;
    std::string GetFormattedPrice(const Purchase& purchase) const override;
    float GetPrice(const Purchase& purchase) const override;
    float GetPricePerItem(const Purchase& purchase) const override;

private:
    // Keyed by the type each source names itself, with one source per type.
    OrderedMap<Engine::TypeId, Ref<IPurchasePriceFormatterSource>> sources;
};

} // namespace KorvaneModules::Purchasing

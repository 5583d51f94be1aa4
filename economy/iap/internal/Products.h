/*
 * Declares the catalogue with its two maps, one filled from the config and one from the store's
 * answers; only products in the second can be looked up by identifier.
 */
#pragma once

#include "economy/iap/IProducts.h"

namespace KorvaneModules::InAppPurchase {

class Products final : public IProducts {
public:
    Event<>& StoreProductsUpdated() override { return storeProductsUpdated; }
    bool HasStoreReadyProducts() const override { return !storeReady.IsEmpty(); }
    void UpdateFromStoreInfo(const std::vector<Data::ProductStoreInfo>& downloadedProducts) override;
    void UpdateFromConfig(const Config::IAPConfig& products) override;
    Ref<InAppProduct> GetProductFromIdentifier(const std::string& identifier) const override;
    std::vector<Ref<InAppProduct>> GetConfigDefinedProducts() const override;

private:
    using ById = OrderedMap<std::string, Ref<InAppProduct>>;

    // Keyed by the config's full identifier.
    ById configDefined;
    // Keyed by `Identifier()`. Once filled, it is replaced only by another set that isn't empty,
    // so `HasStoreReadyProducts` doesn't turn false again.
    ById storeReady;
    Event<> storeProductsUpdated;
};

} // namespace KorvaneModules::InAppPurchase

#pragma once

#include "economy/iap/InAppProduct.h"

namespace KorvaneModules::InAppPurchase {

/// The products that the configuration defines. Those that the store has confirmed are store-ready: only they can be
/// bought.
class IProducts {
public:
    virtual ~IProducts() = default;

    /// After an answer of the store that confirmed at least one.
    virtual Event<>& StoreProductsUpdated() = 0;
    virtual bool HasStoreReadyProducts() const = 0;
    /// An answer that confirms none changes nothing.
    virtual void UpdateFromStoreInfo(const std::vector<Data::ProductStoreInfo>& downloadedProducts) = 0;
    /// An empty list changes nothing.
    virtual void UpdateFromConfig(const Config::IAPConfig& products) = 0;
    /// By its full id; none unless it is store-ready.
    virtual Ref<InAppProduct> GetProductFromIdentifier(const std::string& identifier) const = 0;
    virtual std::vector<Ref<InAppProduct>> GetConfigDefinedProducts() const = 0;
};

} // namespace KorvaneModules::InAppPurchase

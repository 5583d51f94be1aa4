#pragma once

#include "composition/IProduct.h"

namespace KorvaneModules::DI {

/// Everything that was built, failures included, in the order in which it was finished. Nothing ever leaves.
class ProductCache {
public:
    ProductCache() = default;
    ProductCache(const ProductCache&) = delete;
    /// What was built last goes first, so that a system dies before what it was built from.
    ~ProductCache();

    Ref<IProduct> TryGetValue(const IProducer& producer) const;
    void Add(const IProducer& producer, Ref<IProduct> product) { products.Set(&producer, std::move(product)); }
    const OrderedMap<const IProducer*, Ref<IProduct>>& GetProducts() const { return products; }

private:
    OrderedMap<const IProducer*, Ref<IProduct>> products;
};

} // namespace KorvaneModules::DI

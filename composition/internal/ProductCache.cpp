/*
 * Finds products by the address of their producer. A stored failure is found too, so null means
 * that nothing is stored yet.
 */
#include "composition/internal/ProductCache.h"

namespace KorvaneModules::DI {

ProductCache::~ProductCache()
{
    while (!products.IsEmpty())
        products.Remove((products.end() - 1)->first);
}

Ref<IProduct> ProductCache::TryGetValue(const IProducer& producer) const
{
    const Ref<IProduct>* const product = products.Find(&producer);
    return product ? *product : nullptr;
}

} // namespace KorvaneModules::DI

#include "composition/internal/DIInstanceLocator.h"

#include "composition/internal/ProductCache.h"

#include <stdexcept>

namespace KorvaneModules::DI {

AnyRef DIInstanceLocator::Get(TypeId type) const
{
    const Ref<ProductCache> cache = productCache.Lock();
    for (const auto& [producer, product] : cache->GetProducts()) {
        if (AnyRef instance = product->GetInstance(type))
            return instance;
    }
    throw std::runtime_error("No instance in DI cache for type " + TypeName(type));
}

size_t DIInstanceLocator::Count() const
{
    return productCache.Lock()->GetProducts().Count();
}

} // namespace KorvaneModules::DI

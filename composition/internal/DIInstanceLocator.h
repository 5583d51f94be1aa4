#pragma once

#include "composition/IDIInstanceLocator.h"

namespace KorvaneModules::DI {

class ProductCache;

/// Built systems may hold it, so it doesn't keep them alive.
class DIInstanceLocator final : public IDIInstanceLocator {
public:
    explicit DIInstanceLocator(const Ref<ProductCache>& productCache)
        : productCache(productCache)
    {
    }

    using IDIInstanceLocator::Get;
    AnyRef Get(TypeId type) const override;
    size_t Count() const override;

private:
    Engine::WeakRef<ProductCache> productCache;
};

} // namespace KorvaneModules::DI

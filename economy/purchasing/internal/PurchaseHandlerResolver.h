#pragma once

#include "economy/purchasing/IStorePurchaseResolver.h"

namespace KorvaneModules::Purchasing {

struct StoreResolverResult {
    /// None when the chosen store is none of those offered.
    Ref<IPurchaseHandler> PurchaseHandler;
    Ref<Purchasing::Purchase> Purchase;
};

/// Finds the one among the handlers of a purchase that is to serve it.
class PurchaseHandlerResolver {
public:
    explicit PurchaseHandlerResolver(Ref<IStorePurchaseResolver> storePurchaseResolver);

    /// Leaves the box empty when no store was chosen.
    Fibers::Routine Resolve(std::vector<Ref<IPurchaseHandler>> handlers, Ref<Purchase> purchase,
        Ref<ResultBox<StoreResolverResult>> result) const;

private:
    const Ref<IStorePurchaseResolver> storePurchaseResolver;
};

} // namespace KorvaneModules::Purchasing

#pragma once

#include "economy/purchasing/Purchase.h"
#include "fibers/IFiberRunnable.h"

namespace KorvaneModules::Shop {

class IShopViewFlowFactory {
public:
    virtual ~IShopViewFlowFactory() = default;

    /// A visit to the shop, to be yielded. It ends when the player leaves, or can afford `wantedPurchase`, which may be
    /// none. `isShowingMore` begins with the long list. While another visit is on the screen it ends at once.
    virtual Ref<Fibers::IFiberRunnable> CreateFlow(Ref<Purchasing::Purchase> wantedPurchase, bool isShowingMore) = 0;
};

} // namespace KorvaneModules::Shop

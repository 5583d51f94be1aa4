#pragma once

#include "composition/ISystemComposer.h"
#include "economy/shop/IShopViewFlowFactory.h"

namespace KorvaneModules::Shop {

/// A shop with nothing to sell: every visit ends at once.
struct ClosedShopSystem final : SystemComposition::ISystemComposer {
    ClosedShopSystem();

    Ref<IShopViewFlowFactory> shopViewFlowFactory;

    static void Describe(TypeDescription<ClosedShopSystem>& type);
};

} // namespace KorvaneModules::Shop

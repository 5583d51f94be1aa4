#include "economy/shop/ShopTypes.h"

#include "economy/shop/ClosedShopSystem.h"
#include "economy/shop/CoinPurchase.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::Shop {

void RegisterShopTypes(Engine::TypeModule& module)
{
    module.Add<::Client::Shop::CoinPurchase, ClosedShopSystem>();
}

} // namespace KorvaneModules::Shop

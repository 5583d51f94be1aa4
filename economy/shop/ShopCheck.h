#pragma once

#include "economy/iap/IAPConfig.h"
#include "economy/shop/ShopConfig.h"

namespace KorvaneModules::Shop {

/// One line for each reason why an entry would not be shown, could not be bought, or would not give what it promises.
std::vector<std::string> CheckShop(const ShopConfig& shop, const InAppPurchase::Config::IAPConfig& products);
/// The same for the configuration that the game ships with.
std::vector<std::string> CheckShippedShop();

} // namespace KorvaneModules::Shop

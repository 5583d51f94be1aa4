#pragma once

#include "economy/iap/IAPConfig.h"
#include "economy/shop/ShopConfig.h"

namespace KorvaneModules::Shop {

/// One line for each entry that wouldn't be shown, since its style is unknown, couldn't be bought for money, or could
/// be taken for nothing without end.
std::vector<std::string> CheckShop(const ShopConfig& shop, const InAppPurchase::Config::IAPConfig& products);

} // namespace KorvaneModules::Shop

#pragma once

#include "economy/shop/ShopContent.h"

namespace Client::Shop {

// The words of the shop's package that the game's side of it speaks.
using ::KorvaneModules::GameItems::GameItemAmount;
using ::KorvaneModules::InAppPurchase::InAppProduct;
using ::KorvaneModules::Purchasing::Purchase;
using ::KorvaneModules::Shop::IShopErrorView;
using ::KorvaneModules::Shop::IShopSpinnerView;
using ::KorvaneModules::Shop::IShopView;
using ::KorvaneModules::Shop::IShopViewPresentation;
using ::KorvaneModules::ViewFramework::IView;

/// Rewards are told apart by a word in their names: "Coin", "Life", "Unlimited".
inline bool NameContains(const GameItemAmount& reward, std::string_view word)
{
    return reward.Id.Item && reward.Id.Item->find(word) != std::string::npos;
}

} // namespace Client::Shop

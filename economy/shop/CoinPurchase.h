#pragma once

#include "economy/purchasing/Purchase.h"

namespace Client::Shop {

/// Tells the shop what the player wants and can't afford. It has no handler and no price text: whoever sells for coins
/// takes them from the inventory.
class CoinPurchase : public ::KorvaneModules::Purchasing::Purchase {
public:
    CoinPurchase() = default;
    explicit CoinPurchase(int32_t coinPrice, ::KorvaneModules::GameItems::GameItemsPackage rewards = {});
    CoinPurchase(int32_t coinPrice, const std::vector<::KorvaneModules::GameItems::GameItem>& rewards);

    int32_t CoinPrice = 0;

    std::string PurchaseTypeName() const override { return "Coin"; }
    ::KorvaneModules::Purchasing::Cost GetCost() const override;

    static void Describe(TypeDescription<CoinPurchase>& type);
};

} // namespace Client::Shop

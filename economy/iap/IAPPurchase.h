#pragma once

#include "economy/purchasing/Purchase.h"

namespace KorvaneModules::IAPPurchasing {

/// Rewards for real money.
class IAPPurchase final : public Purchasing::Purchase {
public:
    IAPPurchase() = default;
    IAPPurchase(std::string iapIdentifier, GameItems::GameItemsPackage rewards);
    IAPPurchase(std::string iapIdentifier, const std::vector<GameItems::GameItem>& rewards);

    /// The product's short id, as in "IAPConfig".
    std::string IAPIdentifier;

    /// The id by which the store and `IProducts` know the product; empty without a short one.
    std::string FullIAPIdentifier() const;
    std::string PurchaseTypeName() const override { return "IAP"; }
    Purchasing::Cost GetCost() const override { return Purchasing::Cost(IAPIdentifier); }

    static void Describe(TypeDescription<IAPPurchase>& type);
};

} // namespace KorvaneModules::IAPPurchasing

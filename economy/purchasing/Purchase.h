#pragma once

#include "economy/items/GameItemsPackage.h"

namespace KorvaneModules::Purchasing {

/// What a purchase is paid with.
struct Cost {
    explicit Cost(GameItems::GameItemAmount item);
    explicit Cost(std::vector<GameItems::GameItemAmount> items);
    explicit Cost(std::string itemId);
    /// One entry of nothing, which is reported like any other.
    static Cost Free() { return Cost(GameItems::GameItemAmount()); }

    std::vector<GameItems::GameItemAmount> GameItemCosts;
    /// The product of the store, where it costs real money.
    std::optional<std::string> ItemId;
};

/// Something that the player can buy. Each way to pay is a class of its own, with its own handler.
class Purchase {
public:
    Purchase() = default;
    explicit Purchase(GameItems::GameItemsPackage rewards);
    [[deprecated("Please use `Purchase(GameItemsPackage rewards)` instead.")]] explicit Purchase(
        const std::vector<GameItems::GameItem>& rewards);
    virtual ~Purchase() = default;

    GameItems::GameItemsPackage Rewards;

    /// The way to pay, as analytics call it.
    virtual std::string PurchaseTypeName() const = 0;
    virtual Cost GetCost() const = 0;

    /// Of the first such reward; 0 without one.
    int32_t Amount(const GameItems::GameItemId& gameItemId) const;
    /// The same in any domain.
    [[deprecated("Please use `Amount(GameItemId gameItemId)` instead.")]] int32_t Amount(std::string_view item) const;

    static void Describe(TypeDescription<Purchase>& type);
};

class FreePurchase final : public Purchase {
public:
    using Purchase::Purchase;
    [[deprecated("Please use `FreePurchase(GameItemsPackage rewards)` instead.")]] explicit FreePurchase(
        const std::vector<GameItems::GameItem>& rewards)
        : Purchase(rewards)
    {
    }

    std::string PurchaseTypeName() const override { return "Free"; }
    Cost GetCost() const override { return Cost::Free(); }

    static void Describe(TypeDescription<FreePurchase>& type);
};

} // namespace KorvaneModules::Purchasing

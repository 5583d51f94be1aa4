/*
 * Declares the distributor that finds the consumer for each item through a shared registry; it
 * holds no items itself.
 */
#pragma once

#include "economy/items/GameItemConsumerRegistry.h"
#include "economy/items/IGameItemsDistributor.h"

namespace KorvaneModules::GameItems {

class GameItemsDistributor final : public IGameItemsDistributor {
public:
    explicit GameItemsDistributor(Ref<IGameItemConsumerRegistry> registry);

    bool CanHandle(const GameItemAmount& item) const override { return ConsumerOf(item) != nullptr; }
    void Distribute(const GameItemsDistributionPackage& package) override;
    // The second argument selects the private overload; these items carry an empty origin.
    void Distribute(const std::vector<GameItemAmount>& items) override { Distribute(items, ""); }
    bool CanWithdraw(const GameItemAmount& item) const override;
    void Withdraw(const GameItemAmount& item) override;

private:
    void Distribute(const std::vector<GameItemAmount>& items, const std::string& descriptionOfOrigin) const;
    // Null for an absent domain as well as for one that nobody registered.
    Ref<IGameItemConsumer> ConsumerOf(const GameItemAmount& item) const;

    // Shared, not copied, so consumers registered after construction are found too.
    const Ref<IGameItemConsumerRegistry> registry;
};

} // namespace KorvaneModules::GameItems

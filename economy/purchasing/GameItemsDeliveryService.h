/*
 * Declares the step that brings rewards to the player, as an interface and as an implementation
 * that works through a distributor and reports to analytics.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "economy/items/IGameItemsDistributor.h"
#include "economy/purchasing/Context.h"
#include "economy/purchasing/Results.h"

namespace KorvaneModules::Purchasing {

class IProductDeliveryService {
public:
    virtual ~IProductDeliveryService() = default;

    // The interface allows for failure, which Shop turns into a CannotDeliverProductsException, so
    // another implementation may return one.
    [[nodiscard]] virtual DeliveryResult Deliver(const std::string& economyChangeId,
        const std::vector<GameItems::GameItemAmount>& items, const Context& context) = 0;
};

/// Always succeeds: items that nobody takes are reported as a client error, and the others are delivered.
class GameItemsDeliveryService final : public IProductDeliveryService {
public:
    GameItemsDeliveryService(Ref<GameItems::IGameItemsDistributor> distributor,
        Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

    DeliveryResult Deliver(const std::string& economyChangeId, const std::vector<GameItems::GameItemAmount>& items,
        const Context& context) override;

private:
    // Asked about each item on its own, then given the accepted ones together.
    const Ref<GameItems::IGameItemsDistributor> distributor;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
};

} // namespace KorvaneModules::Purchasing

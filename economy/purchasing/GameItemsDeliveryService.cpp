/*
 * Hands rewards to the distributor as one package, after sorting out those that it can't handle.
 * The ids of the rejected ones are joined into a single client error event.
 */
#include "economy/purchasing/GameItemsDeliveryService.h"

#include "analytics/events/ClientErrorEvent.h"
#include "engine/core/CallStack.h"

#include <fmt/ranges.h>

namespace KorvaneModules::Purchasing {

using namespace GameItems;

GameItemsDeliveryService::GameItemsDeliveryService(
    Ref<IGameItemsDistributor> distributor, Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics)
    : distributor(std::move(distributor))
    , analytics(std::move(analytics))
{
}

DeliveryResult GameItemsDeliveryService::Deliver(
    const std::string& economyChangeId, const std::vector<GameItemAmount>& items, const Context& context)
{
    GameItemsPackage supported;
    std::vector<std::string> unsupported;
    for (const GameItemAmount& item : items) {
        if (distributor->CanHandle(item))
            supported.Items.push_back(item);
        else
            unsupported.push_back(item.Id.ToString());
    }

    // A missing tag becomes the empty text, both in the error message and in the package.
    const std::string tag = context.AnalyticsTag.value_or("");
    if (!unsupported.empty()) {
        const std::string message = fmt::format("Unsupported items: {} - EconomyChangedId: {} - Context: {}",
            fmt::join(unsupported, ","), economyChangeId, tag);
        // Logged before the distribution, so the report is made even when Distribute throws.
        analytics->LogEvent(
            MakeRef<ClientErrorEvent>("GameItemsNotSupported", Engine::CallStack::Capture().Text(), nullptr, message));
    }
    // Reached even when no item was supported; the package is then empty.
    distributor->Distribute(GameItemsDistributionPackage{std::move(supported), tag});
    return DeliveryResult::Success();
}

} // namespace KorvaneModules::Purchasing

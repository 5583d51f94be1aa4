/*
 * Declares the reporter that stands between the shop and the analytics service. A purchase is told
 * by its start and its completion, a change of items by a transaction event and by item events
 * that share its change id. The reporter holds only its two dependencies, so callers supply
 * everything that links one event to another.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "economy/purchasing/IAnalyticsReporter.h"
#include "economy/purchasing/IGameItemEventProperties.h"

namespace KorvaneModules::Purchasing::Analytics {

class AnalyticsReporter final : public IAnalyticsReporter {
public:
    AnalyticsReporter(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
        Ref<Products::IGameItemEventProperties> gameItemEventProperties);

    void LogPurchaseStarted(const Purchase& purchase, const std::optional<std::string>& analyticsTag) override;
    void LogPurchaseCompleted(const Purchase& purchase, const PurchaseInfoDto& info, bool isDeferred) override;
    void LogEconomyChanged(const std::string& economyChangeId, const std::string& purchaseType,
        const std::string& transactionType, const std::optional<Context>& context) override;
    void LogEconomyChanged(const std::string& economyChangeId, const std::string& transactionType,
        const std::optional<Context>& context) override;
    // An empty list logs nothing, and two entries of the same item stay two events.
    void LogItemsDelivered(const std::string& economyChangeId, const std::vector<GameItems::GameItemAmount>& items,
        const Context& context) override;
    void LogItemsUsed(
        const std::string& economyChangeId, const GameItems::GameItemAmount& item, const Context& context) override;

private:
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    // Consulted for deliveries only, to tell whether a received item is used at once.
    const Ref<Products::IGameItemEventProperties> gameItemEventProperties;
};

} // namespace KorvaneModules::Purchasing::Analytics

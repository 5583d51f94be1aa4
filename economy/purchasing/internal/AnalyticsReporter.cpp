/*
 * Turns each report of the shop into an event object and passes it to the analytics service on the
 * spot, with nothing stored or batched between calls. The economy change id comes from the caller,
 * who has to pass the same one for a transaction and its items if their events are to be matched.
 * The context goes into the transaction event alone; the item reports ignore theirs.
 */
#include "economy/purchasing/internal/AnalyticsReporter.h"

#include "economy/purchasing/internal/GameEconomyEvents.h"
#include "economy/purchasing/internal/ShopPurchaseEvents.h"

namespace KorvaneModules::Purchasing::Analytics {

using namespace AnalyticsEvents;
using namespace AnalyticsEvents::GameEconomy;
using GameItems::GameItemAmount;

AnalyticsReporter::AnalyticsReporter(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
    Ref<Products::IGameItemEventProperties> gameItemEventProperties)
    : analytics(std::move(analytics))
    , gameItemEventProperties(std::move(gameItemEventProperties))
{
}

void AnalyticsReporter::LogPurchaseStarted(const Purchase& purchase, const std::optional<std::string>& analyticsTag)
{
    analytics->LogEvent(MakeRef<ShopPurchaseStartedEvent>(purchase, analyticsTag));
}

// Takes no separate tag, as the event reads it from info.
void AnalyticsReporter::LogPurchaseCompleted(const Purchase& purchase, const PurchaseInfoDto& info, bool isDeferred)
{
    analytics->LogEvent(MakeRef<ShopPurchaseCompletedEvent>(purchase, info, isDeferred));
}

void AnalyticsReporter::LogEconomyChanged(const std::string& economyChangeId, const std::string& purchaseType,
    const std::string& transactionType, const std::optional<Context>& context)
{
    analytics->LogEvent(MakeRef<EconomyChangedEvent>(economyChangeId, purchaseType, transactionType, context));
}

void AnalyticsReporter::LogEconomyChanged(
    const std::string& economyChangeId, const std::string& transactionType, const std::optional<Context>& context)
{
    // Goes through the longer overload so that the transaction event is built in one place.
    LogEconomyChanged(economyChangeId, "", transactionType, context);
}

void AnalyticsReporter::LogItemsDelivered(
    const std::string& economyChangeId, const std::vector<GameItemAmount>& items, const Context&)
{
    // Asked for once per call, ahead of the loop, rather than again for each item.
    const Products::IGameItemEventProperties::ByItem properties = gameItemEventProperties->Get();
    for (const GameItemAmount& item : items) {
        // An item without listed properties gives null here and is logged as not automatically
        // used. Of two items where only the first is listed, with its flag set, the events carry
        // true and then false.
        const Products::EventProperties* const ofItem = properties.Find(item.Id);
        analytics->LogEvent(MakeRef<GameItemReceivedEvent>(economyChangeId, item, ofItem && ofItem->automaticallyUsed));
    }
}

void AnalyticsReporter::LogItemsUsed(const std::string& economyChangeId, const GameItemAmount& item, const Context&)
{
    analytics->LogEvent(MakeRef<GameItemUsedEvent>(economyChangeId, item));
}

} // namespace KorvaneModules::Purchasing::Analytics

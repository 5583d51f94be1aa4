/*
 * Fills and describes the events for the start and the completion of a shop purchase. What they
 * share is set and described once in the base event, and each derived event adds its own name and,
 * on completion, the details of the outcome. The rewards are flattened into a single text when the
 * event is built.
 */
#include "economy/purchasing/internal/ShopPurchaseEvents.h"

#include "analytics/events/EventSchema.h"

#include <fmt/ranges.h>

using KorvaneAnalytics::EventSchema;

namespace KorvaneModules::Purchasing::Analytics::AnalyticsEvents {

namespace {

// Joins id and amount with an x and the entries with commas. Amounts 5 and 3 of the ids A and B
// give Ax5,Bx3, and a single reward has no comma. The order is that of the package.
std::string RewardList(const GameItems::GameItemsPackage& rewards)
{
    std::vector<std::string> entries;
    for (const GameItems::GameItemAmount& reward : rewards.Items)
        entries.push_back(fmt::format("{}x{}", reward.Id.ToString(), reward.Amount));
    // The joined view refers to entries, so it has to become a string before the function returns.
    return fmt::to_string(fmt::join(entries, ","));
}

} // namespace

ShopPurchaseEvent::ShopPurchaseEvent(const Purchase& purchase, const std::optional<std::string>& tag)
    : RewardPackageId(purchase.Rewards.Id.Id)
    , Tag(tag)
    , Reward(RewardList(purchase.Rewards))
    , CurrencyType(purchase.PurchaseTypeName())
{
}

void ShopPurchaseEvent::Describe(TypeDescription<ShopPurchaseEvent>& type)
{
    // No event name is set here, since this description serves only as the base of the two below,
    // which take over its four parameters.
    EventSchema(type)
        .Parameter<&ShopPurchaseEvent::RewardPackageId>("RewardPackageId")
        .Parameter<&ShopPurchaseEvent::Tag>(
            "Tag", "This will hold information about where the purchase was initiated. Example : 'Shop'")
        .Parameter<&ShopPurchaseEvent::Reward>(
            "Reward", "Reward is a comma separated string with game items that are being purchased.")
        .Parameter<&ShopPurchaseEvent::CurrencyType>(
            "CurrencyType", "This is the currency type. Example : 'IAP' or 'Free'");
}

void ShopPurchaseStartedEvent::Describe(TypeDescription<ShopPurchaseStartedEvent>& type)
{
    // Is brings in the base, so a parameter added there reaches both the started and the completed
    // event.
    EventSchema(type.Is<ShopPurchaseEvent>())
        .Named("shopPurchaseStarted")
        .Description("This event is sent when a shop purchase is started.");
}

// The tag comes from info, while the started event gets it directly. The two events agree on it
// only if the caller put the same tag into info.
ShopPurchaseCompletedEvent::ShopPurchaseCompletedEvent(
    const Purchase& purchase, const PurchaseInfoDto& info, bool isDeferred)
    : ShopPurchaseEvent(purchase, info.AnalyticsTag)
    , DeferredPurchase(isDeferred)
    , PurchaseSessionId(info.SessionId)
    , TransactionId(info.TransactionDataId)
{
}

void ShopPurchaseCompletedEvent::Describe(TypeDescription<ShopPurchaseCompletedEvent>& type)
{
    EventSchema(type.Is<ShopPurchaseEvent>())
        .Named("shopPurchaseCompleted")
        .Description("This event is sent when a shop purchase has completed.")
        .Parameter<&ShopPurchaseCompletedEvent::DeferredPurchase>(
            "DeferredPurchase", "This will be true if the purchase was a deferred IAP purchase.")
        .Parameter<&ShopPurchaseCompletedEvent::PurchaseSessionId>(
            "PurchaseSessionId", "The purchase session identifier.")
        .Parameter<&ShopPurchaseCompletedEvent::TransactionId>("TransactionId",
            "The transaction identifier associated with an in-app purchase. This is null when items are granted "
            "outside the context of an IAP.")
        .Parameter<&ShopPurchaseCompletedEvent::IAPIdentifier>(
            "IAPIdentifier", "This is the in app purchase identifier. Example : 'coins1'");
}

} // namespace KorvaneModules::Purchasing::Analytics::AnalyticsEvents

/*
 * Fills the three events of the game economy and describes them to the analytics schema. The
 * constructors copy what they need out of the context or the item, so an event does not depend on
 * those objects afterwards. Each Describe ties a field to the name and explanation it has in the
 * schema. A transaction event and its item events are matched by EconomyChangeId, which the
 * constructors take as given and do not check.
 */
#include "economy/purchasing/internal/GameEconomyEvents.h"

#include "analytics/events/EventSchema.h"

using KorvaneAnalytics::EventSchema;

namespace KorvaneModules::Purchasing::Analytics::AnalyticsEvents::GameEconomy {

namespace {

// Shared by all three events, so a change of wording here reaches each of them.
constexpr const char* AnyChange = "Logged with any change in the game economy.";
// Used by the two item events; the transaction event spells out its own text.
constexpr const char* ChangeIdOfItem = "The Generated GUID of the inventory change.";

} // namespace

// The strings are taken by value and moved, which spares a second copy. The reporter passes its
// purchase type as currencyType.
EconomyChangedEvent::EconomyChangedEvent(std::string economyChangeId, std::string currencyType,
    std::string transactionType, const std::optional<Context>& context)
    : CurrencyType(std::move(currencyType))
    , TransactionType(std::move(transactionType))
    , EconomyChangeId(std::move(economyChangeId))
{
    // Without a context the five fields below keep their default state. The early return also
    // keeps the empty optional from being dereferenced.
    if (!context)
        return;
    SourceCategory = context->SourceCategory;
    SourceDetails = context->SourceDetails;
    Milestone = context->Milestone;
    Location = context->Location;
    FeatureInstanceId = context->FeatureInstanceId;
}

void EconomyChangedEvent::Describe(TypeDescription<EconomyChangedEvent>& type)
{
    // One text for both Milestone and Location.
    constexpr const char* Stage = "Mostly relevant for features: stage/milestone the transaction happened at.";
    // The field is given as a member pointer and checked by the compiler, but the quoted name is
    // plain text. Renaming a field therefore leaves the name in the schema as it was, and a
    // changed name goes unnoticed by the compiler.
    EventSchema(type)
        .Named("economyChange")
        .Description(AnyChange)
        .Parameter<&EconomyChangedEvent::SourceCategory>("SourceCategory", "High-level type of purchase")
        .Parameter<&EconomyChangedEvent::SourceDetails>("SourceDetails", "Details of the type of purchase")
        .Parameter<&EconomyChangedEvent::CurrencyType>("CurrencyType",
            "The type of the purchase as specified by the purchase handler (IAP, Coins, RewardedVideo etc)")
        .Parameter<&EconomyChangedEvent::TransactionType>(
            "TransactionType", "The type of the transaction (exchange (purchases), withdrawal, deposit)")
        .Parameter<&EconomyChangedEvent::EconomyChangeId>(
            "EconomyChangeId", "The Generated GUID of the inventory change")
        .Parameter<&EconomyChangedEvent::Milestone>("Milestone", Stage)
        .Parameter<&EconomyChangedEvent::Location>("Location", Stage)
        .Parameter<&EconomyChangedEvent::FeatureInstanceId>("FeatureInstanceId",
            "The feature instance id of the feature from which the purchase is made - null if not a feature.");
}

// The item id is split into two fields, so events can be grouped by domain alone. An item with
// domain Inventory, item Coin and amount 1000 gives Domain Inventory, GameItemId Coin and Amount
// 1000.
GameItemReceivedEvent::GameItemReceivedEvent(
    std::string economyChangeId, const GameItems::GameItemAmount& item, bool automaticallyUsed)
    : EconomyChangeId(std::move(economyChangeId))
    , Domain(item.Id.Domain)
    , GameItemId(item.Id.Item)
    , Amount(item.Amount)
    , AutomaticallyUsed(automaticallyUsed)
{
}

void GameItemReceivedEvent::Describe(TypeDescription<GameItemReceivedEvent>& type)
{
    // The amount can stand for a duration, and no parameter says which of the two it is, so a
    // reader has to tell from the domain and the item.
    EventSchema(type)
        .Named("gameItemReceived")
        .Description(AnyChange)
        .Parameter<&GameItemReceivedEvent::EconomyChangeId>("EconomyChangeId", ChangeIdOfItem)
        .Parameter<&GameItemReceivedEvent::Domain>("Domain", "The domain of the item received.")
        .Parameter<&GameItemReceivedEvent::GameItemId>("GameItemId", "Type of item received.")
        .Parameter<&GameItemReceivedEvent::Amount>("Amount", "Amount (or duration) of item received.")
        .Parameter<&GameItemReceivedEvent::AutomaticallyUsed>(
            "AutomaticallyUsed", "Designates if the item is used immediately");
}

// Splits the id the same way as a received item, so both kinds of event can be compared by Domain
// and GameItemId.
GameItemUsedEvent::GameItemUsedEvent(std::string economyChangeId, const GameItems::GameItemAmount& item)
    : EconomyChangeId(std::move(economyChangeId))
    , Domain(item.Id.Domain)
    , GameItemId(item.Id.Item)
    , Amount(item.Amount)
{
}

// These names match those of the received event for the same fields; changing one side alone would
// make the two harder to join.
void GameItemUsedEvent::Describe(TypeDescription<GameItemUsedEvent>& type)
{
    EventSchema(type)
        .Named("gameItemUsed")
        .Description(AnyChange)
        .Parameter<&GameItemUsedEvent::EconomyChangeId>("EconomyChangeId", ChangeIdOfItem)
        .Parameter<&GameItemUsedEvent::Domain>("Domain", "The domain of the item used.")
        .Parameter<&GameItemUsedEvent::GameItemId>("GameItemId", "Type of item used.")
        .Parameter<&GameItemUsedEvent::Amount>("Amount", "Amount (or duration) of item used.");
}

} // namespace KorvaneModules::Purchasing::Analytics::AnalyticsEvents::GameEconomy

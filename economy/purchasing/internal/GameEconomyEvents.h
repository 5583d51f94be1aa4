/*
 * Declares the events that record changes in the game economy: one for the transaction and one
 * each for an item received or used. They are plain carriers, filled by their constructors and
 * described to the schema by a static method. To follow a change, start from the transaction event
 * and look up the item events with its id.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "economy/items/GameItemAmount.h"
#include "economy/purchasing/Context.h"

namespace KorvaneModules::Purchasing::Analytics::AnalyticsEvents::GameEconomy {

using ::KorvaneAnalytics::OptionalParam;
using ::KorvaneAnalytics::RequiredParam;

/// One for each transaction. The events of its items carry the same id.
struct EconomyChangedEvent {
    EconomyChangedEvent(std::string economyChangeId, std::string currencyType, std::string transactionType,
        const std::optional<Context>& context);

    // This field and the other context fields are filled only when the constructor gets a context.
    OptionalParam<std::string> SourceCategory;
    OptionalParam<std::string> SourceDetails;
    OptionalParam<std::string> CurrencyType;
    OptionalParam<std::string> TransactionType;
    // The one required parameter of this event, since the item events are matched by it.
    RequiredParam<std::string> EconomyChangeId;
    OptionalParam<std::string> Milestone;
    OptionalParam<std::string> Location;
    OptionalParam<std::string> FeatureInstanceId;

    static void Describe(TypeDescription<EconomyChangedEvent>& type);
};

struct GameItemReceivedEvent {
    // The flag is decided by the caller, as the item itself is only read for its id and amount.
    GameItemReceivedEvent(std::string economyChangeId, const GameItems::GameItemAmount& item, bool automaticallyUsed);

    OptionalParam<std::string> EconomyChangeId;
    OptionalParam<std::string> Domain;
    /// Without the domain.
    OptionalParam<std::string> GameItemId;
    OptionalParam<int32_t> Amount;
    OptionalParam<bool> AutomaticallyUsed;

    static void Describe(TypeDescription<GameItemReceivedEvent>& type);
};

// Has no counterpart to AutomaticallyUsed, which is told on receipt only.
struct GameItemUsedEvent {
    GameItemUsedEvent(std::string economyChangeId, const GameItems::GameItemAmount& item);

    OptionalParam<std::string> EconomyChangeId;
    OptionalParam<std::string> Domain;
    /// Without the domain.
    OptionalParam<std::string> GameItemId;
    OptionalParam<int32_t> Amount;

    static void Describe(TypeDescription<GameItemUsedEvent>& type);
};

} // namespace KorvaneModules::Purchasing::Analytics::AnalyticsEvents::GameEconomy

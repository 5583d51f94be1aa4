/*
 * Declares the events for the two ends of a purchase, built on a common base so that a start and a
 * completion can be compared field by field. The start adds nothing to the base, while the
 * completion adds how the purchase ended.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "economy/purchasing/Purchase.h"
#include "economy/purchasing/Results.h"

namespace KorvaneModules::Purchasing::Analytics::AnalyticsEvents {

using ::KorvaneAnalytics::OptionalParam;
using ::KorvaneAnalytics::RequiredParam;

/// What both ends of a purchase tell.
struct ShopPurchaseEvent {
    ShopPurchaseEvent(const Purchase& purchase, const std::optional<std::string>& tag);

    RequiredParam<std::string> RewardPackageId;
    RequiredParam<std::string> Tag;
    /// "Inventory|Coinx1000,Inventory|BoosterBombx2"
    RequiredParam<std::string> Reward;
    RequiredParam<std::string> CurrencyType;

    static void Describe(TypeDescription<ShopPurchaseEvent>& type);
};

// The inherited constructor takes the tag as an argument, as there is no purchase info at this
// point.
struct ShopPurchaseStartedEvent : ShopPurchaseEvent {
    using ShopPurchaseEvent::ShopPurchaseEvent;

    static void Describe(TypeDescription<ShopPurchaseStartedEvent>& type);
};

struct ShopPurchaseCompletedEvent : ShopPurchaseEvent {
    ShopPurchaseCompletedEvent(const Purchase& purchase, const PurchaseInfoDto& info, bool isDeferred);

    // Required, as the constructor has a yes or no for each completion.
    RequiredParam<bool> DeferredPurchase;
    OptionalParam<std::string> PurchaseSessionId;
    // Optional because items granted outside an in-app purchase have no transaction.
    OptionalParam<std::string> TransactionId;
    OptionalParam<std::string> IAPIdentifier;

    static void Describe(TypeDescription<ShopPurchaseCompletedEvent>& type);
};

} // namespace KorvaneModules::Purchasing::Analytics::AnalyticsEvents

/*
 * Holds the payloads of the purchase events, with required and optional parameters told apart by
 * type. The session events share a base that is filled from a session id and a product; the two
 * others have no base and are filled field by field.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "economy/iap/InAppProduct.h"

namespace KorvaneModules::InAppPurchase::Analytics::Events {

using ::KorvaneAnalytics::OptionalParam;
using ::KorvaneAnalytics::RequiredParam;

/// What every step of a purchase session tells.
struct PurchaseBasicEvent {
    PurchaseBasicEvent(const std::string& sessionId, const InAppProduct& product);

    RequiredParam<std::string> PurchaseSessionId;
    RequiredParam<std::string> ProductId;
    /// Ours, in hundredths.
    RequiredParam<int32_t> Price;
    // Currency and local price are optional, unlike our own price: they depend on the store's
    // information, which a product may not have yet.
    OptionalParam<std::string> LocalCurrencyCode;
    OptionalParam<double> LocalPrice;

    static void Describe(TypeDescription<PurchaseBasicEvent>& type);
};

struct PurchaseStartedEvent : PurchaseBasicEvent {
    static void Describe(TypeDescription<PurchaseStartedEvent>& type);
};

// Has no constructor, so it is filled as an aggregate: first the base, built from session id and
// product, then `Error`.
struct PurchaseFailedEvent : PurchaseBasicEvent {
    RequiredParam<std::string> Error;

    static void Describe(TypeDescription<PurchaseFailedEvent>& type);
};

struct PurchaseCancelledEvent : PurchaseBasicEvent {
    RequiredParam<std::string> Error;

    static void Describe(TypeDescription<PurchaseCancelledEvent>& type);
};

struct PurchaseSucceededEvent : PurchaseBasicEvent {
    RequiredParam<std::string> TransactionId;

    static void Describe(TypeDescription<PurchaseSucceededEvent>& type);
};

// Has no session id, because the payment arrived outside its purchase.
struct PurchaseDeferredEvent {
    RequiredParam<std::string> TransactionId;
    RequiredParam<int32_t> NumObservers;
    RequiredParam<std::string> ProductId;
    RequiredParam<int32_t> Price;
    OptionalParam<std::string> LocalCurrencyCode;
    OptionalParam<double> LocalPrice;

    static void Describe(TypeDescription<PurchaseDeferredEvent>& type);
};

// There is no `InAppProduct` to build the basic event from, so the ids are given as plain strings.
struct PurchaseSuccessfulUnknownIdentifier {
    RequiredParam<std::string> ProductId;
    RequiredParam<std::string> PurchaseSessionId;
    RequiredParam<std::string> TransactionId;

    static void Describe(TypeDescription<PurchaseSuccessfulUnknownIdentifier>& type);
};

} // namespace KorvaneModules::InAppPurchase::Analytics::Events

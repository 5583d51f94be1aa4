/*
 * Describes the purchase events to analytics: each `Describe` ties a struct's fields to the names
 * under which they are reported. The steps of a session build on the basic event, while the
 * deferred payment and the unknown product list all their parameters themselves. The names are
 * plain strings, so renaming a field leaves the reported name as it is.
 */
#include "economy/iap/internal/PurchaseEvents.h"

#include "analytics/events/EventSchema.h"

namespace KorvaneModules::InAppPurchase::Analytics::Events {

using ::KorvaneAnalytics::EventSchema;

// Takes the values out of the product at once, so later changes to it don't reach the event. Our
// price is a whole number of hundredths: 4.99 becomes 499.
PurchaseBasicEvent::PurchaseBasicEvent(const std::string& sessionId, const InAppProduct& product)
    : PurchaseSessionId(sessionId)
    , ProductId(product.Identifier())
    , Price(product.GetIntConvertedKorvaneInfoPrice())
    , LocalCurrencyCode(product.GetCurrencyCode())
    , LocalPrice(product.GetParsedLocalPrice())
{
}

// Gets no event name, as it is the shared part of the session events below.
void PurchaseBasicEvent::Describe(TypeDescription<PurchaseBasicEvent>& type)
{
    EventSchema(type)
        .Parameter<&PurchaseBasicEvent::PurchaseSessionId>("PurchaseSessionId")
        .Parameter<&PurchaseBasicEvent::ProductId>("ProductId")
        .Parameter<&PurchaseBasicEvent::Price>("Price")
        .Parameter<&PurchaseBasicEvent::LocalCurrencyCode>("LocalCurrencyCode")
        .Parameter<&PurchaseBasicEvent::LocalPrice>("LocalPrice");
}

void PurchaseStartedEvent::Describe(TypeDescription<PurchaseStartedEvent>& type)
{
    // `Is` links to the base event, which describes the five shared parameters; this event adds
    // none of its own.
    EventSchema(type.Is<PurchaseBasicEvent>())
        .Named("purchaseStarted")
        .Description(
            "The player has asked for a purchase; the store wasn't asked yet. The session id is the game's own.");
}

void PurchaseFailedEvent::Describe(TypeDescription<PurchaseFailedEvent>& type)
{
    EventSchema(type.Is<PurchaseBasicEvent>())
        .Named("purchaseFailed")
        .Description("The store has reported a failure, or a purchase was started while another was active.")
        .Parameter<&PurchaseFailedEvent::Error>("Error");
}

// Carries the same fields as a failure but under its own name, so that the two can be counted
// apart.
void PurchaseCancelledEvent::Describe(TypeDescription<PurchaseCancelledEvent>& type)
{
    EventSchema(type.Is<PurchaseBasicEvent>())
        .Named("purchaseCancelled")
        .Description("The player has cancelled a purchase.")
        .Parameter<&PurchaseCancelledEvent::Error>("Error");
}

// The id comes from the paid transaction, which is why the other session events have none.
void PurchaseSucceededEvent::Describe(TypeDescription<PurchaseSucceededEvent>& type)
{
    EventSchema(type.Is<PurchaseBasicEvent>())
        .Named("purchaseSucceeded")
        .Description("The store has reported a success.")
        .Parameter<&PurchaseSucceededEvent::TransactionId>("TransactionId");
}

void PurchaseDeferredEvent::Describe(TypeDescription<PurchaseDeferredEvent>& type)
{
    // No base is named here, so a parameter added to the basic event has to be added here too if
    // deferred payments should report it.
    EventSchema(type)
        .Named("purchaseDeferred")
        .Description("A payment has arrived outside its purchase: it was completed late, or the game had ended.")
        .Parameter<&PurchaseDeferredEvent::TransactionId>("TransactionId")
        .Parameter<&PurchaseDeferredEvent::NumObservers>("NumObservers",
            "How many of the game's observers took it. 0: it isn't handled; 2 or more: it may be given more than once.")
        .Parameter<&PurchaseDeferredEvent::ProductId>("ProductId")
        .Parameter<&PurchaseDeferredEvent::Price>("Price")
        .Parameter<&PurchaseDeferredEvent::LocalCurrencyCode>("LocalCurrencyCode")
        .Parameter<&PurchaseDeferredEvent::LocalPrice>("LocalPrice");
}

// Tells ids but no price or currency, since those are read from a product that the game knows.
void PurchaseSuccessfulUnknownIdentifier::Describe(TypeDescription<PurchaseSuccessfulUnknownIdentifier>& type)
{
    EventSchema(type)
        .Named("purchaseSuccessfulUnknownIdentifier", false)
        .Description("A successful or deferred purchase is of a product that the game doesn't know.")
        .Parameter<&PurchaseSuccessfulUnknownIdentifier::ProductId>("ProductId")
        .Parameter<&PurchaseSuccessfulUnknownIdentifier::PurchaseSessionId>("PurchaseSessionId")
        .Parameter<&PurchaseSuccessfulUnknownIdentifier::TransactionId>("TransactionId");
}

} // namespace KorvaneModules::InAppPurchase::Analytics::Events

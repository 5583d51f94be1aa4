/*
 * Reports purchase steps to two receivers: Log sends typed events to the game's analytics, Track
 * sends purchases to the external one. Both make their call inside ReportSafely, so that an error
 * there can't keep the goods from the player. Reports that start from a payment know only a
 * product id, and look the product up in the configuration first. ReportIfFirst uses the user's
 * paying flag to single out the first payment.
 */
#include "economy/iap/internal/AnalyticsReporter.h"

#include "economy/iap/internal/PurchaseEvents.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"

namespace KorvaneModules::InAppPurchase::Analytics {

namespace {

/// The store's price in its currency, or else ours in ours.
ExternalAnalytics::InAppPurchaseDTO CreateInAppPurchaseDto(
    const InAppProduct& product, const std::string& transactionId)
{
    // A parsed price of zero or less counts as missing. Price and currency follow the same test,
    // so they can't be mixed: a store price of 4.99 goes out with the store's currency, a price of
    // 0 is replaced by our price in our currency.
    const bool hasLocalPrice = product.GetParsedLocalPrice() > 0.0;
    return {
        .Identifier = product.Identifier(),
        .Title = product.Title(),
        .CurrencyCode = hasLocalPrice ? product.GetCurrencyCode() : product.KorvaneInfo().CurrencyCode,
        .LocalPrice = hasLocalPrice ? product.GetParsedLocalPrice() : product.KorvaneInfo().Price,
        .TransactionId = transactionId,
    };
}

} // namespace

// The try block is the whole function body, and catch (...) also takes exceptions that don't
// derive from std::exception.
void ReportSafely(const std::function<void()>& report)
try {
    report();
} catch (...) {
    Engine::Log::Warning("A purchase can't be reported: {}", Engine::Guard::Describe(std::current_exception()).message);
}

void ReportIfFirst(const Data::PurchaseEventData& purchase, IUser& user, IAnalyticsReporter& reporter)
{
    if (user.IsPayingUser())
        return;
    // An error that ReportSafely swallows doesn't stop the mark below, so a first payment whose
    // report failed isn't reported as first again.
    reporter.LogFirstPurchase(purchase);
    user.MarkAsPayingUser();
}

AnalyticsReporter::AnalyticsReporter(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
    Ref<IProducts> products, Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics)
    : analytics(std::move(analytics))
    , products(std::move(products))
    , externalAnalytics(std::move(externalAnalytics))
{
}

template <class AnalyticsEvent> void AnalyticsReporter::Log(AnalyticsEvent event)
{
    // The Ref is made inside the guarded call, so an error while making it is caught as well.
    ReportSafely([&] { analytics->LogEvent(MakeRef<AnalyticsEvent>(std::move(event))); });
}

void AnalyticsReporter::LogPurchaseStarted(const std::string& sessionId, const InAppProduct& product)
{
    Log(Events::PurchaseStartedEvent{{sessionId, product}});
}

void AnalyticsReporter::LogPurchaseFailed(
    const std::string& sessionId, const InAppProduct& product, const std::string& error)
{
    // The inner braces fill what the session events have in common, session id and product; the
    // error is this event's own.
    Log(Events::PurchaseFailedEvent{{sessionId, product}, error});
}

void AnalyticsReporter::LogPurchaseCancelled(
    const std::string& sessionId, const InAppProduct& product, const std::string& error)
{
    Log(Events::PurchaseCancelledEvent{{sessionId, product}, error});
}

void AnalyticsReporter::LogPurchaseSucceeded(
    const std::string& sessionId, const InAppProduct& product, const std::string& transactionId)
{
    Log(Events::PurchaseSucceededEvent{{sessionId, product}, transactionId});
}

void AnalyticsReporter::LogDeferredPurchase(const Data::PurchaseEventData& purchase, int32_t observerCount)
{
    // Without a product there is nothing more to do, as the lookup has already reported the
    // unknown id.
    if (const Ref<InAppProduct> product = GetInAppProduct(purchase)) {
        // Our price goes in as an integer beside the store's currency and price. Unlike in the DTO
        // above, a missing store price isn't replaced by ours.
        Log(Events::PurchaseDeferredEvent{purchase.TransactionData->Id(), observerCount, product->Identifier(),
            product->GetIntConvertedKorvaneInfoPrice(), product->GetCurrencyCode(), product->GetParsedLocalPrice()});
    }
}

void AnalyticsReporter::Track(const std::string& eventName, const Data::PurchaseEventData& purchase)
{
    if (const Ref<InAppProduct> product = GetInAppProduct(purchase)) {
        ReportSafely([&] {
            externalAnalytics->Track(eventName, CreateInAppPurchaseDto(*product, purchase.TransactionData->Id()));
        });
    }
}

// Finds the configured product with exactly this identifier. A miss is logged and gives null, and
// since it is logged at each call, one payment that is reported in several ways leaves several
// such events.
Ref<InAppProduct> AnalyticsReporter::GetInAppProduct(const Data::PurchaseEventData& purchase)
{
    for (const Ref<InAppProduct>& product : products->GetConfigDefinedProducts()) {
        if (product->Identifier() == purchase.ProductIdentifier)
            return product;
    }
    Log(Events::PurchaseSuccessfulUnknownIdentifier{
        purchase.ProductIdentifier, purchase.SessionId, purchase.TransactionData->Id()});
    return nullptr;
}

} // namespace KorvaneModules::InAppPurchase::Analytics

#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/external/IExternalAnalytics.h"
#include "economy/iap/IProducts.h"
#include "economy/iap/Results.h"

namespace KorvaneModules::InAppPurchase::Analytics {

/// Runs a report that is made between a payment and its grant. Its error is logged as a warning and goes no further.
void ReportSafely(const std::function<void()>& report);

/// Reports the steps of a real-money purchase, and never throws.
class AnalyticsReporter {
public:
    AnalyticsReporter(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics, Ref<IProducts> products,
        Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics);

    void LogPurchaseStarted(const std::string& sessionId, const InAppProduct& product);
    void LogPurchaseFailed(const std::string& sessionId, const InAppProduct& product, const std::string& error);
    void LogPurchaseCancelled(const std::string& sessionId, const InAppProduct& product, const std::string& error);
    void LogPurchaseSucceeded(
        const std::string& sessionId, const InAppProduct& product, const std::string& transactionId);

    // For a product that isn't configured, each of these reports only that.
    void LogCompletedStorePurchase(const Data::PurchaseEventData& purchase) { Track("in_app_purchase", purchase); }
    void LogFirstPurchase(const Data::PurchaseEventData& purchase) { Track("first_purchase", purchase); }
    void LogDeferredPurchase(const Data::PurchaseEventData& purchase, int32_t observerCount);

private:
    template <class AnalyticsEvent> void Log(AnalyticsEvent event);
    void Track(const std::string& eventName, const Data::PurchaseEventData& purchase);
    Ref<InAppProduct> GetInAppProduct(const Data::PurchaseEventData& purchase);

    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<IProducts> products;
    const Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics;
};

} // namespace KorvaneModules::InAppPurchase::Analytics

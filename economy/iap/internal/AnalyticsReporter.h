#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/external/IExternalAnalytics.h"
#include "economy/iap/IProducts.h"
#include "economy/iap/IStore.h"

namespace KorvaneModules::InAppPurchase::Analytics {

/// Runs a report that is made between a payment and its grant. Its error is logged as a warning and goes no further.
void ReportSafely(const std::function<void()>& report);

/// Reports the steps of a real-money purchase, and never throws.
class IAnalyticsReporter {
public:
    virtual ~IAnalyticsReporter() = default;

    virtual void LogPurchaseStarted(const std::string& sessionId, const InAppProduct& product) = 0;
    virtual void LogPurchaseFailed(
        const std::string& sessionId, const InAppProduct& product, const std::string& error) = 0;
    virtual void LogPurchaseCancelled(
        const std::string& sessionId, const InAppProduct& product, const std::string& error) = 0;
    virtual void LogPurchaseSucceeded(
        const std::string& sessionId, const InAppProduct& product, const std::string& transactionId) = 0;

    // For a product that isn't configured, each of these reports just that, and nothing of the purchase.
    virtual void LogCompletedStorePurchase(const Data::PurchaseEventData& purchase) = 0;
    virtual void LogDeferredPurchase(const Data::PurchaseEventData& purchase, int32_t observerCount) = 0;
    virtual void LogFirstPurchase(const Data::PurchaseEventData& purchase) = 0;
};

/// Reports the player's first payment as such, then marks the player as paying. Every payment that brings goods passes
/// here first, whether its purchase brings it or it is delivered late.
void ReportIfFirst(const Data::PurchaseEventData& purchase, IUser& user, IAnalyticsReporter& reporter);

class AnalyticsReporter final : public IAnalyticsReporter {
public:
    AnalyticsReporter(Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics, Ref<IProducts> products,
        Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics);

    void LogPurchaseStarted(const std::string& sessionId, const InAppProduct& product) override;
    void LogPurchaseFailed(
        const std::string& sessionId, const InAppProduct& product, const std::string& error) override;
    void LogPurchaseCancelled(
        const std::string& sessionId, const InAppProduct& product, const std::string& error) override;
    void LogPurchaseSucceeded(
        const std::string& sessionId, const InAppProduct& product, const std::string& transactionId) override;
    void LogCompletedStorePurchase(const Data::PurchaseEventData& purchase) override
    {
        Track("in_app_purchase", purchase);
    }
    void LogDeferredPurchase(const Data::PurchaseEventData& purchase, int32_t observerCount) override;
    void LogFirstPurchase(const Data::PurchaseEventData& purchase) override { Track("first_purchase", purchase); }

private:
    template <class AnalyticsEvent> void Log(AnalyticsEvent event);
    void Track(const std::string& eventName, const Data::PurchaseEventData& purchase);
    Ref<InAppProduct> GetInAppProduct(const Data::PurchaseEventData& purchase);

    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<IProducts> products;
    const Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics;
};

} // namespace KorvaneModules::InAppPurchase::Analytics

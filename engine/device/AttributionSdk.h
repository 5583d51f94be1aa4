#pragma once

#include "engine/core/Clock.h"
#include "engine/net/WebRequest.h"
#include "engine/scene/Component.h"

#include <deque>
#include <memory>
#include <string>

namespace Engine {

/// Who arranges the game's advertisements.
enum class MediationNetwork { DirectMonetization, MediationPlatform };

/// Stands in for the library that tells which campaign brought a player. In development builds it reports to the
/// development service, in order and once; for players it sends nothing. Main thread only.
class AttributionSdk final : public Component {
public:
    using Values = WebForm;

    struct Consent {
        bool isGdprUser = false;
        bool hasDataUsageConsent = false;
        bool hasAdsPersonalizationConsent = false;
    };

    struct AdRevenue {
        std::string monetizationNetwork;
        MediationNetwork mediationNetwork = MediationNetwork::DirectMonetization;
        std::string currencyCode;
        double revenue = 0.0;
    };

    // Its own event for a purchase, and the keys of that.
    static constexpr const char* PurchaseEvent = "purchase";
    static constexpr const char* CurrencyKey = "currency";
    static constexpr const char* RevenueKey = "revenue";
    static constexpr const char* ReceiptIdKey = "receipt_id";

    // The messages that the listener gets, each with a text.
    static constexpr const char* ConversionDataSuccess = "onConversionDataSuccess";
    static constexpr const char* ConversionDataFail = "onConversionDataFail";
    static constexpr const char* AppOpenAttribution = "onAppOpenAttribution";
    static constexpr const char* AppOpenAttributionFailure = "onAppOpenAttributionFailure";

    /// Comes into being with its first use, and lives as long as the scene.
    static AttributionSdk& Instance();

    // In this order.
    void SetIsDebug(bool value) { isDebug = value; }
    void Initialize(std::string devKey, const std::string& appId, const SceneObject& listener);
    void SetCustomerUserId(const std::string& id);
    /// Nothing is sent while the tracking prompt is unanswered, for so long at most.
    void WaitForTrackingAuthorization(double seconds) { trackingPatience = seconds; }
    void SetConsentData(Consent consent);
    void SetCollectAndroidId(bool collects);
    /// Throws before `Initialize`.
    void StartSdk();

    // At any time: they wait for the start.
    void SendEvent(const std::string& name, const Values& values = {});
    void LogAdRevenue(const AdRevenue& adRevenue, const Values& additionalParameters);

    /// The phone has opened the game by this link.
    void HandleLink(const std::string& link) const;

    void Update() override;

private:
    struct Report {
        std::string kind;
        Values values;
    };

    void Queue(Report report, bool isFirst = false);
    bool MaySend() const;
    void Send(const Report& report);
    void Tell(const char* message, std::string text) const;

    bool isDebug = false;
    std::string devKey;
    std::string listenerName;
    Values startValues;
    double trackingPatience = 0.0;
    std::optional<Stopwatch> sinceStart;
    std::deque<Report> reports; // the first may be under way
    std::unique_ptr<WebRequest> request;
    Stopwatch sinceSending;
};

} // namespace Engine

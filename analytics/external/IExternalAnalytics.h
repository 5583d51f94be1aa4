#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <string>
#include <variant>

namespace KorvaneModules::ExternalAnalytics {

/// What one showing of an advertisement earned.
struct AdRevenueDTO {
    std::string AdPlatform;
    std::string CurrencyCode;
    double Revenue = 0.0;
    std::string AdUnitId;
    std::string AdUnitName;
    std::string ImpressionId;
    std::string NetworkName;
    std::string AdPlacementName;
    std::string AdType;

    bool operator==(const AdRevenueDTO&) const = default;
};

/// One purchase with real money.
struct InAppPurchaseDTO {
    /// Of the product in the store.
    std::string Identifier;
    std::string Title;
    std::string CurrencyCode;
    double LocalPrice = 0.0;
    std::string TransactionId;

    JsonTable ToHashtable() const;
    bool operator==(const InAppPurchaseDTO&) const = default;
};

/// What goes with an external event: nothing, a simple value or a record.
using TrackedValue =
    std::variant<std::monostate, bool, int32_t, int64_t, double, std::string, InAppPurchaseDTO, AdRevenueDTO>;

/// Decides for itself what it passes on, and in which form.
class IExternalAnalyticsListener {
public:
    virtual ~IExternalAnalyticsListener() = default;

    virtual void Track(const std::string& eventName, const TrackedValue& value) = 0;
};

/// Hands named events to analytics services that are not the game's own. Main thread only.
class IExternalAnalytics {
public:
    virtual ~IExternalAnalytics() = default;

    /// None, and one that is there already, are ignored.
    virtual void RegisterListener(Ref<IExternalAnalyticsListener> listener) = 0;
    /// To the listeners in the order of registration. The error of one reaches the caller; the rest miss the event.
    virtual void Track(const std::string& eventName, const TrackedValue& value = {}) = 0;
};

} // namespace KorvaneModules::ExternalAnalytics

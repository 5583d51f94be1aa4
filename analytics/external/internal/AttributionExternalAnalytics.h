/*
 * Declares a listener that takes external events through `Track` and works with the settings it
 * was built with. Ad revenue goes through a static call, which needs no instance and can't reach
 * those settings.
 */
#pragma once

#include "analytics/external/AttributionSystemComposer.h"

namespace KorvaneModules::Attribution {

/// Turns external events into those of the attribution SDK.
class AttributionExternalAnalytics final : public ExternalAnalytics::IExternalAnalyticsListener {
public:
    explicit AttributionExternalAnalytics(Ref<AttributionConfig> config);

    void Track(const std::string& eventName, const ExternalAnalytics::TrackedValue& value) override;

    static void LogAdRevenue(const ExternalAnalytics::AdRevenueDTO& ad, Engine::MediationNetwork mediationNetwork);

private:
    const Ref<AttributionConfig> config;
};

} // namespace KorvaneModules::Attribution

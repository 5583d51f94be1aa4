/*
 * Holds the list of listeners behind IExternalAnalytics.
 */
#pragma once

#include "analytics/external/IExternalAnalytics.h"

#include <vector>

namespace KorvaneModules::ExternalAnalytics {

class ExternalAnalytics final : public IExternalAnalytics {
public:
    void RegisterListener(Ref<IExternalAnalyticsListener> listener) override;
    void Track(const std::string& eventName, const TrackedValue& value = {}) override;

private:
    // Shared ownership: with no way to unregister, a listener lives at least as long as this
    // object.
    std::vector<Ref<IExternalAnalyticsListener>> listeners;
};

} // namespace KorvaneModules::ExternalAnalytics

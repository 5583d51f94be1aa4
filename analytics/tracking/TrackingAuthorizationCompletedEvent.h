/*
 * Declares the analytics event that carries the player's final answer to the tracking prompt as a
 * required text.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::AppTracking::Analytics {

struct TrackingAuthorizationCompletedEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> TrackingAuthorizationStatus;

    static void Describe(TypeDescription<TrackingAuthorizationCompletedEvent>& type);
};

} // namespace KorvaneModules::AppTracking::Analytics

/*
 * Gives the event schema the name, description and single parameter of the event that reports a
 * tracking answer.
 */
#include "analytics/tracking/TrackingAuthorizationCompletedEvent.h"

#include "analytics/events/EventSchema.h"

namespace KorvaneModules::AppTracking::Analytics {

// The requester logs this after IsStatusValid has passed, so NotSupported and NotDetermined don't
// appear as values.
void TrackingAuthorizationCompletedEvent::Describe(TypeDescription<TrackingAuthorizationCompletedEvent>& type)
{
    ::KorvaneAnalytics::EventSchema(type)
        .Named("trackingAuthorizationCompleted")
        .Description("Logged whenever tracking authorization is requested on iOS 14 and above. Only relevant for iOS.")
        .Parameter<&TrackingAuthorizationCompletedEvent::TrackingAuthorizationStatus>(
            "TrackingAuthorizationStatus", "Authorized, Denied or Restricted");
}

} // namespace KorvaneModules::AppTracking::Analytics

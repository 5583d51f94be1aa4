/*
 * Adds the tracking types to a type module, in one call that the owner of the module makes.
 */
#include "analytics/AnalyticsTypes.h"

#include "analytics/tracking/AppTrackingSystemBuilder.h"
#include "analytics/tracking/TrackingAuthorizationCompletedEvent.h"
#include "analytics/tracking/internal/AdvertisementIdAccessRequester.h"
#include "engine/types/TypeModule.h"

void RegisterTrackingTypes(Engine::TypeModule& module)
{
    namespace Tracking = KorvaneModules::AppTracking;
    // All four have a static Describe that tells of their fields or parts.
    module.Add<Tracking::AppTrackingSystem, Tracking::AppTrackingSystemBuilder,
        Tracking::AdvertisementIdAccess::PersistableState, Tracking::Analytics::TrackingAuthorizationCompletedEvent>();
}

#pragma once

#include "foundation/EngineNames.h"
#include "runtime/device/ISystemInfo.h"

namespace KorvaneModules::AppTracking::AdvertisementIdAccess {

/// Whether the player allows the use of the advertising id.
class ITrackingStatus {
public:
    virtual ~ITrackingStatus() = default;

    /// With the player's final answer.
    virtual Event<TrackingAuthorizationStatus>& OnStatusChanged() = 0;
    virtual TrackingAuthorizationStatus GetTrackingAuthorizationStatus() const = 0;
};

} // namespace KorvaneModules::AppTracking::AdvertisementIdAccess

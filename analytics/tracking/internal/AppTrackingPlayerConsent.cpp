/*
 * Decides whether the start asks for tracking permission: only on iOS 14.5 or later, and only
 * while no final answer is stored.
 */
#include "analytics/tracking/internal/AppTrackingPlayerConsent.h"

#include <utility>

namespace KorvaneModules::AppTracking::PlayerConsent {

AppTrackingPlayerConsent::AppTrackingPlayerConsent(Ref<AdvertisementIdAccess::AdvertisementIdAccessRequester> requester,
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<AdvertisementIdAccess::PersistableStateCache> stateCache)
    : requester(std::move(requester))
    , systemInfo(std::move(systemInfo))
    , stateCache(std::move(stateCache))
{
}

bool AppTrackingPlayerConsent::ShouldShow()
{
    constexpr std::pair FirstVersionWithPrompt(14, 5);
    if (systemInfo->GetDeviceType() != "iOS" || !stateCache->IsRequestAllowed())
        return false;
    const SystemInfoHelperModule::Version version = systemInfo->GetOperatingSystemVersion();
    // Pairs compare the major number first: 14.4 fails, while 14.5 and 15.0 pass. Comparing the
    // two numbers separately would refuse 15.0 for its minor 0.
    return std::pair(version.Major, version.Minor) >= FirstVersionWithPrompt;
}

} // namespace KorvaneModules::AppTracking::PlayerConsent

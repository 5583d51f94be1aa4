/*
 * Declares the consent that puts the tracking prompt among the questions of the start. ShouldShow
 * has to be asked first, because Show goes straight to the requester without checking the system
 * or the stored answer.
 */
#pragma once

#include "analytics/tracking/internal/AdvertisementIdAccessRequester.h"
#include "presentation/screens/IPlayerConsent.h"

namespace KorvaneModules::AppTracking::PlayerConsent {

/// The tracking prompt among the questions of the start, on the systems that demand it.
class AppTrackingPlayerConsent final : public KorvaneModules::PlayerConsent::IPlayerConsent {
public:
    AppTrackingPlayerConsent(Ref<AdvertisementIdAccess::AdvertisementIdAccessRequester> requester,
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
        Ref<AdvertisementIdAccess::PersistableStateCache> stateCache);

    int32_t GetPriority() const override { return 0; }
    bool ShouldShow() override;
    // The requester's own routine, so the consent lasts until the prompt is answered.
    Fibers::Routine Show() override { return requester->Request(); }

private:
    const Ref<AdvertisementIdAccess::AdvertisementIdAccessRequester> requester;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    // The same cache that the requester closes, so an answer turns ShouldShow false at once.
    const Ref<AdvertisementIdAccess::PersistableStateCache> stateCache;
};

} // namespace KorvaneModules::AppTracking::PlayerConsent

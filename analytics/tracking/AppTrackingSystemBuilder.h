/*
 * Declares the builder that wires up the tracking consent and the system it returns. The builder
 * keeps its dependencies from construction until Build passes them on, and the system carries the
 * one result, the tracking status.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/tracking/ITrackingStatus.h"
#include "composition/ISystemBuilder.h"
#include "presentation/screens/IPlayerConsent.h"

namespace KorvaneModules::AppTracking {

struct AppTrackingSystem final : Foundation::ISystem {
    // Empty until Build sets it; the view then holds the requester and the authorization.
    Ref<AdvertisementIdAccess::ITrackingStatus> trackingStatus;

    static void Describe(TypeDescription<AppTrackingSystem>& type);
};

/// Adds the tracking prompt to the consents that the start asks for.
class AppTrackingSystemBuilder final : public Foundation::ISystemBuilder {
public:
    AppTrackingSystemBuilder(Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
        Ref<KorvaneModules::PlayerConsent::IPlayerConsentRegistry> playerConsentRegistry);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that Build really makes, as Build itself returns only the base.
    Engine::TypeId GetSystemType() const override { return typeid(AppTrackingSystem); }

    static void Describe(TypeDescription<AppTrackingSystemBuilder>& type);

private:
    // Handed to the requester, which logs the final answer with it.
    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    const Ref<KorvaneModules::PlayerConsent::IPlayerConsentRegistry> playerConsentRegistry;
};

} // namespace KorvaneModules::AppTracking

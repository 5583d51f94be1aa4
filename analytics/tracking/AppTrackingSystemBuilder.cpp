/*
 * Wires up the tracking prompt. Build makes one state cache, one authorization and one requester,
 * registers a player consent that uses them, and returns a system with a view of the tracking
 * status. When the consent is shown, the requester runs the prompt, and its final answer reaches
 * the listeners of that view.
 */
#include "analytics/tracking/AppTrackingSystemBuilder.h"

#include "analytics/tracking/internal/AppTrackingPlayerConsent.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::AppTracking {

using AdvertisementIdAccess::AdvertisementIdAccessRequester;
using KorvaneModules::Analytics::Interfaces::IAnalytics;
using KorvaneModules::PlayerConsent::IPlayerConsentRegistry;
using SystemInfoHelperModule::ISystemInfo;

namespace {

// Joins two sources: changes come from the requester, which reports final answers, while the
// current status is asked of the authorization at each call and so may still be NotDetermined.
class TrackingStatus final : public AdvertisementIdAccess::ITrackingStatus {
public:
    TrackingStatus(Ref<AdvertisementIdAccessRequester> requester, Ref<IAppTrackingAuthorization> authorization)
        : requester(std::move(requester))
        , authorization(std::move(authorization))
    {
    }

    Event<TrackingAuthorizationStatus>& OnStatusChanged() override
    {
        return requester->TrackingAuthorizationStatusChanged();
    }
    TrackingAuthorizationStatus GetTrackingAuthorizationStatus() const override
    {
        return authorization->GetAppTrackingAuthorizationStatus();
    }

private:
    const Ref<AdvertisementIdAccessRequester> requester;
    const Ref<IAppTrackingAuthorization> authorization;
};

} // namespace

void AppTrackingSystem::Describe(TypeDescription<AppTrackingSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&AppTrackingSystem::trackingStatus>("trackingStatus");
}

AppTrackingSystemBuilder::AppTrackingSystemBuilder(
    Ref<IAnalytics> analytics, Ref<ISystemInfo> systemInfo, Ref<IPlayerConsentRegistry> playerConsentRegistry)
    : analytics(std::move(analytics))
    , systemInfo(std::move(systemInfo))
    , playerConsentRegistry(std::move(playerConsentRegistry))
{
}

Ref<Foundation::ISystem> AppTrackingSystemBuilder::Build()
{
    // Shared by the requester, which closes further requests, and the consent, which checks for
    // that. Each cache loads the stored record only when it is made, so with two of them the
    // consent would miss an answer given in this run.
    const auto stateCache = MakeRef<AdvertisementIdAccess::PersistableStateCache>();
    const auto authorization = MakeRef<AppTrackingAuthorization>();
    const auto requester = MakeRef<AdvertisementIdAccessRequester>(authorization, stateCache, analytics);
    // This only registers the consent; the prompt waits until its Show routine runs.
    playerConsentRegistry->AddConsent(
        MakeRef<PlayerConsent::AppTrackingPlayerConsent>(requester, systemInfo, stateCache));

    const auto system = MakeRef<AppTrackingSystem>();
    system->trackingStatus = MakeRef<TrackingStatus>(requester, authorization);
    return system;
}

void AppTrackingSystemBuilder::Describe(TypeDescription<AppTrackingSystemBuilder>& type)
{
    // The names stand in the order of the types and of the constructor's parameters.
    type.Is<Foundation::ISystemBuilder>().Built<IAnalytics, ISystemInfo, IPlayerConsentRegistry>(
        "analytics", "systemInfo", "playerConsentRegistry");
}

} // namespace KorvaneModules::AppTracking

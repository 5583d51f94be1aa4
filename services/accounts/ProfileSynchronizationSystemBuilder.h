/*
 * Declares the profile system, a plain holder of two interfaces, and the builder that fills it.
 * The builder keeps the three services from its constructor until Build passes them on to the
 * parts it makes.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "services/accounts/IProfileAccess.h"
#include "services/cloud/IRequestFactory.h"
#include "services/sync/ICloudSynchronizer.h"

namespace KorvaneModules::ProfileSynchronization {

struct ProfileSynchronizationSystem final : Foundation::ISystem {
    // Null, like the field after it, until Build assigns them.
    Ref<IPublicDataProvider> PublicDataProvider;
    Ref<IProfileAccess> ProfileAccess;

    static void Describe(TypeDescription<ProfileSynchronizationSystem>& type);
};

/// The player's profile, on the device and at the web service.
class ProfileSynchronizationSystemBuilder final : public Foundation::ISystemBuilder {
public:
    // The order of the parameters matches the types and names listed in Describe, so a change to
    // one needs the same change in the other.
    ProfileSynchronizationSystemBuilder(Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer,
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the concrete type that Build makes, since the return type of Build says no more
    // than ISystem.
    Engine::TypeId GetSystemType() const override { return typeid(ProfileSynchronizationSystem); }

    static void Describe(TypeDescription<ProfileSynchronizationSystemBuilder>& type);

private:
    const Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer;
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
};

} // namespace KorvaneModules::ProfileSynchronization

/*
 * Declares the synchronisation system and the builder that makes it from the authentication
 * providers, the analytics and the application. The system is a plain holder whose members are
 * interfaces, so its users needn't know the classes behind them.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "runtime/tools/EngineApplication.h"
#include "services/cloud/IAuthenticationProvider.h"
#include "services/sync/ICloudSynchronizer.h"

namespace KorvaneModules::CloudSynchronization {

// The members are empty until `Build` fills them, and `Describe` offers each of them by name.
struct CloudSynchronizableSystem final : Foundation::ISystem {
    Ref<ICloudSynchronizer> cloudSynchronizer;
    Ref<ICloudSynchronizableDataDistributor> cloudSynchronizableDataDistributor;
    Ref<ISynchronizationEvents> synchronizationEvents;

    static void Describe(TypeDescription<CloudSynchronizableSystem>& type);
};

class CloudSynchronizableSystemBuilder final : public Foundation::ISystemBuilder {
public:
    CloudSynchronizableSystemBuilder(
        Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers,
        Ref<Analytics::Interfaces::IAnalytics> analytics, Ref<RuntimeTools::IEngineApplication> application);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the type `Build` really returns, since its return type shows only `ISystem`.
    Engine::TypeId GetSystemType() const override { return typeid(CloudSynchronizableSystem); }

    static void Describe(TypeDescription<CloudSynchronizableSystemBuilder>& type);

private:
    // `Build` copies these and doesn't use them up, so each call gives a new and complete system.
    const Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers;
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
    const Ref<RuntimeTools::IEngineApplication> application;
};

} // namespace KorvaneModules::CloudSynchronization

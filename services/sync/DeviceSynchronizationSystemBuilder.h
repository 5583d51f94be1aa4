/*
 * Declares the device system and the builder that sets it up. The builder collects ten
 * collaborators and does nothing with them until `Build`, which connects the new objects with
 * several of them. What others get is the system with its cache, registrator and state, all behind
 * interfaces.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "runtime/device/ISystemInfo.h"
#include "services/cloud/IAuthenticationProvider.h"
#include "services/cloud/IClientDeviceRegistrator.h"
#include "services/cloud/IInstallId.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/ITargetingParametersHandler.h"
#include "services/misc/IPushNotification.h"
#include "services/sync/ICloudSynchronizer.h"
#include "services/sync/IDeviceRegistrator.h"

namespace KorvaneModules::DeviceSynchronization {

// Declared only, as a `Ref` member needs no more here; code that creates one has to include the
// observer's own header, as the builder's source does.
class CloudRequestsObserver;

// Empty until `Build` fills it. Cache and state are two views of one object, so a change made
// through the one shows in the other.
struct DeviceSynchronizationSystem final : Foundation::ISystem {
    Ref<IDeviceCache> deviceCache;
    Ref<IDeviceRegistrator> deviceRegistrator;
    Ref<IDeviceState> deviceState;
    /// Only kept alive here.
    Ref<CloudRequestsObserver> observer;

    static void Describe(TypeDescription<DeviceSynchronizationSystem>& type);
};

/// Keeps the device registered with the web service. The first try begins as soon as this is built.
class DeviceSynchronizationSystemBuilder final : public Foundation::ISystemBuilder {
public:
    // Only stores what it is given; no request is made and nothing is registered yet.
    DeviceSynchronizationSystemBuilder(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<PushNotifications::IPushNotification> pushNotification,
        Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers,
        Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer,
        Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targeting,
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
        Ref<KorvaneCloud::IDeviceRegistratorPropertyInjector> injector,
        Ref<InstallIdentification::IInstallId> installId,
        Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
        Ref<KorvaneCloud::RequestManagement::ICloudRequestRunner> requestRunner);

    // Does more than create objects: it also registers them with the synchronizer, the providers
    // and the targeting handler, and replaces the injector's registrator. A second call would
    // register a second set beside the first, so one call per builder is enough.
    Ref<Foundation::ISystem> Build() override;
    // Tells the type of the system without building it, and has to match what `Build` returns.
    Engine::TypeId GetSystemType() const override { return typeid(DeviceSynchronizationSystem); }

    // A parameter added to the constructor needs its type and its name there as well.
    static void Describe(TypeDescription<DeviceSynchronizationSystemBuilder>& type);

private:
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<PushNotifications::IPushNotification> pushNotification;
    const Ref<KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository> providers;
    // The builder depends on this synchronizer, so the system that gives it out has to be built
    // earlier.
    const Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer;
    const Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targeting;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    const Ref<KorvaneCloud::IDeviceRegistratorPropertyInjector> injector;
    const Ref<InstallIdentification::IInstallId> installId;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    // Handed to the observer as a plain reference, unlike the install id and the analytics, which
    // it gets as `Ref`.
    const Ref<KorvaneCloud::RequestManagement::ICloudRequestRunner> requestRunner;
};

} // namespace KorvaneModules::DeviceSynchronization

/*
 * Wires up everything that has to do with the device's registration. `Build` makes one persisted
 * state and one registrator, makes them known to the synchronizer, the authentication providers,
 * the targeting parameters and the injector, and then starts the first registration in the
 * background. The returned system gives out the state and the registrator and holds the observer
 * of the cloud requests.
 */
#include "services/sync/DeviceSynchronizationSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "fibers/FiberPool.h"
#include "services/sync/internal/CloudRequestsObserver.h"
#include "services/sync/internal/DeviceProviders.h"
#include "services/sync/internal/DeviceRegistrator.h"

namespace KorvaneModules::DeviceSynchronization {

using CloudSynchronization::ICloudSynchronizer;
using InstallIdentification::IInstallId;
using KorvaneCloud::IDeviceRegistratorPropertyInjector;
using KorvaneCloud::Api::IRequestFactory;
using KorvaneCloud::AuthenticationProviding::IAuthenticationProviderRepository;
using KorvaneCloud::RequestManagement::ICloudRequestRunner;
using KorvaneCloud::TargetingParameters::ITargetingParametersHandler;
using ::KorvaneModules::Analytics::Interfaces::IAnalytics;
using PushNotifications::IPushNotification;
using SystemInfoHelperModule::ISystemInfo;

namespace {

// Takes the `Ref` by value, so the coroutine keeps its own copy and the registrator lives until
// the first try has ended, even if the system is gone by then.
Fibers::Routine RegisterAtStart(Ref<IDeviceRegistrator> registrator)
{
    co_yield registrator->CreateOrUpdateDevice();
}

} // namespace

void DeviceSynchronizationSystem::Describe(TypeDescription<DeviceSynchronizationSystem>& type)
{
    // The observer isn't listed, so the composition offers just these three.
    type.Is<Foundation::ISystem>()
        .Gives<&DeviceSynchronizationSystem::deviceCache>("deviceCache")
        .Gives<&DeviceSynchronizationSystem::deviceRegistrator>("deviceRegistrator")
        .Gives<&DeviceSynchronizationSystem::deviceState>("deviceState");
}

DeviceSynchronizationSystemBuilder::DeviceSynchronizationSystemBuilder(Ref<IRequestFactory> requestFactory,
    Ref<IPushNotification> pushNotification, Ref<IAuthenticationProviderRepository> providers,
    Ref<ICloudSynchronizer> cloudSynchronizer, Ref<ITargetingParametersHandler> targeting, Ref<ISystemInfo> systemInfo,
    Ref<IDeviceRegistratorPropertyInjector> injector, Ref<IInstallId> installId, Ref<IAnalytics> analytics,
    Ref<ICloudRequestRunner> requestRunner)
    : requestFactory(std::move(requestFactory))
    , pushNotification(std::move(pushNotification))
    , providers(std::move(providers))
    , cloudSynchronizer(std::move(cloudSynchronizer))
    , targeting(std::move(targeting))
    , systemInfo(std::move(systemInfo))
    , injector(std::move(injector))
    , installId(std::move(installId))
    , analytics(std::move(analytics))
    , requestRunner(std::move(requestRunner))
{
}

Ref<Foundation::ISystem> DeviceSynchronizationSystemBuilder::Build()
{
    // The one state is shared by the device info, the registrator, the device authentication and
    // the targeting parameters. What one of them stores there is therefore what the others see;
    // separate objects would drift apart.
    const auto state = MakeRef<Persistance::PersistedStateHandler>();
    const DeviceInfoBuilder deviceInfo(systemInfo, state, pushNotification);
    const auto registrator = MakeRef<DeviceRegistrator>(
        requestFactory, state, deviceInfo, installId, MakeRef<RuntimeTools::KorvaneDateTime>());

    // Besides the first try below, the registrator now also takes part in the passes of the cloud
    // synchronizer.
    cloudSynchronizer->RegisterCloudSynchronizable(registrator, 0);
    // The first provider gets the device info and the state, the second only the device info: it
    // has no access to what an earlier registration left behind.
    providers->Register(MakeRef<DeviceAuthenticationProvider>(deviceInfo, state));
    providers->Register(MakeRef<DeviceRegistrationAuthenticationProvider>(deviceInfo));
    targeting->RegisterTargetingParametersProvider(MakeRef<DeviceTargetingParametersProvider>(state));
    // The injector existed before the registrator, being one of this builder's own collaborators,
    // so it can only be told now.
    injector->SetDeviceRegistrator(registrator);

    const auto system = MakeRef<DeviceSynchronizationSystem>();
    // The same object as `deviceState` below, seen through another interface.
    system->deviceCache = state;
    system->deviceRegistrator = registrator;
    system->deviceState = state;
    // The runner is passed dereferenced and so must not be null. Without a place in the system the
    // observer would lose its last `Ref` here.
    system->observer = MakeRef<CloudRequestsObserver>(*requestRunner, installId, analytics);
    // Comes after the registrations above, so the first try finds the providers, the targeting
    // parameters and the injector in place. `Build` doesn't wait for it: the system may be in use
    // before the device is registered.
    FiberCtrl::Pool().Run(RegisterAtStart(registrator));
    return system;
}

void DeviceSynchronizationSystemBuilder::Describe(TypeDescription<DeviceSynchronizationSystemBuilder>& type)
{
    // Ten types and ten names, matched by position and in the order of the constructor's
    // parameters. `ICloudSynchronizer` is fourth, and so is "cloudSynchronizer"; two names swapped
    // would label the wrong dependencies.
    type.Is<Foundation::ISystemBuilder>()
        .Built<IRequestFactory, IPushNotification, IAuthenticationProviderRepository, ICloudSynchronizer,
            ITargetingParametersHandler, ISystemInfo, IDeviceRegistratorPropertyInjector, IInstallId, IAnalytics,
            ICloudRequestRunner>("requestFactory", "pushNotification", "authenticationProviderRepository",
            "cloudSynchronizer", "targetingParametersHandler", "systemInfo", "deviceRegistratorPropertyInjector",
            "installId", "analytics", "cloudRequestRunner");
}

} // namespace KorvaneModules::DeviceSynchronization

/*
 * Puts together the controller that starts the synchronisation passes. The constructor builds it
 * from the injected collaborators and stores it in the public member; `Describe` tells the
 * composition what to pass in and what may be taken out. After that the system has no work of its
 * own.
 */
#include "services/sync/ClientCloudSynchronizableSystem.h"

#include "engine/types/TypeDescription.h"
#include "services/sync/internal/CloudSynchronizationController.h"

namespace Client::CloudSynchronization {

using namespace KorvaneModules::CloudSynchronization;
using KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents;
using KorvaneModules::DeviceSynchronization::IDeviceRegistrator;
using KorvaneModules::ManualAssetBundles::IAvailableAssetBundleHandler;
using KorvaneModules::SystemContentLoader::IBackgroundTaskRunner;
using ::ScreenManagement::Screens;

// The synchronizer, distributor, registrator and task runner are moved on to the controller, and
// the bundle handler is copied. Screens and life cycle events are passed dereferenced, so neither
// may be null.
ClientCloudSynchronizableSystem::ClientCloudSynchronizableSystem(Ref<ICloudSynchronizer> cloudSynchronizer,
    Ref<ICloudSynchronizableDataDistributor> dataDistributor, Ref<IDeviceRegistrator> deviceRegistrator,
    Ref<IBackgroundTaskRunner> backgroundTaskRunner, const Ref<Screens>& screens,
    const Ref<IAvailableAssetBundleHandler>& availableAssetBundleHandler,
    const Ref<IApplicationLifeCycleEvents>& applicationLifeCycleEvents)
    : cloudSynchronizationController(MakeRef<CloudSynchronizationController>(
          CloudSynchronizationController::Collaborators{std::move(cloudSynchronizer), std::move(dataDistributor),
              std::move(deviceRegistrator), std::move(backgroundTaskRunner), availableAssetBundleHandler},
          *screens, *applicationLifeCycleEvents))
{
}

void ClientCloudSynchronizableSystem::Describe(TypeDescription<ClientCloudSynchronizableSystem>& type)
{
    // Types and names are matched by position, and both follow the constructor: `Screens` is fifth
    // there, fifth among the types, and "screens" is fifth among the names. A new dependency has
    // to go to the same place in all three.
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<ICloudSynchronizer, ICloudSynchronizableDataDistributor, IDeviceRegistrator, IBackgroundTaskRunner,
            Screens, IAvailableAssetBundleHandler, IApplicationLifeCycleEvents>("cloudSynchronizer", "dataDistributor",
            "deviceRegistrator", "backgroundTaskRunner", "screens", "availableAssetBundleHandler",
            "applicationLifeCycleEvents")
        .Gives<&ClientCloudSynchronizableSystem::cloudSynchronizationController>("cloudSynchronizationController");
}

} // namespace Client::CloudSynchronization

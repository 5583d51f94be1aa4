#pragma once

#include "assets/bundles/IAvailableAssetBundleHandler.h"
#include "assets/loading/IBackgroundTaskRunner.h"
#include "composition/ISystemComposer.h"
#include "presentation/screens/Screens.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/sync/ICloudSynchronizer.h"
#include "services/sync/IDeviceRegistrator.h"

namespace Client::CloudSynchronization {

class ICloudSynchronizationController {
public:
    virtual ~ICloudSynchronizationController() = default;

    /// A frame after the results of a pass were delivered; also when it was refused.
    virtual Event<>& OnSynchronizeCompleted() = 0;
    /// A pass begins when no level is played and the last began 5 seconds ago. Nothing happens while one runs or waits
    /// for those 5 seconds.
    virtual void RequestSynchronize() = 0;
};

/// Synchronises with the web service whenever the player comes to the main screen.
class ClientCloudSynchronizableSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    ClientCloudSynchronizableSystem(Ref<KorvaneModules::CloudSynchronization::ICloudSynchronizer> cloudSynchronizer,
        Ref<KorvaneModules::CloudSynchronization::ICloudSynchronizableDataDistributor> dataDistributor,
        Ref<KorvaneModules::DeviceSynchronization::IDeviceRegistrator> deviceRegistrator,
        Ref<KorvaneModules::SystemContentLoader::IBackgroundTaskRunner> backgroundTaskRunner,
        const Ref<::ScreenManagement::Screens>& screens,
        const Ref<KorvaneModules::ManualAssetBundles::IAvailableAssetBundleHandler>& availableAssetBundleHandler,
        const Ref<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>& applicationLifeCycleEvents);

    Ref<ICloudSynchronizationController> cloudSynchronizationController;

    static void Describe(TypeDescription<ClientCloudSynchronizableSystem>& type);
};

} // namespace Client::CloudSynchronization

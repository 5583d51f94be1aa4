#pragma once

#include "fibers/Fiber.h"
#include "services/sync/ClientCloudSynchronizableSystem.h"

namespace Client::CloudSynchronization {

/// Decides when a pass runs, and when the list of bundles is fetched beside it. Lives for the whole run.
class CloudSynchronizationController final : public ICloudSynchronizationController {
public:
    // Seconds of real time from one start to the next.
    static constexpr double MinTimeBetweenSyncs = 5.0;
    static constexpr double MinTimeBetweenBundleSyncs = 5.0;

    struct Collaborators {
        Ref<KorvaneModules::CloudSynchronization::ICloudSynchronizer> synchronizer;
        Ref<KorvaneModules::CloudSynchronization::ICloudSynchronizableDataDistributor> distributor;
        Ref<KorvaneModules::DeviceSynchronization::IDeviceRegistrator> deviceRegistrator;
        Ref<KorvaneModules::SystemContentLoader::IBackgroundTaskRunner> backgroundTasks;
        Ref<KorvaneModules::CloudSynchronization::ICloudSynchronizable> bundleList;
    };

    CloudSynchronizationController(Collaborators collaborators, ::ScreenManagement::Screens& screens,
        KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle);

    Event<>& OnSynchronizeCompleted() override { return synchronizeCompleted; }
    void RequestSynchronize() override;

private:
    static constexpr double LongAgo = -10000.0;

    void OnScreenChanging(const ::ScreenManagement::Screens::TransitionInfo& transition);
    Fibers::Routine SynchronizeWithThrottle();
    Fibers::Routine SynchronizeInner();
    void SyncBundles();
    Fibers::Routine DownloadAssetBundles();

    const Collaborators game;
    double lastSynchronizationTime = LongAgo;
    double lastBundleSynchronizationTime = LongAgo;
    const Ref<bool> isSynchronizing = MakeRef<bool>(false); // shared with the task, which is ended after us
    bool hasSynchronizedThisBoot = false;
    Event<> synchronizeCompleted;
    Fibers::Fiber bundleSynchronizationFiber; // no background task: it goes on during a level
    Subscription bootCompleted;
    Subscription screenChanging;
};

} // namespace Client::CloudSynchronization

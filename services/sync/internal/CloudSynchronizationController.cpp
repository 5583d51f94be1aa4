/*
 * Runs synchronization passes as background tasks and fetches the list of bundles in a fiber of
 * its own. Reaching the main screen asks for both, the end of boot for the bundles only. Each kind
 * has its own start time and waits until enough seconds have passed since its last one. A pass
 * talks to the web service first, then hands out the results and finally raises the completed
 * event.
 */
#include "services/sync/internal/CloudSynchronizationController.h"

#include "engine/core/Clock.h"
#include "foundation/logging/Log.h"
#include "meta/mainflow/MainScreen.h"
#include "services/accounts/internal/LogCategories.h"

namespace Client::CloudSynchronization {

using Engine::Clock;
using Fibers::EnumeratorResult;
using Fibers::NextFrame;
using Fibers::Routine;

namespace {

using KorvaneModules::ExternalAccountsSynchronization::Logging::LogCategory;

void Tell(const char* message)
{
    KorvaneModules::KorvaneLogging::Log::Info(LogCategory(), [message] { return message; });
}

/// Waits until so many seconds have passed since the last start, and notes the present moment as the new one.
Routine Throttle(double* lastStart, double seconds)
{
    // With 5 seconds and a last start at 100, a call at 102 waits until 105 and notes that. The
    // initial value lies so far back that the first call doesn't wait.
    while (Clock::RealTime() - *lastStart < seconds)
        co_yield NextFrame;
    *lastStart = Clock::RealTime();
}

} // namespace

CloudSynchronizationController::CloudSynchronizationController(Collaborators collaborators,
    ::ScreenManagement::Screens& screens, KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle)
    : game(std::move(collaborators))
    , bootCompleted(lifeCycle.BootCompleted().Subscribe([this] { SyncBundles(); }))
    , screenChanging(screens.Changing().Subscribe([this](const auto& transition) { OnScreenChanging(transition); }))
{
}

void CloudSynchronizationController::OnScreenChanging(const ::ScreenManagement::Screens::TransitionInfo& transition)
{
    // Changes to other screens are ignored.
    if (!Engine::Cast<MainFlow::MainScreen>(transition.to))
        return;
    RequestSynchronize();
    SyncBundles();
}

void CloudSynchronizationController::RequestSynchronize()
{
    // The flag is already set while a pass waits for its turn, so requests made in that time are
    // dropped: the waiting pass serves them too.
    if (!*isSynchronizing)
        game.backgroundTasks->AddTask("CloudSynchronization", SynchronizeWithThrottle());
}

Routine CloudSynchronizationController::SynchronizeWithThrottle()
{
    while (*isSynchronizing) // Two tasks may be added before either has run.
        co_yield NextFrame;
    *isSynchronizing = true;
    // Clears the flag however the task ends, or no later pass could start. It captures the shared
    // flag and not this, because the task may outlive the controller.
    co_yield Fibers::Fiber::OnExit([isUnderWay = isSynchronizing] { *isUnderWay = false; });
    co_yield Throttle(&lastSynchronizationTime, MinTimeBetweenSyncs);
    co_yield SynchronizeInner();
}

Routine CloudSynchronizationController::SynchronizeInner()
{
    // The flag is set before the registration begins, so later passes skip it whatever came of it.
    if (!std::exchange(hasSynchronizedThisBoot, true))
        co_yield game.deviceRegistrator->CreateOrUpdateDevice();

    Tell("Synchronization started");
    const auto hasRun = MakeRef<EnumeratorResult<bool>>();
    // Passing true makes this a new session, so parts that synchronize only then take part as
    // well.
    co_yield game.synchronizer->Synchronize(hasRun, true);
    Tell(hasRun->value ? "Synchronization completed" : "Synchronization aborted, already in progress");

    Tell("Distributing synchronization data");
    // Also done after a refused pass, which hands out whatever an earlier one left.
    game.distributor->Deliver();
    co_yield NextFrame;
    // Comes a frame after delivery and tells that the attempt is over, not that it succeeded.
    synchronizeCompleted.Raise();
}

void CloudSynchronizationController::SyncBundles()
{
    // A call during a wait or a download does nothing, so at most one fetch runs.
    if (bundleSynchronizationFiber.IsTerminated())
        bundleSynchronizationFiber.Start(DownloadAssetBundles());
}

Routine CloudSynchronizationController::DownloadAssetBundles()
{
    co_yield Throttle(&lastBundleSynchronizationTime, MinTimeBetweenBundleSyncs);
    const auto list = MakeRef<EnumeratorResult<Engine::AnyRef>>();
    co_yield game.bundleList->Synchronize(list);
    // There is no list after a failure or when nothing is new, and then the part isn't called.
    // This list skips the distributor and is applied at once.
    if (list->value)
        game.bundleList->OnNewData(list->value);
}

} // namespace Client::CloudSynchronization

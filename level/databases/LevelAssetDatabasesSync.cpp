/*
 * Holds back the signal to swap in downloaded levels until a fitting moment. ReceivedAssetBundle
 * marks a sync as pending; a change to the main screen, the end of the boot, or a report that
 * comes while the main screen is shown then raises it.
 */
#include "level/databases/LevelAssetDatabasesSync.h"

#include "engine/types/TypeDescription.h"
#include "meta/mainflow/MainScreen.h"

namespace Client::LevelAssetDatabase {

using KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents;
using ::ScreenManagement::Screens;

namespace {

class LevelAssetDatabasesSync final : public KorvaneModules::LevelAssetFramework::ILevelAssetDatabasesSync {
public:
    LevelAssetDatabasesSync(Screens& screens, IApplicationLifeCycleEvents& lifeCycle)
        : screenChanging(screens.Changing().Subscribe([this](const Screens::TransitionInfo& transition) {
            isOnMainScreen = static_cast<bool>(Engine::Cast<MainFlow::MainScreen>(transition.to));
            if (isOnMainScreen)
                SyncIfPending();
        }))
        , bootCompleted(lifeCycle.BootCompleted().Subscribe([this] { SyncIfPending(); }))
    {
    }

    Event<>& Sync() override { return sync; }
    void ReceivedAssetBundle() override
    {
        hasPendingSync = true;
        if (isOnMainScreen)
            SyncIfPending();
    }

private:
    void SyncIfPending()
    {
        // Cleared before raising, so a bundle reported by a handler during the raise is marked
        // anew and not lost. Three bundles received before one sync raise the event once.
        if (std::exchange(hasPendingSync, false))
            sync.Raise();
    }

    bool hasPendingSync = false;
    bool isOnMainScreen = false;
    Event<> sync;
    // Declared after the flags and the event that the handlers use, so the subscriptions are made
    // last and destroyed first.
    Subscription screenChanging;
    Subscription bootCompleted;
};

} // namespace

LevelAssetDatabasesSyncSystem::LevelAssetDatabasesSyncSystem(
    const Ref<Screens>& screens, const Ref<IApplicationLifeCycleEvents>& applicationLifeCycleEvents)
    : sync(MakeRef<LevelAssetDatabasesSync>(*screens, *applicationLifeCycleEvents))
{
}

void LevelAssetDatabasesSyncSystem::Describe(TypeDescription<LevelAssetDatabasesSyncSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<Screens, IApplicationLifeCycleEvents>("screens", "applicationLifeCycleEvents")
        .Gives<&LevelAssetDatabasesSyncSystem::sync>("sync");
}

} // namespace Client::LevelAssetDatabase

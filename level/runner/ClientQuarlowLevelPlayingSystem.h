/*
 * Declares the system that registers the main levels with the level sessions. All its work happens
 * in the constructor, which needs the registries to exist already; afterwards the object only
 * offers the creator of level services that it has registered.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "level/runner/MainLevelsAttemptRunner.h"
#include "level/runner/MainLevelsPreAttemptRunner.h"
#include "level/world/LevelPlayServicesFactory.h"

namespace Client::Quarlow {

// A declaration is enough here, as the header names the type only inside a `Ref`; the source file
// includes the rest.
class IVisualLevelThemeFactory;

/// Plugs this game's levels into the sessions: how their worlds are made, what comes before an attempt at one, and
/// how that goes.
class ClientQuarlowLevelPlayingSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    // The order of the parameters is repeated in `Describe`, so a change here needs the same
    // change there.
    ClientQuarlowLevelPlayingSystem(Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter,
        const Ref<KorvaneModules::Quarlow::ILevelPlayServicesCreatorRegistry>& levelPlayServicesCreatorRegistry,
        Ref<KorvaneModules::Quarlow::ILevelPlayServicesFactory> levelPlayServicesFactory,
        const Ref<KorvaneModules::LevelSessionRunner::IContextBasedAttemptRunnerFactoryRegistry>& attemptRunnerRegistry,
        Ref<KorvaneModules::CameraStacking::ICameraStack> cameraStack, Ref<ScreenManagement::Screens> screens,
        Ref<KorvaneModules::Quarlow::IBoosters> boosters,
        Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache,
        Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<IRetryLevel> retryLevel,
        Ref<ViewControllers::ILevelViewTransitions> levelViewTransitions, Ref<ILevelPreGameBoosters> preGameBoosters,
        const Ref<WinStreak::IWinStreakLevelAttemptRunner>& winStreakLevelAttemptRunner, Ref<ILevelPause> levelPause,
        Ref<IBoosterObjects> boosterObjects, Ref<IVisualLevelThemeFactory> visualLevelThemeFactory,
        Ref<IVisualReminders> visualReminders,
        const Ref<KorvaneModules::LevelSessionRunner::IContextBasedPreAttemptFactoryRegistry>& preAttemptRegistry,
        Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter, Ref<Icons::IInventoryIcons> inventoryIcons,
        Ref<ICollectionEventInfo> collectionEventInfo, Ref<Korvane::IUserSettings> userSettings,
        Ref<FirstTimePlaying::IFirstTimePlayingProvider> firstTimePlaying);

    // Set before the body of the constructor runs, which registers this same object.
    Ref<KorvaneModules::Quarlow::ILevelPlayServicesCreator> levelPlayServicesCreator;

    // Static, since the description is about the type and needs no instance.
    static void Describe(TypeDescription<ClientQuarlowLevelPlayingSystem>& type);
};

} // namespace Client::Quarlow

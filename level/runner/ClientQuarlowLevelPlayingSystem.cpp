/*
 * Wires the playing of the main levels into the rest of the game, all within one constructor. It
 * makes a creator of level services, a factory for the step before an attempt and a factory for
 * the attempt itself, and hands each to its registry. The two factories share one views factory
 * and several collaborators, such as the boosters and the inventory. No level is played here: the
 * registered objects take the collaborators over. `Describe` states which dependencies the
 * constructor takes and what the system offers in return.
 */
#include "level/runner/ClientQuarlowLevelPlayingSystem.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "content/ground/IVisualLevelThemeFactory.h"
#include "economy/inventory/IInventory.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/IBoosterObjects.h"
#include "level/boosters/IBoosters.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/ILevelPause.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/MainLevelPlayServicesCreator.h"
#include "level/session/MainRetryLevels.h"
#include "meta/features/collectionevent/ICollectionEventInfo.h"
#include "meta/features/winstreak/IWinStreakLevelAttemptRunner.h"
#include "meta/hud/MainLevelsGameView.h"
#include "meta/levelflow/ILevelViewTransitions.h"
#include "meta/mainflow/IFirstTimePlayingProvider.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/screens/ICameraStack.h"
#include "presentation/screens/IViewControllerFactory.h"
#include "presentation/screens/IViewPresenter.h"
#include "presentation/screens/Screens.h"
#include "services/settings/IUserSettings.h"

namespace Client::Quarlow {

using FirstTimePlaying::IFirstTimePlayingProvider;
using KorvaneModules::CameraStacking::ICameraStack;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::LevelSessionRunner::IContextBasedAttemptRunnerFactoryRegistry;
using KorvaneModules::LevelSessionRunner::IContextBasedPreAttemptFactoryRegistry;
using KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache;
using KorvaneModules::Quarlow::IBoosters;
using KorvaneModules::Quarlow::ILevelPlayServicesCreatorRegistry;
using KorvaneModules::Quarlow::ILevelPlayServicesFactory;
using KorvaneModules::Quarlow::ILevelProgressionGetter;
using KorvaneModules::ViewControllers::IViewControllerFactory;
using KorvaneModules::ViewPresentation::IViewPresenter;
using ScreenManagement::Screens;
using ViewControllers::ILevelViewTransitions;
using WinStreak::IWinStreakLevelAttemptRunner;

// Collaborators taken by value end up in the objects made here, so each is copied for every use
// but its last and moved for that one. The registries come by const reference because they are
// needed only during the call.
ClientQuarlowLevelPlayingSystem::ClientQuarlowLevelPlayingSystem(Ref<ILevelProgressionGetter> levelProgressionGetter,
    const Ref<ILevelPlayServicesCreatorRegistry>& levelPlayServicesCreatorRegistry,
    Ref<ILevelPlayServicesFactory> levelPlayServicesFactory,
    const Ref<IContextBasedAttemptRunnerFactoryRegistry>& attemptRunnerRegistry, Ref<ICameraStack> cameraStack,
    Ref<Screens> screens, Ref<IBoosters> boosters, Ref<IPersistentObjectPoolsCache> persistentObjectPoolsCache,
    Ref<IViewControllerFactory> viewControllerFactory, Ref<IInventory> inventory, Ref<IRetryLevel> retryLevel,
    Ref<ILevelViewTransitions> levelViewTransitions, Ref<ILevelPreGameBoosters> preGameBoosters,
    const Ref<IWinStreakLevelAttemptRunner>& winStreakLevelAttemptRunner, Ref<ILevelPause> levelPause,
    Ref<IBoosterObjects> boosterObjects, Ref<IVisualLevelThemeFactory> visualLevelThemeFactory,
    Ref<IVisualReminders> visualReminders, const Ref<IContextBasedPreAttemptFactoryRegistry>& preAttemptRegistry,
    Ref<IViewPresenter> viewPresenter, Ref<Icons::IInventoryIcons> inventoryIcons,
    Ref<ICollectionEventInfo> collectionEventInfo, Ref<Korvane::IUserSettings> userSettings,
    Ref<IFirstTimePlayingProvider> firstTimePlaying)
    : levelPlayServicesCreator(MakeRef<MainLevelPlayServicesCreator>(boosters, std::move(visualLevelThemeFactory)))
{
    // The registry and the public member share this one creator, so whoever takes it from the
    // system gets the registered one.
    levelPlayServicesCreatorRegistry->Register(levelPlayServicesCreator);
    // One instance goes to both factories below, so both ask the same object for their views.
    const auto views = MakeRef<MainLevelViewsFactory>();
    // Has to come before the attempt factory: the view controller factory, the pre-game boosters,
    // the inventory and the boosters are copied here and moved away below. In the other order this
    // factory would be built from moved-from references. The view presenter and the icons are
    // moved already, as nothing later uses them.
    preAttemptRegistry->Register(MakeRef<MainLevelsPreAttemptRunnerFactory>(MainLevelsPreAttemptCollaborators{
        {viewControllerFactory, std::move(viewPresenter), preGameBoosters, inventory, std::move(inventoryIcons)}, views,
        boosters}));
    // The inner braces follow the field order of `CoreLevelCollaborators`, and the values after
    // them are extras of the main levels. Initializers in braces are evaluated from left to right,
    // so a parameter must not be read again after the place that moves it.
    attemptRunnerRegistry->Register(MakeRef<MainLevelsAttemptRunnerFactory>(MainLevelsCollaborators{
        {std::move(levelPlayServicesFactory), std::move(cameraStack), std::move(boosters),
            winStreakLevelAttemptRunner->WinStreak(), views, std::move(persistentObjectPoolsCache),
            std::move(levelPause), std::move(viewControllerFactory), std::move(boosterObjects), std::move(inventory),
            std::move(collectionEventInfo), std::move(userSettings)},
        std::move(levelProgressionGetter), std::move(screens), std::move(retryLevel), std::move(levelViewTransitions),
        std::move(preGameBoosters), winStreakLevelAttemptRunner, std::move(visualReminders),
        std::move(firstTimePlaying)}));
}

// Types and names are paired by position, and both lists follow the 24 parameters of the
// constructor. A new dependency needs the same place in all of them. The names are plain strings,
// so the language doesn't notice when two are swapped.
void ClientQuarlowLevelPlayingSystem::Describe(TypeDescription<ClientQuarlowLevelPlayingSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<ILevelProgressionGetter, ILevelPlayServicesCreatorRegistry, ILevelPlayServicesFactory,
            IContextBasedAttemptRunnerFactoryRegistry, ICameraStack, Screens, IBoosters, IPersistentObjectPoolsCache,
            IViewControllerFactory, IInventory, IRetryLevel, ILevelViewTransitions, ILevelPreGameBoosters,
            IWinStreakLevelAttemptRunner, ILevelPause, IBoosterObjects, IVisualLevelThemeFactory, IVisualReminders,
            IContextBasedPreAttemptFactoryRegistry, IViewPresenter, Icons::IInventoryIcons, ICollectionEventInfo,
            Korvane::IUserSettings, IFirstTimePlayingProvider>("levelProgressionGetter",
            "levelPlayServicesCreatorRegistry", "levelPlayServicesFactory", "attemptRunnerRegistry", "cameraStack",
            "screens", "boosters", "persistentObjectPoolsCache", "viewControllerFactory", "inventory", "retryLevel",
            "levelViewTransitions", "preGameBoosters", "winStreakLevelAttemptRunner", "levelPause", "boosterObjects",
            "visualLevelThemeFactory", "visualReminders", "preAttemptRegistry", "viewPresenter", "inventoryIcons",
            "collectionEventInfo", "userSettings", "firstTimePlaying")
        .Gives<&ClientQuarlowLevelPlayingSystem::levelPlayServicesCreator>("levelPlayServicesCreator");
}

} // namespace Client::Quarlow

/*
 * Wires the completionist feature together when the game is composed. The constructor builds the
 * local feature from the configuration, level, inventory and settings services, and then registers
 * two recipes for view controllers, one for the main screen and one for the info screen. Nothing
 * is shown here: a controller is made when its recipe is run. The main screen's controller shares
 * the one feature object that the system also gives to others.
 */
#include "meta/features/completionist/CompletionistSystem.h"

#include "economy/inventory/IInventory.h"
#include "engine/types/TypeDescription.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/progression/LevelProgression.h"
#include "level/session/ILevelSessionEvents.h"
#include "meta/features/completionist/internal/CompletionistInfoViewController.h"
#include "meta/features/completionist/internal/CompletionistLocalFeature.h"
#include "meta/features/completionist/internal/CompletionistViewController.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/screens/IViewPresenter.h"
#include "presentation/screens/ViewControllerProvider.h"

namespace Client {

using Korvane::IUserSettings;
using KorvaneModules::Configuration::IConfigurationRepositoryGetter;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter;
using KorvaneModules::PuzzleGames::Configuration::ConfigGetter;
using KorvaneModules::Quarlow::ILevelProgressionGetter;
using KorvaneModules::ViewControllers::IViewControllerFactory;
using KorvaneModules::ViewControllers::IViewControllersProviderRegistry;
using KorvaneModules::ViewControllers::Provide;
using KorvaneModules::ViewPresentation::IViewPresenter;
using Quarlow::INextLevelProxyGetter;

// The feature gets a getter for the configuration and not a configuration, so it can ask again at
// each use. The session events are passed as a plain reference, with no share in their ownership,
// while the "main" level database is looked up once, here.
CompletionistSystem::CompletionistSystem(const Ref<IConfigurationRepositoryGetter>& configurationRepositoryGetter,
    const Ref<IViewControllersProviderRegistry>& registry, const Ref<IViewPresenter>& viewPresenter,
    const Ref<IViewControllerFactory>& viewControllerFactory, const Ref<ILevelSessionEvents>& levelSessionEvents,
    const Ref<ILevelProgressionGetter>& levelProgressionGetter, const Ref<IVisualReminders>& visualReminders,
    const Ref<IInventory>& inventory, const Ref<IUserSettings>& userSettings,
    const Ref<ILevelAssetDatabaseGetter>& levelAssetDatabaseGetter,
    const Ref<INextLevelProxyGetter>& nextLevelProxyGetter)
    : completionist(MakeRef<CompletionistLocalFeature>(
          MakeRef<ConfigGetter<CompletionistConfig>>(configurationRepositoryGetter), *levelSessionEvents,
          levelProgressionGetter, visualReminders, inventory, userSettings, levelAssetDatabaseGetter->Get("main")))
{
    // A local copy, because naming the field inside the [=] lambda would capture this and tie the
    // recipe to the system's lifetime.
    const Ref<ICompletionist> feature = completionist;
    // Held weakly, so the stored recipe doesn't keep the factory alive. It is locked only when a
    // controller is made.
    const Engine::WeakRef<IViewControllerFactory> factory = viewControllerFactory;
    Provide<CompletionistViewController>(*registry, [=] {
        return MakeRef<CompletionistViewController>(CompletionistViewCollaborators{
            feature, viewPresenter, factory.Lock(), userSettings, inventory, nextLevelProxyGetter});
    });
    // This screen needs nothing but the presenter, so that is all the lambda captures.
    Provide<CompletionistInfoViewController>(
        *registry, [viewPresenter] { return MakeRef<CompletionistInfoViewController>(viewPresenter); });
}

void CompletionistSystem::Describe(TypeDescription<CompletionistSystem>& type)
{
    // The type list and the name list both follow the constructor's order. Gives offers the field
    // to other systems under its own name.
    type.Is<ISystemComposer>()
        .Built<IConfigurationRepositoryGetter, IViewControllersProviderRegistry, IViewPresenter, IViewControllerFactory,
            ILevelSessionEvents, ILevelProgressionGetter, IVisualReminders, IInventory, IUserSettings,
            ILevelAssetDatabaseGetter, INextLevelProxyGetter>("configurationRepositoryGetter", "registry",
            "viewPresenter", "viewControllerFactory", "levelSessionEvents", "levelProgressionGetter", "visualReminders",
            "inventory", "userSettings", "levelAssetDatabaseGetter", "nextLevelProxyGetter")
        .Gives<&CompletionistSystem::completionist>("completionist");
}

} // namespace Client

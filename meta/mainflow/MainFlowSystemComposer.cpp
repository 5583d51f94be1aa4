/*
 * Gathers the services that the main screen works with and gives out a factory built from them.
 * The services come in through the constructor, move on into one `MainScreenServices`, and end up
 * in the `MainScreenFactory`; the composer itself keeps only that factory. `Describe` declares the
 * same services as needs, so the constructor and the description have to change together.
 */
#include "meta/mainflow/MainFlowSystemComposer.h"

#include "economy/inventory/IInventory.h"
#include "engine/types/TypeDescription.h"
#include "level/databases/ILevelAssetDatabaseBundleLoader.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "meta/features/collectionevent/ICollectionEventVisualReminderHandler.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/screens/Screens.h"
#include "presentation/screens/ViewControllerPresenter.h"
#include "presentation/tutorials/views/ITutorials.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "services/settings/IUserSettings.h"

namespace Client::MainFlow {

using Korvane::IUserSettings;
using KorvaneModules::CameraStacking::ICameraStack;
using KorvaneModules::Configuration::IConfigurationRepository;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseBundleLoader;
using KorvaneModules::LevelSessionRunner::ILevelSessionRunnerFactory;
using KorvaneModules::ViewTutorials::ITutorialAutoInvoker;
using ::ScreenManagement::Screens;
using ::ViewControllers::ViewControllerPresenter;

// The braces fill `MainScreenServices` by place, not by name, so their order has to follow the
// order of its members. Each parameter is moved from and is not to be used after that. A further
// service needs a parameter here, a place in the braces, and a type and a name in `Describe`.
MainFlowSystemComposer::MainFlowSystemComposer(Ref<ViewControllerPresenter> viewControllerPresenter,
    Ref<Screens> fullScreenManager, Ref<ILevelSessionRunnerFactory> levelSessionRunnerFactory,
    Ref<Quarlow::INextLevelProxyGetter> nextLevelProxyGetter, Ref<Quarlow::IRetryLevel> retryLevel,
    Ref<EOC::EndOfContentLoop> eocLoop, Ref<ILevelAssetDatabaseBundleLoader> levelDatabaseLoader,
    Ref<IUserSettings> userSettings, Ref<VisualReminders> visualReminders, Ref<IInventory> inventory,
    Ref<ICameraStack> cameraStack, Ref<ICollectionEventVisualReminderHandler> collectionEventVisualReminderHandler,
    Ref<ITutorialAutoInvoker> tutorialAutoInvoker, Ref<IConfigurationRepository> configuration)
    : mainScreenFactory(MakeRef<MainScreenFactory>(MainScreenServices{std::move(viewControllerPresenter),
          std::move(fullScreenManager), std::move(levelSessionRunnerFactory), std::move(nextLevelProxyGetter),
          std::move(retryLevel), std::move(eocLoop), std::move(levelDatabaseLoader), std::move(userSettings),
          std::move(visualReminders), std::move(inventory), std::move(cameraStack),
          std::move(collectionEventVisualReminderHandler), std::move(tutorialAutoInvoker), std::move(configuration)}))
{
}

void MainFlowSystemComposer::Describe(TypeDescription<MainFlowSystemComposer>& type)
{
    // Types and names are two parallel lists in the order of the constructor's parameters: the
    // fifth type, `IRetryLevel`, belongs to the fifth name, "retryLevel". Adding to one list alone
    // shifts or breaks the pairs. The factory can be given as soon as the composer is built,
    // because the constructor has already made it.
    type.Is<ISystemComposer>()
        .Built<ViewControllerPresenter, Screens, ILevelSessionRunnerFactory, Quarlow::INextLevelProxyGetter,
            Quarlow::IRetryLevel, EOC::EndOfContentLoop, ILevelAssetDatabaseBundleLoader, IUserSettings,
            VisualReminders, IInventory, ICameraStack, ICollectionEventVisualReminderHandler, ITutorialAutoInvoker,
            IConfigurationRepository>("viewControllerPresenter", "fullScreenManager", "levelSessionRunnerFactory",
            "nextLevelProxyGetter", "retryLevel", "eocLoop", "levelDatabaseLoader", "userSettings", "visualReminders",
            "inventory", "cameraStack", "collectionEventVisualReminderHandler", "tutorialAutoInvoker", "configuration")
        .Gives<&MainFlowSystemComposer::mainScreenFactory>("mainScreenFactory");
}

} // namespace Client::MainFlow

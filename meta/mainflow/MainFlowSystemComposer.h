/*
 * Declares the composer that is handed the main flow's services and exposes a factory for the main
 * screen as its public member. The constructor's parameters follow the members of
 * MainScreenServices one for one, in type and order, so a service added to one of them belongs at
 * the same place in the other.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "meta/mainflow/MainScreenFactory.h"

namespace Client::MainFlow {

class MainFlowSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    MainFlowSystemComposer(Ref<::ViewControllers::ViewControllerPresenter> viewControllerPresenter,
        Ref<::ScreenManagement::Screens> fullScreenManager,
        Ref<KorvaneModules::LevelSessionRunner::ILevelSessionRunnerFactory> levelSessionRunnerFactory,
        Ref<Quarlow::INextLevelProxyGetter> nextLevelProxyGetter, Ref<Quarlow::IRetryLevel> retryLevel,
        Ref<EOC::EndOfContentLoop> eocLoop,
        Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseBundleLoader> levelDatabaseLoader,
        Ref<Korvane::IUserSettings> userSettings, Ref<VisualReminders> visualReminders,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory,
        Ref<KorvaneModules::CameraStacking::ICameraStack> cameraStack,
        Ref<ICollectionEventVisualReminderHandler> collectionEventVisualReminderHandler,
        Ref<KorvaneModules::ViewTutorials::ITutorialAutoInvoker> tutorialAutoInvoker,
        Ref<KorvaneModules::Configuration::IConfigurationRepository> configuration);

    // Being public, this is what other code can take from the composer to make a MainScreen.
    Ref<MainScreenFactory> mainScreenFactory;

    static void Describe(TypeDescription<MainFlowSystemComposer>& type);
};

} // namespace Client::MainFlow

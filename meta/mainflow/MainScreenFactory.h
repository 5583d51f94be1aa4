/*
 * Bundles what a main screen works with and offers a factory that makes the screen from it. The
 * bundle is passed on whole: the factory keeps one, and each screen it makes keeps its own copy.
 * Forward declarations stand in for the service types, so including this header doesn't pull in
 * their modules.
 */
#pragma once

#include "foundation/EngineNames.h"

namespace Korvane {
class IUserSettings;
}
namespace ScreenManagement {
class Screens;
}
namespace ViewControllers {
class ViewControllerPresenter;
}
namespace KorvaneModules {
namespace CameraStacking {
class ICameraStack;
}
namespace Configuration {
class IConfigurationRepository;
}
namespace InventoryItems {
class IInventory;
}
namespace LevelAssetFramework {
class ILevelAssetDatabaseBundleLoader;
}
namespace LevelSessionRunner {
class ILevelSessionRunnerFactory;
}
namespace ViewTutorials {
class ITutorialAutoInvoker;
}
} // namespace KorvaneModules

namespace Client {
class ICollectionEventVisualReminderHandler;
class VisualReminders;
namespace EOC {
class EndOfContentLoop;
}
namespace Quarlow {
class INextLevelProxyGetter;
class IRetryLevel;
} // namespace Quarlow
} // namespace Client

namespace Client::MainFlow {

// Only declared, because MainScreen.h includes this header for MainScreenServices and an include
// back would go in a circle.
class MainScreen;

struct MainScreenServices {
    Ref<::ViewControllers::ViewControllerPresenter> presenter;
    Ref<::ScreenManagement::Screens> screens;
    Ref<KorvaneModules::LevelSessionRunner::ILevelSessionRunnerFactory> levelSessionRunnerFactory;
    Ref<Quarlow::INextLevelProxyGetter> nextLevelProxyGetter;
    Ref<Quarlow::IRetryLevel> retryLevel;
    Ref<EOC::EndOfContentLoop> eocLoop;
    Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseBundleLoader> levelDatabaseLoader;
    Ref<Korvane::IUserSettings> userSettings;
    Ref<VisualReminders> visualReminders;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    Ref<KorvaneModules::CameraStacking::ICameraStack> cameraStack;
    Ref<ICollectionEventVisualReminderHandler> collectionEventVisualReminderHandler;
    Ref<KorvaneModules::ViewTutorials::ITutorialAutoInvoker> tutorialAutoInvoker;
    Ref<KorvaneModules::Configuration::IConfigurationRepository> configuration;
};

class MainScreenFactory {
public:
    explicit MainScreenFactory(MainScreenServices services);

    // Each call gives a further screen, with its own subscriptions and its own fiber for level
    // sessions, so callers should keep the one they got instead of asking again.
    Ref<MainScreen> Create() const;

private:
    MainScreenServices services;
};

} // namespace Client::MainFlow

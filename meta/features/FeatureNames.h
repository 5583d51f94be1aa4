/*
 * Forward declarations that let headers name these classes in pointers, references and handles
 * without including their definitions. Code that calls their members or derives from them still
 * needs the real header. Each has to stay in the namespace of its definition: elsewhere it would
 * declare a different, unrelated class.
 */
#pragma once

#include "foundation/EngineNames.h"

// What the headers of the features only mention.

namespace Engine {
// Declaring a class again does no harm; FeatureInfoView.h declares this one too.
class Button;
class Image;
class Slider;
class TextLabel;
class TextureImage;
class UiRect;
} // namespace Engine

namespace Korvane {
class IUserSettings;
}

namespace KorvaneModules {
namespace Analytics::Interfaces {
class IAnalytics;
}
namespace Configuration {
class IConfigurationRepositoryGetter;
}
namespace InventoryItems {
class IInventory;
}
namespace LevelAbstractions {
class ILevelSessionData;
class ILevelSessionEvents;
} // namespace LevelAbstractions
namespace LevelAssetFramework {
class ILevelAssetDatabase;
class ILevelAssetDatabaseGetter;
} // namespace LevelAssetFramework
namespace Quarlow {
class HoleObjectsDatabase;
class ILevelProgressionGetter;
} // namespace Quarlow
namespace ViewControllers {
class IViewControllerFactory;
class IViewControllersProviderRegistry;
} // namespace ViewControllers
namespace ViewPresentation {
class IViewPresenter;
}
namespace ViewTutorials {
class ITutorialConditionRegistry;
}
} // namespace KorvaneModules

namespace ScreenManagement {
class Screens;
}

namespace Client {
class ICompletionist;
class ILevelConsequencesRegistry;
class IVisualReminders;
class VisualReminders;
namespace MainFlow {
class MainView;
}
namespace Quarlow {
// Client::Quarlow is not the KorvaneModules::Quarlow above.
class INextLevelProxyGetter;
}
} // namespace Client

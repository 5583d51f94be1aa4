/*
 * Declares classes of the engine, its modules and the client without defining them, so that
 * headers can name them in references and handles without including more. Code that calls their
 * methods needs the defining header. Each has to stay in the namespace of its definition, or it
 * would name a different type.
 */
#pragma once

#include "foundation/EngineNames.h"

// What the completionist's headers only mention.

namespace Engine {
class Button;
class Image;
class Slider;
class TextLabel;
class UiRect;
} // namespace Engine

namespace Korvane {
class IUserSettings;
}

namespace KorvaneModules {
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
class ILevelProgressionGetter;
}
namespace ViewControllers {
class IViewControllerFactory;
class IViewControllersProviderRegistry;
} // namespace ViewControllers
namespace ViewPresentation {
class IViewPresenter;
}
} // namespace KorvaneModules

namespace Client {
class ICompletionist;
class IVisualReminders;
namespace MainFlow {
class MainView;
}
namespace Quarlow {
class INextLevelProxyGetter;
}
} // namespace Client

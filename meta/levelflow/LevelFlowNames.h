/*
 * Forward-declares engine, inventory, shop, audio and view classes and lifts them into
 * Client::ViewControllers, so headers there can use short names without including the definitions.
 * The classes stay incomplete: pointers and references to them work, but calling a member needs
 * the real header.
 */
#pragma once

#include "foundation/EngineNames.h"

// What the views round a level speak of, brought into their namespace.

namespace Engine {
class Button;
class Image;
class TextLabel;
} // namespace Engine

namespace KorvaneModules {
namespace InventoryItems {
class IInventory;
}
namespace Quarlow {
class IBoosters;
}
namespace Shop {
class IShopViewFlowFactory;
}
namespace ViewControllers {
class IViewControllerFactory;
}
namespace ViewPresentation {
class IViewPresenter;
}
} // namespace KorvaneModules

namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace Client::Quarlow {
class ILevelPreGameBoosters;
}

namespace Client::ViewControllers {
// Declared here and not lifted by a using line, as it belongs to this namespace itself.
class IViewsInstanceFactory;
using Client::Quarlow::ILevelPreGameBoosters;
using Engine::Button;
using Engine::Image;
using Engine::TextLabel;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::Quarlow::IBoosters;
using KorvaneModules::Shop::IShopViewFlowFactory;
using KorvaneModules::ViewControllers::IViewControllerFactory;
using KorvaneModules::ViewPresentation::IViewPresenter;
using Quobelt::AudioCore::SoundEffectAsset;
} // namespace Client::ViewControllers

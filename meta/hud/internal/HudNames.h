#pragma once

#include "foundation/EngineNames.h"

// What the pieces of the HUD speak of, brought into their namespace.

namespace Engine {
class Button;
class Image;
class TextLabel;
class Texture;
class TextureImage;
class UiRect;
} // namespace Engine

namespace KorvaneModules {
namespace InventoryItems {
class IInventory;
}
namespace PersistentObjectPooling {
class IPersistentObjectPool;
class IPersistentObjectPoolsCache;
} // namespace PersistentObjectPooling
namespace Quarlow {
class IBooster;
class ILevelPlayServices;
} // namespace Quarlow
} // namespace KorvaneModules

namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace Client::Quarlow {
using Engine::Button;
using Engine::Image;
using Engine::TextLabel;
using Engine::UiRect;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::PersistentObjectPooling::IPersistentObjectPool;
using KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache;
using KorvaneModules::Quarlow::IBooster;
using KorvaneModules::Quarlow::ILevelPlayServices;
using Quobelt::AudioCore::SoundEffectAsset;
} // namespace Client::Quarlow

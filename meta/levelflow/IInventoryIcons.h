#pragma once

#include "foundation/EngineNames.h"

#include <string_view>

namespace Engine {
class Sprite;
}

namespace Client::Icons {

/// The pictures of what a player can own: coins, lives, boosters.
class IInventoryIcons {
public:
    virtual ~IInventoryIcons() = default;
    /// None for an item without a picture.
    virtual Ref<Engine::Sprite> GetIcon(std::string_view itemId) const = 0;
};

} // namespace Client::Icons

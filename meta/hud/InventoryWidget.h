#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <cstdint>
#include <string>

namespace Engine {
class TextLabel;
}

namespace Client::Quarlow {

/// Shows how many of one item the player owns. Needs a `LifecycleBroadcaster` beside it.
class InventoryWidget final : public Component {
public:
    /// The item's.
    std::string id;
    Handle<Engine::TextLabel> label;
    /// It keeps the number of its template.
    bool ignoreUpdates = false;

    const std::string& InventoryId() const { return id; }
    void SetAmount(int32_t amount);

    static void Describe(TypeDescription<InventoryWidget>& type);
};

} // namespace Client::Quarlow

#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <cstdint>
#include <string>

namespace Engine {
class TextLabel;
}

namespace Client::Quarlow {

/// Shows an amount of one item. While rewards are on their way to it, that is less than the player owns.
/// Its button opens the shop. Needs a `LifecycleBroadcaster` beside it.
class InventoryShopWidget final : public Component {
public:
    /// The item's id.
    std::string itemToVisualUpadate;
    Handle<Engine::TextLabel> amountLabel;
    /// It keeps the number of its template.
    bool ignoreUpdates = false;

    const std::string& InventoryId() const { return itemToVisualUpadate; }
    int32_t AmountDisplayed() const { return amountDisplayed; }
    void SetAmount(int32_t amount);
    Event<>& ButtonClicked() { return buttonClicked; }

    void OnButtonClicked() { buttonClicked.Raise(); }

    static void Describe(TypeDescription<InventoryShopWidget>& type);

private:
    Event<> buttonClicked;
    int32_t amountDisplayed = 0;
};

} // namespace Client::Quarlow

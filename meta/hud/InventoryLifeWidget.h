#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <string>

namespace Engine {
class TextLabel;
}
namespace KorvaneModules::InventoryItems {
class IInventory;
}

namespace Client::Quarlow {

/// Shows the player's lives with the time to the next one, or what is left of a pass. Its button opens the lives view.
/// Needs a `LifecycleBroadcaster` beside it.
class InventoryLifeWidget final : public Component {
public:
    /// None where an `InventoryShopWidget` shows the number, so that it can wait for lives that are still in the air.
    Handle<Engine::TextLabel> amountLabel;
    Handle<Engine::TextLabel> timeLabel;
    /// Seconds.
    float updateInterval = 1.0f;
    Handle<SceneObject> amountLivesImagePivot;
    Handle<SceneObject> unlimitedLivesImagePivot;

    std::string InventoryId() const;
    Event<>& ButtonClicked() { return buttonClicked; }
    /// It reads this one before the next picture, and from then on once in each interval.
    void SetAmount(Ref<KorvaneModules::InventoryItems::IInventory> playerInventory);

    void OnButtonClicked() { buttonClicked.Raise(); }

    void LateUpdate() override;

    static void Describe(TypeDescription<InventoryLifeWidget>& type);

private:
    std::string TimeText() const;

    Event<> buttonClicked;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    float timer = 0.0f; // seconds since the last refresh
};

} // namespace Client::Quarlow

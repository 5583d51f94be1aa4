#pragma once

#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>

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
class IBooster;
}
} // namespace KorvaneModules

namespace Client::Quarlow::Boosters {

/// The button of one booster in a level: a lock, or what the player has of it. Its template sends taps to the view.
class InGameBoosterButton final : public Component {
public:
    std::string id;
    Handle<SceneObject> lockedPivot;
    /// Names the level that opens it.
    Handle<Engine::TextLabel> lockedLabel;
    Handle<SceneObject> unlockedPivot;
    // One of the three pivots below is shown.
    Handle<SceneObject> outOfStockPivot;
    Handle<SceneObject> amountPivot;
    Handle<Engine::TextLabel> amountLabel;
    Handle<SceneObject> freePivot;
    Handle<Engine::Image> progressBar;
    Handle<Engine::Button> button;

    const std::string& Id() const { return id; }
    /// From here on it follows the inventory, until it is disabled.
    void Initialize(Ref<KorvaneModules::Quarlow::IBooster> shownBooster,
        Ref<KorvaneModules::InventoryItems::IInventory> playerInventory);
    void UpdateVisualState();
    void SetClickable(bool isClickable);
    /// From full to empty in that many seconds.
    Fibers::Routine RunAnimatingProgressBar(float duration);

    void Created() override;
    void Disabled() override;

    static void Describe(TypeDescription<InGameBoosterButton>& type);

private:
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    Ref<KorvaneModules::Quarlow::IBooster> booster;
    Subscription inventoryChanged;
    Subscription passAdded;
    Subscription passExpired;
};

} // namespace Client::Quarlow::Boosters

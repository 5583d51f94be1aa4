#pragma once

#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "meta/hud/PreGameBoosterButton.h"
#include "meta/levelflow/IInventoryIcons.h"

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace KorvaneModules::InventoryItems {
class IInventory;
}

namespace Client {

namespace Quarlow {
class BoosterButtonFace;
class ILevelPreGameBoosters;
} // namespace Quarlow

/// A booster's button that shows a tick while the booster is selected. It only reports its taps.
class PreGameBoosterToggle final : public Component, public PreGameBoosterButton {
public:
    Handle<Engine::Button> button;
    Handle<Quarlow::BoosterButtonFace> face;
    Handle<Engine::Image> background;
    Engine::Color normalColor;
    Engine::Color selectedColor;
    Handle<SceneObject> checkmark;

    /// From here on it follows the inventory.
    void Initialize(Ref<Quarlow::ILevelPreGameBoosters> levelPreGameBoosters,
        Ref<KorvaneModules::Quarlow::IBooster> shownBooster, const Icons::IInventoryIcons& inventoryIcons,
        KorvaneModules::InventoryItems::IInventory& inventory);

    Event<KorvaneModules::Quarlow::IBooster&>& Clicked() override { return clicked; }
    /// Selects an unlocked booster that costs nothing.
    void UpdateVisualButtonState() override;

    static void Describe(TypeDescription<PreGameBoosterToggle>& type);

private:
    Ref<Quarlow::ILevelPreGameBoosters> selection;
    Ref<KorvaneModules::Quarlow::IBooster> booster;
    Event<KorvaneModules::Quarlow::IBooster&> clicked;
    Subscription buttonClicked;
    Subscription inventoryChanged;
};

} // namespace Client

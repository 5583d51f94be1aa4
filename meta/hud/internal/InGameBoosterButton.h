#pragma once

#include "engine/scene/Component.h"
#include "meta/hud/internal/HudNames.h"

#include <string>

namespace Client {
class ILevelPause;
}

namespace Client::Icons {
class IInventoryIcons;
}

namespace Client::Quarlow {

class BoosterButtonFace;

/// The button of one booster in a level, with a bar that empties while the booster runs.
class InGameBoosterButton final : public Component {
public:
    std::string id;
    /// The booster's time is the level's, which rests under the pause view.
    bool restsWhilePaused = false;
    Handle<Button> button;
    Handle<BoosterButtonFace> face;
    Handle<SceneObject> runningPivot;
    Handle<Image> progressBar;

    /// From here on it follows the inventory.
    void Initialize(Ref<IBooster> shownBooster, const Icons::IInventoryIcons& icons, Ref<IInventory> playerInventory,
        Ref<ILevelPause> pause);
    void ShowRunning(float seconds);
    void ShowFinished();

    void Update() override;

    static void Describe(TypeDescription<InGameBoosterButton>& type);

private:
    void UpdateVisualState();

    Ref<IBooster> booster;
    Ref<IInventory> inventory;
    Ref<ILevelPause> levelPause;
    float duration = 0.0f; // seconds; 0 while the booster doesn't run
    Subscription inventoryChanged;
};

} // namespace Client::Quarlow

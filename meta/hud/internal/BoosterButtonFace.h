#pragma once

#include "engine/scene/Component.h"
#include "meta/hud/internal/HudNames.h"

namespace Client::Quarlow {

/// What a booster's button shows, before a level and in it: the lock with the level that opens it, or the booster's
/// picture with what the player has of it.
class BoosterButtonFace final : public Component {
public:
    Handle<Image> icon;
    Handle<SceneObject> lockedPivot;
    Handle<TextLabel> lockedLabel;
    Handle<SceneObject> unlockedPivot;
    // One of these three is shown.
    Handle<SceneObject> amountPivot;
    Handle<SceneObject> outOfStockPivot;
    Handle<SceneObject> freePivot;
    Handle<TextLabel> amountLabel;

    /// `isFree`: the next use takes nothing from the amount.
    void Show(const IBooster& booster, int amount, bool isFree);

    static void Describe(TypeDescription<BoosterButtonFace>& type);
};

} // namespace Client::Quarlow

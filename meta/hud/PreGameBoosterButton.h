#pragma once

#include "engine/scene/Component.h"
#include "meta/levelflow/IInventoryIcons.h"
#include "meta/levelflow/LevelFlowNames.h"

namespace KorvaneModules::Quarlow {
class IBooster;
}

namespace Client {

/// A button on a view before a level, with which the player chooses a booster. It only reports its taps.
class PreGameBoosterButton : public Component {
public:
    enum class ButtonState { Active = 0, Locked = 1, Selected = 2 };

    Handle<Engine::Button> button;
    Handle<Engine::Image> icon;
    Handle<SceneObject> lockedPivot;
    Handle<SceneObject> freePivot;
    Handle<SceneObject> selectedPivot;
    Handle<SceneObject> unlimitedPivot;
    Handle<SceneObject> plusSignPivot;
    Handle<SceneObject> amountPivot;
    /// Lies inside `selectedPivot`: no other look hides it.
    Handle<SceneObject> checkmark;
    Handle<Engine::TextLabel> amountLabel;
    /// Names the level that unlocks the booster.
    Handle<Engine::TextLabel> lockedLabel;
    Ref<Quobelt::AudioCore::SoundEffectAsset> clickSound;

    /// None until it is initialised.
    const Ref<KorvaneModules::Quarlow::IBooster>& Booster() const { return booster; }
    Event<KorvaneModules::Quarlow::IBooster&>& Clicked() { return clicked; }

    /// From here on it follows the inventory, until it is disabled.
    void Initialize(Ref<Quarlow::ILevelPreGameBoosters> levelPreGameBoosters,
        Ref<KorvaneModules::Quarlow::IBooster> shownBooster, const Icons::IInventoryIcons& inventoryIcons,
        KorvaneModules::InventoryItems::IInventory& inventory);
    /// Shows the booster as it is now, and selects an unlocked one that costs nothing.
    virtual void UpdateVisualButtonState();
    void SetAsLocked() { Show(ButtonState::Locked); }
    void SetAsActive() { Show(ButtonState::Active); }

    void Created() override;
    void Disabled() override;

    static void Describe(TypeDescription<PreGameBoosterButton>& type);

private:
    void Show(ButtonState state);
    void SetAsSelected(bool isUnlimited, bool isFree);

    Ref<Quarlow::ILevelPreGameBoosters> selection;
    Ref<KorvaneModules::Quarlow::IBooster> booster;
    Event<KorvaneModules::Quarlow::IBooster&> clicked;
    Subscription inventoryChanged;
    Subscription passAdded;
};

} // namespace Client

/*
 * Shows one booster before a level as locked, selected or open to choose, and reports taps with
 * that booster. Initialize stores the shared selection and the booster, draws the first state and
 * subscribes to the inventory, whose events each lead back to UpdateVisualButtonState. That method
 * asks the selection for the facts, may change it for a booster that costs nothing, and passes the
 * outcome to Show. A tap itself changes no selection here; that is left to the listeners of
 * Clicked.
 */
#include "meta/hud/PreGameBoosterButton.h"

#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "level/boosters/IBooster.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client {

void PreGameBoosterButton::Created()
{
    button->AddListener([this] {
        Quarlow::GameAudio::PlaySound(clickSound);
        // The listener is added before Initialize has supplied a booster, so a tap that comes
        // early plays the sound but raises nothing.
        if (booster)
            clicked.Raise(*booster);
    });
}

void PreGameBoosterButton::Initialize(Ref<Quarlow::ILevelPreGameBoosters> levelPreGameBoosters,
    Ref<KorvaneModules::Quarlow::IBooster> shownBooster, const Icons::IInventoryIcons& inventoryIcons,
    KorvaneModules::InventoryItems::IInventory& inventory)
{
    // Both members must be set before the first UpdateVisualButtonState, which reads them. The
    // booster must not be null, as its id is used straight away.
    selection = std::move(levelPreGameBoosters);
    booster = std::move(shownBooster);
    icon->SetSprite(inventoryIcons.GetIcon(booster->Id()));
    lockedLabel->SetText(L::Format("Level {0}", booster->UnlocksAtLevel()));
    UpdateVisualButtonState();
    inventoryChanged = inventory.InventoryChanged().Subscribe([this](const auto&) { UpdateVisualButtonState(); });
    passAdded = inventory.UnlimitedItemTimeAdded().Subscribe([this](const auto&) { UpdateVisualButtonState(); });
}

void PreGameBoosterButton::Disabled()
{
    // The handlers capture this button, so they are cut off here. After that, only another
    // Initialize makes it follow the inventory again.
    inventoryChanged.Cancel();
    passAdded.Cancel();
}

void PreGameBoosterButton::UpdateVisualButtonState()
{
    if (!booster || !IsAlive()) // Once the view is gone, the selection belongs to the attempt.
        return;
    const std::string& id = booster->Id();
    const bool isFree = selection->IsFree(id);
    const bool isUnlimited = selection->HasUnlimitedTime(id);
    // The order of the cases decides: a lock beats everything, even a booster that is free, and
    // costing nothing beats a selection paid from the stock.
    if (selection->IsLocked(id)) {
        SetAsLocked();
    } else if (isFree || isUnlimited) {
        selection->RemoveAsSelected(id); // It may have been selected to be paid from the stock.
        selection->SetAsSelectedIfUnlimitedOrFree(id);
        SetAsSelected(isUnlimited, isFree);
    } else if (selection->IsAlreadySelected(id)) {
        SetAsSelected(false, false);
    } else {
        SetAsActive();
    }
}

void PreGameBoosterButton::Show(ButtonState state)
{
    const bool isFree = selection->IsFree(booster->Id());
    const int amount = selection->AmountInInventory(booster->Id());
    lockedPivot->SetActive(state == ButtonState::Locked);
    selectedPivot->SetActive(state == ButtonState::Selected);
    unlimitedPivot->SetActive(state == ButtonState::Selected);
    // For an open booster that isn't free, the plus sign and the amount exclude each other: 0
    // shows the plus sign, 3 shows the amount. A free one shows neither, only freePivot.
    plusSignPivot->SetActive(state == ButtonState::Active && amount < 1 && !isFree);
    amountPivot->SetActive(state == ButtonState::Active && amount > 0 && !isFree);
    freePivot->SetActive(isFree);
    amountLabel->SetText(L::FormatNumber(amount));
}

void PreGameBoosterButton::SetAsSelected(bool isUnlimited, bool isFree)
{
    // Show has to come first, because it turns unlimitedPivot on for any selected booster and the
    // next line corrects that. If a booster is both free and unlimited, free wins; the checkmark
    // is left for one paid from the stock.
    Show(ButtonState::Selected);
    unlimitedPivot->SetActive(isUnlimited && !isFree);
    checkmark->SetActive(!isUnlimited && !isFree);
}

void PreGameBoosterButton::Describe(TypeDescription<PreGameBoosterButton>& type)
{
    type.Is<Component>()
        .Stored<&PreGameBoosterButton::button>("button")
        .Stored<&PreGameBoosterButton::icon>("icon")
        .Stored<&PreGameBoosterButton::lockedPivot>("lockedPivot")
        .Stored<&PreGameBoosterButton::freePivot>("freePivot")
        .Stored<&PreGameBoosterButton::selectedPivot>("selectedPivot")
        .Stored<&PreGameBoosterButton::unlimitedPivot>("unlimitedPivot")
        .Stored<&PreGameBoosterButton::plusSignPivot>("plusSignPivot")
        .Stored<&PreGameBoosterButton::amountPivot>("amountPivot")
        .Stored<&PreGameBoosterButton::checkmark>("checkmark")
        .Stored<&PreGameBoosterButton::amountLabel>("amountLabel")
        .Stored<&PreGameBoosterButton::lockedLabel>("lockedLabel")
        .Stored<&PreGameBoosterButton::clickSound>("clickSound");
}

} // namespace Client

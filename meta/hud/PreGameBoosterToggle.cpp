/*
 * Shows one booster as a toggle, with a background colour and a tick that follow the shared
 * selection, and leaves the lock, amount and free marks to its BoosterButtonFace. Each inventory
 * change runs UpdateVisualButtonState again, which first settles the selection and then draws from
 * it. A tap only raises the event with the booster, so after a listener changes the selection the
 * look needs a fresh update.
 */
#include "meta/hud/PreGameBoosterToggle.h"

#include "economy/inventory/IInventory.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "level/boosters/IBooster.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "meta/hud/internal/BoosterButtonFace.h"

namespace Client {

void PreGameBoosterToggle::Initialize(Ref<Quarlow::ILevelPreGameBoosters> levelPreGameBoosters,
    Ref<Quarlow::IBooster> shownBooster, const Icons::IInventoryIcons& inventoryIcons, Quarlow::IInventory& inventory)
{
    selection = std::move(levelPreGameBoosters);
    booster = std::move(shownBooster);
    face->icon->SetSprite(inventoryIcons.GetIcon(booster->Id()));
    UpdateVisualButtonState();
    // Subscribed only after the booster is stored, since the handler dereferences it without a
    // check.
    buttonClicked = button->Clicked().Subscribe([this] { clicked.Raise(*booster); });
    inventoryChanged = inventory.InventoryChanged().Subscribe([this](const auto&) { UpdateVisualButtonState(); });
}

void PreGameBoosterToggle::UpdateVisualButtonState()
{
    if (!IsAlive()) // The selection belongs to the next attempt by now.
        return;
    const std::string& id = booster->Id();
    // Free use and unlimited time count as one here, so the face shows both with the free mark
    // instead of an amount.
    const bool isFree = selection->IsFree(id) || selection->HasUnlimitedTime(id);
    if (isFree && !selection->IsLocked(id)) {
        selection->RemoveAsSelected(id); // It may have been selected to be paid from the stock.
        selection->SetAsSelectedIfUnlimitedOrFree(id);
    }
    // Asked only after the step above, which may just have selected the booster; read earlier, the
    // tick and colour would lag one update behind.
    const bool isSelected = selection->IsAlreadySelected(id);
    face->Show(*booster, selection->AmountInInventory(id), isFree);
    background->SetColor(isSelected ? selectedColor : normalColor);
    checkmark->SetActive(isSelected);
}

void PreGameBoosterToggle::Describe(TypeDescription<PreGameBoosterToggle>& type)
{
    type.Is<Component, PreGameBoosterButton>()
        .Stored<&PreGameBoosterToggle::button>("button")
        .Stored<&PreGameBoosterToggle::face>("face")
        .Stored<&PreGameBoosterToggle::background>("background")
        .Stored<&PreGameBoosterToggle::normalColor>("normalColor")
        .Stored<&PreGameBoosterToggle::selectedColor>("selectedColor")
        .Stored<&PreGameBoosterToggle::checkmark>("checkmark");
}

} // namespace Client

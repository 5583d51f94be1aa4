/*
 * Shows one booster during a level: locked, out of stock, in stock or free. Initialize() draws the
 * state once and then redraws it whenever the inventory reports a change in items or unlimited
 * time. Each redraw asks booster and inventory afresh, so no count is kept here. Disabled() ends
 * the listening, and only another Initialize() starts it again.
 */
#include "meta/hud/InGameBoosterButton.h"

#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "level/boosters/IBooster.h"
#include "meta/hud/internal/HudAnimation.h"

namespace Client::Quarlow::Boosters {

void InGameBoosterButton::Initialize(Ref<IBooster> shownBooster, Ref<IInventory> playerInventory)
{
    booster = std::move(shownBooster);
    inventory = std::move(playerInventory);
    // Needs booster and inventory, so it comes after both are set.
    UpdateVisualState();
    inventoryChanged = inventory->InventoryChanged().Subscribe([this](const auto&) { UpdateVisualState(); });
    passAdded = inventory->UnlimitedItemTimeAdded().Subscribe([this](const auto&) { UpdateVisualState(); });
    passExpired = inventory->UnlimitedItemTimerExpired().Subscribe([this](const auto&) { UpdateVisualState(); });
}

void InGameBoosterButton::UpdateVisualState()
{
    // The subscriptions call back through `this`, and the pivots can't be touched once the
    // component is gone.
    if (!IsAlive())
        return;
    const bool isUnlocked = booster->IsUnlocked();
    lockedPivot->SetActive(!isUnlocked);
    unlockedPivot->SetActive(isUnlocked);
    if (!isUnlocked)
        lockedLabel->SetText(L::Format("Level {0}", booster->UnlocksAtLevel()));

    // Stock is looked up by the stored id but the lock by the booster passed in, so both have to
    // mean the same item.
    const int amount = inventory->GetAmount(id);
    const bool isFree = inventory->HasFreeToken(id) || inventory->IsItemCurrentlyUnlimited(id);
    // Exactly one of the three is active. Three in stock with a free token shows only the free
    // pivot; nothing in stock and no token shows only the out-of-stock one.
    outOfStockPivot->SetActive(!isFree && amount <= 0);
    amountPivot->SetActive(!isFree && amount > 0);
    freePivot->SetActive(isFree);
    amountLabel->SetText(std::to_string(amount));
}

void InGameBoosterButton::SetClickable(bool isClickable)
{
    button->isInteractable = isClickable;
}

Fibers::Routine InGameBoosterButton::RunAnimatingProgressBar(float duration)
{
    // Hands on the routine of DrainBar(), so the caller has to run it.
    return DrainBar(progressBar, duration);
}

void InGameBoosterButton::Created()
{
    // Empty until RunAnimatingProgressBar() is used.
    progressBar->SetFillAmount(0.0f);
}

void InGameBoosterButton::Disabled()
{
    // Replacing each subscription with an empty one lets go of it, so the inventory no longer
    // calls a disabled button.
    inventoryChanged = {};
    passAdded = {};
    passExpired = {};
}

void InGameBoosterButton::Describe(TypeDescription<InGameBoosterButton>& type)
{
    type.Is<Component>()
        .Stored<&InGameBoosterButton::id>("id")
        .Stored<&InGameBoosterButton::lockedPivot>("lockedPivot")
        .Stored<&InGameBoosterButton::lockedLabel>("lockedLabel")
        .Stored<&InGameBoosterButton::unlockedPivot>("unlockedPivot")
        .Stored<&InGameBoosterButton::outOfStockPivot>("outOfStockPivot")
        .Stored<&InGameBoosterButton::amountPivot>("amountPivot")
        .Stored<&InGameBoosterButton::amountLabel>("amountLabel")
        .Stored<&InGameBoosterButton::freePivot>("freePivot")
        .Stored<&InGameBoosterButton::progressBar>("progressBar")
        .Stored<&InGameBoosterButton::button>("button");
}

} // namespace Client::Quarlow::Boosters

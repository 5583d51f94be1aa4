/*
 * Polls the inventory on a timer and turns what it finds into pictures, a number and a time text.
 * Frame time adds up in `LateUpdate`, and a refresh follows once `updateInterval` is reached.
 * Until `SetAmount` has handed over an inventory, the widget leaves its labels and pivots
 * untouched.
 */
#include "meta/hud/InventoryLifeWidget.h"

#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "economy/inventory/InventoryFormatting.h"
#include "economy/items/Items.h"
#include "engine/core/Clock.h"
#include "engine/resources/ContentCheck.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"

namespace Client::Quarlow {

using KorvaneModules::InventoryItems::InventoryFormatting;

std::string InventoryLifeWidget::InventoryId() const
{
    return Items::LIVES;
}

void InventoryLifeWidget::SetAmount(Ref<KorvaneModules::InventoryItems::IInventory> playerInventory)
{
    inventory = std::move(playerInventory);
    // A full timer makes the next `LateUpdate` refresh without a wait: at an interval of 1 it
    // starts from 1, and the frame time only adds to that.
    timer = updateInterval;
}

void InventoryLifeWidget::LateUpdate()
{
    if (!inventory)
        return;
    timer += Engine::Clock::FrameTime();
    if (timer < updateInterval)
        return;
    // The excess is dropped, so a frame of 2.5 seconds causes one refresh at an interval of 1, not
    // two.
    timer = 0.0f;

    const bool isUnlimited = inventory->UnlimitedSecondsLeft(Items::LIVES) > 0;
    unlimitedLivesImagePivot->SetActive(isUnlimited);
    amountLivesImagePivot->SetActive(!isUnlimited);
    if (amountLabel)
        amountLabel->SetText(isUnlimited ? "" : L::FormatNumber(inventory->GetAmount(Items::LIVES)));
    timeLabel->SetText(TimeText());
}

std::string InventoryLifeWidget::TimeText() const
{
    // The order decides: a running pass hides both "Full" and the countdown, even when the lives
    // are at their limit.
    if (const int unlimited = inventory->UnlimitedSecondsLeft(Items::LIVES); unlimited > 0)
        return InventoryFormatting::FormatTimeLeftFromSeconds(unlimited);
    // Bought lives may be more than the limit.
    if (inventory->GetAmount(Items::LIVES) >= inventory->GetMaxAllowedAmount(Items::LIVES))
        return L::Get("Full");
    const int untilNext = inventory->GetSecondsLeftUntilItemRegenerate(Items::LIVES);
    // With nothing left to wait for, the label is emptied and doesn't show a zero.
    return untilNext > 0 ? InventoryFormatting::FormatTimeLeftFromSeconds(untilNext) : "";
}

void InventoryLifeWidget::Describe(TypeDescription<InventoryLifeWidget>& type)
{
    type.Is<Component>()
        .Attribute(Engine::NeedsBeside{typeid(KorvaneModules::ComponentLifecycle::LifecycleBroadcaster)})
        .Stored<&InventoryLifeWidget::amountLabel>("amountLabel", Engine::Optional)
        .Stored<&InventoryLifeWidget::timeLabel>("timeLabel")
        .Stored<&InventoryLifeWidget::updateInterval>("updateInterval")
        .Stored<&InventoryLifeWidget::amountLivesImagePivot>("amountLivesImagePivot")
        .Stored<&InventoryLifeWidget::unlimitedLivesImagePivot>("unlimitedLivesImagePivot")
        .Operation<&InventoryLifeWidget::OnButtonClicked>("OnButtonClicked");
}

} // namespace Client::Quarlow

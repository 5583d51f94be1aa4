/*
 * Fills in an offer of more boosters for coins and keeps the player's coin count up to date while
 * it stands. `Initialize` writes the fixed parts once and then follows the inventory for the
 * count. The note about missing coins only gets its price from here and watches the inventory
 * itself.
 */
#include "meta/levelflow/internal/RefillBoostersView.h"

#include "assets/localization/L.h"
#include "assets/localization/LocalizedStringFieldAttribute.h"
#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "fibers/FiberHelper.h"
#include "meta/levelflow/internal/MissingCoinsNote.h"

#include <algorithm>

namespace Client::ViewControllers {

using KorvaneModules::Localization::LocalizedStringFieldAttribute;

namespace {

// At 60 frames a second this is about six frames.
constexpr float PauseAfterPurchase = 0.1f; // seconds

} // namespace

void RefillBoostersView::Initialize(Ref<IInventory> inventory, const Icons::IInventoryIcons& icons,
    const std::string& boosterId, int cost, int amountToPurchase)
{
    icon->SetSprite(icons.GetIcon(boosterId));
    costText->SetText(L::FormatNumber(cost));
    // An amount of 3 reads "+3".
    amountText->SetText("+" + L::FormatNumber(amountToPurchase));
    // The note stores the price even if it has no inventory yet, so it doesn't matter which of the
    // two it gets first.
    missingCoinsNote->SetPrice(cost);
    ShowDescription(boosterId);

    // Captures the inventory by value, because the copy kept by the subscription runs long after
    // this method has returned.
    const auto showCoins = [this, inventory] {
        currentCoinAmountText->SetText(L::FormatNumber(inventory->GetAmount(Quarlow::Items::COINS)));
    };
    // The subscription only tells of changes, so the first count has to be written here.
    showCoins();
    // A second `Initialize` replaces the earlier subscription, so the count doesn't follow two
    // inventories.
    inventoryChanged = inventory->InventoryChanged().Subscribe([showCoins](const auto&) { showCoins(); });
}

Fibers::Routine RefillBoostersView::AnimatePurchaseSuccess()
{
    // The purchase is made: with what is left of the coins, the note would say that it can't be.
    missingCoinsNote->SetPrice(0);
    // This method is no coroutine itself: the note changes as soon as it is called, and only the
    // pause is left to the returned routine.
    return FiberHelper::Wait(PauseAfterPurchase);
}

void RefillBoostersView::ShowDescription(const std::string& boosterId) const
{
    // The first entry with this id wins if there are several.
    const auto description = std::ranges::find(descriptions, boosterId, &BoosterDescription::boosterId);
    // A booster without an entry leaves both labels as they were; its icon, cost and amount are
    // set all the same.
    if (description == descriptions.end())
        return;
    titleLabel->SetText(L::Get(description->title));
    descriptionLabel->SetText(L::Get(description->text));
}

// The title and the text are marked as localized, since they go through `L::Get`. The id is not,
// since it is compared as it stands.
void RefillBoostersView::BoosterDescription::Describe(TypeDescription<BoosterDescription>& type)
{
    type.Stored<&BoosterDescription::boosterId>("boosterId")
        .Stored<&BoosterDescription::title>("title", LocalizedStringFieldAttribute())
        .Stored<&BoosterDescription::text>("text", LocalizedStringFieldAttribute());
}

void RefillBoostersView::Describe(TypeDescription<RefillBoostersView>& type)
{
    type.Is<CanvasView, IRefillBoostersView>()
        .Stored<&RefillBoostersView::icon>("icon")
        .Stored<&RefillBoostersView::costText>("costText")
        .Stored<&RefillBoostersView::amountText>("amountText")
        .Stored<&RefillBoostersView::currentCoinAmountText>("currentCoinAmountText")
        .Stored<&RefillBoostersView::titleLabel>("titleLabel")
        .Stored<&RefillBoostersView::descriptionLabel>("descriptionLabel")
        .Stored<&RefillBoostersView::descriptions>("descriptions")
        .Stored<&RefillBoostersView::missingCoinsNote>("missingCoinsNote")
        .Operation<&RefillBoostersView::OnClickedRefillButton>("OnClickedRefillButton")
        .Operation<&RefillBoostersView::OnClickedExitButton>("OnClickedExitButton");
}

} // namespace Client::ViewControllers

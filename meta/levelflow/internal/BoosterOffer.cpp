/*
 * Offers a booster for coins and never leads to the shop: a payment that fails leaves the offer
 * standing. SetBoosterToPurchase comes first, then ShowUntilResolved fills the view, shows it and
 * polls once a frame. The button handlers do nothing but write the result, and the loop acts on
 * it.
 */
#include "meta/levelflow/internal/BoosterOffer.h"

#include "assets/localization/L.h"
#include "assets/localization/LocalizedStringFieldAttribute.h"
#include "economy/inventory/IInventory.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/IBoosters.h"
#include "meta/levelflow/internal/CoinOffer.h"
#include "presentation/screens/OwnedView.h"

#include <algorithm>
#include <stdexcept>

namespace Client::ViewControllers {

using KorvaneModules::Localization::LocalizedStringFieldAttribute;

namespace {

// Keeps the view up for a moment after the booster was added, before the routine ends.
constexpr float PauseAfterPurchase = 0.1f; // seconds

} // namespace

void RefillBoostersView::ShowBooster(const std::string& boosterId, int amount, const Icons::IInventoryIcons& icons)
{
    icon->SetSprite(icons.GetIcon(boosterId));
    // An amount of 3 reads "+3".
    amountText->SetText("+" + std::to_string(amount));
    // Icon and amount are set for any booster, but the texts need an entry with exactly this id.
    // Without one both labels stay as they were; of two entries with the same id the first counts.
    const auto description = std::ranges::find(descriptions, boosterId, &BoosterDescription::boosterId);
    if (description == descriptions.end())
        return;
    titleLabel->SetText(L::Get(description->title));
    descriptionLabel->SetText(L::Get(description->text));
}

// Title and text are keys that ShowBooster looks up with L::Get, so they carry the localization
// attribute. The id is compared as it stands and goes without.
void RefillBoostersView::BoosterDescription::Describe(TypeDescription<BoosterDescription>& type)
{
    type.Stored<&BoosterDescription::boosterId>("boosterId")
        .Stored<&BoosterDescription::title>("title", LocalizedStringFieldAttribute())
        .Stored<&BoosterDescription::text>("text", LocalizedStringFieldAttribute());
}

void RefillBoostersView::Describe(TypeDescription<RefillBoostersView>& type)
{
    type.Is<CanvasView>()
        .Stored<&RefillBoostersView::titleLabel>("titleLabel")
        .Stored<&RefillBoostersView::icon>("icon")
        .Stored<&RefillBoostersView::amountText>("amountText")
        .Stored<&RefillBoostersView::descriptionLabel>("descriptionLabel")
        .Stored<&RefillBoostersView::offer>("offer")
        .Stored<&RefillBoostersView::exitButton>("exitButton")
        .Stored<&RefillBoostersView::descriptions>("descriptions");
}

BoosterOffer::BoosterOffer(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory,
    Ref<IInventory> inventory, Ref<Icons::IInventoryIcons> inventoryIcons, Ref<IBoosters> boosters)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , inventory(std::move(inventory))
    , inventoryIcons(std::move(inventoryIcons))
    , boosters(std::move(boosters))
{
}

void BoosterOffer::SetBoosterToPurchase(std::string boosterId, std::string source)
{
    // Points at the booster instead of copying it, so cost and amount are read when the offer is
    // shown, not here.
    booster = &boosters->GetBooster(boosterId);
    refillSource = std::move(source);
}

Fibers::Routine BoosterOffer::ShowUntilResolved()
{
    using enum RefillBoosterResult;

    if (!booster)
        throw std::logic_error("Use SetBoosterToPurchase before ShowUntilResolved");
    // What is shown holds, even if another configuration arrives meanwhile.
    const int cost = booster->Cost();
    const int amount = booster->PurchaseAmount();

    // Set back before anything is shown: an Exit left from an earlier showing would otherwise skip
    // the loop.
    result = WaitingPlayerInput;
    OwnedView<RefillBoostersView> view(viewPresenter, *viewsInstanceFactory);
    // Filled before Show, so the view does not appear with the contents of its template.
    view->ShowBooster(booster->Id(), amount, *inventoryIcons);
    view->offer->Initialize(inventory, cost);
    co_yield view.Show();

    // Subscribed after Show has ended, so presses while it runs change nothing.
    const Subscription buy = view->offer->button->Clicked().Subscribe([this] { result = TryToRefill; });
    const Subscription leave = view->exitButton->Clicked().Subscribe([this] { result = Exit; });
    while (result != Exit) {
        // Payment is tried just after a press, since the left side is tested first. If both
        // buttons are pressed before the loop runs again, the later press decides, as both write
        // the same field.
        if (result == TryToRefill && TryPayCoins(*inventory, cost, refillSource)) {
            // The booster is added before the pause. A press to leave during the pause has no
            // effect, because Refilled overwrites it.
            inventory->Add(booster->Id(), amount, refillSource);
            co_yield FiberHelper::Wait(PauseAfterPurchase);
            result = Refilled;
            co_return;
        }
        // One press makes one attempt: TryToRefill with too few coins falls back to waiting. This
        // has to come before the yield, as a press during the wait would otherwise be wiped out
        // unseen.
        result = WaitingPlayerInput;
        co_yield Fibers::NextFrame;
    }
}

} // namespace Client::ViewControllers

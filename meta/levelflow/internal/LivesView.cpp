/*
 * Draws the state of the player's lives and the price of a refill, at a limited rate. Update()
 * just counts time; the owner calls UpdateVisualState() as often as it likes, and the call does
 * nothing until a second has passed, unless it is instant. Clicks go out as events, and paying is
 * left to whoever listens.
 */
#include "meta/levelflow/internal/LivesView.h"

#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "economy/inventory/InventoryFormatting.h"
#include "economy/items/Items.h"
#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "meta/levelflow/internal/MissingCoinsNote.h"

#include <algorithm>

namespace Client::ViewControllers {

using KorvaneModules::InventoryItems::InventoryFormatting;
using Quarlow::Items;

namespace {

constexpr float RefreshSeconds = 1.0f;

} // namespace

void LivesView::UpdateVisualState(const IInventory& inventory, int cost, bool instant)
{
    // With frames of 0.25 s, every fourth call gets through. An instant call resets the timer too,
    // so the next ordinary refresh is a full second away. Use an instant one after a purchase, or
    // the old look stays for up to a second.
    if (!instant && timer < RefreshSeconds)
        return;
    timer = 0.0f;

    refillCostLabel->SetText(L::FormatNumber(cost));
    missingCoinsNote->SetPrice(cost);
    const bool canPay = inventory.HasEnough(Items::COINS, cost);
    refillNote->SetActive(canPay);
    shortfallNote->SetActive(!canPay);

    const int seconds = inventory.UnlimitedSecondsLeft(Items::LIVES);
    // A free token counts as one life, but only if there is no other: 0 lives and a token give 1,
    // 3 lives and a token stay 3.
    const int amount = std::max(inventory.GetAmount(Items::LIVES), inventory.HasFreeToken(Items::LIVES) ? 1 : 0);
    SetPivotActivity(seconds > 0, amount > 0);
    // Just the label in the active pivot is written; the other keeps its old text unseen.
    if (seconds > 0)
        unlimitedTimeLabel->SetText(InventoryFormatting::FormatTimeLeftFromSeconds(seconds));
    else if (amount > 0)
        amountLabel->SetText(L::FormatNumber(amount));
    ShowNextLife(inventory);
}

void LivesView::SetPivotActivity(bool hasUnlimitedLives, bool hasLives)
{
    // Unlimited lives take precedence, so exactly one pivot is on for each combination of the
    // flags.
    unlimitedPivot->SetActive(hasUnlimitedLives);
    hasAmountPivot->SetActive(!hasUnlimitedLives && hasLives);
    refillPivot->SetActive(!hasUnlimitedLives && !hasLives);
}

void LivesView::ShowNextLife(const IInventory& inventory) const
{
    // Formatted once, as all labels show the same text.
    const std::string text = L::Format("Next life in {0}",
        InventoryFormatting::FormatTimeLeftFromSeconds(inventory.GetSecondsLeftUntilItemRegenerate(Items::LIVES)));
    for (const Handle<TextLabel>& label : nextLifeLabels) {
        label->GetSceneObject().SetActive(inventory.IsItemRegenerating(Items::LIVES));
        label->SetText(text);
    }
}

void LivesView::Update()
{
    // Doesn't redraw by itself: without calls to UpdateVisualState() the view stands still.
    timer += Engine::Clock::FrameTime();
}

void LivesView::Describe(TypeDescription<LivesView>& type)
{
    // The click handlers are registered by name as operations; no code in this class attaches them
    // to a button.
    type.Is<CanvasView>()
        .Stored<&LivesView::refillPivot>("refillPivot")
        .Stored<&LivesView::unlimitedPivot>("unlimitedPivot")
        .Stored<&LivesView::hasAmountPivot>("hasAmountPivot")
        .Stored<&LivesView::amountLabel>("amountLabel")
        .Stored<&LivesView::unlimitedTimeLabel>("unlimitedTimeLabel")
        .Stored<&LivesView::refillCostLabel>("refillCostLabel")
        .Stored<&LivesView::nextLifeLabels>("nextLifeLabels")
        .Stored<&LivesView::refillNote>("refillNote")
        .Stored<&LivesView::shortfallNote>("shortfallNote")
        .Stored<&LivesView::missingCoinsNote>("missingCoinsNote")
        .Operation<&LivesView::OnRefillClicked>("OnRefillClicked")
        .Operation<&LivesView::OnExitClicked>("OnExitClicked")
        .Operation<&LivesView::OnDoneClicked>("OnDoneClicked");
}

} // namespace Client::ViewControllers

/*
 * Turns clicks on the booster buttons into changes of the booster selection. A click arrives with
 * a booster, and its id decides between taking the booster back, selecting it, or starting a
 * purchase in the fiber. The purchase outlives the click, so it selects the booster and refreshes
 * the buttons itself once its flow has ended.
 */
#include "level/runner/PreGameBoosterButtons.h"

#include "level/boosters/IBooster.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "meta/hud/PreGameBoosterButton.h"

namespace Client::Quarlow {

PreGameBoosterButtons::PreGameBoosterButtons(
    Ref<ILevelPreGameBoosters> preGameBoosters, std::vector<Handle<PreGameBoosterButton>> buttons, std::string source)
    : preGameBoosters(std::move(preGameBoosters))
    , buttons(std::move(buttons))
    , source(std::move(source))
{
    // The parameter of the same name has been moved from by now, so the loop must go through the
    // member.
    for (const Handle<PreGameBoosterButton>& button : this->buttons)
        clicks.push_back(button->Clicked().Subscribe(
            [this](const KorvaneModules::Quarlow::IBooster& booster) { BoosterButtonOnClicked(booster.Id()); }));
}

void PreGameBoosterButtons::UnsubscribeButtons()
{
    // Clicks go first, so that none can start another purchase once the fiber is terminated.
    clicks.clear();
    preGameBoosterFiber.Terminate();
}

void PreGameBoosterButtons::BoosterButtonOnClicked(const std::string& boosterId)
{
    if (preGameBoosters->IsLocked(boosterId))
        return;
    if (preGameBoosters->IsAlreadySelected(boosterId)) {
        // What costs nothing can't be taken back.
        if (preGameBoosters->HasUnlimitedTime(boosterId) || preGameBoosters->IsFree(boosterId))
            return;
        preGameBoosters->RemoveAsSelected(boosterId);
    } else if (preGameBoosters->HasRequiredInventory(boosterId)) {
        preGameBoosters->SetAsSelected(boosterId);
    } else {
        // One purchase at a time: while one runs, a click on another missing booster is dropped,
        // not queued.
        if (!IsRunningPurchase())
            preGameBoosterFiber.Start(PreGamePurchase(boosterId));
        // Nothing is selected yet, so there is nothing to refresh.
        return;
    }
    UpdateAllPreGameBoosterButtons();
}

Fibers::Routine PreGameBoosterButtons::PreGamePurchase(std::string boosterId)
{
    co_yield preGameBoosters->StartPurchaseFlow(boosterId, source);
    // The flow may end without the booster having been bought, so the inventory decides, not the
    // end of the flow.
    if (!preGameBoosters->HasRequiredInventory(boosterId))
        co_return;
    preGameBoosters->SetAsSelected(boosterId);
    UpdateAllPreGameBoosterButtons();
}

void PreGameBoosterButtons::UpdateAllPreGameBoosterButtons()
{
    for (const Handle<PreGameBoosterButton>& button : buttons) {
        if (button)
            button->UpdateVisualButtonState();
    }
}

} // namespace Client::Quarlow

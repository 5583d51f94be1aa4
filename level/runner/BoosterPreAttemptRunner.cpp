/*
 * Leads the player from the wish to play to a decision, by way of lives and boosters. Run first
 * makes sure that there is a life to play with, offering a refill if not, then clears old booster
 * choices and shows the pre-game view. AskForDecision fills a view, waits for a button and reports
 * the outcome. The shared result starts as Abandoned and changes at the very end.
 */
#include "level/runner/BoosterPreAttemptRunner.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "fibers/Fiber.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/PreGameBoosterButtons.h"
#include "meta/hud/IPreGameBoostersView.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/OwnedView.h"

#include <optional>

namespace Client::Quarlow {

using KorvaneModules::CanvasViewPresentation::CanvasView;

BoosterPreAttemptRunner::BoosterPreAttemptRunner(const PreAttemptCollaborators& collaborators)
    : game(collaborators)
{
}

Fibers::Routine BoosterPreAttemptRunner::Run(
    Ref<ILevelProxy> levelProxy, Ref<KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess>, Ref<Result> result)
{
    // Set first, so that leaving early at any point counts as abandoned.
    result->value = PreAttemptResult::Abandoned;
    if (!game.inventory->IsEligibleForUse(Items::LIVES)) {
        const auto refill =
            game.viewControllerFactory->CreateViewController<ViewControllers::RefillLivesViewController>();
        refill->SetPurchaseSource("TryLevel");
        co_yield refill->ShowUntilResolved();
        // The refill screen came in between, so AskForDecision will pass false to
        // takesPressesAtOnce.
        isAskedFor = false;
        if (!refill->ResultedInHasLives())
            co_return;
    }

    game.preGameBoosters->ClearAllSelected();
    // What was chosen for a level that never began mustn't be spent unseen on a bonus level.
    co_yield Fibers::Fiber::OnExit([selection = game.preGameBoosters, result] {
        // Holds its own Refs to the selection and the result instead of using the runner, and
        // reads the result on exit, when the decision is known.
        if (result->value == PreAttemptResult::Abandoned)
            selection->ClearAllSelected();
    });
    co_yield ShowPreGameView(levelProxy, result);
}

Fibers::Routine BoosterPreAttemptRunner::AskForDecision(
    PreGameView view, Ref<ILevelProxy> levelProxy, Ref<Result> result)
{
    // The buttons are set up before the view is shown, so the player doesn't see them unfilled.
    for (const auto& booster : game.preGameBoosters->GetAvailablePreGameBoostersForLevel(levelProxy))
        view.boosters.InitializePreGameBoosterButton(
            game.preGameBoosters, booster, *game.inventoryIcons, *game.inventory);
    view.boosters.ViewObject().Find<CanvasView>()->takesPressesAtOnce = isAskedFor;
    co_yield view.owner.Show();

    PreGameBoosterButtons buttons(game.preGameBoosters, view.boosters.PreGameBoosterButtons(), "PreGameView");
    std::optional<PreAttemptResult> decision;
    const Subscription back = view.backClicked.Subscribe([&] { decision = PreAttemptResult::Abandoned; });
    const Subscription play = view.playClicked.Subscribe([&] { decision = PreAttemptResult::ContinueToLevel; });
    // A running purchase holds the view open even after a decision. Until it ends, a further press
    // of play or back replaces the earlier one.
    while (!decision || buttons.IsRunningPurchase())
        co_yield Fibers::NextFrame;
    // Booster presses end here, before the view begins to leave, so the selection stays as it was
    // at the decision.
    buttons.UnsubscribeButtons();

    const PreAttemptResult decided = *decision; // A press while the view leaves comes too late.
    co_yield view.owner.Hide();
    // Written after the view has gone. If the routine is stopped while hiding, the result is still
    // Abandoned and the exit handler clears the boosters.
    result->value = decided;
}

} // namespace Client::Quarlow

#include "level/runner/MainLevelsPreAttemptRunner.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "fibers/Fiber.h"
#include "level/boosters/IBoosters.h"
#include "level/databases/QuarlowLevel.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/runner/PreGameBoosterButtons.h"
#include "level/session/MainRetryLevels.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/hud/IMainLevelsPreGameView.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "presentation/screens/OwnedView.h"

#include <algorithm>
#include <optional>

namespace Client::Quarlow {

MainLevelsPreAttemptRunner::MainLevelsPreAttemptRunner(MainLevelsPreAttemptCollaborators collaborators)
    : game(std::move(collaborators))
{
}

Fibers::Routine MainLevelsPreAttemptRunner::Run(
    Ref<ILevelProxy> levelProxy, Ref<KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess>, Ref<Result> result)
{
    if (game.retryLevel->IsRetryAttempt()) {
        result->value = PreAttemptResult::ContinueToLevel;
        co_return;
    }

    result->value = PreAttemptResult::Abandoned;
    if (!game.inventory->IsEligibleForUse(Items::LIVES)) {
        const auto refill =
            game.viewControllerFactory->CreateViewController<ViewControllers::RefillLivesViewController>();
        refill->SetPurchaseSource("TryLevel");
        co_yield refill->ShowUntilResolved();
        if (!refill->ResultedInHasLives())
            co_return;
    }

    game.preGameBoosters->ClearAllSelected();
    if (!IsAnyBoostersUnlocked()) {
        result->value = PreAttemptResult::ContinueToLevel;
        co_return;
    }
    // What was chosen for a level that never began mustn't be spent unseen on a bonus level.
    co_yield Fibers::Fiber::OnExit([selection = game.preGameBoosters, result] {
        if (result->value == PreAttemptResult::Abandoned)
            selection->ClearAllSelected();
    });
    co_yield ShowPreGameView(levelProxy, result);
}

bool MainLevelsPreAttemptRunner::IsAnyBoostersUnlocked() const
{
    return std::ranges::any_of(game.boosters->GetAllBoostersOfType(KorvaneModules::Quarlow::BoosterType::PreGame),
        [](const auto& booster) { return booster->IsUnlocked(); });
}

Fibers::Routine MainLevelsPreAttemptRunner::ShowPreGameView(Ref<ILevelProxy> levelProxy, Ref<Result> result)
{
    ViewControllers::OwnedView<IMainLevelsPreGameView> view(
        game.viewPresenter, *game.mainLevelViewsFactory->CreatePreViewInstance());
    view->Initialize(*levelProxy, *game.eocLoop, NormalLevelCompletedResolver::COINS_EARNED_ON_LEVEL_WON);
    for (const auto& booster : game.preGameBoosters->GetAvailablePreGameBoostersForLevel(levelProxy))
        view->InitializePreGameBoosterButton(game.preGameBoosters, booster, *game.inventoryIcons, *game.inventory);
    co_yield view.Show();

    PreGameBoosterButtons buttons(game.preGameBoosters, view->PreGameBoosterButtons(), "PreGameView");
    std::optional<PreAttemptResult> decision;
    const Subscription back = view->OnBackButtonClicked().Subscribe([&] { decision = PreAttemptResult::Abandoned; });
    const Subscription play =
        view->OnPlayButtonClicked().Subscribe([&] { decision = PreAttemptResult::ContinueToLevel; });
    while (!decision || buttons.IsRunningPurchase())
        co_yield Fibers::NextFrame;
    buttons.UnsubscribeButtons();

    const PreAttemptResult decided = *decision; // A press while the view leaves comes too late.
    co_yield view.Hide();
    result->value = decided;
}

MainLevelsPreAttemptRunnerFactory::MainLevelsPreAttemptRunnerFactory(MainLevelsPreAttemptCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

bool MainLevelsPreAttemptRunnerFactory::IsContextValid(
    const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context)
{
    return context.IsLevelTypeAFullMatch("Normal") && context.IsFlowContextAFullMatch(LevelFlowContext::NORMAL)
        && levelProxy->GetLevelAsset<KorvaneModules::Quarlow::QuarlowLevel>() && levelProxy->Index() > 0;
}

Ref<KorvaneModules::LevelSessionRunner::IPreAttemptRunner> MainLevelsPreAttemptRunnerFactory::Create(
    const Ref<ILevelProxy>&, const LevelPlayingContext&)
{
    return MakeRef<MainLevelsPreAttemptRunner>(collaborators);
}

} // namespace Client::Quarlow

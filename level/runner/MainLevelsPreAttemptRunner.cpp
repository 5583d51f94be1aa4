/*
 * Decides what happens before a main level. The factory accepts only fitting levels and makes a
 * runner for each; the runner then either lets the level begin at once or shows a view and leaves
 * the player's choice to the base class's AskForDecision.
 */
#include "level/runner/MainLevelsPreAttemptRunner.h"

#include "level/boosters/IBoosters.h"
#include "level/databases/QuarlowLevel.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/hud/IMainLevelsPreGameView.h"
#include "presentation/screens/OwnedView.h"

#include <algorithm>

namespace Client::Quarlow {

MainLevelsPreAttemptRunner::MainLevelsPreAttemptRunner(const MainLevelsPreAttemptCollaborators& collaborators)
    : BoosterPreAttemptRunner(collaborators)
    , mainLevelViewsFactory(collaborators.mainLevelViewsFactory)
    , boosters(collaborators.boosters)
{
}

bool MainLevelsPreAttemptRunner::IsAnyBoostersUnlocked() const
{
    // False as well when there are no pre-game boosters at all.
    return std::ranges::any_of(boosters->GetAllBoostersOfType(KorvaneModules::Quarlow::BoosterType::PreGame),
        [](const auto& booster) { return booster->IsUnlocked(); });
}

Fibers::Routine MainLevelsPreAttemptRunner::ShowPreGameView(Ref<ILevelProxy> levelProxy, Ref<Result> result)
{
    // With nothing to choose, the result is set here and no view is created. The result must be
    // filled before returning, as no decision is asked for on this path.
    if (!IsAnyBoostersUnlocked()) {
        result->value = PreAttemptResult::ContinueToLevel;
        co_return;
    }
    // Lives in the coroutine's frame, so the view is kept for as long as AskForDecision waits.
    ViewControllers::OwnedView<IMainLevelsPreGameView> view(
        game.viewPresenter, *mainLevelViewsFactory->CreatePreViewInstance());
    view->Initialize(*levelProxy, NormalLevelCompletedResolver::COINS_EARNED_ON_LEVEL_WON);
    co_yield AskForDecision(
        {view, *view, view->OnPlayButtonClicked(), view->OnBackButtonClicked()}, levelProxy, result);
}

MainLevelsPreAttemptRunnerFactory::MainLevelsPreAttemptRunnerFactory(MainLevelsPreAttemptCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

bool MainLevelsPreAttemptRunnerFactory::IsContextValid(
    const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context)
{
    // All four must hold. A level whose asset isn't a QuarlowLevel is refused, and so is index 0,
    // the first level.
    return context.IsLevelTypeAFullMatch("Normal") && context.IsFlowContextAFullMatch(LevelFlowContext::NORMAL)
        && levelProxy->GetLevelAsset<KorvaneModules::Quarlow::QuarlowLevel>() && levelProxy->Index() > 0;
}

Ref<KorvaneModules::LevelSessionRunner::IPreAttemptRunner> MainLevelsPreAttemptRunnerFactory::Create(
    const Ref<ILevelProxy>&, const LevelPlayingContext&)
{
    return MakeRef<MainLevelsPreAttemptRunner>(collaborators);
}

} // namespace Client::Quarlow

/*
 * Runs a main level attempt from screen change to screen change, in two routines that the session
 * calls in order. RunAttempt switches to the attempt's screen, builds the level, takes a life,
 * plays and records the result, leaving the level in place. RunPostAttempt then shows the view for
 * winning or failing, tears the level down under a black cover and returns to the screen
 * remembered by RunAttempt. The retry state links one attempt to the next: LevelFailed sets it,
 * and transitions, covers and the clearing of selected boosters depend on it.
 */
#include "level/runner/MainLevelsAttemptRunner.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/core/Log.h"
#include "engine/core/Memory.h"
#include "engine/resources/Resources.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/BoosterIds.h"
#include "level/boosters/BoosterRunner.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IRunnableBooster.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/databases/QuarlowLevel.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/LevelAttemptScreen.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/LevelTypeAttempt.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelEventsSystem.h"
#include "level/session/MainRetryLevels.h"
#include "meta/features/winstreak/IWinStreakLevelAttemptRunner.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/levelflow/ILevelViewTransitions.h"
#include "meta/levelflow/LevelCompletedViewController.h"
#include "meta/levelflow/LevelFailedViewController.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "meta/mainflow/IFirstTimePlayingProvider.h"
#include "meta/mainflow/StartingLives.h"
#include "presentation/screens/EmptyScreenTransition.h"
#include "presentation/screens/Screens.h"

namespace Client::Quarlow {

using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::Quarlow::IRunnableBooster;
using KorvaneModules::Quarlow::QuarlowLevel;
using ViewControllers::LevelCompletedViewController;
using ViewControllers::LevelFailedViewController;
using ViewControllers::LevelTransition;
using ViewControllers::QuitOutcome;
using ViewControllers::RefillLivesViewController;

namespace {

/// A merge may have brought the progress of another device while it was played.
bool IsLevelValidForMainProgression(const LevelInfo& level, int playersLevelNumber)
{
    // The player's number is the one after any merge. Say level 12 was won but progress now stands
    // at 15: 12 differs from 15, so the win doesn't move progress on.
    return level.IsMainLevel() && level.HumanLevelNumber == playersLevelNumber;
}

} // namespace

// The member game is declared ahead of levelRunner and so is filled first. The level runner must
// be built from game, since the parameter has been moved from by then.
MainLevelsAttemptRunner::MainLevelsAttemptRunner(MainLevelsCollaborators collaborators)
    : game(std::move(collaborators))
    , levelRunner(game, Engine::Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH),
          MakeRef<BoosterRunner>(game.boosters, game.viewControllerFactory, game.inventory))
{
    Engine::Log::Plain("Starting to create level runner");
}

void MainLevelsAttemptRunner::SetContinueAttemptActivated(std::function<void()> callback)
{
    // Replaces the default callback, which does nothing. An empty function stored here would throw
    // when called.
    continueAttemptActivated = std::move(callback);
}

// Smart pointers and strings are taken by value in these routines: a coroutine keeps copies of its
// parameters across waits, while a reference could outlive its target.
Fibers::Routine MainLevelsAttemptRunner::RunAttempt(
    Ref<ILevelProxy> levelProxy, Ref<ILevelSessionDataAccess> levelSessionDataAccess, Ref<Result> result)
{
    const std::string flowContext = Engine::Cast<ILevelSessionData>(levelSessionDataAccess)->Context().FlowContext();
    // Must be read before the change below, after which the current screen is the attempt's own.
    // RunPostAttempt goes back to this one.
    previousScreen = game.screens->Current();
    co_yield game.screens->ChangeWithTransition(MakeRef<LevelAttemptScreen>(), GetScreenTransition());

    co_yield game.levelTransitions->TransitionIn(LevelTransition::Logo);
    if (!game.retryLevel->IsRetryAttempt())
        co_yield game.levelTransitions->TransitionIn(LevelTransition::Logo);
    // The permanent size increase is needed while the level is being built, so it is only asked
    // for here. The selected boosters are consumed later, in ConsumePreGameBoosters.
    co_yield levelRunner.SetUpLevel(levelProxy->GetLevelAsset<QuarlowLevel>(), flowContext,
        game.preGameBoosters->BoosterReadyToConsume(PreGameBoosters::PERMANENT_SIZE_INCREASE));
    co_yield game.levelTransitions->TransitionOut(LevelTransition::Logo);

    // Bonus levels take no life. For the others it is taken only once the level has been built and
    // uncovered, so a set-up that throws costs nothing, and before PlayAttempt, which asks whether
    // a life is at stake.
    if (levelProxy->LevelType() != "Bonus")
        life.Consume(*game.inventory);
    co_yield PlayAttempt(levelProxy, flowContext, levelSessionDataAccess, result);

    levelSessionDataAccess->SetCompletedStatus(result->value == LevelSessionResult::Won);
    // Reads the standing level, so it has to come before RunPostAttempt tears it down.
    levelSessionDataAccess->AddCustomData(MakeRef<MainLevelsAttemptCustomSessionData>(result->value, levelRunner));
}

Fibers::Routine MainLevelsAttemptRunner::PlayAttempt(
    Ref<ILevelProxy> level, std::string flowContext, Ref<ILevelSessionDataAccess> session, Ref<Result> result)
{
    // The level starts first, then the chosen boosters and the win streak get their turn, and only
    // after them is input allowed and the attempt itself begun.
    levelRunner.StartPlayingLevel();
    co_yield ConsumePreGameBoosters();
    co_yield game.winStreakLevelAttemptRunner->Run(&levelRunner);

    const Ref<LevelTypeAttempt> attempt =
        LevelTypeAttemptsFactory::Create(level->LevelType(), level->Difficulty(), flowContext);
    // First-time players are told that quitting is free, because RunPostAttempt fills up their
    // lives after any attempt they don't win.
    const bool costsLife = life.IsAtStake() && !game.firstTimePlaying->IsFirstTimePlaying();
    // A level that can't be quit goes on whatever a life would cost; the cost matters only where
    // quitting is possible.
    if (attempt->CanBeQuit())
        levelRunner.SetQuitOutcome(costsLife ? QuitOutcome::CostsLife : QuitOutcome::IsFree);
    else
        levelRunner.SetQuitOutcome(QuitOutcome::LevelGoesOn);
    levelRunner.GameView().Input().AllowInput();
    // The HUD animates in while the attempt is already being played. The attempt gets raw pointers
    // to this runner and its level runner, so both must stay alive until it ends. RunAttempt reads
    // the result object afterwards.
    co_yield FiberHelper::RunParallel(levelRunner.GameView().AnimateIn(),
        attempt->PlayAttempt(this, &levelRunner, session, game.viewControllerFactory, result));

    // Input is blocked before boosters and level stop, so the player can't act on a level that is
    // being halted. The level stays built for the session data and the result view.
    levelRunner.GameView().Input().BlockInput();
    game.boosters->StopAllBoosters();
    levelRunner.StopPlayingLevel();
    co_yield levelRunner.GameView().AnimateOut();
}

Fibers::Routine MainLevelsAttemptRunner::ConsumePreGameBoosters()
{
    const Ref<KorvaneModules::Quarlow::ILevelPlayServices> services = levelRunner.LevelPlayServices();
    // First pass: boosters that can't run in this level lose their selection, so that the second
    // pass doesn't consume them for nothing.
    for (const auto& booster : game.boosters->GetAllBoostersOfType(KorvaneModules::Quarlow::BoosterType::PreGame)) {
        if (!game.boosters->CanRunBooster(booster->Id(), *services))
            game.preGameBoosters->RemoveAsSelected(booster->Id());
    }
    for (const std::string& id : game.preGameBoosters->GetAndConsumeBoosters("LevelPlaying")) {
        game.boosters->TryRunBooster(id, services);
        // Boosters run one after another. Only runnable ones have a duration to wait for; for
        // others the cast gives null and the loop goes straight on. Durations of 2 and 3 delay the
        // attempt by 5 in all.
        if (const auto* const booster = dynamic_cast<IRunnableBooster*>(&game.boosters->GetBooster(id)))
            co_yield FiberHelper::Wait(booster->Duration());
    }
}

Fibers::Routine MainLevelsAttemptRunner::RunPostAttempt(
    Ref<ILevelProxy> levelProxy, Ref<ILevelSessionDataAccess> levelSessionDataAccess, LevelSessionResult finalResult)
{
    // Comes before LevelFailed, which checks for lives when the player wants to retry.
    if (finalResult != LevelSessionResult::Won && game.firstTimePlaying->IsFirstTimePlaying())
        FirstTimePlaying::StartingLives::FillUp(*game.inventory);
    if (finalResult == LevelSessionResult::Won)
        co_yield LevelCompleted(levelProxy, Engine::Cast<ILevelSessionData>(levelSessionDataAccess));
    else if (finalResult != LevelSessionResult::AbandonedInAttempt)
        co_yield LevelFailed(levelProxy);
    if (!game.retryLevel->ShouldRetry()) // Boosters chosen for a retry mustn't be spent unseen on some later level.
        game.preGameBoosters->ClearAllSelected();

    co_yield game.levelTransitions->TransitionIn(LevelTransition::FadeToBlack);
    // Only after the result views, as LevelCompleted still reads the level's services, and only
    // under the cover, so the player doesn't see the world vanish.
    levelRunner.TearDownLevel();
    if (!game.retryLevel->ShouldRetry()) { // else it stays covered until the next attempt has been built
        co_yield game.levelTransitions->TransitionOut(LevelTransition::FadeToBlack);
        Engine::Memory::GiveBackUnused(); // By now the level's objects are really gone.
    }
    co_yield game.screens->ChangeWithTransition(previousScreen, GetScreenTransition());
}

Fibers::Routine MainLevelsAttemptRunner::LevelCompleted(Ref<ILevelProxy> level, Ref<ILevelSessionData> session)
{
    // All of it before the first wait: whoever closes the game at the celebration has lost nothing.
    const Ref<LevelTypeCompletedResolver> resolver = LevelTypeCompletedResolverFactory::Create(level->LevelType());
    // The resolver may have nothing to remind of, in which case it gives null and no reminder is
    // added.
    if (const auto reminder = resolver->Resolve(*game.inventory, *levelRunner.LevelPlayServices()))
        game.visualReminders->AddReminder(reminder);
    // Counterpart of the Consume in RunAttempt. Bonus levels get here too, though nothing was
    // consumed for them.
    life.Return(*game.inventory);
    // Fetched now and not at the start of the attempt, so that the check sees the current level
    // number. A win that no longer fits still gets its reminder and its view.
    const auto progression = game.levelProgressionGetter->Get();
    if (IsLevelValidForMainProgression(*session->GetCustomData<LevelInfo>(), progression->MainLevelNumber()))
        progression->ProgressToNextMainLevel();

    const auto view = game.viewControllerFactory->CreateViewController<LevelCompletedViewController>();
    // Read after the resolver's reminder has been queued above, so that one can count too.
    view->SetVisualCoinRewardAmount(LevelCompletedVisualReminder::QueuedCoins(*game.visualReminders));
    co_yield view->ShowUntilResolved();
}

Fibers::Routine MainLevelsAttemptRunner::LevelFailed(Ref<ILevelProxy> level)
{
    const auto view = game.viewControllerFactory->CreateViewController<LevelFailedViewController>();
    view->SetLevelProxy(level);
    co_yield view->ShowUntilResolved();
    // Without a wish to retry, the retry state stays as it was and RunPostAttempt carries on.
    if (!view->ShouldRetry())
        co_return;

    // Set before lives are checked, and taken back below if the refill view ends without lives.
    // With a life at hand the retry stands and no refill view is shown.
    game.retryLevel->SetToRetry(level);
    if (game.inventory->IsEligibleForUse(Items::LIVES))
        co_return;
    const auto refill = game.viewControllerFactory->CreateViewController<RefillLivesViewController>();
    refill->SetPurchaseSource("RetryLevel");
    co_yield refill->ShowUntilResolved();
    if (!refill->ResultedInHasLives())
        game.retryLevel->Clear();
}

Ref<ScreenManagement::IScreenTransition> MainLevelsAttemptRunner::GetScreenTransition() const
{
    // The first check covers the way out of a failed level that will be retried, the second the
    // way into the repeated attempt.
    if (game.retryLevel->ShouldRetry() || game.retryLevel->IsRetryAttempt())
        return MakeRef<EmptyScreenTransition>();
    return nullptr;
}

MainLevelsAttemptRunnerFactory::MainLevelsAttemptRunnerFactory(MainLevelsCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

Ref<KorvaneModules::LevelSessionRunner::IAttemptRunner> MainLevelsAttemptRunnerFactory::Create(
    const Ref<ILevelProxy>&, const LevelPlayingContext&)
{
    // A new runner each time, because life, previous screen and level belong to a single session.
    // The collaborators are copied, so the factory can go on making runners.
    return MakeRef<MainLevelsAttemptRunner>(collaborators);
}

} // namespace Client::Quarlow

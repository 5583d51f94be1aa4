#include "level/runner/LevelTypeAttempt.h"

#include "fibers/FiberHelper.h"
#include "level/goals/ILevelGoals.h"
#include "level/runner/CoreLevelRunner.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "meta/hud/LevelCover.h"
#include "presentation/audio/GameAudio.h"

namespace Client::Quarlow {

using ViewControllers::AskForContinueReason;
using ViewControllers::ContinueResult;
using ViewControllers::ContinueViewController;

namespace {

constexpr float WaitAfterKill = 1.5f; // seconds in which the player sees what happened
constexpr float LeastTimeToGoOn = 1.0f; // seconds

} // namespace

Fibers::Routine NormalLevelAttempt::AskForContinue(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
    Ref<IViewControllerFactory> viewControllerFactory, AskForContinueReason reason,
    Ref<Fibers::EnumeratorResult<ContinueResult>> answer)
{
    GameAudio::StopMusic();
    const auto offer = viewControllerFactory->CreateViewController<ContinueViewController>();
    offer->Initialize(reason, levelRunner->LevelPlayServices());
    co_yield offer->ShowUntilResolved();
    answer->value = offer->GetResult();
    if (!answer->value.ShouldContinue)
        co_return;
    levelRunner->Continue(answer->value.AddedTime);
    attemptRunner->ContinueAttemptActivated()();
    GameAudio::ResumeMusic();
}

Fibers::Routine NormalLevelAttempt::PlayAttempt(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
    Ref<ILevelSessionDataAccess>, Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result)
{
    result->value = LevelSessionResult::Undefined;
    for (bool runAsContinue = false; result->value == LevelSessionResult::Undefined; runAsContinue = true) {
        co_yield levelRunner->Run(runAsContinue);
        co_yield SettleRun(attemptRunner, levelRunner, viewControllerFactory, result);
    }
}

Fibers::Routine NormalLevelAttempt::SettleRun(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
    Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result)
{
    const CoreLevelRunnerState end = levelRunner->State();
    if (end == CoreLevelRunnerState::Won || end == CoreLevelRunnerState::Quit) {
        result->value =
            end == CoreLevelRunnerState::Won ? LevelSessionResult::Won : LevelSessionResult::AbandonedInAttempt;
        co_return;
    }

    const LevelCover cover(levelRunner->GameView(), levelRunner->LevelPlayServices()->Boosters());
    if (levelRunner->LevelGoals().IsAllGoalsCompleted()) {
        // The last item was on its way to its icon. Whoever paid to go on would have nothing left to do.
        while (levelRunner->GameView().GetGoalCollectionAnimator().IsAnimating())
            co_yield Fibers::NextFrame;
        result->value = LevelSessionResult::Won;
        co_return;
    }
    if (end == CoreLevelRunnerState::Killed)
        co_yield FiberHelper::Wait(WaitAfterKill);
    // Going on after a kill brings no time, so with next to none on the clock it would be paid for in vain.
    const KorvaneModules::Quarlow::ILevelTime& clock = levelRunner->LevelTimer();
    const bool needsTime = end == CoreLevelRunnerState::OutOfTime
        || (!clock.HasUnlimitedTime() && clock.TimeLeftInSeconds() < LeastTimeToGoOn);
    const auto answer = MakeRef<Fibers::EnumeratorResult<ContinueResult>>();
    co_yield AskForContinue(attemptRunner, levelRunner, viewControllerFactory,
        needsTime ? AskForContinueReason::OutOfTime : AskForContinueReason::KilledByObject, answer);

    if (!answer->value.ShouldContinue || levelRunner->LevelTimer().IsOutOfTime()) {
        levelRunner->GameView().Input().BlockInput();
        result->value = LevelSessionResult::Lost;
    }
}

Fibers::Routine BonusLevelAttempt::PlayAttempt(IAttemptRunner*, CoreLevelRunner* levelRunner,
    Ref<ILevelSessionDataAccess>, Ref<IViewControllerFactory>, Ref<Result> result)
{
    result->value = LevelSessionResult::Undefined;
    do
        co_yield levelRunner->Run(false);
    while (levelRunner->State() != CoreLevelRunnerState::OutOfTime);
    levelRunner->GameView().Input().BlockInput();
    result->value = LevelSessionResult::Won;
}

Ref<LevelTypeAttempt> LevelTypeAttemptsFactory::Create(
    std::string_view levelType, std::string_view, std::string_view flowContext)
{
    if (levelType == "Bonus")
        return MakeRef<BonusLevelAttempt>();
    if (flowContext == LevelFlowContext::COMPLETIONIST)
        return MakeRef<Attempt::RetryNormalLevelAttempt>();
    return MakeRef<NormalLevelAttempt>();
}

} // namespace Client::Quarlow

namespace Client::Attempt {

Fibers::Routine RetryNormalLevelAttempt::PlayAttempt(IAttemptRunner* attemptRunner,
    Quarlow::CoreLevelRunner* levelRunner, Ref<ILevelSessionDataAccess>,
    Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result)
{
    constexpr float waitAfterWin = 0.5f; // seconds

    result->value = LevelSessionResult::Undefined;
    for (bool runAsContinue = false; result->value == LevelSessionResult::Undefined; runAsContinue = true) {
        co_yield levelRunner->Run(runAsContinue);
        if (levelRunner->State() == Quarlow::CoreLevelRunnerState::Won)
            co_yield FiberHelper::Wait(waitAfterWin);
        co_yield SettleRun(attemptRunner, levelRunner, viewControllerFactory, result);
    }
}

} // namespace Client::Attempt

/*
 * Runs a level again and again until `result` is no longer `Undefined`. In a normal attempt each
 * finished run goes to `SettleRun`, which reads the runner's state, lets falling items finish and
 * may make the paid offer; if it leaves the result alone, another run follows. A bonus attempt
 * makes no offer and is decided by the clock. The routines hand their outcome on through the
 * shared `result` and `answer` objects, and the factory picks the kind of attempt from level type
 * and flow.
 */
#include "level/runner/LevelTypeAttempt.h"

#include "engine/core/Clock.h"
#include "fibers/FiberHelper.h"
#include "level/goals/ILevelGoals.h"
#include "level/runner/CoreLevelRunner.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/hud/LevelCover.h"
#include "presentation/audio/GameAudio.h"

namespace Client::Quarlow {

using ViewControllers::AskForContinueReason;
using ViewControllers::ContinueResult;
using ViewControllers::ContinueViewController;

namespace {

constexpr float TimeToGoDown = 1.5f; // seconds

/// For a run that clock or bomb has ended: what goes down now still counts, and the last item flies to its icon. Needs
/// a `LevelCover`.
Fibers::Routine CollectWhatGoesDown(CoreLevelRunner* levelRunner)
{
    const auto isFlying = [levelRunner] { return levelRunner->GameView().GetGoalCollectionAnimator().IsAnimating(); };
    float time = 0.0f;
    // With goals still open this lasts up to 1.5 seconds; once they are complete, only the flying
    // items count. The condition is asked anew each frame, so a last goal met at 1.4 seconds still
    // gets its whole animation.
    while (levelRunner->LevelGoals().IsAllGoalsCompleted() ? isFlying() : time < TimeToGoDown) {
        // The run has returned, so this loop has to keep the world's systems going itself.
        levelRunner->LevelPlayServices()->World().TickSystems();
        time += Engine::Clock::FrameTime();
        co_yield Fibers::NextFrame;
    }
}

/// Going on after a kill brings time only where little is left: without any it would be paid for in vain.
AskForContinueReason ReasonFor(CoreLevelRunnerState end, const KorvaneModules::Quarlow::ILevelTime& clock)
{
    if (end == CoreLevelRunnerState::OutOfTime)
        return AskForContinueReason::OutOfTime;
    // With 7 seconds left a kill gives `KilledShortOfTime`, with exactly 10 it gives
    // `KilledByObject`.
    const bool needsTime = !clock.HasUnlimitedTime() && clock.TimeLeftInSeconds() < NormalLevelAttempt::LeastTimeToGoOn;
    return needsTime ? AskForContinueReason::KilledShortOfTime : AskForContinueReason::KilledByObject;
}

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
    // After a refusal the music stays off and the level isn't continued. The caller reads the
    // answer and settles the loss.
    if (!answer->value.ShouldContinue)
        co_return;
    // The level is continued first, so whatever the attempt runner's callback sets off comes after
    // the added time has been handed over.
    levelRunner->Continue(answer->value.AddedTime);
    attemptRunner->ContinueAttemptActivated()();
    GameAudio::ResumeMusic();
}

Fibers::Routine NormalLevelAttempt::PlayAttempt(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
    Ref<ILevelSessionDataAccess>, Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result)
{
    result->value = LevelSessionResult::Undefined;
    // The first run starts fresh. Each later one is a continue, after a paid offer or after time
    // won by falling items.
    for (bool runAsContinue = false; result->value == LevelSessionResult::Undefined; runAsContinue = true) {
        co_yield levelRunner->Run(runAsContinue);
        co_yield SettleRun(attemptRunner, levelRunner, viewControllerFactory, result);
    }
}

Fibers::Routine NormalLevelAttempt::SettleRun(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
    Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result)
{
    const CoreLevelRunnerState end = levelRunner->State();
    // Both ends are final: neither waits for falling items nor leads to the offer.
    if (end == CoreLevelRunnerState::Won || end == CoreLevelRunnerState::Quit) {
        result->value =
            end == CoreLevelRunnerState::Won ? LevelSessionResult::Won : LevelSessionResult::AbandonedInAttempt;
        co_return;
    }

    // As a local of the coroutine, the cover lasts until `SettleRun` ends, through the falling
    // items and the offer alike.
    const LevelCover cover(levelRunner->GameView(), levelRunner->LevelPlayServices()->Boosters());
    co_yield CollectWhatGoesDown(levelRunner);
    // Asked before the clock, so completed goals win even with no time left.
    if (levelRunner->LevelGoals().IsAllGoalsCompleted()) {
        levelRunner->GameView().Input().BlockInput();
        result->value = LevelSessionResult::Won;
        co_return;
    }
    const KorvaneModules::Quarlow::ILevelTime& clock = levelRunner->LevelTimer();
    // This holds just for an end by time; after a kill the offer comes even if the clock has
    // plenty left. The result stays `Undefined`, so the level runs on without payment.
    if (end == CoreLevelRunnerState::OutOfTime && !clock.IsOutOfTime())
        co_return; // Something that brings time has gone down.
    const auto answer = MakeRef<Fibers::EnumeratorResult<ContinueResult>>();
    co_yield AskForContinue(attemptRunner, levelRunner, viewControllerFactory, ReasonFor(end, clock), answer);

    // Paying isn't enough on its own: a clock that is still out of time after the continue loses
    // the attempt as well.
    if (!answer->value.ShouldContinue || levelRunner->LevelTimer().IsOutOfTime()) {
        levelRunner->GameView().Input().BlockInput();
        result->value = LevelSessionResult::Lost;
    }
}

Fibers::Routine BonusLevelAttempt::PlayAttempt(IAttemptRunner*, CoreLevelRunner* levelRunner,
    Ref<ILevelSessionDataAccess>, Ref<IViewControllerFactory>, Ref<Result> result)
{
    result->value = LevelSessionResult::Undefined;
    bool runAsContinue = false;
    while (result->value == LevelSessionResult::Undefined) {
        co_yield levelRunner->Run(runAsContinue);
        // Only an end by time is continued. After any other end the flag is false again, and the
        // next run starts as the first one did.
        runAsContinue = levelRunner->State() == CoreLevelRunnerState::OutOfTime;
        if (!runAsContinue)
            continue;
        const LevelCover cover(levelRunner->GameView(), levelRunner->LevelPlayServices()->Boosters());
        co_yield CollectWhatGoesDown(levelRunner);
        // If falling items have brought time, the result stays `Undefined` and the next run is a
        // continue.
        if (levelRunner->LevelTimer().IsOutOfTime()) {
            levelRunner->GameView().Input().BlockInput();
            result->value = LevelSessionResult::Won;
        }
    }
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
    Quarlow::CoreLevelRunner* levelRunner, Ref<ILevelSessionDataAccess> session,
    Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result)
{
    constexpr float waitAfterWin = 0.5f; // seconds

    // The base routine has already written the win into `result`; the wait only delays the end of
    // this routine, and so whoever awaits it.
    co_yield NormalLevelAttempt::PlayAttempt(attemptRunner, levelRunner, session, viewControllerFactory, result);
    if (result->value == LevelSessionResult::Won)
        co_yield FiberHelper::Wait(waitAfterWin);
}

} // namespace Client::Attempt

/*
 * Takes a snapshot of a level attempt for the session's custom data. The constructor reads clock,
 * hole size, goals and eaten elements through the runner's play services and copies them into
 * plain fields, so the data can outlive the level. A won attempt then gets a completion
 * percentage, another one the name of the state the level ended in.
 */
#include "level/runner/MainLevelsAttemptCustomSessionData.h"

#include "engine/math/Numbers.h"
#include "level/collection/EatenElementsCounter.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/runner/CoreLevelRunner.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/features/completionist/CompletionistUtility.h"

namespace Client::Quarlow {

namespace {

const char* NameOf(CoreLevelRunnerState state)
{
    switch (state) {
    case CoreLevelRunnerState::Won:
        return "Won";
    case CoreLevelRunnerState::OutOfTime:
        return "OutOfTime";
    case CoreLevelRunnerState::Killed:
        return "Killed";
    case CoreLevelRunnerState::Quit:
        return "Quit";
    // Leaves the switch for the shared return below, which also catches a value outside the enum.
    case CoreLevelRunnerState::Undefined:
        break;
    }
    return "Undefined";
}

} // namespace

MainLevelsAttemptCustomSessionData::MainLevelsAttemptCustomSessionData(
    LevelSessionResult result, const CoreLevelRunner& levelRunner)
    : Result(result)
{
    KorvaneModules::Quarlow::ILevelPlayServices& level = *levelRunner.LevelPlayServices();
    TimeLeftInSeconds = Engine::CutToInt(level.Time().TimeLeftInSeconds());
    TotalTimeInSeconds = Engine::CutToInt(level.Time().TotalTimeInSeconds());
    HoleSizeReached = level.HoleSizeProgression().SizeLevel();

    if (!level.LevelGoals().IsAllGoalsCompleted()) {
        for (const Ref<LevelGoal>& goal : level.LevelGoals().Goals()) {
            // Goals already met are left out: with amounts 0 and 3 left, only the second gets an
            // entry, with 3.
            if (goal->Amount() > 0)
                GoalsLeft.Set(goal->Id(), goal->Amount());
        }
    }

    const EatenElementsCounter& counter = *level.World().GetSystem<EatenElementsCounter>();
    EatenElementIds = counter.EatenElementIds();
    AmountOfElementsAtLevelStart = counter.AmountOfElementsAtLevelStart();
    AmountOfElementsCollected = counter.AmountOfElementsCollected();

    // The result comes from the session, the reason from the level runner's own state. An attempt
    // that ends without a win while the state is still Undefined is therefore recorded as
    // "Undefined".
    if (result == LevelSessionResult::Won)
        CompletionPercentage = CompletionistUtility::CalculateCompletionPercentage(levelRunner);
    else
        FailedReason = NameOf(levelRunner.State());
}

} // namespace Client::Quarlow

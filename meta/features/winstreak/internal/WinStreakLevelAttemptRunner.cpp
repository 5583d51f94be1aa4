/*
 * Ties the streak to a level attempt. Run() first listens for the session's final result and then
 * drops the current tier's boosters into the level. The result later arrives in OnFinalResult(),
 * which raises the streak on a win and clears it on anything else. The subscription is the only
 * state carried from one attempt to the next, and Run() cancels it before anything else.
 */
#include "meta/features/winstreak/internal/WinStreakLevelAttemptRunner.h"

#include "engine/math/Numbers.h"
#include "level/boosters/BoosterObjectPlacement.h"
#include "level/runner/CoreLevelRunner.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/world/ILevelPlayServices.h"
#include "meta/features/winstreak/IWinStreak.h"

#include <algorithm>

namespace Client::WinStreak {

using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;

namespace {

std::vector<std::string> IdsToSpawn(const TierRewards& tier)
{
    std::vector<std::string> ids;
    for (const WinStreakItemAmount& booster : tier.Boosters) {
        // Shrinks as ids are added: amounts of 60 and 70 give 60 and then 40. Clamping at 0 also
        // keeps a negative amount from turning into a huge size_t.
        const int room = WinStreakLevelAttemptRunner::MOST_ITEMS - static_cast<int>(ids.size());
        ids.insert(ids.end(), static_cast<size_t>(std::clamp(booster.Amount, 0, room)), booster.ItemId);
    }
    return ids;
}

} // namespace

WinStreakLevelAttemptRunner::WinStreakLevelAttemptRunner(
    Ref<IWinStreak> winStreak, Ref<ILevelSessionEvents> levelSessionEvents)
    : winStreak(std::move(winStreak))
    , levelSessionEvents(std::move(levelSessionEvents))
{
}

Fibers::Routine WinStreakLevelAttemptRunner::Run(Quarlow::CoreLevelRunner* levelRunner)
{
    finalResult.Cancel(); // A session that was terminated never had one.
    // Bonus levels leave here without a subscription, so they neither get gifts nor change the
    // streak.
    if (levelRunner->LevelPlayServices()->GetLevelType() == KorvaneModules::Quarlow::LevelType::Bonus)
        co_return;
    // Subscribed before the boosters drop, so that a result that comes during the drop still
    // counts.
    finalResult = levelSessionEvents->FinalResult().Subscribe(
        [this](const Ref<ILevelSessionData>& session) { OnFinalResult(*session); });

    if (winStreak->IsAvailable()) { // Otherwise no loss would ever end the gifts.
        co_yield levelRunner->GetBoosterObjectPlacement().PlaceBoosterObjects(
            IdsToSpawn(winStreak->GetCurrentTierRewards()), DELAY_BETWEEN_SPAWNS, levelRunner->LevelPlayServices());
    }
}

void WinStreakLevelAttemptRunner::OnFinalResult(const ILevelSessionData& session)
{
    using KorvaneModules::LevelSessionRunner::LevelSessionResult;

    // One attempt counts once, even if another result were to follow.
    finalResult.Cancel();
    if (session.GetCustomData<Quarlow::MainLevelsAttemptCustomSessionData>()->Result == LevelSessionResult::Won) {
        winStreak->TierIncrement();
        winStreak->SetStreakLength(Engine::WrappingAdd(winStreak->StreakLength(), 1));
    } else {
        winStreak->Reset();
        winStreak->SetStreakLength(0);
    }
}

} // namespace Client::WinStreak

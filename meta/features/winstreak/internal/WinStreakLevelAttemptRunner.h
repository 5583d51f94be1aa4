#pragma once

#include "level/session/ILevelSessionEvents.h"
#include "meta/features/winstreak/IWinStreakLevelAttemptRunner.h"

namespace Client::WinStreak {

/// One for the whole run.
class WinStreakLevelAttemptRunner final : public IWinStreakLevelAttemptRunner {
public:
    static constexpr float DELAY_BETWEEN_SPAWNS = 0.2f; // seconds
    /// Of one tier: the level waits until all have dropped.
    static constexpr int MOST_ITEMS = 100;

    WinStreakLevelAttemptRunner(
        Ref<IWinStreak> winStreak, Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents> levelSessionEvents);

    const Ref<IWinStreak>& WinStreak() const override { return winStreak; }
    Fibers::Routine Run(Quarlow::CoreLevelRunner* levelRunner) override;

private:
    void OnFinalResult(const KorvaneModules::LevelAbstractions::ILevelSessionData& session);

    const Ref<IWinStreak> winStreak;
    const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents> levelSessionEvents;
    Subscription finalResult; // while an attempt counts
};

} // namespace Client::WinStreak

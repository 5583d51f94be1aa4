#pragma once

#include "level/runner/CoreLevelRunner.h"
#include "level/runner/LevelLife.h"
#include "level/session/ILevelSessionRunner.h"

namespace KorvaneModules {
namespace LevelAbstractions {
class ILevelSessionData;
}
namespace Quarlow {
class ILevelProgressionGetter;
}
} // namespace KorvaneModules

namespace ScreenManagement {
class IScreen;
class IScreenTransition;
class Screens;
} // namespace ScreenManagement

namespace Client {
class IVisualReminders;
namespace FirstTimePlaying {
class IFirstTimePlayingProvider;
}
namespace ViewControllers {
class ILevelViewTransitions;
}
namespace WinStreak {
class IWinStreakLevelAttemptRunner;
}
} // namespace Client

namespace Client::Quarlow {

class ILevelPreGameBoosters;
class IRetryLevel;

/// What an attempt needs of the rest of the game, besides what its level needs.
struct MainLevelsCollaborators : CoreLevelCollaborators {
    Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
    Ref<ScreenManagement::Screens> screens;
    Ref<IRetryLevel> retryLevel;
    Ref<ViewControllers::ILevelViewTransitions> levelTransitions;
    Ref<ILevelPreGameBoosters> preGameBoosters;
    Ref<WinStreak::IWinStreakLevelAttemptRunner> winStreakLevelAttemptRunner;
    Ref<IVisualReminders> visualReminders;
    Ref<FirstTimePlaying::IFirstTimePlayingProvider> firstTimePlaying;
};

/// Everything between the screen that the player comes from and the way back to it: the level, what it costs, what it
/// brings, and the view of its result. Made for one session, which holds it while its routines run.
class MainLevelsAttemptRunner final : public KorvaneModules::LevelSessionRunner::IAttemptRunner {
public:
    using ILevelProxy = KorvaneModules::LevelAbstractions::ILevelProxy;
    using ILevelSessionDataAccess = KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess;
    using LevelSessionResult = KorvaneModules::LevelSessionRunner::LevelSessionResult;
    using Result = Fibers::EnumeratorResult<LevelSessionResult>;

    explicit MainLevelsAttemptRunner(MainLevelsCollaborators collaborators);

    const std::function<void()>& ContinueAttemptActivated() const override { return continueAttemptActivated; }
    void SetContinueAttemptActivated(std::function<void()> callback) override;
    /// Leaves the level standing, behind the view of its result.
    Fibers::Routine RunAttempt(
        Ref<ILevelProxy> levelProxy, Ref<ILevelSessionDataAccess> levelSessionDataAccess, Ref<Result> result) override;
    Fibers::Routine RunPostAttempt(Ref<ILevelProxy> levelProxy, Ref<ILevelSessionDataAccess> levelSessionDataAccess,
        LevelSessionResult finalResult) override;

private:
    using ILevelSessionData = KorvaneModules::LevelAbstractions::ILevelSessionData;

    Fibers::Routine PlayAttempt(
        Ref<ILevelProxy> level, std::string flowContext, Ref<ILevelSessionDataAccess> session, Ref<Result> result);
    Fibers::Routine ConsumePreGameBoosters();
    Fibers::Routine LevelCompleted(Ref<ILevelProxy> level, Ref<ILevelSessionData> session);
    Fibers::Routine LevelFailed(Ref<ILevelProxy> level);
    /// None, for the default one, unless a retry goes on behind the cover.
    Ref<ScreenManagement::IScreenTransition> GetScreenTransition() const;

    const MainLevelsCollaborators game;
    std::function<void()> continueAttemptActivated = [] { };
    Ref<ScreenManagement::IScreen> previousScreen;
    LevelLife life;
    CoreLevelRunner levelRunner;
};

/// Takes on every level.
class MainLevelsAttemptRunnerFactory final : public KorvaneModules::LevelSessionRunner::IContextBasedRunnerFactory<
                                                 KorvaneModules::LevelSessionRunner::IAttemptRunner> {
public:
    using IAttemptRunner = KorvaneModules::LevelSessionRunner::IAttemptRunner;
    using ILevelProxy = KorvaneModules::LevelAbstractions::ILevelProxy;
    using LevelPlayingContext = KorvaneModules::LevelAbstractions::LevelPlayingContext;

    explicit MainLevelsAttemptRunnerFactory(MainLevelsCollaborators collaborators);

    bool IsContextValid(const Ref<ILevelProxy>&, const LevelPlayingContext&) override { return true; }
    Ref<IAttemptRunner> Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;

private:
    const MainLevelsCollaborators collaborators;
};

} // namespace Client::Quarlow

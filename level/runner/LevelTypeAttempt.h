#pragma once

#include "level/session/ILevelSessionRunner.h"
#include "meta/levelflow/ContinueViewController.h"

#include <string_view>

namespace KorvaneModules::ViewControllers {
class IViewControllerFactory;
}

namespace Client::Quarlow {

class CoreLevelRunner;

/// Runs a level that is set up, as often as it takes, and says what its end means for the session. Made for one
/// attempt.
class LevelTypeAttempt {
public:
    using IAttemptRunner = KorvaneModules::LevelSessionRunner::IAttemptRunner;
    using ILevelSessionDataAccess = KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess;
    using IViewControllerFactory = KorvaneModules::ViewControllers::IViewControllerFactory;
    using LevelSessionResult = KorvaneModules::LevelSessionRunner::LevelSessionResult;
    using Result = Fibers::EnumeratorResult<LevelSessionResult>;

    virtual ~LevelTypeAttempt() = default;

    /// The attempt runner is told each time the player has paid to go on. Both runners outlive the routine.
    virtual Fibers::Routine PlayAttempt(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
        Ref<ILevelSessionDataAccess> levelSessionDataAccess, Ref<IViewControllerFactory> viewControllerFactory,
        Ref<Result> result) = 0;
    virtual bool CanBeQuit() const { return true; }
};

/// The first end counts. But what goes down right after it may still win the level, and before one is lost the player
/// may pay to go on.
class NormalLevelAttempt : public LevelTypeAttempt {
public:
    /// Seconds on the clock below which going on after a kill brings time too.
    static constexpr float LeastTimeToGoOn = 10.0f;

    Fibers::Routine PlayAttempt(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
        Ref<ILevelSessionDataAccess> levelSessionDataAccess, Ref<IViewControllerFactory> viewControllerFactory,
        Ref<Result> result) override;
    /// Stops the music and makes the offer. When it is paid for, the level is ready to run on, with music.
    static Fibers::Routine AskForContinue(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
        Ref<IViewControllerFactory> viewControllerFactory, ViewControllers::AskForContinueReason reason,
        Ref<Fibers::EnumeratorResult<ViewControllers::ContinueResult>> answer);

private:
    /// What the run that has just ended comes to; `Undefined` when there is another.
    static Fibers::Routine SettleRun(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
        Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result);
};

/// Ends only with its clock, and then it is won. After any other end it simply runs again.
class BonusLevelAttempt final : public LevelTypeAttempt {
public:
    Fibers::Routine PlayAttempt(IAttemptRunner* attemptRunner, CoreLevelRunner* levelRunner,
        Ref<ILevelSessionDataAccess> levelSessionDataAccess, Ref<IViewControllerFactory> viewControllerFactory,
        Ref<Result> result) override;
    bool CanBeQuit() const override { return false; }
};

class LevelTypeAttemptsFactory {
public:
    /// Type and flow are compared to the letter; a bonus level is one in any flow. All difficulties end alike.
    static Ref<LevelTypeAttempt> Create(
        std::string_view levelType, std::string_view difficulty, std::string_view flowContext);
};

} // namespace Client::Quarlow

namespace Client::Attempt {

/// The replay of a beaten level: like a normal one, but a win lingers.
class RetryNormalLevelAttempt final : public Quarlow::NormalLevelAttempt {
public:
    Fibers::Routine PlayAttempt(IAttemptRunner* attemptRunner, Quarlow::CoreLevelRunner* levelRunner,
        Ref<ILevelSessionDataAccess> levelSessionDataAccess, Ref<IViewControllerFactory> viewControllerFactory,
        Ref<Result> result) override;
};

} // namespace Client::Attempt

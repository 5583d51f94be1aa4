#pragma once

#include "level/session/ILevelSessionRunner.h"

#include <functional>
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
    using IViewControllerFactory = KorvaneModules::ViewControllers::IViewControllerFactory;
    using LevelSessionResult = KorvaneModules::LevelSessionRunner::LevelSessionResult;
    using Result = Fibers::EnumeratorResult<LevelSessionResult>;

    virtual ~LevelTypeAttempt() = default;

    /// `onContinue` is called each time the player has paid to go on. The runner outlives the routine.
    virtual Fibers::Routine PlayAttempt(std::function<void()> onContinue, CoreLevelRunner* levelRunner,
        Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result) = 0;
    virtual bool CanBeQuit() const { return true; }
};

/// The first end counts, but before a level is lost the player may pay to go on.
class NormalLevelAttempt : public LevelTypeAttempt {
public:
    Fibers::Routine PlayAttempt(std::function<void()> onContinue, CoreLevelRunner* levelRunner,
        Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result) override;

protected:
    /// What the run that has just ended comes to; `Undefined` when the player has paid for another.
    static Fibers::Routine SettleRun(std::function<void()> onContinue, CoreLevelRunner* levelRunner,
        Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result);
};

/// Ends only with its clock, and then it is won. After any other end it simply runs again.
class BonusLevelAttempt final : public LevelTypeAttempt {
public:
    Fibers::Routine PlayAttempt(std::function<void()> onContinue, CoreLevelRunner* levelRunner,
        Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result) override;
    bool CanBeQuit() const override { return false; }
};

class LevelTypeAttemptsFactory {
public:
    /// Both are compared to the letter; a bonus level is one in any flow.
    static Ref<LevelTypeAttempt> Create(std::string_view levelType, std::string_view flowContext);
};

} // namespace Client::Quarlow

namespace Client::Attempt {

/// The replay of a beaten level: like a normal one, but a win lingers.
class RetryNormalLevelAttempt final : public Quarlow::NormalLevelAttempt {
public:
    Fibers::Routine PlayAttempt(std::function<void()> onContinue, Quarlow::CoreLevelRunner* levelRunner,
        Ref<IViewControllerFactory> viewControllerFactory, Ref<Result> result) override;
};

} // namespace Client::Attempt

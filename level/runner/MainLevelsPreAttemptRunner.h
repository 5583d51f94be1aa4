#pragma once

#include "level/runner/BoosterPreAttemptRunner.h"

namespace Client::Quarlow {

class IMainLevelViewsFactory;

/// What the step before a main level needs of the rest of the game.
struct MainLevelsPreAttemptCollaborators : PreAttemptCollaborators {
    Ref<IMainLevelViewsFactory> mainLevelViewsFactory;
    Ref<KorvaneModules::Quarlow::IBoosters> boosters;
};

/// Before a main level. Its view comes only once there are boosters to choose.
class MainLevelsPreAttemptRunner final : public BoosterPreAttemptRunner {
public:
    explicit MainLevelsPreAttemptRunner(const MainLevelsPreAttemptCollaborators& collaborators);

    /// Of those that a level can begin with.
    bool IsAnyBoostersUnlocked() const;

private:
    Fibers::Routine ShowPreGameView(Ref<ILevelProxy> levelProxy, Ref<Result> result) override;

    const Ref<IMainLevelViewsFactory> mainLevelViewsFactory;
    const Ref<KorvaneModules::Quarlow::IBoosters> boosters;
};

/// Takes on normal levels in the normal flow, from the second one on.
class MainLevelsPreAttemptRunnerFactory final : public KorvaneModules::LevelSessionRunner::IContextBasedRunnerFactory<
                                                    KorvaneModules::LevelSessionRunner::IPreAttemptRunner> {
public:
    using ILevelProxy = KorvaneModules::LevelAbstractions::ILevelProxy;
    using LevelPlayingContext = KorvaneModules::LevelAbstractions::LevelPlayingContext;

    explicit MainLevelsPreAttemptRunnerFactory(MainLevelsPreAttemptCollaborators collaborators);

    bool IsContextValid(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;
    Ref<KorvaneModules::LevelSessionRunner::IPreAttemptRunner> Create(
        const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;

private:
    const MainLevelsPreAttemptCollaborators collaborators;
};

} // namespace Client::Quarlow

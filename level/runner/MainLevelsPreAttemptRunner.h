#pragma once

#include "level/session/ILevelSessionRunner.h"
#include "meta/levelflow/IInventoryIcons.h"
#include "meta/levelflow/LevelFlowNames.h"

namespace Client::EOC {
class EndOfContentLoop;
}

namespace Client::Quarlow {

class IMainLevelViewsFactory;
class IRetryLevel;

/// What the step before a main level needs of the rest of the game.
struct MainLevelsPreAttemptCollaborators {
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    Ref<IMainLevelViewsFactory> mainLevelViewsFactory;
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    Ref<IRetryLevel> retryLevel;
    Ref<ILevelPreGameBoosters> preGameBoosters;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    Ref<Icons::IInventoryIcons> inventoryIcons;
    Ref<EOC::EndOfContentLoop> eocLoop;
    Ref<KorvaneModules::Quarlow::IBoosters> boosters;
};

/// Makes sure that the player has a life, and lets them choose boosters once there are any. A retry has been through
/// both. Made for one session, which holds it while its routine runs.
class MainLevelsPreAttemptRunner final : public KorvaneModules::LevelSessionRunner::IPreAttemptRunner {
public:
    using ILevelProxy = KorvaneModules::LevelAbstractions::ILevelProxy;
    using PreAttemptResult = KorvaneModules::LevelSessionRunner::PreAttemptResult;
    using Result = Fibers::EnumeratorResult<PreAttemptResult>;

    explicit MainLevelsPreAttemptRunner(MainLevelsPreAttemptCollaborators collaborators);

    Fibers::Routine Run(Ref<ILevelProxy> levelProxy,
        Ref<KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess> levelSessionDataAccess,
        Ref<Result> result) override;
    /// Of those that a level can begin with.
    bool IsAnyBoostersUnlocked() const;

private:
    Fibers::Routine ShowPreGameView(Ref<ILevelProxy> levelProxy, Ref<Result> result);

    const MainLevelsPreAttemptCollaborators game;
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

/*
 * Declares the step that comes before a bonus level, in three parts. BonusLevelAttemptRunnerSystem
 * registers the factory, the factory answers whether a context is its own and creates runners, and
 * a runner shows the view and reports the player's choice. The factory and its runners hold the
 * same view presenter.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "level/session/ILevelSessionRunner.h"
#include "presentation/screens/IViewPresenter.h"

namespace Client::Quarlow::BonusLevels {

using KorvaneModules::LevelAbstractions::ILevelProxy;
using KorvaneModules::LevelAbstractions::LevelPlayingContext;
using KorvaneModules::LevelSessionRunner::IContextBasedPreAttemptFactoryRegistry;
using KorvaneModules::LevelSessionRunner::IPreAttemptRunner;
using KorvaneModules::LevelSessionRunner::PreAttemptResult;
using KorvaneModules::ViewPresentation::IViewPresenter;

/// Announces a bonus level. It takes no life, so there is nothing to check.
class BonusLevelPreAttemptRunner final : public IPreAttemptRunner {
public:
    static constexpr const char* VIEW_PATH = "Views/Levels/BonusLevelsPreGameView";

    explicit BonusLevelPreAttemptRunner(Ref<IViewPresenter> viewPresenter);

    // Neither the level nor the session data is used. The choice comes back through `result`,
    // which is to be read after the routine has ended.
    Fibers::Routine Run(Ref<ILevelProxy> levelProxy,
        Ref<KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess> levelSessionDataAccess,
        Ref<Fibers::EnumeratorResult<PreAttemptResult>> result) override;

private:
    // Held as a Ref, so the presenter outlives the factory's call that created this runner.
    const Ref<IViewPresenter> viewPresenter;
};

/// Takes on bonus levels, in any flow.
class BonusLevelPreAttemptRunnerFactory final
    : public KorvaneModules::LevelSessionRunner::IContextBasedRunnerFactory<IPreAttemptRunner> {
public:
    explicit BonusLevelPreAttemptRunnerFactory(Ref<IViewPresenter> viewPresenter);

    bool IsContextValid(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;
    // Makes a new runner at each call, so attempts don't share a runner.
    Ref<IPreAttemptRunner> Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;

private:
    const Ref<IViewPresenter> viewPresenter;
};

// Has no fields: after construction the factory lives on through the registry's Ref.
class BonusLevelAttemptRunnerSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    BonusLevelAttemptRunnerSystem(
        const Ref<IContextBasedPreAttemptFactoryRegistry>& preAttemptRegistry, Ref<IViewPresenter> viewPresenter);

    static void Describe(TypeDescription<BonusLevelAttemptRunnerSystem>& type);
};

} // namespace Client::Quarlow::BonusLevels

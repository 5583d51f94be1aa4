#pragma once

#include "composition/ISystemComposer.h"
#include "level/runner/BoosterPreAttemptRunner.h"

namespace Client::Completionist::PreAttempt {

using KorvaneModules::LevelAbstractions::ILevelProxy;
using KorvaneModules::LevelAbstractions::LevelPlayingContext;
using KorvaneModules::LevelSessionRunner::IContextBasedPreAttemptFactoryRegistry;
using KorvaneModules::LevelSessionRunner::IPreAttemptRunner;

/// Before a replay. Its view always comes: it tells which level it is, and that all of it is wanted.
class CompletionistPreAttemptRunner final : public Quarlow::BoosterPreAttemptRunner {
public:
    static constexpr const char* VIEW_PATH = "Views/Levels/CompletionistPreGameView";

    using BoosterPreAttemptRunner::BoosterPreAttemptRunner;

private:
    Fibers::Routine ShowPreGameView(Ref<ILevelProxy> levelProxy, Ref<Result> result) override;
};

/// Takes on replays. That of a bonus level has found its runner before this one is asked.
class CompletionistPreAttemptRunnerFactory final
    : public KorvaneModules::LevelSessionRunner::IContextBasedRunnerFactory<IPreAttemptRunner> {
public:
    explicit CompletionistPreAttemptRunnerFactory(Quarlow::PreAttemptCollaborators collaborators);

    bool IsContextValid(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;
    Ref<IPreAttemptRunner> Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;

private:
    const Quarlow::PreAttemptCollaborators collaborators;
};

class CompletionistPreAttemptRunnerSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    CompletionistPreAttemptRunnerSystem(const Ref<IContextBasedPreAttemptFactoryRegistry>& preAttemptRegistry,
        Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory,
        Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter,
        Ref<Quarlow::ILevelPreGameBoosters> preGameBoosters, Ref<KorvaneModules::InventoryItems::IInventory> inventory,
        Ref<Icons::IInventoryIcons> inventoryIcons);

    static void Describe(TypeDescription<CompletionistPreAttemptRunnerSystem>& type);
};

} // namespace Client::Completionist::PreAttempt

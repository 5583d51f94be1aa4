/*
 * Plays levels one after another on a bare runner. StartLevelGame makes the component and gives it
 * a level name; the StartGame fiber then builds the runner from the located services and goes
 * round set-up, play, pause and tear-down without end. The two meet in levelName, which the loop
 * reads at each set-up and changes only after a win.
 */
#include "tests/level/runner/LevelGame.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "composition/IDIInstanceLocator.h"
#include "economy/inventory/IInventory.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/IBoosterObjects.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/IBoosters.h"
#include "level/hole/SizeBasedScoreSettings.h"
#include "level/runner/ILevelPause.h"
#include "level/session/LevelPlayingContext.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "meta/hud/MainLevelsGameView.h"
#include "presentation/screens/ICameraStack.h"
#include "presentation/screens/IViewControllerFactory.h"

#include <algorithm>
#include <vector>

using namespace Client::Quarlow;
using namespace KorvaneModules;
using Quarlow::LevelFiles;

namespace {

constexpr float PauseAfterLevel = 1.5f; // seconds

CoreLevelCollaborators CollaboratorsFrom(const DI::IDIInstanceLocator& game)
{
    return {game.Get<Quarlow::ILevelPlayServicesFactory>(), game.Get<CameraStacking::ICameraStack>(),
        game.Get<Quarlow::IBoosters>(), MakeRef<MainLevelViewsFactory>(),
        game.Get<PersistentObjectPooling::IPersistentObjectPoolsCache>(), game.Get<Client::ILevelPause>(),
        game.Get<KorvaneModules::ViewControllers::IViewControllerFactory>(), game.Get<IBoosterObjects>(),
        game.Get<InventoryItems::IInventory>()};
}

/// The first one after the last.
std::string NameAfter(const std::string& levelName)
{
    const std::vector<std::string> names = LevelFiles::Names();
    // Needs the names sorted, and at least one of them. They compare as text, so "10" comes before
    // "9". A name that isn't in the list leads to the next greater one.
    const auto next = std::upper_bound(names.begin(), names.end(), levelName);
    return next == names.end() ? names.front() : *next;
}

} // namespace

Fibers::Routine LevelGame::StartGame(Ref<IDIInstanceLocator> locator)
{
    runner.emplace(CollaboratorsFrom(*locator),
        Engine::Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH), nullptr);
    for (;;) {
        co_yield runner->SetUpLevel(LevelFiles::Load(levelName), Client::LevelFlowContext::NORMAL, false);
        runner->StartPlayingLevel();
        runner->GameView().Input().AllowInput();
        co_yield runner->Run(false);
        runner->GameView().Input().BlockInput();
        runner->StopPlayingLevel();
        // The level is still set up during the pause, so its end can be looked at before the
        // tear-down.
        co_yield FiberHelper::Wait(PauseAfterLevel);
        runner->TearDownLevel();
        // Read after the tear-down, which therefore has to leave the state as the level ended.
        if (runner->State() == CoreLevelRunnerState::Won)
            levelName = NameAfter(levelName);
    }
}

LevelGame& StartLevelGame(const std::string& levelName)
{
    LevelGame& game = Engine::Scene::Create("Boot").AddComponent<LevelGame>();
    // Set once the component exists, so StartGame must not get to its first Load within
    // AddComponent.
    game.levelName = levelName;
    return game;
}

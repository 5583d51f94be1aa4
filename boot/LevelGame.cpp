#include "boot/LevelGame.h"

#include "assets/objects/PersistentObjectPool.h"
#include "content/ground/VisualLevelThemeFactory.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "fibers/FiberHelper.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/Boosters.h"
#include "level/hole/SizeBasedScoreSettings.h"
#include "level/runner/ILevelPause.h"
#include "level/session/LevelPlayingContext.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "level/world/MainLevelPlayServicesCreator.h"
#include "meta/hud/MainLevelsGameView.h"
#include "presentation/screens/ClientUISystemComposer.h"

#include <algorithm>
#include <vector>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using namespace KorvaneModules::PersistentObjectPooling;
using Engine::MakeRef;
using Engine::Ref;

namespace {

constexpr float PauseAfterLevel = 1.5f; // seconds

class NoBoosters final : public IBoosterProvider {
public:
    std::vector<Ref<IBooster>> GetBoosters() override { return {}; }
    Ref<IBooster> GetBoosterById(std::string_view) override { return nullptr; }
};

CoreLevelCollaborators MakeCollaborators()
{
    const auto pools = MakeRef<PersistentObjectPoolsCache>(MakeRef<PersistentObjectPoolLocations>(),
        MakeRef<PersistentObjectPoolTracker>(MakeRef<PersistentObjectPoolTrackingStatus>()));
    const auto factory = MakeRef<LevelPlayServicesFactory>(pools, MakeRef<ElementsDatabaseLoader>());
    NoBoosters noBoosters;
    const auto boosters = MakeRef<Boosters>(noBoosters);
    factory->Register(MakeRef<MainLevelPlayServicesCreator>(boosters, MakeRef<VisualLevelThemeFactory>()));
    return {factory, Client::ScreenManagement::ClientUISystemComposer().cameraStack, boosters,
        MakeRef<MainLevelViewsFactory>(), pools, MakeRef<Client::LevelPause>()};
}

/// The first one after the last.
std::string NameAfter(const std::string& levelName)
{
    const std::vector<std::string> names = LevelFiles::Names();
    const auto next = std::upper_bound(names.begin(), names.end(), levelName);
    return next == names.end() ? names.front() : *next;
}

} // namespace

LevelGame::LevelGame()
    : runner(
          MakeCollaborators(), Engine::Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH), nullptr)
{
}

void LevelGame::Play(std::string name)
{
    levelName = std::move(name);
    fiber.Start(PlayLevels());
}

Fibers::Routine LevelGame::PlayLevels()
{
    for (;;) {
        sound.PlayLevelMusic();
        co_yield runner.SetUpLevel(LevelFiles::Load(levelName), Client::LevelFlowContext::NORMAL, false);
        runner.StartPlayingLevel();
        runner.GameView().Input().AllowInput();
        co_yield runner.Run(false);
        runner.GameView().Input().BlockInput();
        runner.StopPlayingLevel();
        co_yield FiberHelper::Wait(PauseAfterLevel);
        runner.TearDownLevel();
        if (runner.State() == CoreLevelRunnerState::Won)
            levelName = NameAfter(levelName);
    }
}

LevelGame& StartLevelGame(const std::string& levelName)
{
    LevelFiles::Load(levelName); // names what is wrong before anything is shown
    LevelGame& game = Engine::Scene::Create("LevelGame").AddComponent<LevelGame>();
    game.Play(levelName);
    return game;
}

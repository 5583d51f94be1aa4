#include "level/runner/CoreLevelRunner.h"

#include "engine/core/Clock.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/BombCollectionHandlingSystem.h"
#include "level/hole/BoosterCollectionHandlingSystem.h"
#include "level/hole/CollectionHoleSizeIncreaser.h"
#include "level/hole/CompletionistWorldSystem.h"
#include "level/hole/CustomCollectableHandlingSystem.h"
#include "level/hole/EatenElementsCounter.h"
#include "level/hole/EatenElementsDeathAnimator.h"
#include "level/hole/HoleSizeProgression.h"
#include "level/hole/HoleZoomSettings.h"
#include "level/hole/IHole.h"
#include "level/hole/ILevelCameras.h"
#include "level/hole/PhysicalElementEater.h"
#include "level/hole/SizeBasedHoleSizeIncreaser.h"
#include "level/hole/SizeBasedScoreSettings.h"
#include "level/runner/ILevelGoals.h"
#include "level/world/BaseWorld.h"
#include "level/world/ILevelTime.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "presentation/tutorials/IInGameTutorialRunner.h"

namespace Client::Quarlow {

using Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
using KorvaneModules::Quarlow::BaseWorld;
using KorvaneModules::Quarlow::QuarlowLevel;

namespace {

// Size levels that the camera is set for at the start.
constexpr int UsualStartLevel = 1;
constexpr int BoostedStartLevel = 3;

} // namespace

CoreLevelRunner::CoreLevelRunner(Ref<KorvaneModules::Quarlow::ILevelPlayServicesFactory> levelPlayServicesFactory,
    Ref<IMainLevelViewsFactory> mainLevelViewsFactory, Ref<SizeBasedScoreSettings> sizeBasedScoreSettings)
    : levelPlayServicesFactory(std::move(levelPlayServicesFactory))
    , mainLevelViewsFactory(std::move(mainLevelViewsFactory))
    , sizeBasedScoreSettings(std::move(sizeBasedScoreSettings))
{
}

Fibers::Routine CoreLevelRunner::SetUpLevel(
    Ref<QuarlowLevel> level, std::string flowContext, bool hasPermanentSizeBooster)
{
    levelPlayServices = levelPlayServicesFactory->Create(level, flowContext);
    holeSizeProgression = &dynamic_cast<HoleSizeProgression&>(levelPlayServices->HoleSizeProgression());
    AddSystemsAndBuildWorld(level);

    gameView = mainLevelViewsFactory->CreateGameViewInstance();
    gameView->Input().BlockInput();
    co_yield gameView->Initialize(levelPlayServices, nullptr, nullptr, nullptr, nullptr);
    SetupCameraZoom(hasPermanentSizeBooster);
}

void CoreLevelRunner::AddSystemsAndBuildWorld(const Ref<QuarlowLevel>& level)
{
    // They hear of collections in this order.
    BaseWorld& world = *levelPlayServices->World().GetWorldAs<BaseWorld>();
    world.AddSystem(std::make_unique<EatenElementsCounter>(world));
    world.AddSystem(std::make_unique<CompletionistWorldSystem>(world));
    world.BuildWorld(level, levelPlayServices);
    auto& eater = world.AddSystem(std::make_unique<PhysicalElementEater>(world));
    world.AddSystem(std::make_unique<EatenElementsDeathAnimator>(eater));
    auto& increaser = world.AddSystem(std::make_unique<CollectionHoleSizeIncreaser>(*holeSizeProgression));
    world.AddSystem(std::make_unique<SizeBasedHoleSizeIncreaser>(world, sizeBasedScoreSettings, increaser));
    auto bombs = std::make_unique<BombCollectionHandlingSystem>(world);
    loseLevelObjectCollected =
        bombs->LoseLevelObjectCollected().Subscribe([this] { End(CoreLevelRunnerState::Killed); });
    world.AddSystem(std::move(bombs));
    world.AddSystem(std::make_unique<BoosterCollectionHandlingSystem>(levelPlayServices, world));
    world.AddSystem(std::make_unique<CustomCollectableHandlingSystem>(world, increaser));
}

void CoreLevelRunner::StartPlayingLevel()
{
    gameView->Input().AllowInput();
}

Fibers::Routine CoreLevelRunner::Run(bool runAsContinue)
{
    state = CoreLevelRunnerState::Undefined;
    if (!runAsContinue) {
        levelPlayServices->World().StartSystems();
        zoomFiber.Start(CameraZoomOut());
        zoomFiber.Step();
    }
    while (state == CoreLevelRunnerState::Undefined) {
        StepLevel();
        co_yield Fibers::NextFrame;
    }
}

void CoreLevelRunner::StepLevel()
{
    KorvaneModules::Quarlow::ILevelTime& time = levelPlayServices->Time();
    if (levelPlayServices->LevelGoals().IsAllGoalsCompleted())
        End(CoreLevelRunnerState::Won);
    else if (time.IsOutOfTime())
        End(CoreLevelRunnerState::OutOfTime);

    if (levelPlayServices->Hole().HasMoved())
        time.Step(Engine::Clock::FrameTime());
    holeSizeProgression->Step();
    levelPlayServices->World().TickSystems();
    zoomFiber.Step();
}

void CoreLevelRunner::End(CoreLevelRunnerState end)
{
    if (state == CoreLevelRunnerState::Undefined)
        state = end;
}

void CoreLevelRunner::Continue(int resultAddedTime)
{
    levelPlayServices->Time().Add(static_cast<float>(resultAddedTime));
}

void CoreLevelRunner::StopPlayingLevel()
{
    gameView->Input().BlockInput();
    levelPlayServices->World().StopSystems();
}

void CoreLevelRunner::TearDownLevel()
{
    zoomFiber.Terminate();
    loseLevelObjectCollected = {};
    gameView->DestroyView();
    holeSizeProgression = nullptr;
    levelPlayServices->TearDown();
    levelPlayServices = nullptr;
}

bool CoreLevelRunner::HasStartZoom() const
{
    const IInGameTutorialRunner& tutorial = levelPlayServices->InGameTutorialRunner();
    return !(tutorial.HasTutorial() && tutorial.IsNoneObjectTutorial())
        && !levelPlayServices->Cameras().Settings().ignoreStartZoom;
}

void CoreLevelRunner::SetupCameraZoom(bool hasPermanentSizeBooster)
{
    if (!HasStartZoom())
        return;
    const HoleZoomSettings& settings = levelPlayServices->Cameras().Settings();
    startSize = settings.GetZoomForLevel(hasPermanentSizeBooster ? BoostedStartLevel : UsualStartLevel);
    levelPlayServices->Cameras().ForceCameraZoom(startSize + settings.addedZoomValue);
}

Fibers::Routine CoreLevelRunner::CameraZoomOut()
{
    if (!HasStartZoom())
        co_return;
    KorvaneModules::Quarlow::ILevelCameras& cameras = levelPlayServices->Cameras();
    const HoleZoomSettings& settings = cameras.Settings();
    cameras.ForceCameraZoom(startSize + settings.addedZoomValue);
    if (settings.startZoomType == StartZoomType::ZoomInOnMovement) {
        while (!levelPlayServices->Hole().HasMoved() && state == CoreLevelRunnerState::Undefined)
            co_yield Fibers::NextFrame;
    }
    for (float time = 0.0f; time < settings.zoomInDuration && state == CoreLevelRunnerState::Undefined;
        time += Engine::Clock::FrameTime()) {
        const float done = settings.zoomInCurve.Evaluate(time / settings.zoomInDuration);
        cameras.ForceCameraZoom(startSize + (1.0f - done) * settings.addedZoomValue);
        co_yield Fibers::NextFrame;
    }
    cameras.ForceCameraZoom(0.0f); // from here on by the size of the hole
}

} // namespace Client::Quarlow

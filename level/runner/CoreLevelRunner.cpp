/*
 * Builds one level, steps it frame by frame until it has an outcome, and takes it down again.
 * `SetUpLevel` creates the level services, and nearly everything else works on them until
 * `TearDownLevel` lets go of them. `Run` drives play: each pass steps the clock, the hole's
 * growth, the tutorial, the world's systems and the start zoom, and then waits a frame. The clock,
 * the goals, bombs and the pause view all report an outcome through `End`, which sets the shared
 * `state` that ends the loop. Boosters run beside this in a fiber of their own.
 */
#include "level/runner/CoreLevelRunner.h"

#include "engine/Application.h"
#include "engine/core/Clock.h"
#include "engine/core/Guard.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/boosters/BoosterObjectPlacement.h"
#include "level/boosters/IBoosterRunner.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IInjectLevelGoals.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/collection/BoosterCollectionHandlingSystem.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/collection/CustomCollectableHandlingSystem.h"
#include "level/collection/EatenElementsCounter.h"
#include "level/collection/EatenElementsDeathAnimator.h"
#include "level/collection/PhysicalElementEater.h"
#include "level/collection/SizeBasedHoleSizeIncreaser.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/databases/QuarlowLevel.h"
#include "level/effects/HoleAudioPlayer.h"
#include "level/effects/HoleBombCollectionEffectPlayer.h"
#include "level/effects/HoleBoosterCollectionEffectPlayer.h"
#include "level/effects/HoleProgressionText.h"
#include "level/goals/ILevelGoals.h"
#include "level/hole/HiddenHoleMarker.h"
#include "level/hole/HoleSizeProgression.h"
#include "level/hole/IHole.h"
#include "level/runner/ILevelPause.h"
#include "level/runner/MainLevelsCameraLayer.h"
#include "level/session/LevelPlayingContext.h"
#include "level/steering/HoleZoomSettings.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/BaseWorld.h"
#include "level/world/Element.h"
#include "level/world/ILevelTime.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "meta/features/collectionevent/CollectionEventElementCollectorSystem.h"
#include "meta/features/collectionevent/CollectionEventElementSpawnerSystem.h"
#include "meta/hud/LevelCover.h"
#include "meta/hud/MainLevelsGameView.h"
#include "presentation/tutorials/InGameTutorialRunner.h"
#include "presentation/tutorials/TutorialSteps.h"

#include <optional>
#include <utility>

namespace Client::Quarlow {

using Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
using KorvaneModules::Quarlow::BaseWorld;
using KorvaneModules::Quarlow::BoosterType;
using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::IWorld;
using KorvaneModules::Quarlow::QuarlowLevel;
using ViewControllers::LevelPausedViewController;
using ViewControllers::LevelPausedViewResult;

namespace {

// Size levels that the camera is set for at the start.
constexpr int UsualStartLevel = 1;
// Picks the camera distance for a level begun with the permanent size booster; it doesn't change
// the hole.
constexpr int BoostedStartLevel = 3;

} // namespace

/// What the runner makes for one level, and drops with it.
struct CoreLevelRunner::LevelParts {
    // The placement is needed from the start, whereas the optional parts are filled in later, once
    // the world is built.
    explicit LevelParts(BoosterObjectPlacement placement)
        : boosterObjectPlacement(std::move(placement))
    {
    }

    // Members are destroyed in reverse order, so the subscription below goes first and this
    // placement last.
    BoosterObjectPlacement boosterObjectPlacement;
    std::optional<LevelCover> offerCover; // while a booster is offered for sale
    std::optional<HoleAudioPlayer> audioPlayer;
    std::optional<HoleBombCollectionEffectPlayer> bombEffectPlayer;
    std::optional<HoleBoosterCollectionEffectPlayer> boosterEffectPlayer;
    // Kept with the level, since its callback ends the run of the level it was made for.
    Subscription loseLevelObjectCollected;
};

CoreLevelRunner::CoreLevelRunner(const CoreLevelCollaborators& collaborators,
    Ref<SizeBasedScoreSettings> sizeBasedScoreSettings, Ref<IBoosterRunner> boosterRunner)
    : game(collaborators)
    , sizeBasedScoreSettings(std::move(sizeBasedScoreSettings))
    , boosterRunner(std::move(boosterRunner))
{
}

// `TearDownLevel` empties `levelPlayServices`, so a level that ended in the usual way isn't taken
// down twice. Without a running application nothing is touched.
CoreLevelRunner::~CoreLevelRunner()
{
    const Engine::Application* const application = Engine::Application::CurrentOrNull();
    if (levelPlayServices && application && !application->HasEnded())
        Engine::Guard::Run([this] { AbandonLevel(); });
}

void CoreLevelRunner::AbandonLevel()
{
    // The booster routine holds the level services, so it ends before the boosters and the level
    // do.
    boosterFiber.Terminate();
    game.boosters->StopAllBoosters();
    // A level dropped between `SetUpLevel` and the first `Run` has no started systems to stop.
    if (areSystemsStarted)
        StopPlayingLevel();
    TearDownLevel();
}

KorvaneModules::Quarlow::ILevelTime& CoreLevelRunner::LevelTimer() const
{
    // Like the getters below, this follows the pointer unchecked, so it may be called only while a
    // level is set up.
    return levelPlayServices->Time();
}

ILevelGoals& CoreLevelRunner::LevelGoals() const
{
    return levelPlayServices->LevelGoals();
}

HoleSizeProgression& CoreLevelRunner::GetHoleSizeProgression() const
{
    // A cast to a reference throws `std::bad_cast` if the services bring another type; it can't
    // give null.
    return dynamic_cast<HoleSizeProgression&>(levelPlayServices->HoleSizeProgression());
}

InGameTutorialRunner& CoreLevelRunner::GetInGameTutorialRunner() const
{
    return dynamic_cast<InGameTutorialRunner&>(levelPlayServices->InGameTutorialRunner());
}

BoosterObjectPlacement& CoreLevelRunner::GetBoosterObjectPlacement() const
{
    // Gone a little earlier than the services, as `TearDownLevel` drops the parts first.
    return parts->boosterObjectPlacement;
}

// The arguments are taken by value because the routine goes on after the call that made it has
// returned, when a reference could dangle.
Fibers::Routine CoreLevelRunner::SetUpLevel(
    Ref<QuarlowLevel> level, std::string flowContext, bool hasPermanentSizeBooster)
{
    game.levelPause->ConsumePauseRequest(); // One that came too late for the last level isn't meant for this one.
    levelPlayServices = game.levelPlayServicesFactory->Create(level, flowContext);
    parts = std::make_unique<LevelParts>(BoosterObjectPlacement(levelPlayServices->Hole(), game.boosterObjects));
    // The boosters are shared by all levels, so each setup hands them the goals of its own level.
    // Those without the interface are skipped.
    for (const auto& booster : game.boosters->GetAllBoostersOfType(BoosterType::InGame)) {
        if (const auto needsGoals = Engine::Cast<IInjectLevelGoals>(booster))
            needsGoals->InjectLevelGoals(LevelGoals());
    }
    // Has to precede the game view, whose `Initialize` is given the `CollectionHoleSizeIncreaser`
    // that is added here.
    AddSystemsAndBuildWorld(level);
    if (IsCollectionEventAllowed(flowContext))
        AddCollectionEventSystems();

    gameView = game.mainLevelViewsFactory->CreateGameViewInstance();
    // The step factories capture the view, so it has to exist by now.
    RegisterTutorialSteps();
    // Comes before the first wait of this routine, so that no press counts while the view is still
    // being initialized.
    gameView->Input().BlockInput();
    cameraLayer = MakeRef<MainLevelsCameraLayer>(*levelPlayServices, *gameView);
    game.cameraStack->Add(cameraLayer);
    co_yield gameView->Initialize(&LevelGoals(), &LevelTimer(), &*game.boosters, game.winStreak, levelPlayServices,
        game.persistentObjectPoolsCache, game.inventory, game.levelPause,
        levelPlayServices->World().GetSystem<CollectionHoleSizeIncreaser>());

    AddSoundsAndEffects();
    SetupCameraZoom(hasPermanentSizeBooster);
}

void CoreLevelRunner::AddSystemsAndBuildWorld(const Ref<QuarlowLevel>& level)
{
    // They hear of collections in this order.
    BaseWorld& world = *levelPlayServices->World().GetWorldAs<BaseWorld>();
    // This system and the next are in place before the world is built; the others join afterwards.
    world.AddSystem(std::make_unique<EatenElementsCounter>(world));
    world.AddSystem(std::make_unique<CompletionistWorldSystem>(world));
    world.BuildWorld(level, levelPlayServices);
    auto& eater = world.AddSystem(std::make_unique<PhysicalElementEater>(world));
    world.AddSystem(std::make_unique<EatenElementsDeathAnimator>(eater));
    // Both the size-based system and the one for custom collectables below get this same
    // increaser, which the world owns.
    auto& increaser = world.AddSystem(std::make_unique<CollectionHoleSizeIncreaser>(GetHoleSizeProgression()));
    world.AddSystem(std::make_unique<SizeBasedHoleSizeIncreaser>(world, sizeBasedScoreSettings, increaser));
    auto bombs = std::make_unique<BombCollectionHandlingSystem>(world);
    // Subscribed before the move below, which leaves `bombs` empty.
    parts->loseLevelObjectCollected =
        bombs->LoseLevelObjectCollected().Subscribe([this] { End(CoreLevelRunnerState::Killed); });
    world.AddSystem(std::move(bombs));
    world.AddSystem(std::make_unique<BoosterCollectionHandlingSystem>(levelPlayServices, world));
    world.AddSystem(std::make_unique<CustomCollectableHandlingSystem>(world, increaser));
}

bool CoreLevelRunner::IsCollectionEventAllowed(const std::string& flowContext) const
{
    // Both conditions have to hold: a bonus level gets no event elements even in the normal flow.
    return KorvaneModules::LevelAbstractions::LevelPlayingContext::IsMatch(flowContext, LevelFlowContext::NORMAL)
        && levelPlayServices->GetLevelType() != KorvaneModules::Quarlow::LevelType::Bonus;
}

void CoreLevelRunner::AddCollectionEventSystems()
{
    IWorld& world = levelPlayServices->World();
    world.AddSystem(std::make_unique<CollectionEventElementSpawnerSystem>(levelPlayServices, game.collectionEventInfo));
    world.AddSystem(std::make_unique<CollectionEventElementCollectorSystem>(game.collectionEventInfo, world));
}

void CoreLevelRunner::RegisterTutorialSteps()
{
    using Types = TutorialStepTypes;
    const Handle<MainLevelsGameView> view = Engine::Cast<MainLevelsGameView>(gameView);
    // Capturing this by reference binds to the services themselves and not to the local name, so
    // the factories still work after this method has returned.
    KorvaneModules::Quarlow::ILevelPlayServices& services = *levelPlayServices; // No `Ref`: they own the factories.
    IInGameTutorialRunner& tutorial = services.InGameTutorialRunner();
    tutorial.RegisterStepLogicFactory(
        Types::COLLECT_GOAL, [view, &services] { return MakeRef<TutorialStep_CollectGoal>(view, services); });
    tutorial.RegisterStepLogicFactory(
        Types::LEVEL_UP, [view, &services] { return MakeRef<TutorialStep_LevelUp>(view, services); });
    tutorial.RegisterStepLogicFactory(
        Types::BOOSTER, [view, &services, inventory = game.inventory, userSettings = game.userSettings] {
            return MakeRef<TutorialStep_Booster>(view, services, inventory, userSettings);
        });
    tutorial.RegisterStepLogicFactory(Types::TIMED_MESSAGE, [] { return MakeRef<TutorialStep_TimedMessage>(); });
    tutorial.RegisterStepLogicFactory(Types::GOAL_HIGHLIGHT, [] { return MakeRef<TutorialStep_GoalHighlight>(); });
    tutorial.RegisterStepLogicFactory(Types::BOMB, [view] { return MakeRef<TutorialStep_Bomb>(view); });
}

void CoreLevelRunner::AddSoundsAndEffects()
{
    IWorld& world = levelPlayServices->World();
    SceneObject& hole = levelPlayServices->Hole().GetSceneObject();
    parts->audioPlayer.emplace(world.WorldRoot().GetSceneObject().FindBelow<HoleAudioReferences>(), *levelPlayServices);
    // The systems are looked up without a check for null, which relies on
    // `AddSystemsAndBuildWorld` having run.
    parts->bombEffectPlayer.emplace(
        *world.GetSystem<BombCollectionHandlingSystem>(), hole.FindBelow<HoleBombCollectionEffectPlayerComponent>());
    parts->boosterEffectPlayer.emplace(hole.FindBelow<HoleBoosterCollectionEffectPlayerComponent>(), *game.boosters,
        *world.GetSystem<CollectionHoleSizeIncreaser>());
}

void CoreLevelRunner::StartPlayingLevel()
{
    // Held until `StopPlayingLevel` replaces it with an empty subscription.
    boosterButtonClicked =
        gameView->BoosterButtonClicked().Subscribe([this](const std::string& id) { OnBoosterButtonClicked(id); });
}

Fibers::Routine CoreLevelRunner::Run(bool runAsContinue)
{
    // Clears the last outcome. Without this a continue would leave the loop at once, and `End`
    // would ignore each new outcome.
    state = CoreLevelRunnerState::Undefined;
    // A continue finds the systems running and the start zoom dealt with, so neither is started
    // again.
    if (!runAsContinue) {
        levelPlayServices->World().StartSystems();
        areSystemsStarted = true;
        zoomFiber.Start(CameraZoomOut());
        zoomFiber.Step();
    }
    while (state == CoreLevelRunnerState::Undefined) {
        // An outcome set in here still lets this pass finish, so the routine waits one more frame
        // before it leaves the loop.
        StepLevel();
        // While only the last item still flies to its icon, nobody quits a level that is won.
        if (game.levelPause->IsPauseRequested() && !LevelGoals().IsAllGoalsCompleted())
            co_yield ShowPause();
        // The booster fiber isn't stepped by this class, so the line after the wait looks whether
        // its offer has closed meanwhile.
        co_yield Fibers::NextFrame;
        UncoverAfterOffer();
    }
    // An offer may still be open when the level ends. Its routine is cut off, and its cover stays
    // for one more frame.
    if (!boosterFiber.IsTerminated()) {
        boosterFiber.Terminate();
        co_yield Fibers::NextFrame;
        UncoverAfterOffer();
    }
}

// The outcome is judged before anything moves, and a win is asked for first: if the last item has
// landed and the time is up in the same frame, the level is won.
void CoreLevelRunner::StepLevel()
{
    // A win waits until the last item has landed on its icon; the clock doesn't.
    if (LevelGoals().IsAllGoalsCompleted() && !gameView->GetGoalCollectionAnimator().IsAnimating())
        End(CoreLevelRunnerState::Won);
    else if (LevelTimer().IsOutOfTime())
        End(CoreLevelRunnerState::OutOfTime);

    // The clock stands until the player first moves the hole.
    if (levelPlayServices->Hole().HasMoved())
        LevelTimer().Step(Engine::Clock::FrameTime());
    if (!game.boosters->IsPaused()) // One of them makes the hole larger for a while.
        GetHoleSizeProgression().Step();
    GetInGameTutorialRunner().Step();
    // Comes after the check above, so goals completed in this tick are judged in the next frame.
    levelPlayServices->World().TickSystems();
    // The fiber is in the manual bucket, so the zoom stands still whenever play isn't stepped, as
    // during the pause view.
    zoomFiber.Step();
}

void CoreLevelRunner::End(CoreLevelRunnerState end)
{
    // If `StepLevel` has set `Won` and a bomb then reports `Killed` in the same frame, the state
    // stays `Won`.
    if (state == CoreLevelRunnerState::Undefined)
        state = end;
}

Fibers::Routine CoreLevelRunner::ShowPause()
{
    // Lives in the frame of the routine, so it lasts until the pause is over or the routine is
    // terminated.
    const LevelCover cover(gameView, *game.boosters);
    const auto view = game.viewControllerFactory->CreateViewController<LevelPausedViewController>();
    view->Initialize(quitOutcome, levelPlayServices);
    co_yield view->ShowUntilResolved();
    // With any other result the state stays `Undefined`, and `Run` plays on.
    if (view->Result() == LevelPausedViewResult::QuitLevel)
        End(CoreLevelRunnerState::Quit);
    // Consumed only after the view has closed; otherwise the next pass of `Run` would find the
    // request and show the view again.
    game.levelPause->ConsumePauseRequest();
}

void CoreLevelRunner::OnBoosterButtonClicked(const std::string& id)
{
    // A press is dropped, not queued, while another booster routine runs, after an outcome, or
    // with less than the least time left.
    if (!boosterFiber.IsTerminated() || state != CoreLevelRunnerState::Undefined
        || LevelTimer().TimeLeftInSeconds() < IBoosterRunner::LeastTimeForBooster
        || LevelGoals().IsAllGoalsCompleted()) // Only the last item still flies to its icon.
        return;
    // A booster that needs no offer is done when this returns, so the check below gives it no
    // cover.
    boosterFiber.Start(boosterRunner->TryRunBooster(id, levelPlayServices));
    // Only an offer makes the routine wait, and the clock stands meanwhile.
    if (!boosterFiber.IsTerminated())
        parts->offerCover.emplace(gameView, *game.boosters);
}

void CoreLevelRunner::UncoverAfterOffer()
{
    // `Run` asks this every frame; without an offer there is no cover, and the reset does nothing.
    if (boosterFiber.IsTerminated())
        parts->offerCover.reset();
}

void CoreLevelRunner::Continue(int resultAddedTime)
{
    // The state keeps its outcome here; play resumes only with `Run(true)`.
    LevelTimer().Add(static_cast<float>(resultAddedTime));
    // The predicate picks just the elements that would lose the level, so other sunken elements
    // are still eaten.
    levelPlayServices->World().GetSystem<PhysicalElementEater>()->DiscardSunken(
        [](const Element& element) { return element.HasElementComponent<LoseLevelOnCollection>(); });
}

void CoreLevelRunner::StopPlayingLevel()
{
    // Cleared first, so that the destructor doesn't stop the same level again.
    areSystemsStarted = false;
    if (GetInGameTutorialRunner().IsRunning()) {
        GetInGameTutorialRunner().Stop();
        if (gameView) // A step gives the input back as it ends, but there is nothing left to play.
            gameView->Input().BlockInput();
    }
    levelPlayServices->World().StopSystems();
    // From here on a press of a booster button no longer reaches the runner.
    boosterButtonClicked = {};
    // Both are bright, and would shine through the view that tells how the level has ended.
    const SceneObject& hole = levelPlayServices->Hole().GetSceneObject();
    // The label is searched for below the hole and the marker on the hole itself. Either may be
    // missing.
    if (const auto sizeLabel = hole.FindBelow<HoleProgressionText>())
        sizeLabel->GetSceneObject().SetActive(false);
    if (const auto marker = hole.Find<HiddenHoleMarker>())
        marker->SetEnabled(false);
}

void CoreLevelRunner::TearDownLevel()
{
    // The zoom routine keeps references into the level services, so it has to end before they go.
    zoomFiber.Terminate();
    // The effects and the placement were built on the hole and the world, so they are dropped
    // while those still stand.
    parts = nullptr;
    if (gameView) // A level that failed to be built may lack it, and its layer too.
        gameView->DestroyView();
    // The member is already null while `TearDown` runs, so anything called from there sees no
    // level through `LevelPlayServices`.
    std::exchange(levelPlayServices, nullptr)->TearDown();
    if (!cameraLayer)
        return;
    game.cameraStack->Remove(cameraLayer); // Whoever hears of it finds nothing of the level any more.
    // The exchange empties the member but keeps the layer alive until this statement ends, long
    // enough to reach its root.
    Engine::Scene::Destroy(std::exchange(cameraLayer, nullptr)->Root()->GetSceneObject());
}

bool CoreLevelRunner::HasStartZoom() const
{
    const IInGameTutorialRunner& tutorial = levelPlayServices->InGameTutorialRunner();
    // A tutorial suppresses the zoom only if it is of the none-object kind; with any other one,
    // the settings decide alone.
    return !(tutorial.HasTutorial() && tutorial.IsNoneObjectTutorial())
        && !levelPlayServices->Cameras().Settings().IgnoreStartZoom();
}

void CoreLevelRunner::SetupCameraZoom(bool hasPermanentSizeBooster)
{
    // `startSize` then keeps an old value, which isn't read, as `CameraZoomOut` leaves on the same
    // condition.
    if (!HasStartZoom())
        return;
    const HoleZoomSettings& settings = levelPlayServices->Cameras().Settings();
    // The camera begins farther out by the added zoom: with 10 for the size level and 4 added, it
    // starts at 14 and later settles at 10.
    startSize = settings.GetZoomForLevel(hasPermanentSizeBooster ? BoostedStartLevel : UsualStartLevel);
    levelPlayServices->Cameras().ForceCameraZoom(startSize + settings.AddedZoomValue());
}

Fibers::Routine CoreLevelRunner::CameraZoomOut()
{
    if (!HasStartZoom())
        co_return;
    KorvaneModules::Quarlow::ILevelCameras& cameras = levelPlayServices->Cameras();
    const HoleZoomSettings& settings = cameras.Settings();
    cameras.ForceCameraZoom(startSize + settings.AddedZoomValue());
    // Only this type waits for the first movement; with the others the zoom begins at once. An
    // outcome also ends the wait.
    if (settings.GetStartZoomType() == StartZoomType::ZoomInOnMovement) {
        while (!levelPlayServices->Hole().HasMoved() && state == CoreLevelRunnerState::Undefined)
            co_yield Fibers::NextFrame;
    }
    // A new size ends it in that very frame, and the camera goes on from where it is. Otherwise it would jump.
    const KorvaneModules::Quarlow::IHoleSizeProgression& growth = levelPlayServices->HoleSizeProgression();
    // Taken after the wait, so growth is measured from the moment the camera starts to move.
    const int sizeLevel = growth.SizeLevel();
    // With a duration of zero the body never runs, so the divisions below can't be by zero.
    for (float time = 0.0f;
        time < settings.ZoomInDuration() && state == CoreLevelRunnerState::Undefined && growth.SizeLevel() == sizeLevel;
        time += Engine::Clock::FrameTime()) {
        const float done = settings.ZoomInCurve().Evaluate(time / settings.ZoomInDuration());
        // The added zoom shrinks as the curve rises: with a start size of 10, 4 added and a curve
        // value of 0.5, the distance is 10 + 0.5 * 4 = 12.
        cameras.ForceCameraZoom(startSize + (1.0f - done) * settings.AddedZoomValue());
        co_yield Fibers::NextFrame;
    }
    // Zero isn't a distance here but lifts the forced zoom. It is reached however the loop ended,
    // so the camera doesn't stay fixed.
    cameras.ForceCameraZoom(0.0f); // from here on by the size of the hole
}

} // namespace Client::Quarlow

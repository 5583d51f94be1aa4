/*
 * Wires the parts of the HUD to a level and plays the visuals of boosters. `Initialize` hands the
 * level's services to the parts, waits a frame, then builds the goal icons, binds the booster
 * buttons and starts listening for boosters. Each start puts a bundle of visuals on a fiber kept
 * for that booster, and `Update` steps these fibers while boosters aren't paused. Taps go the
 * other way: they are checked against the level's boosters and raised as an event. The factory at
 * the end copies the views from their templates.
 */
#include "meta/hud/MainLevelsGameView.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UiRect.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IGoalDirectionBooster.h"
#include "level/boosters/IRunnableBooster.h"
#include "level/boosters/ITimeFreezeBooster.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/steering/HoleMover.h"
#include "level/steering/JoystickController.h"
#include "level/world/Element.h"
#include "level/world/HoleObjectsDatabase.h"
#include "level/world/ILevelPlayServices.h"
#include "meta/features/winstreak/IWinStreak.h"
#include "meta/hud/IMainLevelsPreGameView.h"
#include "meta/hud/InGameBoosterButton.h"
#include "meta/hud/MainLevelInput.h"
#include "meta/hud/internal/CollectionEventLevelCollectionAnimator.h"
#include "meta/hud/internal/CollectionScoreAnimator.h"
#include "meta/hud/internal/DirectionBoosterArrowDisplayer.h"
#include "meta/hud/internal/GoalCollectionAnimator.h"
#include "meta/hud/internal/GoalObjectUI.h"
#include "meta/hud/internal/GrowthBar.h"
#include "meta/hud/internal/TimeBoosterCollectionAnimator.h"
#include "meta/hud/internal/VisualTimer.h"
#include "meta/mainflow/LevelPauseViewOpener.h"
#include "presentation/elements/PlayableDirectorExtensions.h"
#include "presentation/elements/ThumbnailGenerator.h"
#include "presentation/tutorials/TutorialAreasOverlay.h"

#include <algorithm>
#include <stdexcept>

namespace Client::Quarlow {

using Boosters::InGameBoosterButton;
using Engine::Quaternion;
using Engine::Scene;
using KorvaneModules::Quarlow::BoosterType;
using KorvaneModules::Quarlow::IBoosters;
using KorvaneModules::Quarlow::ILevelTime;
using KorvaneModules::Quarlow::IRunnableBooster;
using TimelineAdditions::PlayableDirectorExtensions;

namespace {

constexpr int GoalPicturePixels = 128;

} // namespace

IInput& MainLevelsGameView::Input()
{
    return *mainLevelInput;
}

const IGoalCollectionAnimator& MainLevelsGameView::GetGoalCollectionAnimator() const
{
    return *goalCollectionAnimator;
}

// Runs in two parts, with a frame between them. `goals` and `boosters` are plain pointers that are
// used again after the wait, so they have to live beyond that frame.
Fibers::Routine MainLevelsGameView::Initialize(const ILevelGoals* goals, const ILevelTime* time, IBoosters* boosters,
    Ref<WinStreak::IWinStreak> winStreak, Ref<ILevelPlayServices> levelPlayServices,
    Ref<IPersistentObjectPoolsCache> persistentObjectPoolsCache, Ref<IInventory> inventory, Ref<ILevelPause> levelPause,
    CollectionHoleSizeIncreaser* collectionHoleSizeIncreaser)
{
    // Stored first, because most calls below take their arguments from `services`, and so do
    // `Update` and the taps later.
    services = std::move(levelPlayServices);
    holeMover->Initialize(services->Hole());
    collectionScoreAnimator->Initialize(*persistentObjectPoolsCache, *collectionHoleSizeIncreaser);
    collectionEventLevelCollectionAnimator->Initialize(*services, *persistentObjectPoolsCache);
    // `visualGoalsById` is still empty here. `CreateGoalIcons` fills it after the wait.
    goalCollectionAnimator->Initialize(*services, visualGoalsById, *persistentObjectPoolsCache);
    timeBoosterCollectionAnimator->Initialize(*boosters, *persistentObjectPoolsCache, *time, winStreak->CurrentTier());
    levelPauseViewOpener->Initialize(std::move(levelPause));
    timerFreezeEffect->GetSceneObject().SetActive(false);
    directionBoosterArrowDisplayer->Initialize(services->Cameras(), services->Hole());
    tutorialAreasOverlay->Initialize(services->InGameTutorialRunner(), services->Cameras());
    visualTimer->Initialize(*time);
    growthBar->Initialize(services->HoleSizeProgression());

    // The view may be destroyed during the wait. The handle then tests false, and the routine ends
    // before it touches a member.
    const Handle<MainLevelsGameView> self = *this;
    co_yield Fibers::NextFrame;
    if (!self)
        co_return;
    CreateGoalIcons(*goals);
    InitializeBoosterButtons(*boosters, inventory);
    // The callback holds a bare `this`, which is why `DestroyView` drops the subscription. It
    // comes after the buttons are bound, as `OnBoosterStarted` animates them.
    boosterStarted = boosters->BoosterStarted().Subscribe([this](const IBooster& one) { OnBoosterStarted(one); });
    for (ViewPivotAnimator& animator : animatedPivots)
        animator.Initialize();
}

void MainLevelsGameView::CreateGoalIcons(const ILevelGoals& goals)
{
    for (const Ref<LevelGoal>& goal : goals.Goals()) {
        GoalObjectUI& icon = Scene::Copy(goalObjectUIPrefab, &goalObjectUIContainer->GetSceneObject());
        icon.Initialize(TakeGoalPicture(goal->Id()), goal->Amount(), goal->Id());
        // The copy is moved to the view's own layer with everything below it, whatever layer the
        // template has.
        icon.GetSceneObject().SetLayerOfSubtree(GetSceneObject().Layer());
        visualGoalsById.Set(icon.Id(), icon);
    }

    // Icons that are too wide together get the width they ask for, and the container is scaled
    // down to make up for it. With room for 500 and a wish of 800, the width becomes 800 and the
    // scale 0.625, which covers 500 again. The scale applies to the height as well. If they fit,
    // size and scale stay as they are.
    const Vector2 room = goalObjectUIContainer->Size();
    const float needed = Engine::Layout::WishOf(*goalObjectUIContainer, Engine::UiAxis::Horizontal).preferred;
    if (needed > room.x) {
        goalObjectUIContainer->SetSize({needed, room.y});
        goalObjectUIContainer->SetLocalScale(Vector3::One * (room.x / needed));
    }
}

// An unknown id is logged and gives null, without an entry in `cachedGoalIcons`. The icon is still
// made, and gets that null as its picture.
Ref<Engine::Texture> MainLevelsGameView::TakeGoalPicture(const std::string& id)
{
    const Ref<KorvaneModules::Quarlow::Element> element = visualDatabase->GetPrefab(id);
    if (!element) {
        Engine::Log::Error("cannot find goal prefab: {}", id);
        return nullptr;
    }
    // The right-hand turn applies first: yaw about the upright axis, then the tilt. Swapped, the
    // tilt would be carried round by the yaw.
    const Quaternion pose = Quaternion::Euler(posePitch, 0.0f, 0.0f) * Quaternion::Euler(0.0f, poseYaw, 0.0f);
    return cachedGoalIcons.Set(id,
        Thumbnails::ThumbnailGenerator::CreateThumbnailForTemplate(element->GetSceneObject(), pose, GoalPicturePixels));
}

// Pairs buttons and boosters by id, among the in-game type only. A button whose id belongs to a
// booster of another type is hidden like one with an unknown id.
void MainLevelsGameView::InitializeBoosterButtons(const IBoosters& boosters, const Ref<IInventory>& inventory)
{
    const std::vector<Ref<IBooster>> inGameBoosters = boosters.GetAllBoostersOfType(BoosterType::InGame);
    for (const Handle<InGameBoosterButton>& button : boosterButtons) {
        const auto booster = std::ranges::find(inGameBoosters, button->Id(), &IBooster::Id);
        if (booster != inGameBoosters.end())
            button->Initialize(*booster, inventory);
        else
            button->GetSceneObject().SetActive(false);
    }
}

// Gives an empty handle if no button has the id, so callers have to test it.
Handle<InGameBoosterButton> MainLevelsGameView::FindBoosterButton(const std::string& id) const
{
    const auto button = std::ranges::find(boosterButtons, id, &InGameBoosterButton::id);
    return button != boosterButtons.end() ? *button : Handle<InGameBoosterButton>();
}

// Goes through the types in turn and stops at the first unlocked match, so one tap raises the
// event at most once. A locked match doesn't end the search. If nothing fits, the tap is dropped
// silently.
void MainLevelsGameView::OnBoosterButtonClicked(const std::string& id)
{
    for (const BoosterType type : {BoosterType::PreGame, BoosterType::InGame, BoosterType::Object}) {
        const std::vector<Ref<IBooster>> boosters = services->Boosters().GetAllBoostersOfType(type);
        const auto booster = std::ranges::find(boosters, id, &IBooster::Id);
        if (booster != boosters.end() && (*booster)->IsUnlocked())
            return boosterButtonClicked.Raise(id);
    }
}

// Gathers what has to be seen of a booster and runs it side by side: the dial on its button, if
// there is one, and either the frozen clock or the direction arrow. Boosters that aren't in-game
// or have no duration to run are ignored.
void MainLevelsGameView::OnBoosterStarted(const IBooster& booster)
{
    const auto* const runnable = dynamic_cast<const IRunnableBooster*>(&booster);
    if (booster.Type() != BoosterType::InGame || !runnable)
        return;

    const auto* const freeze = dynamic_cast<const ITimeFreezeBooster*>(&booster);
    std::vector<Fibers::Routine> visuals;
    if (const Handle<InGameBoosterButton> button = FindBoosterButton(booster.Id())) {
        Fibers::Routine dial = button->RunAnimatingProgressBar(runnable->Duration());
        if (freeze) {
            // The dial of a freeze waits for the hole's first move. Filling the bar here shows it
            // full during that wait, not at whatever amount it had before.
            button->progressBar->SetFillAmount(1.0f);
            dial = FiberHelper::RunSerial(WaitForFirstMove(), std::move(dial));
        }
        visuals.push_back(std::move(dial));
    }
    if (freeze)
        visuals.push_back(VisualizeFrozenTime(freeze->Duration()));
    else if (const auto* const compass = dynamic_cast<const IGoalDirectionBooster*>(&booster))
        visuals.push_back(directionBoosterArrowDisplayer->VisualizeGoalDirection(compass));

    // The lookup adds an empty slot at the first start, and the fiber made for it is used again at
    // later starts. It is a manual one because `Update` steps it, which is how a pause can hold
    // it.
    std::unique_ptr<Fibers::Fiber>& fiber = boosterFibers[booster.Id()];
    if (!fiber)
        fiber = std::make_unique<Fibers::Fiber>(Fibers::FiberBucket::Manual);
    fiber->Start(FiberHelper::RunParallel(std::move(visuals)));
}

// The clock stays frozen longer than `duration`: also while the effect plays in, until the hole
// has first moved, and while the effect plays backwards. Only then does the clock go on and the
// effect's object disappear.
Fibers::Routine MainLevelsGameView::VisualizeFrozenTime(float duration)
{
    timerFreezeEffect->GetSceneObject().SetActive(true);
    visualTimer->Freeze();
    co_yield PlayableDirectorExtensions::PlayAndWait(timerFreezeEffect);
    co_yield WaitForFirstMove();
    co_yield FiberHelper::Wait(duration);
    co_yield PlayableDirectorExtensions::PlayReverseAndWait(timerFreezeEffect);
    visualTimer->Unfreeze();
    timerFreezeEffect->GetSceneObject().SetActive(false);
}

// Ends without waiting a frame if the hole has already moved, so a booster started in mid-level
// isn't held up here.
Fibers::Routine MainLevelsGameView::WaitForFirstMove() const
{
    while (!services->Hole().HasMoved())
        co_yield Fibers::NextFrame;
}

void MainLevelsGameView::Update()
{
    for (const auto& [id, fiber] : boosterFibers) {
        // Paused fibers aren't stepped and keep their place. `services` is safe to use before
        // `Initialize` has run, as there are no fibers yet and the body isn't entered.
        if (!services->Boosters().IsPaused())
            fiber->Step();
    }
}

// Not a coroutine itself: the slides are collected during the call, and the routine returned runs
// them together.
Fibers::Routine MainLevelsGameView::AnimateIn()
{
    std::vector<Fibers::Routine> slides;
    slides.reserve(animatedPivots.size());
    for (const ViewPivotAnimator& animator : animatedPivots)
        slides.push_back(animator.AnimateIn());
    return FiberHelper::RunParallel(std::move(slides));
}

// Hides the pivot without any wait. The `co_return` is what makes this a coroutine, so that
// callers can treat it like a real animation.
Fibers::Routine MainLevelsGameView::AnimateOut()
{
    animateOutPivot->SetActive(false);
    co_return;
}

void MainLevelsGameView::DestroyView()
{
    // Let go before the object is destroyed, so that a booster starting afterwards can't call into
    // a view that is on its way out.
    boosterStarted = {};
    Scene::Destroy(GetSceneObject());
}

void MainLevelsGameView::Describe(TypeDescription<MainLevelsGameView>& type)
{
    type.Is<Component, IMainLevelsGameView>()
        .Stored<&MainLevelsGameView::cam>("cam")
        .Stored<&MainLevelsGameView::timerFreezeEffect>("timerFreezeEffect")
        .Stored<&MainLevelsGameView::goalObjectUIPrefab>("goalObjectUIPrefab")
        .Stored<&MainLevelsGameView::goalObjectUIContainer>("goalObjectUIContainer")
        .Stored<&MainLevelsGameView::visualDatabase>("visualDatabase")
        .Stored<&MainLevelsGameView::boosterButtons>("boosterButtons")
        .Stored<&MainLevelsGameView::joystickController>("joystickController")
        .Stored<&MainLevelsGameView::mainLevelInput>("mainLevelInput")
        .Stored<&MainLevelsGameView::holeMover>("holeMover")
        .Stored<&MainLevelsGameView::collectionScoreAnimator>("collectionScoreAnimator")
        .Stored<&MainLevelsGameView::goalCollectionAnimator>("goalCollectionAnimator")
        .Stored<&MainLevelsGameView::timeBoosterCollectionAnimator>("timeBoosterCollectionAnimator")
        .Stored<&MainLevelsGameView::animateOutPivot>("animateOutPivot")
        .Stored<&MainLevelsGameView::levelPauseViewOpener>("levelPauseViewOpener")
        .Stored<&MainLevelsGameView::directionBoosterArrowDisplayer>("directionBoosterArrowDisplayer")
        .Stored<&MainLevelsGameView::tutorialAreasOverlay>("tutorialAreasOverlay")
        .Stored<&MainLevelsGameView::visualTimer>("visualTimer")
        .Stored<&MainLevelsGameView::growthBar>("growthBar")
        .Stored<&MainLevelsGameView::collectionEventLevelCollectionAnimator>("collectionEventLevelCollectionAnimator")
        .Stored<&MainLevelsGameView::animatedPivots>("animatedPivots")
        .Stored<&MainLevelsGameView::posePitch>("posePitch")
        .Stored<&MainLevelsGameView::poseYaw>("poseYaw")
        .Operation<&MainLevelsGameView::OnBoosterButtonClicked>("OnBoosterButtonClicked");
}

// Throws if the template can't be loaded, so the failure names the path and no empty handle gets
// as far as the copy.
Handle<IMainLevelsGameView> MainLevelViewsFactory::CreateGameViewInstance()
{
    const auto view = Engine::Resources::Load<IMainLevelsGameView>("Views/Levels/MainLevelsGameView");
    if (!view)
        throw std::runtime_error("The view of a level is missing: Views/Levels/MainLevelsGameView");
    return Scene::Copy(view);
}

Handle<IMainLevelsPreGameView> MainLevelViewsFactory::CreatePreViewInstance()
{
    return Scene::Copy(Engine::Resources::Load<IMainLevelsPreGameView>("Views/Levels/MainLevelsPreGameView"));
}

} // namespace Client::Quarlow

#include "meta/hud/MainLevelsGameView.h"

#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiRect.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IGoalDirectionBooster.h"
#include "level/boosters/IRunnableBooster.h"
#include "level/boosters/ITimeFreezeBooster.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/runner/ILevelPause.h"
#include "level/steering/HoleMover.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/Element.h"
#include "level/world/HoleObjectsDatabase.h"
#include "level/world/ILevelPlayServices.h"
#include "meta/hud/MainLevelInput.h"
#include "meta/hud/internal/CollectionScoreAnimator.h"
#include "meta/hud/internal/DirectionBoosterArrowDisplayer.h"
#include "meta/hud/internal/GoalCollectionAnimator.h"
#include "meta/hud/internal/GoalObjectUI.h"
#include "meta/hud/internal/GrowthBar.h"
#include "meta/hud/internal/InGameBoosterButton.h"
#include "meta/hud/internal/VisualTimer.h"
#include "meta/levelflow/InventoryIcons.h"
#include "presentation/elements/ThumbnailGenerator.h"

#include <algorithm>
#include <stdexcept>

namespace Client::Quarlow {

using Engine::Scene;
using KorvaneModules::Quarlow::IBoosters;
using Thumbnails::ThumbnailGenerator;

namespace {

constexpr int ThumbnailPixels = 128;
constexpr float GapBetweenGoals = 24.0f; // canvas units

} // namespace

IInput& MainLevelsGameView::Input()
{
    return *mainLevelInput;
}

const IGoalCollectionAnimator& MainLevelsGameView::GetGoalCollectionAnimator() const
{
    return *goalCollectionAnimator;
}

Fibers::Routine MainLevelsGameView::Initialize(Ref<ILevelPlayServices> levelPlayServices,
    Ref<IPersistentObjectPoolsCache> persistentObjectPoolsCache, Ref<IInventory> inventory, Ref<ILevelPause> levelPause,
    CollectionHoleSizeIncreaser* collectionHoleSizeIncreaser)
{
    services = std::move(levelPlayServices);
    holeMover->Initialize(services->Hole());
    collectionScoreAnimator->Initialize(*persistentObjectPoolsCache, *collectionHoleSizeIncreaser);
    subscriptions.push_back(pauseButton->Clicked().Subscribe([levelPause] { levelPause->RequestPause(); }));
    directionBoosterArrowDisplayer->Initialize(services->Cameras().WorldCamera());
    visualTimer->Initialize(services->Time());
    growthBar->Initialize(services->HoleSizeProgression());
    for (ViewPivotAnimator& animator : animatedPivots)
        animator.Initialize();

    const Handle<MainLevelsGameView> self = *this;
    co_yield Fibers::NextFrame;
    if (!self)
        co_return;
    goalCollectionAnimator->Initialize(*services, CreateGoalIcons(services->LevelGoals()), *persistentObjectPoolsCache);
    InitializeBoosters(services->Boosters(), inventory, levelPause);
}

OrderedMap<std::string, Handle<GoalObjectUI>> MainLevelsGameView::CreateGoalIcons(const ILevelGoals& goals)
{
    const auto count = static_cast<float>(goals.Goals().size());
    const float step = dynamic_cast<UiRect&>(goalObjectUIPrefab->GetTransform()).SizeDelta().x + GapBetweenGoals;
    if (const float room = goalObjectUIContainer->Size().x; count * step > room)
        goalObjectUIContainer->SetLocalScale(Vector3::One * (room / (count * step)));

    OrderedMap<std::string, Handle<GoalObjectUI>> icons;
    float x = -0.5f * (count - 1.0f) * step;
    for (const Ref<LevelGoal>& goal : goals.Goals()) {
        const Ref<KorvaneModules::Quarlow::Element> element = visualDatabase->GetPrefab(goal->Id());
        if (!element)
            throw std::runtime_error("cannot find goal prefab");
        GoalObjectUI& icon = Scene::Copy(goalObjectUIPrefab, &goalObjectUIContainer->GetSceneObject());
        icon.Initialize(ThumbnailGenerator::CreateThumbnailForTemplate(
                            element->GetSceneObject(), ThumbnailGenerator::STANDARD_ROTATION, ThumbnailPixels),
            goal->Amount());
        dynamic_cast<UiRect&>(icon.GetTransform()).SetAnchoredPosition({x, 0.0f});
        icons.Set(goal->Id(), icon);
        x += step;
    }
    return icons;
}

void MainLevelsGameView::InitializeBoosters(
    IBoosters& boosters, const Ref<IInventory>& inventory, const Ref<ILevelPause>& levelPause)
{
    const std::vector<Ref<IBooster>> all = boosters.GetAllBoostersOfType(KorvaneModules::Quarlow::BoosterType::InGame);
    for (const Handle<InGameBoosterButton>& button : boosterButtons) {
        const auto found = std::ranges::find(all, button->id, &IBooster::Id);
        button->GetSceneObject().SetActive(found != all.end());
        if (found == all.end())
            continue;
        button->Initialize(*found, *inventoryIcons, inventory, levelPause);
        subscriptions.push_back(button->button->Clicked().Subscribe([this, booster = *found] {
            if (booster->IsUnlocked())
                boosterButtonClicked.Raise(booster->Id());
        }));
    }
    subscriptions.push_back(boosters.BoosterStarted().Subscribe([this](IBooster& one) { ShowBooster(one, true); }));
    subscriptions.push_back(boosters.BoosterFinished().Subscribe([this](IBooster& one) { ShowBooster(one, false); }));
}

void MainLevelsGameView::ShowBooster(const IBooster& booster, bool isRunning)
{
    const auto button = std::ranges::find(boosterButtons, booster.Id(), &InGameBoosterButton::id);
    if (button == boosterButtons.end())
        return;
    if (isRunning)
        (*button)->ShowRunning(dynamic_cast<const KorvaneModules::Quarlow::IRunnableBooster&>(booster).Duration());
    else
        (*button)->ShowFinished();

    if (dynamic_cast<const ITimeFreezeBooster*>(&booster)) {
        visualTimer->SetFrozen(isRunning);
        timerFreezeEffect->SetActive(isRunning);
    } else if (const auto* const compass = dynamic_cast<const IGoalDirectionBooster*>(&booster)) {
        directionBoosterArrowDisplayer->Follow(isRunning ? compass : nullptr);
    }
}

Fibers::Routine MainLevelsGameView::AnimateIn()
{
    std::vector<Fibers::Routine> slides;
    slides.reserve(animatedPivots.size());
    for (const ViewPivotAnimator& animator : animatedPivots)
        slides.push_back(animator.AnimateIn());
    return FiberHelper::RunParallel(std::move(slides));
}

Fibers::Routine MainLevelsGameView::AnimateOut()
{
    animateOutPivot->SetActive(false);
    co_return;
}

void MainLevelsGameView::DestroyView()
{
    subscriptions.clear();
    Scene::Destroy(GetSceneObject());
}

void MainLevelsGameView::Describe(TypeDescription<MainLevelsGameView>& type)
{
    type.Is<Component, IMainLevelsGameView>()
        .Stored<&MainLevelsGameView::cam>("cam")
        .Stored<&MainLevelsGameView::mainLevelInput>("mainLevelInput")
        .Stored<&MainLevelsGameView::holeMover>("holeMover")
        .Stored<&MainLevelsGameView::visualDatabase>("visualDatabase")
        .Stored<&MainLevelsGameView::inventoryIcons>("inventoryIcons")
        .Stored<&MainLevelsGameView::goalObjectUIPrefab>("goalObjectUIPrefab")
        .Stored<&MainLevelsGameView::goalObjectUIContainer>("goalObjectUIContainer")
        .Stored<&MainLevelsGameView::goalCollectionAnimator>("goalCollectionAnimator")
        .Stored<&MainLevelsGameView::collectionScoreAnimator>("collectionScoreAnimator")
        .Stored<&MainLevelsGameView::visualTimer>("visualTimer")
        .Stored<&MainLevelsGameView::timerFreezeEffect>("timerFreezeEffect")
        .Stored<&MainLevelsGameView::growthBar>("growthBar")
        .Stored<&MainLevelsGameView::pauseButton>("pauseButton")
        .Stored<&MainLevelsGameView::boosterButtons>("boosterButtons")
        .Stored<&MainLevelsGameView::directionBoosterArrowDisplayer>("directionBoosterArrowDisplayer")
        .Stored<&MainLevelsGameView::animateOutPivot>("animateOutPivot")
        .Stored<&MainLevelsGameView::animatedPivots>("animatedPivots");
}

Handle<IMainLevelsGameView> MainLevelViewsFactory::CreateGameViewInstance()
{
    const auto view = Engine::Resources::Load<IMainLevelsGameView>("Views/Levels/MainLevelsGameView");
    if (!view)
        throw std::runtime_error("The view of a level is missing: Views/Levels/MainLevelsGameView");
    return Scene::Copy(view);
}

} // namespace Client::Quarlow

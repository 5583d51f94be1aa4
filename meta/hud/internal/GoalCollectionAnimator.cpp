#include "meta/hud/internal/GoalCollectionAnimator.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextureImage.h"
#include "fibers/FiberHelper.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/world/ILevelPlayServices.h"
#include "meta/hud/internal/GoalObjectUI.h"
#include "meta/hud/internal/HudAnimation.h"
#include "presentation/audio/GameAudio.h"

#include <algorithm>
#include <cmath>

namespace Client::Quarlow {

namespace {

// Items of one frame start one after another. Seconds.
constexpr float DelayBetweenItems = 0.06f;
constexpr float LongestDelay = 0.5f;
/// Items that would start closer together fly as one: however many pour in, they never close up into a wall.
constexpr float LeastGap = 0.055f;
/// It rises to 1 as the goal fills.
constexpr float LowestPitch = 0.5f;

/// The goal of a bonus level has no total.
float ProgressOf(const LevelGoal& goal)
{
    return goal.Total() > 0 ? 1.0f - static_cast<float>(goal.Amount()) / static_cast<float>(goal.Total()) : 1.0f;
}

} // namespace

void GoalCollectionAnimator::Initialize(
    ILevelPlayServices& levelPlayServices, GoalIcons& goalIconsById, IPersistentObjectPoolsCache& pools)
{
    visualGoalsById = &goalIconsById;
    pool = GetAnimationPool(pools, "collectionAnimations");
    isBonusLevel = levelPlayServices.GetLevelType() == KorvaneModules::Quarlow::LevelType::Bonus;
    goals = &levelPlayServices.LevelGoals();
    goalCollected = levelPlayServices.LevelGoals().GoalCollected().Subscribe(
        [this](const auto&, const std::string& id) { OnGoalCollected(id); });
}

void GoalCollectionAnimator::OnGoalCollected(const std::string& id)
{
    const Handle<GoalObjectUI>* const goalIcon = visualGoalsById->Find(id);
    if (!goalIcon)
        return;

    const float startTime = now + delayThisFrame;
    const auto near = std::ranges::find_if(flights, [&](const Ref<Flight>& other) {
        return other->goalIcon == *goalIcon && std::abs(other->startTime - startTime) < LeastGap;
    });
    const bool isNew = near == flights.end();
    const Ref<Flight> flight = isNew ? MakeRef<Flight>(Flight{.goalIcon = *goalIcon, .startTime = startTime}) : *near;
    if (isNew) {
        flights.push_back(flight);
        animationRunner.Run(Fly(flight, initialDelay + delayThisFrame));
    }
    ++flight->items;
    flight->progress = ProgressOf(*goals->GetGoal(id));
    delayThisFrame = std::min(delayThisFrame + DelayBetweenItems, LongestDelay);
}

void GoalCollectionAnimator::Update()
{
    animationRunner.Step();
    delayThisFrame = 0.0f;
    now += Engine::Clock::FrameTime();
}

Fibers::Routine GoalCollectionAnimator::Fly(Ref<Flight> flight, float delay)
{
    // However it ends: the win waits for it.
    co_yield Fibers::Fiber::OnExit([this, flight] { std::erase(flights, flight); });
    co_yield FiberHelper::Wait(delay);
    if (!flight->goalIcon)
        co_return;

    const Handle<SceneObject> copy = TakeCopy(*flight->goalIcon);
    const Vector3 start = GetTransform().Position();
    co_yield OverTime(animationDuration, [&](float time) {
        if (!copy) // It lies below the icon, and goes with it.
            return;
        const Vector3 target = flight->goalIcon->icon->GetTransform().Position();
        copy->GetTransform().SetPosition(PointOnBow(start, target, movementCurve.Evaluate(time)));
        copy->GetTransform().SetLocalScale(Vector3::One * scaleCurve.Evaluate(time));
    });
    if (copy)
        pool->Release(*copy);
    if (flight->goalIcon)
        Land(*flight);
}

Handle<SceneObject> GoalCollectionAnimator::TakeCopy(const GoalObjectUI& goalIcon)
{
    constexpr Vector2 Middle = {0.5f, 0.5f};
    const Engine::TextureImage& original = *goalIcon.icon;
    const Handle<Engine::TextureImage> copy = pool->GetInstance<Engine::TextureImage>(
        flyingGoalPrefab, original.GetSceneObject().Layer(), &*goalIcon.flightsParent);
    copy->SetTexture(original.texture);
    copy->SetEnabled(original.IsEnabled());
    copy->isTouchTarget = false;
    copy->GetUiRect().SetAnchors(Middle, Middle);
    copy->GetUiRect().SetPivot(Middle);
    copy->GetUiRect().SetSizeDelta(original.GetUiRect().Size());
    return copy->GetSceneObject();
}

void GoalCollectionAnimator::Land(const Flight& flight)
{
    GameAudio::PlaySound(collectEndedSound, Engine::Lerp(LowestPitch, 1.0f, flight.progress));
    GoalObjectUI& goalIcon = *flight.goalIcon;
    goalIcon.SetAmount(goalIcon.AmountDisplayed() + (isBonusLevel ? flight.items : -flight.items));
    if (goalIcon.AmountDisplayed() > 0) {
        goalIcon.StartCollectedAnimation();
    } else {
        visualGoalsById->Remove(goalIcon.Id());
        GameAudio::PlaySound(goalCompletedSound);
        goalIcon.StartCompletedAnimation();
    }
}

void GoalCollectionAnimator::Describe(TypeDescription<GoalCollectionAnimator>& type)
{
    type.Is<Component>()
        .Stored<&GoalCollectionAnimator::flyingGoalPrefab>("flyingGoalPrefab")
        .Stored<&GoalCollectionAnimator::movementCurve>("movementCurve")
        .Stored<&GoalCollectionAnimator::scaleCurve>("scaleCurve")
        .Stored<&GoalCollectionAnimator::animationDuration>("animationDuration")
        .Stored<&GoalCollectionAnimator::initialDelay>("initialDelay")
        .Stored<&GoalCollectionAnimator::collectEndedSound>("collectEndedSound")
        .Stored<&GoalCollectionAnimator::goalCompletedSound>("goalCompletedSound");
}

} // namespace Client::Quarlow

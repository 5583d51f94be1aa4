#include "meta/hud/internal/GoalCollectionAnimator.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "assets/objects/PersistentPooledObject.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextureImage.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/world/ILevelPlayServices.h"
#include "meta/hud/internal/GoalObjectUI.h"
#include "presentation/audio/GameAudio.h"

#include <algorithm>

namespace Client::Quarlow {

namespace {

// Items of one frame start one after another. Seconds.
constexpr float DelayBetweenItems = 0.06f;
constexpr float LongestDelay = 0.5f;
/// It rises to 1 as the goal fills.
constexpr float LowestPitch = 0.5f;

} // namespace

void GoalCollectionAnimator::Initialize(ILevelPlayServices& levelPlayServices,
    OrderedMap<std::string, Handle<GoalObjectUI>> goalIconsById, IPersistentObjectPoolsCache& pools)
{
    visualGoalsById = std::move(goalIconsById);
    pool = pools.GetOrCreate(
        "collectionAnimations", MakeRef<KorvaneModules::PersistentObjectPooling::PersistentPooledObjectFactory>(1));
    isBonusLevel = levelPlayServices.GetLevelType() == KorvaneModules::Quarlow::LevelType::Bonus;
    ILevelGoals& goals = levelPlayServices.LevelGoals();
    goalCollected = goals.GoalCollected().Subscribe(
        [this, &goals](const auto&, const std::string& id) { OnGoalCollected(*goals.GetGoal(id)); });
}

void GoalCollectionAnimator::OnGoalCollected(const LevelGoal& goal)
{
    const float left = goal.Total() > 0 ? static_cast<float>(goal.Amount()) / static_cast<float>(goal.Total()) : 0.0f;
    ++amountOfAnimationsRunning;
    animationRunner.Run(Fly(visualGoalsById.At(goal.Id()), 1.0f - left, initialDelay + delayThisFrame));
    delayThisFrame = std::min(delayThisFrame + DelayBetweenItems, LongestDelay);
}

void GoalCollectionAnimator::Update()
{
    animationRunner.Step();
    delayThisFrame = 0.0f;
}

Fibers::Routine GoalCollectionAnimator::Fly(Handle<GoalObjectUI> goalIcon, float progress, float delay)
{
    // Icon and copy are parts of the same view as the animator, which alone steps this routine.
    co_yield FiberHelper::Wait(delay);
    SceneObject& copy = *pool->GetInstance(flyingGoalPrefab, GetSceneObject().Layer(), &GetTransform());
    copy.FindBelow<Engine::TextureImage>()->SetTexture(goalIcon->icon->texture);
    co_yield FiberAnimation::Animate(animationDuration, [&](float time) {
        // A bow: sideways first, then up.
        const Vector3 target = GetTransform().ToLocal(goalIcon->icon->GetTransform().Position());
        const float way = movementCurve.Evaluate(time);
        copy.GetTransform().SetLocalPosition({target.x * way * (2.0f - way), target.y * way * way, 0.0f});
        copy.GetTransform().SetLocalScale(Vector3::One * scaleCurve.Evaluate(time));
    });
    pool->Release(copy);
    Land(*goalIcon, progress);
    --amountOfAnimationsRunning;
}

void GoalCollectionAnimator::Land(GoalObjectUI& goalIcon, float progress) const
{
    GameAudio::PlaySound(collectEndedSound, Engine::Lerp(LowestPitch, 1.0f, progress));
    goalIcon.SetAmount(goalIcon.AmountDisplayed() + (isBonusLevel ? 1 : -1));
    if (goalIcon.AmountDisplayed() > 0) {
        goalIcon.StartCollectedAnimation();
    } else {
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

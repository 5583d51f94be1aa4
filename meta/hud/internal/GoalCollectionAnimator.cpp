/*
 * Turns each collected goal item into a flight: a routine that waits, moves a pooled copy of the
 * icon's picture along a bow to the icon, and then changes the number shown there. The list of
 * flights holds each from its collection until its routine ends, and `IsAnimating` reads that
 * list. The routines advance only through `Update`. `Initialize` has to come first, since it
 * provides the pool, the icons and the goals.
 */
#include "meta/hud/internal/GoalCollectionAnimator.h"

#include "assets/objects/IPersistentObjectPool.h"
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

namespace Client::Quarlow {

namespace {

// Items of one frame start one after another. Seconds.
constexpr float DelayBetweenItems = 0.06f;
// In steps of 0.06 the ninth item of a frame waits 0.48 longer than the first; from the tenth on,
// all wait this long.
constexpr float LongestDelay = 0.5f;
/// More would hide each other, and hundreds that start in one frame would make it stutter.
constexpr size_t MostFlights = 48;
/// It rises to 1 as the goal fills.
constexpr float LowestPitch = 0.5f;

/// The goal of a bonus level has no total.
float ProgressOf(const LevelGoal& goal)
{
    // The amount is what is still left: 5 of 20 gives 0.75. A total of 0 counts as done, which
    // also avoids dividing by it.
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
    // Goals without an icon, among them those already counted down and taken out, start no flight.
    if (!goalIcon)
        return;

    Flight& flight = FlightTo(*goalIcon);
    ++flight.items;
    // When an item joins an existing flight, the newest progress replaces the old, and the landing
    // counts all its items at once.
    flight.progress = ProgressOf(*goals->GetGoal(id));
    // Raised only after the flight has its delay, so the first item of a frame gets no additional
    // wait.
    delayThisFrame = std::min(delayThisFrame + DelayBetweenItems, LongestDelay);
}

GoalCollectionAnimator::Flight& GoalCollectionAnimator::FlightTo(const Handle<GoalObjectUI>& goalIcon)
{
    // The limit is soft: if none of the flights goes to this icon, a new one starts all the same,
    // so that its items are still counted.
    if (flights.size() >= MostFlights) {
        const auto youngest = std::find_if(
            flights.rbegin(), flights.rend(), [&](const Ref<Flight>& flight) { return flight->goalIcon == goalIcon; });
        if (youngest != flights.rend())
            return **youngest;
    }
    const Ref<Flight> flight = MakeRef<Flight>(Flight{.goalIcon = goalIcon});
    flights.push_back(flight);
    animationRunner.Run(Fly(flight, initialDelay + delayThisFrame));
    return *flight;
}

void GoalCollectionAnimator::Update()
{
    animationRunner.Step();
    // Items collected between two updates are thus spaced out as one group.
    delayThisFrame = 0.0f;
}

// Takes the flight as a counted reference by value, because the routine runs on long after its
// caller has returned.
Fibers::Routine GoalCollectionAnimator::Fly(Ref<Flight> flight, float delay)
{
    // However it ends: the win waits for it.
    co_yield Fibers::Fiber::OnExit([this, flight] { std::erase(flights, flight); });
    co_yield FiberHelper::Wait(delay);
    // The icon may have been destroyed during the wait.
    if (!flight->goalIcon)
        co_return;

    const Handle<SceneObject> copy = TakeCopy(*flight->goalIcon);
    const Vector3 start = GetTransform().Position();
    co_yield OverTime(animationDuration, [&](float time) {
        if (!copy) // It lies below the icon, and goes with it.
            return;
        // Read on each step, so the copy still arrives if the icon moves during the flight.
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
    // The copy comes from a pool and may have served another icon, so picture, visibility and
    // layout are all set anew.
    copy->SetTexture(original.texture);
    copy->SetEnabled(original.IsEnabled());
    copy->isTouchTarget = false;
    // The anchors meet in one point, so the original's full size can be given as the size delta
    // below.
    copy->GetUiRect().SetAnchors(Middle, Middle);
    copy->GetUiRect().SetPivot(Middle);
    copy->GetUiRect().SetSizeDelta(original.GetUiRect().Size());
    return copy->GetSceneObject();
}

void GoalCollectionAnimator::Land(const Flight& flight)
{
    // A goal that is three quarters done sounds at 0.5 + 0.5 * 0.75 = 0.875.
    GameAudio::PlaySound(collectEndedSound, Engine::Lerp(LowestPitch, 1.0f, flight.progress));
    GoalObjectUI& goalIcon = *flight.goalIcon;
    // Counts on from the number shown, not from the goal, whose own amount already includes items
    // still in the air. A flight of 2 turns a 5 into a 3, or into a 7 in a bonus level.
    goalIcon.SetAmount(goalIcon.AmountDisplayed() + (isBonusLevel ? flight.items : -flight.items));
    if (goalIcon.AmountDisplayed() > 0) {
        goalIcon.StartCollectedAnimation();
    } else {
        // Taken out before the closing animation, at whose end the icon is destroyed; later items
        // of this goal then find no icon to fly to.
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

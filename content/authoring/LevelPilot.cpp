#include "content/authoring/LevelPilot.h"

#include "content/authoring/Prey.h"
#include "content/authoring/internal/Footprint.h"
#include "content/authoring/internal/HoleDistances.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"

#include <algorithm>
#include <limits>
#include <optional>

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

namespace {

constexpr int FramesBetweenPlans = 12;
constexpr int Patience = 150; // frames under one thing
constexpr int PatienceInAChase = 600;
constexpr size_t ChaseSteps = 6; // of its way: from here on it sees a creature move
constexpr float Loyalty = 0.6f; // units that its target may be further away than others, or it would waver between two
constexpr float LoyaltyInAChase = 4.0f;
constexpr float SurelyTouched = 0.2f; // inside the hole's edge
constexpr size_t MostGivenUp = 3;
constexpr int FramesOfGrudge = 600; // after which what was given up gets another try
constexpr float GoalBonus = 4.0f; // units that a goal may be further away than other things
constexpr float GrownGoalBonus = 100.0f; // the same, once all goals fit
constexpr float GoalBonusForPeople = 2.0f;
constexpr float SeenGoalBonusForPeople = 10.0f; // the same, once they have seen all that is missing, and it fits
constexpr float ShowpieceBonus = 100.0f; // the same in a bonus level, also for people: nobody passes that by
constexpr float SmallestShowpiece = 2.5f; // the hole that it takes
constexpr float BombMargin = 0.8f; // beyond the hole's edge
constexpr float DaringBombMargin = 0.25f; // for the last things, which have rolled up to a bomb
constexpr float ThicknessOfCoverWalls = 1.0f;
constexpr float OutOfSight = 6.0f; // units that what a person only remembers may be nearer than what it sees
constexpr float Sunk = -0.3f; // height below which a thing needs no more help
constexpr float Far = std::numeric_limits<float>::infinity();

Vector2 OnGround(Vector3 point)
{
    return {point.x, point.z};
}

Vector3 MiddleOf(const Element& element)
{
    return element.GetTransform().LocalToWorld().TransformPoint(element.bounds.center);
}

/// What a lesson covers, with the invisible walls round it.
void TakeOut(std::vector<Coord>& ground, const Element& cover)
{
    const auto footprint = LevelEditing::Footprint::Of(cover);
    std::erase_if(ground, [&](Coord cell) {
        return footprint.IsFencedIn(cell.ToVector2() + Vector2::One * 0.5f, ThicknessOfCoverWalls);
    });
}

/// It is on its way down, and needs the hole no longer.
bool IsTaken(const Element& element, const Prey& prey, const IHole& hole)
{
    if (MiddleOf(element).y <= Sunk)
        return true;
    return (prey.way == Prey::Way::Touched || prey.way == Prey::Way::Chased)
        && Distance(element.GetTransform().Position(), hole.WorldPosition()) < hole.Size() * 0.5f - SurelyTouched;
}

} // namespace

LevelPilot::LevelPilot(const Person& person)
    : person(person)
{
}

void LevelPilot::Plan(ILevelPlayServices& level, float bombMargin)
{
    const float size = level.HoleSizeProgression().CurrentSize();
    const int sizeLevel = level.HoleSizeProgression().SizeLevel();
    std::vector<std::pair<Handle<Element>, Prey>> wanted;
    bombs.clear();
    if (person)
        person->Look(level);
    const auto isGoal = [&level](const Handle<Element>& element) {
        const Ref<LevelGoal> goal = level.LevelGoals().GetGoal(element->Id());
        return goal && !goal->IsCompleted();
    };
    const bool isBonus = level.GetLevelType() == LevelType::Bonus;
    bool hasToGrow = isBonus;
    const Vector2 hole = OnGround(level.Hole().WorldPosition());
    const int coversLayer = Engine::Layers::ByName("TutorialAreas");
    std::vector<Coord> ground = level.World().WorldCoords();
    for (const Handle<Element>& element : level.World().Elements().IterateElements()) {
        if (element->GetSceneObject().Layer() == coversLayer && !isDaring)
            TakeOut(ground, *element);
        const std::optional<Prey> prey = Prey::Of(*element);
        if (!prey || (person && !person->Remembers(element)))
            continue;
        if (element->HasElementComponent<LoseLevelOnCollection>())
            bombs.push_back(OnGround(MiddleOf(*element)));
        else if (!prey->Fits(sizeLevel, size))
            hasToGrow |= isGoal(element);
        else if (!IsTaken(*element, *prey, level.Hole()) && std::ranges::find(givenUp, element) == givenUp.end())
            wanted.emplace_back(element, *prey);
    }

    const auto isWithinReach = [&wanted](const Ref<LevelGoal>& goal) {
        return std::ranges::count_if(wanted, [&](const auto& thing) { return thing.first->Id() == goal->Id(); })
            >= goal->Amount();
    };
    float goalBonus = 0.0f;
    if (!person)
        goalBonus = hasToGrow ? GoalBonus : GrownGoalBonus;
    else if (!isBonus)
        goalBonus = std::ranges::all_of(level.LevelGoals().Goals(), isWithinReach) ? SeenGoalBonusForPeople
                                                                                   : GoalBonusForPeople;

    ground.push_back({Engine::FloorToInt(hole.x), Engine::FloorToInt(hole.y)}); // whatever is covered
    HoleDistances distances(ground, hole, size * 0.5f, bombs, bombMargin);
    const Handle<Element> before = std::exchange(target, nullptr);
    float best = Far;
    Coord end;
    for (const auto& [element, prey] : wanted) {
        const std::optional<Coord> place = distances.Approach(OnGround(MiddleOf(*element)));
        if (!place)
            continue;
        float cost = distances.To(*place);
        if (element == before)
            cost -= prey.Flees() ? LoyaltyInAChase : Loyalty;
        if (person && !person->Sees(element))
            cost += OutOfSight;
        if (isGoal(element))
            cost -= goalBonus;
        if (isBonus && prey.smallestHole > SmallestShowpiece)
            cost -= ShowpieceBonus;
        if (cost < best) {
            best = cost;
            target = element;
            targetFlees = prey.Flees();
            end = *place;
        }
    }
    if (target != before)
        framesOnTarget = 0;
    way.clear();
    if (!target && person)
        Explore(distances);
    if (!target && way.empty()) {
        isDaring = !wanted.empty();
        givenUp.clear();
    }
    if (!target)
        return;
    way = distances.WayBackFrom(end);
    const Vector2 middle = OnGround(MiddleOf(*target));
    if (std::ranges::none_of(bombs, [&](Vector2 bomb) { return Distance(bomb, middle) < size * 0.5f + bombMargin; }))
        way.insert(way.begin(), middle);
}

void LevelPilot::Explore(HoleDistances& distances)
{
    float nearest = Far;
    std::optional<Coord> end;
    for (const Vector2 cell : person->Unexplored()) {
        const std::optional<Coord> place = distances.Approach(cell);
        if (place && distances.To(*place) < nearest) {
            nearest = distances.To(*place);
            end = place;
        }
    }
    if (end)
        way = distances.WayBackFrom(*end);
}

void LevelPilot::Chase(float holeRadius)
{
    const Vector2 creature = OnGround(target->GetTransform().Position());
    const float safeDistance = holeRadius + BombMargin + 1.0f; // with room for cutting a corner
    if (std::ranges::none_of(bombs, [&](Vector2 bomb) { return Distance(bomb, creature) < safeDistance; }))
        way = {creature};
}

Vector2 LevelPilot::Steer(ILevelPlayServices& level)
{
    if (target && way.size() <= 2 && ++framesOnTarget > (targetFlees ? PatienceInAChase : Patience)) {
        if (givenUp.size() == MostGivenUp)
            givenUp.erase(givenUp.begin());
        givenUp.push_back(std::exchange(target, nullptr));
        framesToPlan = 0;
        framesToForgive = FramesOfGrudge;
    }
    if (--framesToForgive == 0)
        givenUp.clear();
    if (--framesToPlan < 0) {
        Plan(level, isDaring ? DaringBombMargin : BombMargin);
        framesToPlan = person ? person->FramesBetweenPlans() : FramesBetweenPlans;
    }
    const Vector2 wanted = Follow(level);
    return person ? person->Act(wanted) : wanted;
}

Vector2 LevelPilot::Follow(ILevelPlayServices& level)
{
    if (way.empty())
        return {};
    if (target && targetFlees && way.size() <= ChaseSteps)
        Chase(level.Hole().Size() * 0.5f);
    const Vector2 hole = OnGround(level.Hole().WorldPosition());
    while (way.size() > 1 && Distance(way.back(), hole) < 0.6f)
        way.pop_back();
    const Vector2 towards = (way.back() - hole) * 2.0f;
    return towards.Length() > 1.0f ? towards.Normalized() : towards;
}

} // namespace Client::Quarlow

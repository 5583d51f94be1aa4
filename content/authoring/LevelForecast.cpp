/*
 * Works out how far the hole can grow in a level, what stays out of its reach and whether the
 * goals can be met. The constructor does it all: it groups the objects that can be approached by
 * id, then goes through the sizes as long as the points suffice and moves each kind from waiting
 * to the stage that opens it. The goals come last because they are judged by what is still waiting
 * and by the counts in reach. The helpers word the reasons.
 */
#include "content/authoring/LevelForecast.h"

#include "content/authoring/Prey.h"
#include "content/authoring/internal/HoleDistances.h"
#include "content/ground/MapPatch.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/SceneObject.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/world/Element.h"
#include "level/world/IElementsDatabase.h"

#include <algorithm>
#include <fmt/format.h>

namespace Client::Quarlow {

using ::Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::GoalData;
using KorvaneModules::Quarlow::LevelObjectData;
using KorvaneModules::Quarlow::LevelType;

namespace {

Vector2 MiddleOf(const LevelObjectData& object, const Element& element)
{
    // The bounds are relative to the element, so their center turns with the object: at (5, 0, 3)
    // with a half turn about y, a center of (1, 0, 0) ends up at (4, 3). The height is dropped.
    const auto rotation = Engine::Quaternion::Euler(object.EulerRotation.ToVector3());
    const Vector3 middle = object.Position.ToVector3() + rotation * element.bounds.center;
    return {middle.x, middle.z};
}

/// What no hole can do, however large.
std::optional<std::string> FaultOfGoal(const std::string& id, const Ref<Element>& element)
{
    // Comes first, since the other checks look into the element.
    if (!element)
        return fmt::format("there is no element \"{}\"", id);
    if (element->GetSceneObject().Find<::Code::Client::Quarlow::MapPatch>())
        return id + " is a patch of ground, which stays where it is";
    if (element->GetSceneObject().Find<LoseLevelOnCollection>())
        return "whoever swallows " + id + " loses";
    if (!Prey::Of(*element))
        return "no hole can take " + id;
    return std::nullopt;
}

std::string WhyOutOfReach(const std::string& id, const Prey& prey, const LevelForecast::Stage& last)
{
    // When both the size level and the width fall short, the size level is the reason given.
    if (prey.smallestSizeLevel > last.sizeLevel)
        return fmt::format(
            "{} needs size {}, but the points only lead to {}", id, prey.smallestSizeLevel, last.sizeLevel);
    return fmt::format(
        "{} needs a hole of {:.2f}, but the points only lead to {:.2f}", id, prey.smallestHole, last.diameter);
}

} // namespace

LevelForecast::LevelForecast(const KorvaneModules::LevelAssetFramework::LevelData& level,
    KorvaneModules::Quarlow::IElementsDatabase& database, const HoleSizesSetup& sizes,
    const SizeBasedScoreSettings& scores)
{
    struct Waiting {
        Stage::Kind kind;
        Prey prey;
    };
    const auto map = level.GetData<KorvaneModules::Quarlow::MapData>();
    auto ways = HoleDistances::OfTheLargest(map->Cells(), {map->HolePosition.X, map->HolePosition.Z}, sizes.levelSize);
    std::vector<Waiting> waiting;
    Engine::OrderedMap<std::string, int> inReach;
    Engine::OrderedSet<std::string> missed;
    for (const auto& object : *level.GetData<KorvaneModules::Quarlow::LevelObjectsData>()->LevelObjects) {
        const Ref<Element> element = database.GetPrefab(object.Id);
        // An unknown id is skipped here; a goal that names it gets its fault from FaultOfGoal
        // below.
        if (!element)
            continue;
        const std::optional<Prey> prey = Prey::Of(*element);
        // What no hole takes or what can't be approached never enters waiting, so it adds no
        // points to any stage. It is noted as missed only if Counts says so.
        if (!prey || !ways.Approach(MiddleOf(object, *element))) {
            if (CompletionistWorldSystem::Counts(*element))
                missed.Add(object.Id);
            continue;
        }
        // Counts what can be approached, whatever its size; the goal amounts are compared with
        // this below.
        ++inReach[object.Id];
        // Objects of one id share an entry: three of them make one with a count of 3, and its
        // points are multiplied by that when it opens.
        const auto known = std::find_if(
            waiting.begin(), waiting.end(), [&](const Waiting& other) { return other.kind.id == object.Id; });
        if (known != waiting.end())
            ++known->kind.count;
        else
            waiting.push_back({{object.Id, 1, Prey::PointsOf(*element, scores)}, *prey});
    }

    int points = 0;
    for (size_t i = 0; i < sizes.levelSize.size(); ++i) {
        Stage& stage = stages.emplace_back();
        stage.sizeLevel = static_cast<int>(i) + 1;
        stage.diameter = sizes.levelSize[i];
        // The condition is asked once for each entry, so adding points inside it is sound. Kinds
        // that fit leave waiting and don't pay again in a later stage.
        std::erase_if(waiting, [&](const Waiting& one) {
            if (!one.prey.Fits(stage.sizeLevel, stage.diameter))
                return false;
            stage.opened.push_back(one.kind);
            points += one.kind.count * one.kind.points;
            return true;
        });
        stage.points = points;
        // The largest size has no next one, so its stage gets no requirement, and
        // nextLevelRequirements may be one entry shorter than levelSize.
        if (i + 1 == sizes.levelSize.size())
            break;
        stage.needed = sizes.nextLevelRequirements[i];
        if (points < stage.needed)
            break;
        // What is left over counts towards the next size. With 12 points and 10 needed, 2 remain;
        // 12 more make 14, and if 15 are needed then, the second stage is the last.
        points -= stage.needed;
    }

    // These didn't fit even the last stage that was reached. The set keeps each id once, also when
    // some of its objects were missed above.
    for (const Waiting& one : waiting)
        missed.Add(one.kind.id);
    outOfReach.assign(missed.begin(), missed.end());

    const std::vector<GoalData>& goals = *level.GetData<KorvaneModules::Quarlow::GoalsData>()->Goals;
    const bool isBonus = level.GetData<KorvaneModules::Quarlow::LevelMetaData>()->Type == LevelType::Bonus;
    // This holds for an empty list of goals too.
    if (!isBonus && std::ranges::none_of(goals, [](const GoalData& goal) { return goal.GoalAmount > 0; }))
        fault = "no goal asks for anything, so it ends as it begins";
    for (const GoalData& goal : goals) {
        const auto left =
            std::find_if(waiting.begin(), waiting.end(), [&](const Waiting& one) { return one.kind.id == goal.Id; });
        // The plainest reason goes first: what no hole can do, then what is still waiting, then
        // too few in reach. With a goal of 5 and 3 in reach, the last one applies.
        const std::optional<std::string> ownFault = FaultOfGoal(goal.Id, database.GetPrefab(goal.Id));
        if (ownFault && (!isBonus || goal.GoalAmount > 0)) // A bonus level's goal only counts up.
            fault = ownFault;
        else if (left != waiting.end())
            fault = WhyOutOfReach(goal.Id, left->prey, stages.back());
        else if (goal.GoalAmount > inReach[goal.Id])
            fault = fmt::format(
                "the goal is {} {}, but the largest hole gets to {}", goal.GoalAmount, goal.Id, inReach[goal.Id]);
    }
}

} // namespace Client::Quarlow

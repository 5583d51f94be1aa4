/*
 * Decides whether a decoded level can be built and played, and words the first fault it meets.
 * Check fetches the records, then tests time, map, objects, goals and, where there are any, the
 * tutorial steps. An empty Fault means that a part passed, so each helper can hand its result
 * straight up. The order matters inside the helpers too: cheap limits on counts and sizes come
 * before the loops and conversions that rely on them.
 */
#include "level/records/LevelChecker.h"

#include "engine/math/Numbers.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/records/TimeData.h"
#include "level/records/TutorialsData.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <limits>

namespace KorvaneModules::Quarlow {

namespace {

using Fault = std::optional<std::string>;

/// Positions further out lose their precision, and at last no longer round to a cell. False for what is no number.
bool IsInReach(SerializableVector3 point)
{
    // A comparison with NaN is false, so a broken coordinate fails here without a test of its own;
    // an infinite length fails as well.
    return point.ToVector3().Length() <= LevelChecker::FurthestPosition;
}

// Bounds the sizes before it asks for the cells, so that Cells() never fills a huge rectangle from
// a bad Width or Height.
Fault CheckMap(const MapData& map)
{
    if (!IsInReach(map.HolePosition))
        return "map: the hole's position is no number or far outside";
    if (!map.Tiles)
        return "map: the list of cells is null";
    // Counted in 64 bits; the limit is 256 * 256 = 65536 cells.
    if (std::ssize(*map.Tiles) > int64_t(LevelChecker::LargestSide) * LevelChecker::LargestSide)
        return fmt::format("map: {} cells, more than the largest map has", map.Tiles->size());
    // Stays at the origin when no cells are listed, because the rectangle then starts there.
    Coord low = {0, 0};
    // Width and Height are tested even when the level lists its own cells.
    std::vector<int64_t> sides = {map.Width, map.Height};
    if (!map.Tiles->empty()) {
        Coord high = low = map.Tiles->front();
        for (const Coord cell : *map.Tiles) {
            low = {std::min(low.x, cell.x), std::min(low.y, cell.y)};
            high = {std::max(high.x, cell.x), std::max(high.y, cell.y)};
        }
        // The span counts both ends: cells from x = -3 to x = 4 make a side of 4 - (-3) + 1 = 8.
        // In 64 bits the difference can't overflow, even between the extremes of int.
        sides.insert(sides.end(), {int64_t(high.x) - low.x + 1, int64_t(high.y) - low.y + 1});
    }
    for (const int64_t side : sides) {
        if (side < LevelChecker::SmallestSide || side > LevelChecker::LargestSide)
            return fmt::format("map: a side of {} cells, allowed are {} to {}", side, LevelChecker::SmallestSide,
                LevelChecker::LargestSide);
    }
    // A level far from the origin would lose the precision of its positions.
    if (std::abs(int64_t(low.x)) > 4 * LevelChecker::LargestSide
        || std::abs(int64_t(low.y)) > 4 * LevelChecker::LargestSide)
        return "map: cells too far from the origin";
    // The hole's height plays no part. IsInReach has passed by now, so both coordinates are finite
    // and fit an int.
    const Coord start = {Engine::FloorToInt(map.HolePosition.X), Engine::FloorToInt(map.HolePosition.Z)};
    if (const std::vector<Coord> cells = map.Cells(); std::ranges::find(cells, start) == cells.end())
        return "map: the hole starts where there is no ground";
    return std::nullopt;
}

Fault CheckObject(const LevelObjectData& object)
{
    if (!IsInReach(object.Position) || !object.EulerRotation.ToVector3().IsFinite())
        return fmt::format("object \"{}\": position or rotation is no number or far outside", object.Id);
    if (!object.ComponentDatas)
        return std::nullopt;
    // Written as a negated range so that NaN counts as bad too. The upper limit is a diameter, 2 *
    // 100 = 200.
    const auto isBadLength = [](float length) {
        return !(length >= 0.0f && length <= 2.0f * LevelChecker::LargestPatchRadius);
    };
    for (const Ref<LevelObjectComponentData>& component : *object.ComponentDatas) {
        const auto circle = Engine::Cast<CircleMapPatchData>(component);
        const auto rectangle = Engine::Cast<RectMapPatchData>(component);
        // A null entry is a fault as well. The radius is doubled to be measured like a rectangle's
        // side: radius 100 gives 200 and just passes, radius 101 gives 202 and fails.
        if (!component || (circle && isBadLength(2.0f * circle->radius))
            || (rectangle && (isBadLength(rectangle->width) || isBadLength(rectangle->depth))))
            return fmt::format("object \"{}\": a ground patch of impossible size", object.Id);
    }
    return std::nullopt;
}

/// The meshes of discs grow with their area.
float DiscArea(const LevelObjectData& object)
{
    if (!object.ComponentDatas)
        return 0.0f;
    float area = 0.0f;
    for (const Ref<LevelObjectComponentData>& component : *object.ComponentDatas) {
        if (const auto circle = Engine::Cast<CircleMapPatchData>(component))
            area += Engine::Pi * circle->radius * circle->radius;
    }
    return area;
}

// Serves the level's own objects and the masking objects of a tutorial step. Each list is measured
// against the full limits by itself.
Fault CheckObjects(const std::optional<std::vector<LevelObjectData>>& objects)
{
    if (!objects)
        return "objects: the list is null";
    if (objects->size() > LevelChecker::MostObjects)
        return fmt::format("objects: {}, at most {} are allowed", objects->size(), LevelChecker::MostObjects);
    float discArea = 0.0f;
    for (const LevelObjectData& object : *objects) {
        if (Fault fault = CheckObject(object))
            return fault;
        // Added after CheckObject has passed, so the radii are finite and at most 100 here. The
        // largest disc has about 31416 square units and the limit is 262144: eight of them pass,
        // nine don't.
        discArea += DiscArea(object);
    }
    if (discArea > LevelChecker::LargestDiscArea)
        return "objects: the round ground patches cover the largest map several times";
    return std::nullopt;
}

Fault CheckGoals(const GoalsData& goals, LevelType type)
{
    if (!goals.Goals)
        return "goals: the list is null";
    OrderedSet<std::string> ids;
    int64_t wanted = 0;
    for (const GoalData& goal : *goals.Goals) {
        if (!ids.Add(goal.Id))
            return fmt::format("goals: \"{}\" stands there twice", goal.Id);
        // Negative amounts count as 0, so they can't hide an excessive sum. Two goals of
        // 2000000000 make 4000000000, which 64 bits hold but an int doesn't.
        wanted += std::max(goal.GoalAmount, 0);
    }
    if (wanted > std::numeric_limits<int>::max()) // Reports add up what is left of them.
        return fmt::format("goals: {} things are more than anybody can count", wanted);
    // A normal level may have no goals at all.
    if (type == LevelType::Bonus && ids.IsEmpty())
        return "goals: a bonus level needs one";
    return std::nullopt;
}

} // namespace

Fault LevelChecker::Check(const LevelAssetFramework::LevelData* level)
{
    if (!level)
        return "the level can't be read";
    const auto map = level->GetData<MapData>();
    const auto meta = level->GetData<LevelMetaData>();
    const auto objects = level->GetData<LevelObjectsData>();
    const auto goals = level->GetData<GoalsData>();
    const auto time = level->GetData<TimeData>();
    // Tutorials are left out of this test because a level may do without them.
    if (!map || !meta || !objects || !goals || !time)
        return "one of the records map, meta, los, goals and time is missing";

    // Zero fails as well; 1 second is the least that passes.
    if (time->TimeInSeconds <= 0)
        return fmt::format("time: {} seconds, it has to be above 0", time->TimeInSeconds);
    if (Fault fault = CheckMap(*map))
        return fault;
    if (Fault fault = CheckObjects(objects->LevelObjects))
        return fault;
    if (Fault fault = CheckGoals(*goals, meta->Type))
        return fault;
    if (const auto tutorials = level->GetData<TutorialsData>()) {
        if (!tutorials->Steps)
            return "tutorials: the list is null";
        for (const TutorialStepData& step : *tutorials->Steps) {
            // A null list of masking objects is a fault, an empty one passes.
            if (Fault fault = CheckObjects(step.MaskingObjects))
                return fault;
        }
    }
    return std::nullopt;
}

} // namespace KorvaneModules::Quarlow

/*
 * Counts down the time of each agent and, when it is up, searches a path for it in a walkability
 * array that all agents share. The array is refreshed from the occupied cells at most once per
 * update, then opened at the agent's own cells and closed again before the next agent's turn.
 * Start and target move to free cells, and the path between them is searched, smoothed and stored
 * as points.
 */
#include "content/grid/PathingSystem.h"

#include <algorithm>

namespace Client {

using namespace Simulation::GridPathfinder;

namespace {

constexpr int FurthestDetour = 10; // rings of cells round a blocked start or target
constexpr int MostIterations = 5000;

} // namespace

// The size of the map is taken once, here. The index of each cell has to stay below width times
// height.
PathingSystem::PathingSystem(EntityWorld& world)
    : map(world.maps.At(world.MapEntity()))
    , walkability(static_cast<size_t>(map.Width * map.Height))
{
}

void PathingSystem::Update(EntityWorld& world)
{
    bool isWalkabilityCurrent = false; // In most frames nobody needs it.
    for (auto& [agent, data] : world.agents) {
        data.TimeRemainingToNextPathCalculation -= world.DeltaTime();
        if (data.TimeRemainingToNextPathCalculation > 0.0f)
            continue;
        data.TimeRemainingToNextPathCalculation = TIME_BETWEEN_PATH_CALCULATIONS;
        // Counted before the search, so an agent that keeps its old path is also told of a
        // calculation.
        ++data.AmountOfPathsCalculated;
        if (!std::exchange(isWalkabilityCurrent, true))
            UpdateWalkability(world);

        const std::vector<size_t> ownCells = MakeAgentCellsTemporarilyWalkable(world, agent);
        const std::optional<Coord> start = FindWalkableNodeInProximity(data.StartPosition);
        const std::optional<Coord> end = FindWalkableNodeInProximity(data.TargetPosition);
        if (start && end)
            world.paths.Set(agent, FindPath(*start, *end));
        MakeCellsUnwalkableAgain(ownCells);
    }
}

void PathingSystem::UpdateWalkability(EntityWorld& world)
{
    for (const auto& [cell, data] : world.cells)
        walkability[static_cast<size_t>(data.Index)] = world.occupyingElements.At(cell).empty();
}

std::vector<size_t> PathingSystem::MakeAgentCellsTemporarilyWalkable(EntityWorld& world, Entity agent)
{
    std::vector<size_t> indexes;
    for (const auto [cell] : world.occupiedCells.At(agent)) {
        const bool isAlone = std::ranges::all_of(world.occupyingElements.At(cell),
            [agent](OccupyingElementBufferData entry) { return entry.OccupyingEntity == agent; });
        // A cell shared with another element stays blocked. emplace_back returns the new entry, so
        // the index is noted and used in one go.
        if (isAlone)
            walkability[indexes.emplace_back(static_cast<size_t>(world.cells.At(cell).Index))] = true;
    }
    return indexes;
}

void PathingSystem::MakeCellsUnwalkableAgain(const std::vector<size_t>& indexes)
{
    for (const size_t index : indexes)
        walkability[index] = false;
}

std::optional<Coord> PathingSystem::FindWalkableNodeInProximity(Vector2 position) const
{
    const Coord cell = RequiredExtensions::FloorToInt(position);
    // Brought inside the map first, so that the rings start at its edge: with a width of 20, an x
    // of 25 becomes 19 and one of -4 becomes 0.
    const Coord inMap = {std::max(std::min(cell.x, map.Width - 1), 0), std::max(std::min(cell.y, map.Height - 1), 0)};
    CellFinder finder = {walkability, map.Width, map.Height, inMap, FurthestDetour};
    finder.Execute();
    return finder.WasFound ? std::optional(finder.CellFound) : std::nullopt;
}

std::vector<PathPositionBufferData> PathingSystem::FindPath(Coord start, Coord end) const
{
    FindPathJob search = {.DimX = map.Width,
        .DimY = map.Height,
        .Iterations = MostIterations,
        .NeighborCount = static_cast<int>(neighbours.size()),
        .Walkability = walkability,
        .PathRequest = {start, end, true, true},
        .Neighbors = neighbours};
    // Even with both fallbacks on, an agent that is walled in gets an empty path, which then
    // replaces its old one.
    search.Execute();
    PathSmoother smoother = {map.Width, search.CellsCrossed, walkability};
    smoother.Execute();

    std::vector<PathPositionBufferData> path;
    // Cell (3, 7) becomes the point (3.5, 7.5).
    for (const Coord cell : smoother.SmoothedCells)
        path.push_back({cell.ToVector2() + Vector2::One * 0.5f});
    // Both jobs keep the goal in front, while readers of the path expect the start there.
    std::ranges::reverse(path);
    return path;
}

} // namespace Client

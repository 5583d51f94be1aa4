/*
 * Finds ways over a grid in three separate jobs: one searches a path, one looks for a free cell
 * near a given one, and one straightens a path. The search pushes the cells it reaches to a heap
 * and expands the one that promises the least total cost, until it stands on the goal or gives up;
 * then it follows the noted predecessors back. All three index the walkability array row by row,
 * so the width they are given has to be that of the array.
 */
#include "content/grid/PathJobs.h"

#include "engine/math/Numbers.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

namespace Simulation::GridPathfinder {

namespace {

constexpr int StraightStep = 10;
constexpr int DiagonalStep = 14;

int Sign(int value)
{
    return (value > 0) - (value < 0);
}

} // namespace

void RequiredExtensions::Reverse(std::vector<Engine::Vector3>& points)
{
    std::ranges::reverse(points);
}

Coord RequiredExtensions::FloorToInt(Engine::Vector2 point)
{
    return {Engine::FloorToInt(point.x), Engine::FloorToInt(point.y)};
}

Neighbour::Neighbour(int x, int y)
    : Distance(x != 0 && y != 0 ? DiagonalStep : StraightStep)
    , Offset{x, y}
{
    if (x < -1 || x > 1)
        throw std::out_of_range("Parameter x cannot have a magnitude larger than one");
    if (y < -1 || y > 1)
        throw std::out_of_range("Parameter y cannot have a magnitude larger than one");
    if (x == 0 && y == 0)
        throw std::invalid_argument("Paramters x and y cannot both be zero");
}

// Lives for one search. Both vectors are indexed by GetIndex; 0 can mean unreached because each
// step costs at least 10.
struct FindPathJob::InstanceStash {
    Coord Start;
    Coord Goal; // moved when the search gives up
    std::vector<int> CostSoFar; // 0: not reached yet
    std::vector<Coord> CameFrom;
    NativeMinHeap OpenSet;
};

void FindPathJob::Execute()
{
    CellsCrossed.clear();
    if (PathRequest.start == PathRequest.end) {
        CellsCrossed = {PathRequest.end};
        return;
    }
    // Only the start is checked. A goal outside the grid is never reached, so the search ends at
    // the best cell or without a path.
    if (!IsInGrid(PathRequest.start))
        throw std::out_of_range("A path can't start outside the grid, at " + PathRequest.start.ToString());

    const auto cells = static_cast<size_t>(DimX * DimY);
    // Each expansion pushes at most one node per neighbour, and the start takes one more slot: 8
    // neighbours and 5000 iterations make at most 40001 pushes for 40008 slots. It is declared
    // before the stash because the slice in there uses its memory.
    const NativeMinHeap heap(static_cast<int>(Neighbors.size()) * (1 + Iterations), Allocator::Temp);
    InstanceStash stash = {PathRequest.start, PathRequest.end, std::vector<int>(cells), std::vector<Coord>(cells),
        heap.Slice(0, NeighborCount * (1 + Iterations))};
    if (ProcessPath(stash))
        ReconstructCellPath(stash);
}

// From (0, 0) to (3, 1) this gives 40, though one diagonal and two straight steps cost 34.
int FindPathJob::H(Coord a, Coord b)
{
    return StraightStep * (std::abs(a.x - b.x) + std::abs(a.y - b.y));
}

bool FindPathJob::ProcessPath(InstanceStash& stash) const
{
    const auto wholeWay = static_cast<float>(H(stash.Start, stash.Goal));
    MinHeapNode best = {stash.Start, wholeWay, wholeWay};
    // Makes the best cell the goal, so that ReconstructCellPath needs no second case. When the
    // start itself is the best cell, there is no path.
    const auto settleForBest = [&](bool isAllowed) {
        stash.Goal = best.Position;
        return isAllowed && best.Position != stash.Start;
    };

    stash.OpenSet.Push(best);
    for (int budget = Iterations; stash.OpenSet.HasNext(); --budget) {
        const MinHeapNode node = stash.OpenSet.Pop();
        if (node.DistanceToGoal < best.DistanceToGoal)
            best = node;
        // Asked before the budget, so a goal that is popped right after the last allowed expansion
        // still counts.
        if (node.Position == stash.Goal)
            return true;
        if (budget == 0)
            return settleForBest(PathRequest.NavigateToBestIfIncomplete);
        Expand(stash, node.Position);
    }
    return settleForBest(PathRequest.NavigateToNearestIfBlocked);
}

void FindPathJob::Expand(InstanceStash& stash, Coord cell) const
{
    // Read from the table, because a cell that was reached again more cheaply waits in the heap
    // twice. Its older entry then finds nothing to improve, but still uses up an iteration.
    const int costHere = stash.CostSoFar[static_cast<size_t>(GetIndex(cell))];
    for (const Neighbour& neighbour : Neighbors) {
        const Coord next = cell + neighbour.Offset;
        if (!IsInGrid(next))
            continue;
        const auto index = static_cast<size_t>(GetIndex(next));
        const int cost = costHere + neighbour.Distance;
        // The start has cost 0 and so looks unreached. It may be given a predecessor, which
        // ReconstructCellPath doesn't read because it stops there.
        if (!Walkability[index] || (stash.CostSoFar[index] > 0 && cost >= stash.CostSoFar[index]))
            continue;
        stash.CostSoFar[index] = cost;
        stash.CameFrom[index] = cell;
        const int toGoal = H(next, stash.Goal);
        stash.OpenSet.Push({next, static_cast<float>(cost + toGoal), static_cast<float>(toGoal)});
    }
}

void FindPathJob::ReconstructCellPath(const InstanceStash& stash)
{
    CellsCrossed = {stash.Goal};
    while (CellsCrossed.back() != stash.Start)
        CellsCrossed.push_back(stash.CameFrom[static_cast<size_t>(GetIndex(CellsCrossed.back()))]);
}

void CellFinder::Execute()
{
    const std::optional<Coord> found = Find(MaxDistanceFromCenter);
    WasFound = found.has_value();
    CellFound = found.value_or(Nowhere);
}

std::optional<Coord> CellFinder::Find(int maxDistance) const
{
    if (IsCellValid(StartingCell))
        return StartingCell;
    for (int radius = 1; radius <= maxDistance; ++radius) {
        if (const std::optional<Coord> found = TrySearchInSingleRing(StartingCell, radius))
            return found;
    }
    return std::nullopt;
}

bool CellFinder::IsCellValid(Coord cell) const
{
    return cell.x >= 0 && cell.y >= 0 && cell.x < Width && cell.y < Height
        && Walkability[static_cast<size_t>(PathfindingExtensions::ToGridIndex(cell, Width))];
}

std::optional<Coord> CellFinder::TrySearchInSingleRing(Coord center, int radius) const
{
    if (radius <= 0)
        throw std::invalid_argument("Can't search at less than 1 distance away.");
    const int r = radius;
    // The first valid cell wins, so this order is the preference. A radius of 2 gives 4 cells
    // straight ahead, 8 between and 4 corners, 16 in all.
    std::vector<Coord> ring = {{0, r}, {0, -r}, {-r, 0}, {r, 0}};
    for (int i = 1; i < r; ++i)
        ring.insert(ring.end(), {{i, r}, {-i, r}, {i, -r}, {-i, -r}, {-r, i}, {-r, -i}, {r, i}, {r, -i}});
    ring.insert(ring.end(), {{-r, r}, {r, r}, {-r, -r}, {r, -r}});
    for (const Coord offset : ring) {
        if (IsCellValid(center + offset))
            return center + offset;
    }
    return std::nullopt;
}

void PathSmoother::Execute()
{
    SmoothedCells.clear();
    if (CellsCrossed.empty())
        return;
    SmoothedCells.push_back(CellsCrossed.front());
    for (size_t i = 0; i + 1 < CellsCrossed.size(); ++i) {
        const Coord anchor = SmoothedCells.back();
        // Keeps a cell as soon as the one after it can't be seen from the last kept one. For A, B,
        // C, D with a block between A and C, B is kept, and the next line runs from B to D.
        if (BresenhamLinecast(anchor.x, anchor.y, CellsCrossed[i + 1].x, CellsCrossed[i + 1].y))
            SmoothedCells.push_back(CellsCrossed[i]);
    }
    SmoothedCells.push_back(CellsCrossed.back());
}

bool PathSmoother::BresenhamLinecast(int x0, int y0, int x1, int y1) const
{
    const Coord way = {x1 - x0, y1 - y0};
    const Coord across = {Sign(way.x), Sign(way.y)};
    const Coord along = std::abs(way.y) >= std::abs(way.x) ? Coord{0, across.y} : Coord{across.x, 0};
    const int longest = std::max(std::abs(way.x), std::abs(way.y));
    const int shortest = std::min(std::abs(way.x), std::abs(way.y));

    Coord cell = {x0, y0};
    // From (0, 0) to (4, 1) it starts at 2, and the line visits (0, 0), (1, 0), (2, 1), (3, 1) and
    // (4, 1). Cells aren't checked against the grid, so both ends have to lie inside; the move
    // after the last test is never read.
    int numerator = longest / 2;
    for (int step = 0; step <= longest; ++step) {
        if (!Walkability[static_cast<size_t>(GetIndex(cell.x, cell.y))])
            return true;
        numerator += shortest;
        if (numerator >= longest) {
            numerator -= longest;
            cell = cell + across;
        } else {
            cell = cell + along;
        }
    }
    return false;
}

} // namespace Simulation::GridPathfinder

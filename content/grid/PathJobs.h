#pragma once

#include "content/grid/NativeMinHeap.h"

#include <optional>
#include <span>
#include <vector>

// Path finding over plain arrays. A job is filled in, executed, and then read.

namespace Simulation::GridPathfinder {

/// One for each cell, row by row; not 0 where one may walk.
using WalkabilityGrid = std::span<const uint8_t>;

class PathfindingExtensions {
public:
    static int ToGridIndex(Coord cell, int gridWidth) { return cell.y * gridWidth + cell.x; }
};

class RequiredExtensions {
public:
    static void Reverse(std::vector<Engine::Vector3>& points);
    static Coord FloorToInt(Engine::Vector2 point);
};

struct PathRequest {
    Coord start;
    Coord end;
    /// When no way leads there, to the cell that came nearest.
    bool NavigateToNearestIfBlocked = false;
    /// The same when the search runs out of iterations.
    bool NavigateToBestIfIncomplete = false;
};

/// A step to one of the eight cells around.
struct Neighbour {
    Neighbour(int x, int y);

    int Distance; // 10 along an axis, 14 across
    Coord Offset;
};

/// A* that hurries: its estimate is too high for diagonal ways, so the path is short but not always the shortest. It
/// squeezes diagonally between two blocked cells.
struct FindPathJob {
    int DimX = 0;
    int DimY = 0;
    /// How many cells it may expand.
    int Iterations = 0;
    int NeighborCount = 0;
    WalkabilityGrid Walkability;
    GridPathfinder::PathRequest PathRequest;
    /// Their order decides ties.
    std::span<const Neighbour> Neighbors;
    /// The result, from the goal back to the start; empty when there is no path.
    std::vector<Coord> CellsCrossed;

    /// Throws for a start outside the grid.
    void Execute();

    static int H(Coord a, Coord b);
    int GetIndex(Coord cell) const { return PathfindingExtensions::ToGridIndex(cell, DimX); }

private:
    struct InstanceStash;

    bool IsInGrid(Coord cell) const { return cell.x >= 0 && cell.y >= 0 && cell.x < DimX && cell.y < DimY; }
    bool ProcessPath(InstanceStash& stash) const;
    void Expand(InstanceStash& stash, Coord cell) const;
    void ReconstructCellPath(const InstanceStash& stash);
};

/// The nearest walkable cell, ring by ring; in each ring those straight ahead and aside come before the corners.
struct CellFinder {
    static constexpr Coord Nowhere = {-1, -1};

    WalkabilityGrid Walkability;
    int Width = 0;
    int Height = 0;
    Coord StartingCell;
    int MaxDistanceFromCenter = 0;
    Coord CellFound = Nowhere;
    bool WasFound = false;

    void Execute();

    std::optional<Coord> Find(int maxDistance) const;
    /// Inside the grid, and walkable.
    bool IsCellValid(Coord cell) const;
    /// Throws for a radius below 1.
    std::optional<Coord> TrySearchInSingleRing(Coord center, int radius) const;
};

/// Drops the cells of a path that a straight line can skip.
struct PathSmoother {
    int DimX = 0;
    std::span<const Coord> CellsCrossed;
    WalkabilityGrid Walkability;
    /// The result, in the same direction. It has both ends, also when they are the same.
    std::vector<Coord> SmoothedCells;

    void Execute();

    /// True when a blocked cell lies on the line, its ends included.
    bool BresenhamLinecast(int x0, int y0, int x1, int y1) const;
    int GetIndex(int x, int y) const { return PathfindingExtensions::ToGridIndex({x, y}, DimX); }
};

} // namespace Simulation::GridPathfinder

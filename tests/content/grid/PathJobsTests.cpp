/*
 * Runs the grid path jobs directly on small drawn mazes, without a world or a host. A maze hands
 * its cells to the path search, and the smoother takes the search's result as its input; both list
 * cells from the goal back to the start. The free-cell finder and the heap are checked on their
 * own.
 */
#include "content/grid/PathJobs.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Simulation::GridPathfinder;
using testing::ElementsAre;

namespace {

const Neighbour Around[] = {{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}};

/// Rows from y = 0 on; "#" is blocked.
struct Maze {
    // The first row sets the width, so there must be one and the others must be as long: the cell
    // {x, y} lies at y * width + x, and 1 means free.
    explicit Maze(const std::vector<std::string>& rows)
        : width(static_cast<int>(rows[0].size()))
        , height(static_cast<int>(rows.size()))
    {
        for (const std::string& row : rows) {
            for (const char cell : row)
                cells.push_back(cell != '#');
        }
    }
    std::vector<Coord> Path(PathRequest request, int iterations = 1000) const
    {
        FindPathJob job = {width, height, iterations, 8, cells, request, Around};
        job.Execute();
        return job.CellsCrossed;
    }
    std::vector<Coord> Smoothed(const std::vector<Coord>& path) const
    {
        PathSmoother smoother = {width, path, cells};
        smoother.Execute();
        return smoother.SmoothedCells;
    }

    int width;
    int height;
    std::vector<uint8_t> cells;
};

} // namespace

TEST(GridPath, LeadsRoundWallsFromTheGoalBackAndIsSmoothedToItsBends)
{
    const Maze maze({
        "..#....",
        "..#....",
        ".......",
    });
    EXPECT_THAT(maze.Path({{3, 0}, {6, 0}}), ElementsAre(Coord{6, 0}, Coord{5, 0}, Coord{4, 0}, Coord{3, 0}));
    EXPECT_THAT(maze.Smoothed(maze.Path({{3, 0}, {6, 0}})), ElementsAre(Coord{6, 0}, Coord{3, 0}));
    // The only opening in the wall is in row 2, so a single bend remains at {2, 2}.
    EXPECT_THAT(maze.Smoothed(maze.Path({{0, 0}, {4, 0}})), ElementsAre(Coord{4, 0}, Coord{2, 2}, Coord{0, 0}));
    // The cell is a wall, but start and goal are the same, so the path is that one cell.
    EXPECT_THAT(maze.Path({{2, 0}, {2, 0}}), ElementsAre(Coord{2, 0}));
    EXPECT_EQ(Maze({".#", "#."}).Path({{0, 0}, {1, 1}}).size(), 2u) << "It squeezes through diagonally.";
}

TEST(GridPath, SettlesForTheNearestCellOnlyWhenItMay)
{
    const Maze maze({"....#.."});
    // The third value lets a path end at the nearest cell when the goal cannot be reached, the
    // fourth when the iterations run out. Neither stands in for the other.
    EXPECT_TRUE(maze.Path({{0, 0}, {6, 0}, false, true}).empty());
    EXPECT_EQ(maze.Path({{0, 0}, {6, 0}, true, false}).at(0), (Coord{3, 0}));
    EXPECT_TRUE(maze.Path({{3, 0}, {6, 0}, true, true}).empty()) << "It is as near as it gets.";
    EXPECT_TRUE(maze.Path({{0, 0}, {3, 0}, true, false}, 2).empty());
    EXPECT_EQ(maze.Path({{0, 0}, {3, 0}, false, true}, 2).at(0), (Coord{2, 0}));
}

TEST(GridPath, AFreeCellIsLookedForRingByRingAndOnlyInsideTheGrid)
{
    std::vector<uint8_t> cells(9, true);
    std::vector<Coord> order;
    CellFinder finder = {cells, 3, 3, {1, 1}, 5};
    // Each cell found is blocked before the next search, so the loop visits all nine in order of
    // preference and ends when none is left: the middle, its straight neighbours, then the
    // corners.
    for (finder.Execute(); finder.WasFound; finder.Execute()) {
        order.push_back(finder.CellFound);
        cells[static_cast<size_t>(PathfindingExtensions::ToGridIndex(finder.CellFound, 3))] = false;
    }
    EXPECT_EQ(order, (std::vector<Coord>{{1, 1}, {1, 2}, {1, 0}, {0, 1}, {2, 1}, {0, 2}, {2, 2}, {0, 0}, {2, 0}}));
    EXPECT_EQ(finder.CellFound, CellFinder::Nowhere);
    EXPECT_THROW(finder.TrySearchInSingleRing({1, 1}, 0), std::invalid_argument);
}

TEST(NativeMinHeap, GivesTheCheapestFirstAndRaisesAnErrorWhenFullOrEmpty)
{
    const NativeMinHeap whole(10, Allocator::Temp);
    NativeMinHeap heap = whole.Slice(2, 4);
    int number = 0;
    for (const float cost : {5.0f, 3.0f, 5.0f, 3.0f})
        heap.Push({{number++, 0}, cost});
    EXPECT_THROW(heap.Push({}), std::length_error);
    std::vector<int> order;
    while (heap.HasNext())
        order.push_back(heap.Pop().Position.x);
    // Equal costs come out in the order they went in: 1 before 3 at cost 3, then 0 before 2 at
    // cost 5.
    EXPECT_THAT(order, ElementsAre(1, 3, 0, 2));
    EXPECT_THROW(heap.Pop(), std::out_of_range);

    EXPECT_THROW(NativeMinHeap(1, Allocator::None), std::invalid_argument);
    EXPECT_THROW(NativeMinHeap(-1, Allocator::Temp), std::out_of_range);
    EXPECT_THROW(NativeMinHeap(INT32_MAX, Allocator::Temp), std::out_of_range);
    EXPECT_THROW(Neighbour(0, 0), std::invalid_argument);
    EXPECT_THROW(Neighbour(0, 2), std::out_of_range);
}

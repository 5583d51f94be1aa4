/*
 * Chooses an item index for a grid cell from the cell's position, the group's counts and its
 * number of ids. The patterns keep no state of their own, so the same cell of the same group gives
 * the same index.
 */
#include "content/authoring/groups/GridPatterns.h"

#include "content/authoring/groups/GridGroup.h"
#include "content/authoring/groups/PlacementUtility.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace LevelEditing {

int GridPatternBevel::GetItemIndex(const GridGroup& group, int x, int, int z) const
{
    // Steps to the nearest edge: on 5 by 5 cells, (1, 3) gives 1 and the middle (2, 2) gives 2.
    const int toEdge = std::min({x, group.numX - 1 - x, z, group.numZ - 1 - z});
    return PlacementUtility::Cycle(toEdge, group.NumUniqueItems());
}

int GridPatternCheckered::GetItemIndex(const GridGroup& group, int x, int, int z) const
{
    // Cells on a diagonal share a sum, while direct neighbours differ by one.
    return PlacementUtility::Cycle(x + z, group.NumUniqueItems());
}

int GridPatternTopDressing::GetItemIndex(const GridGroup& group, int, int y, int) const
{
    // Counts down from the top. With 3 ids and 4 layers, y = 3 gives 2, y = 2 gives 1, and the
    // layers below give 0, where the outer limit stops the index from going negative.
    return std::max(group.NumUniqueItems() - std::max(group.numY - y, 1), 0);
}

void GridPatternBase::Describe(TypeDescription<GridPatternBase>& type)
{
    type.Is<Engine::DataAsset>();
}

void GridPatternBevel::Describe(TypeDescription<GridPatternBevel>& type)
{
    type.Is<GridPatternBase>();
}

void GridPatternCheckered::Describe(TypeDescription<GridPatternCheckered>& type)
{
    type.Is<GridPatternBase>();
}

void GridPatternTopDressing::Describe(TypeDescription<GridPatternTopDressing>& type)
{
    type.Is<GridPatternBase>();
}

} // namespace LevelEditing

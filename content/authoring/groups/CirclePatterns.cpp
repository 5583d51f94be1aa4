/*
 * Chooses the item index for each place in a disc, either one index for a whole ring or a mix that
 * moves on with every item. Each pattern also names the indexes that may occur on a ring, which
 * must agree with what it then hands out.
 */
#include "content/authoring/groups/CirclePatterns.h"

#include "content/authoring/groups/PlacementUtility.h"
#include "content/authoring/groups/SuperCircleGroup.h"
#include "engine/types/TypeDescription.h"

#include <numeric>

namespace LevelEditing {

std::vector<int> CirclePatternByRing::GetPossibleIdIndexesOnRing(const SuperCircleGroup& group, int ring) const
{
    // The item number plays no part in this pattern, so 0 stands for the whole ring.
    return {GetItemIndexInRing(group, ring, 0)};
}

int CirclePatternByRing::GetItemIndexInRing(const SuperCircleGroup& group, int ring, int) const
{
    return PlacementUtility::Cycle(ring, group.NumUniqueItems());
}

std::vector<int> CirclePatternAlternating::GetPossibleIdIndexesOnRing(const SuperCircleGroup& group, int) const
{
    std::vector<int> all(static_cast<size_t>(group.NumUniqueItems()));
    std::iota(all.begin(), all.end(), 0);
    return all;
}

int CirclePatternAlternating::GetItemIndexInRing(const SuperCircleGroup& group, int ring, int itemNumber) const
{
    // With two ids, ring 0 runs 0, 1, 0, 1 and ring 1 runs 1, 0, 1, 0, so neighbouring rings start
    // with different kinds.
    return PlacementUtility::Cycle(ring + itemNumber, group.NumUniqueItems());
}

void CirclePatternBase::Describe(TypeDescription<CirclePatternBase>& type)
{
    type.Is<Engine::DataAsset, ICirclePattern>();
}

void CirclePatternByRing::Describe(TypeDescription<CirclePatternByRing>& type)
{
    type.Is<CirclePatternBase>();
}

void CirclePatternAlternating::Describe(TypeDescription<CirclePatternAlternating>& type)
{
    type.Is<CirclePatternBase>();
}

} // namespace LevelEditing

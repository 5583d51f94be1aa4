#pragma once

#include "content/authoring/groups/Placement.h"

namespace LevelEditing {

/// The arithmetic of rings.
class PlacementUtility {
public:
    /// Evenly, from +x towards +z, each with its own x pointing outwards. A single one stands in the middle.
    static Placements PlacementsOnRing(int numberOfItems, float ringRadius);
    /// The radius at which neighbours touch.
    static float CalculateSmallestRingRadius(int numberOfItems, float itemWidth);
    static int CalculateMostItemsToFitOnRing(float ringRadius, float itemWidth);

    /// Puts the middle of the item's box over the placement, and its bottom at that height.
    static Placement StandOn(Placement placement, int itemIndex, const Box& itemBounds, float height = 0.0f);
    /// 0, 1, ..., count - 1, 0, 1, ...; `number` itself when there is nothing to go round.
    static int Cycle(int number, int count) { return count == 0 ? number : number % count; }
};

} // namespace LevelEditing

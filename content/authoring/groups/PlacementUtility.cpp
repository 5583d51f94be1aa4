/*
 * Works out slots on a ring, converts between ring radius and item count, and stands items on a
 * given height.
 */
#include "content/authoring/groups/PlacementUtility.h"

#include "engine/math/Numbers.h"

#include <cmath>

namespace LevelEditing {

namespace {

float AngleBetweenNeighbours(int numberOfItems)
{
    return 2.0f * Engine::Pi / static_cast<float>(numberOfItems);
}

} // namespace

Placements PlacementUtility::PlacementsOnRing(int numberOfItems, float ringRadius)
{
    // A lone item goes in the middle, whatever the radius.
    if (numberOfItems == 1) {
        co_yield {};
        co_return;
    }
    for (int i = 0; i < numberOfItems; ++i) {
        const float angle = AngleBetweenNeighbours(numberOfItems) * static_cast<float>(i);
        // The negative angle turns the item's x axis outwards.
        co_yield {0, {ringRadius * std::cos(angle), 0.0f, ringRadius * std::sin(angle)},
            Quaternion::AngleAxis(-angle * Engine::RadiansToDegrees, Vector3::Up)};
    }
}

float PlacementUtility::CalculateSmallestRingRadius(int numberOfItems, float itemWidth)
{
    // Neighbours' middles are one item width apart: 6 items of width 1 need a radius of 1.
    return itemWidth * 0.5f / std::sin(AngleBetweenNeighbours(numberOfItems) * 0.5f);
}

int PlacementUtility::CalculateMostItemsToFitOnRing(float ringRadius, float itemWidth)
{
    const float half = itemWidth * 0.5f;
    // Keeps the arcsine's argument within 1 and the divisor above zero.
    if (ringRadius < half || ringRadius <= 0.0f || half <= 0.0f)
        return 0;
    if (Engine::Approximately(ringRadius, half))
        return 1;
    return Engine::FloorToInt(Engine::Pi / std::asin(half / ringRadius));
}

Placement PlacementUtility::StandOn(Placement placement, int itemIndex, const Box& itemBounds, float height)
{
    placement.SetIndex(itemIndex);
    placement.AddPosition(Vector3::Up * (height + itemBounds.extents.y));
    // Turned with the item, so that the box's middle lands on the slot.
    placement.AddPosition(-(placement.localRotation * itemBounds.center));
    return placement;
}

} // namespace LevelEditing

/*
 * Fills a disc with concentric rings of items and repeats the result upwards in layers.
 * GetPlacements measures the item boxes as the base rotation turns them, then draws ground
 * placements from one of two ring generators, one working from the rim and one from the middle.
 * For each ring the pattern names the items that may occur there, whose widest box sets the ring's
 * room, and later picks the item for each place. FillRing joins the two and stands the items on
 * the ground.
 */
#include "content/authoring/groups/SuperCircleGroup.h"

#include "content/authoring/groups/PlacementUtility.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BoundsExtensions.h"

#include <algorithm>

namespace LevelEditing {

using KorvaneModules::Quarlow::BoundsExtensions;

std::vector<int> SuperCircleGroup::DefaultCirclePattern::GetPossibleIdIndexesOnRing(
    const SuperCircleGroup& group, int ring) const
{
    return {GetItemIndexInRing(group, ring, 0)};
}

int SuperCircleGroup::DefaultCirclePattern::GetItemIndexInRing(const SuperCircleGroup& group, int ring, int) const
{
    // Three items give rings 0, 1, 2, 3 the indexes 0, 1, 2, 2. Without items the minimum is -1,
    // which the outer maximum raises to 0.
    return std::max(std::min(ring, group.NumUniqueItems() - 1), 0);
}

SuperCircleGroup& SuperCircleGroup::CreateInScene(ElementId id, Vector3 position)
{
    SuperCircleGroup& group = CreateGroupInScene<SuperCircleGroup>("SUPER CIRCLE", std::move(id), position);
    group.radius = 5.0f;
    return group;
}

SuperCircleGroup& SuperCircleGroup::CreateInSceneAsSingle(ElementId id, Vector3 position, float itemRadius)
{
    SuperCircleGroup& group = CreateInScene(std::move(id), position);
    group.radius = itemRadius;
    // An item whose radius equals the group's needs all the room: the default padding of 0.1 would
    // make the first ring's radius -0.1, and nothing would be placed.
    group.padding = 0.0f;
    return group;
}

Placements SuperCircleGroup::GetPlacements()
{
    if (layers <= 0)
        co_return;
    const Quaternion baseRotation = BaseRotation();
    const std::vector<Box> bounds = RotatedItemBounds(baseRotation);
    // A plain pointer is handed to the sequences, so the pattern must stay in place until they
    // have been run through.
    const ICirclePattern* const chosen = pattern ? &*pattern : &DefaultPattern();
    lastGeneratedAmount = 0;
    Placements rings =
        insideOut ? GeneratePlacementsOnRingsReverse(chosen, bounds) : GeneratePlacementsOnRings(chosen, bounds);
    for (const Placement onGround : rings) {
        // Layers rise by the item's own box height: a height of 0.5 puts them at 0, 0.5 and 1.
        // Different items therefore reach different heights.
        const float itemHeight = BoundsAt(bounds, onGround.itemIndex).Size().y;
        for (int layer = 0; layer < layers; ++layer) {
            Placement placement = onGround;
            placement.AddPosition(Vector3::Up * (itemHeight * static_cast<float>(layer)));
            // The boxes were measured with this rotation, so the placements have to carry it for
            // the spacing to fit.
            placement.AddRotation(baseRotation);
            // Counts as the sequence is consumed, so the amount is complete only once the caller
            // has reached its end.
            ++lastGeneratedAmount;
            co_yield placement;
        }
    }
}

Placements SuperCircleGroup::GetPlacementsBeforeVariation(Quaternion)
{
    // GetPlacements is overridden as a whole and doesn't draw on this sequence, so it stays empty.
    co_return;
}

Placements SuperCircleGroup::GeneratePlacementsOnRings(
    const ICirclePattern* ringPattern, std::vector<Box> boundsByItemIndex) const
{
    float itemRadius = 0.0f;
    float ringRadius = radius;
    for (int ring = 0; ring < (hollow ? hollowAmount : MostRings); ++ring) {
        // The step inwards takes half of the previous ring's width here and half of the new one's
        // below. With radius 5, item radius 0.5 and padding 0.1 the rings lie at 4.4 and 3.3.
        ringRadius -= itemRadius + padding;
        itemRadius = ItemRadiusOnRing(*ringPattern, boundsByItemIndex, ring);
        ringRadius -= itemRadius;
        if (ringRadius < 0.0f)
            break;
        int count = ringPattern->AdjustAmountOnRing(
            ring, PlacementUtility::CalculateMostItemsToFitOnRing(ringRadius, 2.0f * itemRadius + padding));
        if (count == 0) { // There is room left for one in the middle.
            // The next pass subtracts the item's radius from zero and so ends the loop.
            ringRadius = 0.0f;
            count = 1;
        }
        // FillRing gets the address of this coroutine's own copy of the boxes, which stays alive
        // while the inner sequence runs.
        for (const Placement placement : FillRing(ringPattern, &boundsByItemIndex, ring, count, ringRadius))
            co_yield placement;
    }
}

Placements SuperCircleGroup::GeneratePlacementsOnRingsReverse(
    const ICirclePattern* ringPattern, std::vector<Box> boundsByItemIndex) const
{
    float ringRadius = 0.0f;
    for (int ring = 0; ring < MostRings; ++ring) {
        const float itemRadius = ItemRadiusOnRing(*ringPattern, boundsByItemIndex, ring);
        ringRadius += itemRadius + padding;
        const float outer = ringRadius + itemRadius;
        if (outer > radius)
            break;
        const int count =
            ring == 0 ? 1 : PlacementUtility::CalculateMostItemsToFitOnRing(ringRadius, 2.0f * itemRadius);
        for (const Placement placement : FillRing(ringPattern, &boundsByItemIndex, ring, count, ringRadius))
            co_yield placement;
        // Ring 0 has its item in the middle, so its ringRadius is already that item's edge plus
        // padding. With item radius 0.5 and padding 0.1 it is 0.6; ring 1 then lies at 1.2 with
        // its outer edge at 1.7, and ring 2 at 2.3.
        if (ring > 0)
            ringRadius = outer;
    }
}

float SuperCircleGroup::ItemRadiusOnRing(
    const ICirclePattern& ringPattern, const std::vector<Box>& bounds, int ring) const
{
    return BoundsExtensions::XZRadius(GetLargestBounds(bounds, ringPattern.GetPossibleIdIndexesOnRing(*this, ring)));
}

Placements SuperCircleGroup::FillRing(
    const ICirclePattern* ringPattern, const std::vector<Box>* bounds, int ring, int count, float ringRadius) const
{
    int itemNumber = 0;
    for (const Placement onRing : PlacementUtility::PlacementsOnRing(count, ringRadius)) {
        // The number runs on round the ring, so that a pattern can vary the items along it.
        const int itemIndex = ringPattern->GetItemIndexInRing(*this, ring, itemNumber++);
        co_yield PlacementUtility::StandOn(onRing, itemIndex, BoundsAt(*bounds, itemIndex));
    }
}

Box SuperCircleGroup::GetLargestBounds(const std::vector<Box>& bounds, const std::vector<int>& indexes)
{
    const auto widest = std::ranges::max_element(
        indexes, {}, [&](int index) { return BoundsExtensions::XZRadius(BoundsAt(bounds, index)); });
    // Without indexes there is no widest one to dereference, and an empty box is returned.
    return widest == indexes.end() ? Box() : BoundsAt(bounds, *widest);
}

void SuperCircleGroup::ApplyChanges(float newRadius)
{
    radius = newRadius;
    Regenerate();
}

void SuperCircleGroup::Describe(TypeDescription<SuperCircleGroup>& type)
{
    type.Is<BaseGroupWithVariation, ICircleResizable>()
        .Stored<&SuperCircleGroup::pattern>("pattern", Engine::Optional)
        .Stored<&SuperCircleGroup::insideOut>("insideOut")
        .Stored<&SuperCircleGroup::radius>("radius")
        .Stored<&SuperCircleGroup::layers>("layers")
        .Stored<&SuperCircleGroup::hollow>("hollow")
        .Stored<&SuperCircleGroup::hollowAmount>("hollowAmount")
        .Stored<&SuperCircleGroup::padding>("padding");
}

} // namespace LevelEditing

/*
 * Sets items one after another along a curve through the control points. A generation may first
 * derive the interval from the item boxes, then samples the curve at that distance and yields a
 * placement for each sample, taking the items in turn. The interval and the samples are written
 * back to the group and stored with it, so generating changes its state.
 */
#include "content/authoring/groups/SplineGroup.h"

#include "content/authoring/groups/PlacementUtility.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BoundsExtensions.h"

#include <algorithm>

void Describe(Engine::TypeDescription<SplineBuilder::SplineSample>& type)
{
    type.Stored<&SplineBuilder::SplineSample::position>("position")
        .Stored<&SplineBuilder::SplineSample::rotation>("rotation");
}

namespace LevelEditing {

SplineGroup& SplineGroup::CreateInScene(ElementId id, Vector3 position)
{
    SplineGroup& group = CreateGroupInScene<SplineGroup>("Spline", std::move(id), position);
    group.controlPoints = {{0.0f, 0.0f, 0.0f}, {-5.0f, 0.0f, 0.0f}};
    return group;
}

Placements SplineGroup::GetPlacementsBeforeVariation(Quaternion baseRotation)
{
    if (autoInterval)
        interval = LargestWidth(baseRotation);
    sampledPoints = SplineBuilder::CalculateSplinePointsLinear(controlPoints, interval);
    const std::vector<Box> bounds = RotatedItemBounds(baseRotation);
    for (size_t i = 0; i < sampledPoints.size(); ++i) {
        const int itemIndex = PlacementUtility::Cycle(static_cast<int>(i), NumUniqueItems());
        const Box item = BoundsAt(bounds, itemIndex);
        const SplineBuilder::SplineSample sample = sampledPoints[i];
        // The box's bottom lies at center.y - extents.y, so this lift puts it on the curve:
        // extents of 0.5 and a centre at 0.25 give 0.25.
        co_yield {itemIndex, sample.position + Vector3::Up * (item.extents.y - item.center.y), sample.rotation};
    }
}

Box SplineGroup::CalculateLargestBounds(Quaternion baseRotation) const
{
    const std::vector<Box> bounds = RotatedItemBounds(baseRotation);
    if (bounds.empty())
        return {};
    // Height counts too: a box of 1 x 5 x 1 (27) wins over one of 3 x 1 x 3 (19). The range must
    // not be empty here, hence the return above.
    return std::ranges::max(bounds, {}, [](const Box& box) { return box.Size().SquaredLength(); });
}

void SplineGroup::SetInterval(float newInterval, bool useAutoInterval)
{
    autoInterval = useAutoInterval;
    // The automatic width is provisional: the next generation measures it again with its own base
    // rotation.
    interval = useAutoInterval ? LargestWidth(Quaternion::Identity) : newInterval;
}

float SplineGroup::LargestWidth(Quaternion baseRotation) const
{
    return 2.0f * KorvaneModules::Quarlow::BoundsExtensions::XZRadius(CalculateLargestBounds(baseRotation));
}

void SplineGroup::Describe(TypeDescription<SplineGroup>& type)
{
    type.Is<BaseGroupWithVariation>()
        .Stored<&SplineGroup::controlPoints>("controlPoints")
        .Stored<&SplineGroup::interval>("interval")
        .Stored<&SplineGroup::autoInterval>("autoInterval")
        .Stored<&SplineGroup::sampledPoints>("sampledPoints");
}

} // namespace LevelEditing

/*
 * Lays items out in rings round the object, from the inside outwards, and stacks each ring in
 * layers before it goes on to the next. Every ring has a single kind of item and is made wide
 * enough for that kind's rotated bounds. The base class adds rotation and variation to what is
 * yielded here.
 */
#include "content/authoring/groups/CircleGroup.h"

#include "content/authoring/groups/PlacementUtility.h"
#include "content/authoring/utilities/CustomGizmos.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BoundsExtensions.h"

#include <fmt/format.h>

namespace LevelEditing {

CircleGroup& CircleGroup::CreateInScene(ElementId id, Vector3 position)
{
    CircleGroup& group = CreateGroupInScene<CircleGroup>("CIRCLE", std::move(id), position);
    // Set without SetDirty: CreateGroupInScene has marked the group already, and it is filled only
    // in the next frame.
    group.radius = 5.0f;
    group.amount = 10;
    return group;
}

CircleGroup& CircleGroup::CreateInSceneAsSingle(ElementId id, Vector3 position)
{
    CircleGroup& group = CreateInScene(std::move(id), position);
    // Small but not zero, since a radius of zero would yield no placement at all.
    group.radius = 0.2f;
    group.amount = 1;
    return group;
}

int CircleGroup::GetItemIndexOfRing(int ring) const
{
    return PlacementUtility::Cycle(ring, NumUniqueItems());
}

Placements CircleGroup::GetPlacementsBeforeVariation(Quaternion baseRotation)
{
    if (amount <= 0 || layers <= 0 || radius <= 0.0f)
        co_return;
    float ringRadius = radius;
    for (int ring = 0; ring < rings; ++ring) {
        const int itemIndex = GetItemIndexOfRing(ring);
        const Box bounds = RotatedItemBounds(itemIndex, baseRotation);
        const float itemRadius = KorvaneModules::Quarlow::BoundsExtensions::XZRadius(bounds);
        // The radius grows by half an item on either side of the gap. With radius 6, spacing 0.1
        // and items of radius 0.5, the rings lie at 6, 7.1 and 8.2. The innermost ring keeps the
        // radius that was set.
        if (ring > 0)
            ringRadius += itemRadius;
        float height = 0.0f;
        for (int layer = 0; layer < layers; ++layer) {
            for (const Placement onRing : PlacementUtility::PlacementsOnRing(amount, ringRadius))
                co_yield PlacementUtility::StandOn(onRing, itemIndex, bounds, height);
            // Layers rise by the height of this ring's own item, so rings of different items may
            // differ in height.
            height += bounds.Size().y;
        }
        ringRadius += itemRadius + spacing;
    }
}

std::string CircleGroup::ConstructDescriptiveName() const
{
    return BaseGroup::ConstructDescriptiveName() + (amount > 1 ? fmt::format(" [{}]", amount) : "")
        + (layers >= 2 ? " [stacked]" : "");
}

void CircleGroup::ApplyChanges(float newRadius)
{
    radius = newRadius;
    // Done at once, not through the dirty flag, so the items follow the new radius without waiting
    // for Update.
    Regenerate();
}

void CircleGroup::DrawOverlayWhenSelected()
{
    Engine::Overlay::SetColor(GIZMO_COLOR);
    CustomGizmos::DrawFilledRing(GetTransform().Position(), radius, 0.5f);
}

void CircleGroup::Describe(TypeDescription<CircleGroup>& type)
{
    type.Is<BaseGroupWithVariation, ICircleResizable>()
        .Stored<&CircleGroup::amount>("amount")
        .Stored<&CircleGroup::layers>("layers")
        .Stored<&CircleGroup::radius>("radius")
        .Stored<&CircleGroup::rings>("rings")
        .Stored<&CircleGroup::spacing>("spacing");
}

} // namespace LevelEditing

/*
 * Builds cones out of layers of rings, from the bottom up, with the number of items in each layer
 * taken from amountPerLayer. One group finds how close neighbours may stand by trying two copies
 * of the item, the other works with a circle round it. While they yield placements, both remember
 * them together with the widest radius, and the overlay draws from that memory; it shows the state
 * of the last generation.
 */
#include "content/authoring/groups/ConeGroups.h"

#include "content/authoring/groups/PlacementUtility.h"
#include "content/authoring/utilities/CustomGizmos.h"
#include "content/authoring/utilities/PhysicsUtilities.h"
#include "content/authoring/utilities/TemporaryCopy.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BoundsExtensions.h"

#include <algorithm>
#include <stdexcept>

namespace LevelEditing {

using Engine::Overlay;

namespace {

constexpr Color Faint = {1.0f, 1.0f, 1.0f, 0.2f};
constexpr Color Green = {0.0f, 1.0f, 0.0f, 1.0f};

void DrawOutline(Vector3 center, float radius, float height)
{
    Overlay::SetColor(Color::Clear); // to be picked by
    CustomGizmos::DrawCylinder(center, radius, height);
    Overlay::SetColor(BaseGroup::GIZMO_COLOR);
    CustomGizmos::DrawCircle(center, radius);
}

/// `drawMore` draws in the frame of each item.
void DrawItemBoxes(const BaseGroup& group, const std::vector<Placement>& placements, const auto& drawMore)
{
    // The overlay's frame is shared state, so it is put back after the last item, or later drawing
    // would be placed relative to that item.
    const Engine::Matrix4 before = Overlay::Frame();
    for (const Placement& placement : placements) {
        Overlay::SetFrame(Engine::Matrix4::Placement(
            group.GetTransform().Position() + placement.localPosition, placement.localRotation, Vector3::One));
        // Set anew for each item, as the sphere of the one before has left the colour green.
        Overlay::SetColor(Faint);
        Overlay::WireBox(group.GetItemBounds(0));
        drawMore();
        Overlay::SetColor(Green);
        Overlay::Sphere({}, 0.1f);
    }
    Overlay::SetFrame(before);
}

} // namespace

ConeGroup& ConeGroup::CreateInScene(ElementId id, Vector3 position)
{
    return CreateGroupInScene<ConeGroup>("CONE", std::move(id), position);
}

Placements ConeGroup::GetPlacements()
{
    itemPlacements.clear();
    if (amountPerLayer.empty())
        co_return;
    const Quaternion itemRotation = Quaternion::Euler(rotation);
    const Box bounds = KorvaneModules::Quarlow::BoundsExtensions::RotateBounds(GetItemBounds(0), itemRotation);
    // Lifts the lowest layer until its underside is at 0: with a half height of 0.5 and a centre
    // at 0.2 the items start at 0.3. At a full height of 1 and a spacingY of 0.1, the next layer
    // is at 1.4.
    float height = bounds.extents.y - bounds.center.y;
    radiusForGizmoDrawing = 0.0f;
    for (const int count : amountPerLayer) {
        // A single item sits on the axis. The test also keeps CalculateExactDistance from
        // throwing, since it needs at least two.
        const float ringRadius = count > 1
            ? PlacementUtility::CalculateSmallestRingRadius(count, CalculateExactDistance(count, itemRotation))
                + spacingXZ
            : 0.0f;
        radiusForGizmoDrawing = std::max(radiusForGizmoDrawing, ringRadius);
        for (Placement placement : PlacementUtility::PlacementsOnRing(count, ringRadius)) {
            placement.AddRotation(itemRotation);
            placement.AddPosition(Vector3::Up * height);
            // The placement is stored as it is yielded, after rotation and height, so that the
            // debug boxes match the items.
            co_yield itemPlacements.emplace_back(placement);
        }
        height += bounds.Size().y + spacingY;
    }
}

// Sets two copies side by side, turned as the first two items of a ring of this amount would be,
// and asks how far apart they have to be. The amount matters because it decides the angle between
// neighbours. Without a template the distance is 0.
float ConeGroup::CalculateExactDistance(int amount, Quaternion itemRotation) const
{
    if (amount < 2)
        throw std::out_of_range("It takes two items to be neighbours");
    const Ref<Element> prefab = GetPrefab(0);
    if (!prefab)
        return 0.0f;

    // Any small ring tells the direction from one to the next.
    Placements ring = PlacementUtility::PlacementsOnRing(amount, 0.1f);
    auto next = ring.begin();
    const TemporaryCopy first(*prefab);
    const TemporaryCopy second(*prefab);
    for (SceneObject* const copy : {&*first, &*second}) {
        const Placement placement = *next;
        ++next;
        copy->SetName("_DistanceCalculation_" + copy->Name());
        // Uses the same item rotation as GetPlacements, or the sides measured would not be those
        // that face each other in the cone.
        copy->GetTransform().SetPositionAndRotation(placement.localPosition, placement.localRotation * itemRotation);
    }
    return PhysicsUtilities::FindMinimumSeparation(*first, *second, 0.0f, 10.0f, 0.001f, 20);
}

void ConeGroup::DrawOverlay()
{
    Overlay::SetColor(Faint);
    // The radius reaches to the items' places on the widest ring and leaves out their own width.
    CustomGizmos::DrawCylinder(GetTransform().Position(), radiusForGizmoDrawing, 0.01f);
}

void ConeGroup::DrawOverlayWhenSelected()
{
    if (debugVisualization)
        DrawItemBoxes(*this, itemPlacements, [] { });
    else
        DrawOutline(GetTransform().Position(), radiusForGizmoDrawing, 0.01f);
}

ConeGroupLegacy& ConeGroupLegacy::CreateInScene(ElementId id, Vector3 position)
{
    return CreateGroupInScene<ConeGroupLegacy>("CONE", std::move(id), position);
}

Placements ConeGroupLegacy::GetPlacements()
{
    itemPlacements.clear();
    if (GetSceneObject().Children().empty() || amountPerLayer.empty())
        co_return;
    const Box bounds = GetItemBounds(0);
    itemSphericalBounds = GetItemBoundingSphereRadius();
    // One width serves all layers: the circle's diameter plus the gap, so a radius of 0.5 and a
    // spacing of 0.1 give 1.1.
    const float itemWidth = 2.0f * itemSphericalBounds.radius + spacing;
    float height = bounds.extents.y;
    radiusForGizmoDrawing = 0.0f;
    for (const int count : amountPerLayer) {
        const float ringRadius = count > 1 ? PlacementUtility::CalculateSmallestRingRadius(count, itemWidth) : 0.0f;
        // Here the item's own radius is included, so the outline encloses the whole items.
        radiusForGizmoDrawing = std::max(radiusForGizmoDrawing, itemSphericalBounds.radius + ringRadius);
        for (Placement placement : PlacementUtility::PlacementsOnRing(count, ringRadius)) {
            // Drops the direction that the ring gave, so that all items face the same way once the
            // common rotation is added.
            if (equalRotation)
                placement.SetRotation(Quaternion::Identity);
            placement.AddRotation(Quaternion::AngleAxis(rotation, Vector3::Up));
            // Brings the middle of the item's circle, rather than its origin, onto the ring. The
            // offset turns with the item, so the rotation must be final by now: a centre at 0.2
            // along X lies at -0.2 after a half turn, and the item moves by 0.2 instead of -0.2.
            placement.AddPosition(Vector3::Up * height - placement.localRotation * itemSphericalBounds.center);
            co_yield itemPlacements.emplace_back(placement);
        }
        height += bounds.Size().y;
    }
}

void ConeGroupLegacy::DrawOverlay()
{
    Overlay::SetColor(Color::Clear); // to be picked by
    CustomGizmos::DrawCylinder(GetTransform().Position(), radiusForGizmoDrawing, 0.1f);
}

void ConeGroupLegacy::DrawOverlayWhenSelected()
{
    if (!debugVisualization) {
        DrawOutline(GetTransform().Position(), radiusForGizmoDrawing, 0.1f);
        return;
    }
    // In the item's own frame, half its height below the origin, so that the circle used for
    // spacing shows at its foot.
    const Vector3 foot = {itemSphericalBounds.center.x, -GetItemBounds(0).extents.y, itemSphericalBounds.center.z};
    DrawItemBoxes(*this, itemPlacements, [&] { CustomGizmos::DrawCylinder(foot, itemSphericalBounds.radius, 0.001f); });
}

void ConeGroup::Describe(TypeDescription<ConeGroup>& type)
{
    // The remembered placements and the drawing radius are not stored, as GetPlacements fills them
    // on each run.
    type.Is<BaseGroup>()
        .Stored<&ConeGroup::spacingXZ>("spacingXZ")
        .Stored<&ConeGroup::spacingY>("spacingY")
        .Stored<&ConeGroup::amountPerLayer>("amountPerLayer")
        .Stored<&ConeGroup::debugVisualization>("debugVisualization")
        .Stored<&ConeGroup::rotation>("rotation");
}

void ConeGroupLegacy::Describe(TypeDescription<ConeGroupLegacy>& type)
{
    // The measured circle is left out as well, since it is taken from the template again on each
    // run that has layers to place.
    type.Is<BaseGroup>()
        .Stored<&ConeGroupLegacy::spacing>("spacing")
        .Stored<&ConeGroupLegacy::rotation>("rotation")
        .Stored<&ConeGroupLegacy::amountPerLayer>("amountPerLayer")
        .Stored<&ConeGroupLegacy::debugVisualization>("debugVisualization")
        .Stored<&ConeGroupLegacy::equalRotation>("equalRotation");
}

} // namespace LevelEditing

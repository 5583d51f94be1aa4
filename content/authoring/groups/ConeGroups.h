#pragma once

#include "content/authoring/groups/BaseGroup.h"
#include "engine/render/Overlay.h"

namespace LevelEditing {

/// Rings of the first id on top of each other, each as tight as the item's colliders allow.
class ConeGroup final : public BaseGroup, public Engine::IDrawsOverlay {
public:
    /// Added to the radius of every ring.
    float spacingXZ = 0.0f;
    /// Between two layers.
    float spacingY = 0.0f;
    /// From the ground up.
    std::vector<int> amountPerLayer = {9, 6, 3};
    /// Draws every item's box while the group is selected.
    bool debugVisualization = false;
    /// Degrees, of every item.
    Vector3 rotation;

    static ConeGroup& CreateInScene(ElementId id, Vector3 position);

    Placements GetPlacements() override;
    /// From middle to middle of two neighbours that just touch on a ring of `amount`, which is 2 at least. 0 without a
    /// template.
    float CalculateExactDistance(int amount, Quaternion itemRotation) const;
    float BiggestRadius() const { return radiusForGizmoDrawing; }
    const std::vector<Placement>& ItemPlacements() const { return itemPlacements; }

    void DrawOverlay() override;
    void DrawOverlayWhenSelected() override;

    static void Describe(TypeDescription<ConeGroup>& type);

private:
    // Of the last generation.
    float radiusForGizmoDrawing = 0.0f;
    std::vector<Placement> itemPlacements;
};

/// The older kind of cone, spaced by the item's bounding circle. It lifts every layer by half an item, as for items
/// whose origin is their middle, and stays empty unless its object has a child that was placed by hand.
class ConeGroupLegacy final : public BaseGroup, public Engine::IDrawsOverlay {
public:
    /// Between neighbours.
    float spacing = 0.005f;
    /// Degrees about the vertical axis, of every item.
    float rotation = 0.0f;
    std::vector<int> amountPerLayer = {9, 6, 3};
    bool debugVisualization = false;
    /// All look the same way, not outwards.
    bool equalRotation = false;

    static ConeGroupLegacy& CreateInScene(ElementId id, Vector3 position);

    Placements GetPlacements() override;
    const std::vector<Placement>& ItemPlacements() const { return itemPlacements; }

    void DrawOverlay() override;
    void DrawOverlayWhenSelected() override;

    static void Describe(TypeDescription<ConeGroupLegacy>& type);

private:
    // Of the last generation.
    float radiusForGizmoDrawing = 0.0f;
    KorvaneModules::Quarlow::SphericalBounds itemSphericalBounds;
    std::vector<Placement> itemPlacements;
};

} // namespace LevelEditing

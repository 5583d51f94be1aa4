#pragma once

#include "content/authoring/groups/BaseGroupWithVariation.h"
#include "content/ground/Resizable.h"
#include "engine/render/Overlay.h"

namespace LevelEditing {

/// Rings round the object, one kind of item on each.
class CircleGroup : public BaseGroupWithVariation, public ICircleResizable, public Engine::IDrawsOverlay {
public:
    /// On every ring of every layer.
    int amount = 6;
    int layers = 1; // 1..50
    /// Of the innermost ring.
    float radius = 6.0f;
    int rings = 1; // 1..20
    /// Between two rings; 0..1.
    float spacing = 0.1f;

    static CircleGroup& CreateInScene(ElementId id, Vector3 position);
    static CircleGroup& CreateInSceneAsSingle(ElementId id, Vector3 position);

    int GetItemIndexOfRing(int ring) const;
    Placements GetPlacementsBeforeVariation(Quaternion baseRotation) override;
    std::string ConstructDescriptiveName() const override;

    float Radius() const override { return radius; }
    void ApplyChanges(float newRadius) override;
    void DrawOverlayWhenSelected() override;

    static void Describe(TypeDescription<CircleGroup>& type);

protected:
    /// Items face along their ring, unless the designer says how much they shall not.
    bool VariesRotation() const override { return useCustomVariance; }
};

} // namespace LevelEditing

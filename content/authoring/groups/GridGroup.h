#pragma once

#include "content/authoring/groups/BaseGroupWithVariation.h"
#include "content/authoring/groups/GridPatterns.h"
#include "content/ground/Resizable.h"
#include "engine/render/Overlay.h"

namespace LevelEditing {

enum class GridMode {
    ByAmount = 0, // `numX` and `numZ` as they are
    BySpace = 1, // as many as fit; they are written to `numX` and `numZ`
};
void Describe(TypeDescription<GridMode>& type);

/// Rows and columns round the object, with a stack of items in each cell.
class GridGroup final : public BaseGroupWithVariation, public IRectangleResizable, public Engine::IDrawsOverlay {
public:
    /// None: the first id everywhere.
    Ref<GridPatternBase> pattern;
    GridMode gridMode = GridMode::BySpace;
    float width = 5.0f;
    float depth = 5.0f;
    int numX = 5; // 1..25
    int numZ = 5; // 1..25
    int numY = 1; // 1..25
    /// Only the cells on the edge.
    bool hollow = false;
    /// The least gap between neighbours when space decides; 0..1.
    float padding = 0.1f;

    static GridGroup& CreateInScene(ElementId id, Vector3 position);

    Placements GetPlacements() override;
    Placements GetPlacementsBeforeVariation(Quaternion baseRotation) override;
    /// The middles of the cells, `space` apart, each at the height where its item begins.
    Placements GridWithPattern(Vector3 space, std::vector<Box> boundsPerItem) const;
    bool IsEdge(int x, int z) const { return x == 0 || z == 0 || x == numX - 1 || z == numZ - 1; }
    std::string ConstructDescriptiveName() const override;

    float Depth() const override { return depth; }
    float Width() const override { return width; }
    void ApplyChanges(float newWidth, float newDepth) override;
    void DrawOverlay() override { DrawArea(Color::Clear); }
    void DrawOverlayWhenSelected() override { DrawArea(GIZMO_COLOR); }

    static void Describe(TypeDescription<GridGroup>& type);

private:
    void DrawArea(Color color) const;
};

} // namespace LevelEditing

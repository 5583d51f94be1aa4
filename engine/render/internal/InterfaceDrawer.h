#pragma once

#include "engine/core/Ref.h"
#include "engine/render/Renderer.h"
#include "engine/render/internal/FlatDrawer.h"
#include "engine/ui/Graphic.h"

#include <string>
#include <vector>

namespace Engine {

class Camera;
class MaskCut;
class Material;
struct Matrix4;

/// Draws the graphics of the canvases that a camera fills, and those that stand in the world by themselves.
class InterfaceDrawer {
public:
    explicit InterfaceDrawer(FlatDrawer& flat);

    void Draw(const Camera& camera, Renderer::Statistics& statistics);

    /// Letters in pixels of the screen, from their lower left corner on; they come with the next drawing.
    void AddNote(const std::string& text, Vector2 position, Color color);
    /// Plain shapes and letters over them, in pixels of the screen; they too come with the next drawing.
    void AddOnScreen(const UiGeometry& shapes, const UiGeometry& letters);

private:
    const Material& MaterialOf(const Graphic& graphic) const;
    void AddCanvases(const Camera& camera);
    void Add(const Material& material, const Texture* texture, const UiGeometry& geometry, const Matrix4& placement,
        float alpha = 1.0f, const MaskCut* cut = nullptr);

    FlatDrawer& flat;
    Ref<Material> usualMaterial;
    Ref<Material> usualText;
    UiGeometry placed; // kept for its memory, as is the next one
    std::vector<FlatDrawer::Vertex> vertices;
};

} // namespace Engine

#pragma once

#include "engine/core/Ref.h"
#include "engine/render/Renderer.h"
#include "engine/render/internal/FlatDrawer.h"

#include <vector>

namespace Engine {

class Camera;
class Graphic;
class Material;

/// Draws the graphics of the canvases that a camera fills, and those that stand in the world by themselves.
class InterfaceDrawer {
public:
    explicit InterfaceDrawer(FlatDrawer& flat);

    void Draw(const Camera& camera, Renderer::Statistics& statistics);

private:
    void Add(Graphic& graphic);

    FlatDrawer& flat;
    Ref<Material> usualMaterial;
    Ref<Material> usualText;
    std::vector<FlatDrawer::Vertex> vertices;
};

} // namespace Engine

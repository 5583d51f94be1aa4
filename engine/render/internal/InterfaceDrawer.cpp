#include "engine/render/internal/InterfaceDrawer.h"

#include "engine/render/Camera.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/TextLabel.h"

namespace Engine {

InterfaceDrawer::InterfaceDrawer(FlatDrawer& flat)
    : flat(flat)
    , usualMaterial(MakeRef<Material>("Interface"))
    , usualText(MakeRef<Material>("Text"))
{
}

void InterfaceDrawer::Add(Graphic& graphic)
{
    const UiGeometry& geometry = graphic.Geometry();
    const Ref<Material>& usual = graphic.IsText() ? usualText : usualMaterial;
    Add(graphic.material ? *graphic.material : *usual, graphic.GetTexture().Get(), geometry,
        graphic.GetTransform().LocalToWorld());
}

void InterfaceDrawer::AddNote(const std::string& text, Vector2 position, Color color)
{
    constexpr float FontSize = 16.0f;
    AddOnScreen({}, TextLabel::Letters(text, position, FontSize, color));
}

void InterfaceDrawer::AddOnScreen(const UiGeometry& shapes, const UiGeometry& letters)
{
    Add(*usualMaterial, nullptr, shapes, Matrix4());
    Add(*usualText, TextLabel::LetterTexture().Get(), letters, Matrix4());
}

void InterfaceDrawer::Add(
    const Material& material, const Texture* texture, const UiGeometry& geometry, const Matrix4& placement)
{
    if (geometry.indices.empty())
        return;
    vertices.clear();
    for (const UiVertex& vertex : geometry.vertices) {
        vertices.push_back({placement.TransformPoint(vertex.position), vertex.textureCoordinate,
            FlatDrawer::Vertex::ToBytes(vertex.color), vertex.edge});
    }
    flat.AddTriangles(material, texture, vertices, geometry.indices);
}

void InterfaceDrawer::Draw(const Camera& camera, Renderer::Statistics& statistics)
{
    for (Graphic* const graphic : Graphic::InWorld()) {
        if ((camera.layerMask >> graphic->GetSceneObject().Layer() & 1) != 0)
            Add(*graphic);
    }
    flat.Draw(true, statistics);
    for (const Canvas* const canvas : Canvas::DrawnThrough(camera)) {
        for (Graphic* const graphic : canvas->Graphics())
            Add(*graphic);
    }
    flat.Draw(false, statistics);
}

} // namespace Engine

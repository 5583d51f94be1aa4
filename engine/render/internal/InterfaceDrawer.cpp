/*
 * Turns interface graphics into placed, tinted and mask-cut triangles and hands them to the shared
 * flat drawer. Draw runs in two passes: graphics in the world are tested against depth, then those
 * on canvases go over everything. Notes and other screen shapes are only queued, and appear with
 * the next Draw of the flat drawer.
 */
#include "engine/render/internal/InterfaceDrawer.h"

#include "engine/render/Camera.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/internal/MaskCut.h"

#include <unordered_map>

namespace Engine {

InterfaceDrawer::InterfaceDrawer(FlatDrawer& flat)
    : flat(flat)
    , usualMaterial(MakeRef<Material>("Interface"))
    , usualText(MakeRef<Material>("Text"))
{
}

const Material& InterfaceDrawer::MaterialOf(const Graphic& graphic) const
{
    // A graphic's own material comes first; the shared ones serve only those without.
    return graphic.material ? *graphic.material : graphic.IsText() ? *usualText : *usualMaterial;
}

void InterfaceDrawer::AddCanvases(const Camera& camera)
{
    const UiRect::Standstill standstill;
    const DrawingOrder order(camera);
    // Entries under the same masks share one cut, worked out at the first of them. Pointers to the
    // map's elements stay valid while it grows.
    std::unordered_map<const DrawingOrder::Masks*, MaskCut> cuts;
    for (const DrawingOrder::Entry& entry : order.Entries()) {
        if (entry.alpha <= 0.0f)
            continue;
        Graphic& graphic = *entry.graphic;
        const UiGeometry& geometry = graphic.Geometry(entry.pixelSize);
        const Matrix4& placement = graphic.GetTransform().LocalToWorld();
        const MaskCut* const cut = entry.masks ? &cuts.try_emplace(entry.masks, *entry.masks).first->second : nullptr;
        // What the masks hide completely is skipped before any vertices are copied.
        if (!cut || !cut->Hides(graphic.GeometryBounds(), placement))
            Add(MaterialOf(graphic), graphic.GetTexture().Get(), geometry, placement, entry.alpha, cut);
    }
}

void InterfaceDrawer::AddNote(const std::string& text, Vector2 position, Color color)
{
    constexpr float FontSize = 16.0f;
    AddOnScreen({}, TextLabel::Letters(text, position, FontSize, color));
}

void InterfaceDrawer::AddOnScreen(const UiGeometry& shapes, const UiGeometry& letters)
{
    // Shapes go in before letters, so that the letters lie on top.
    Add(*usualMaterial, nullptr, shapes, Matrix4());
    Add(*usualText, TextLabel::LetterTexture().Get(), letters, Matrix4());
}

void InterfaceDrawer::Add(const Material& material, const Texture* texture, const UiGeometry& geometry,
    const Matrix4& placement, float alpha, const MaskCut* cut)
{
    if (geometry.indices.empty())
        return;
    // A copy, because placing and cutting change the vertices while the graphic's geometry must
    // stay as it is.
    placed = geometry;
    for (UiVertex& vertex : placed.vertices)
        vertex.position = placement.TransformPoint(vertex.position);
    // Cutting comes after placing, since the mask works on the placed positions; it may also
    // change the indices, so the ones passed on below are those of the copy.
    if (cut)
        cut->Cut(placed);

    const Texture* const mask = cut ? cut->Picture() : nullptr;
    vertices.clear();
    for (const UiVertex& vertex : placed.vertices) {
        // The entry's alpha multiplies the vertex's own: 0.5 times 0.5 leaves 0.25.
        vertices.push_back({vertex.position, vertex.textureCoordinate,
            FlatDrawer::Vertex::ToBytes(vertex.color.WithAlpha(vertex.color.a * alpha)), vertex.edge,
            mask ? cut->PictureCoordinate(vertex.position) : Vector2::Zero});
    }
    flat.AddTriangles(material, texture, vertices, placed.indices, mask);
}

void InterfaceDrawer::Draw(const Camera& camera, Renderer::Statistics& statistics)
{
    for (Graphic* const graphic : Graphic::InWorld()) {
        // The layer picks a bit of the mask: layer 3 is drawn only if bit 3, worth 8, is set.
        if ((camera.layerMask >> graphic->GetSceneObject().Layer() & 1) == 0)
            continue;
        const UiGeometry& geometry = graphic->Geometry(); // First: new letters make a new texture.
        Add(MaterialOf(*graphic), graphic->GetTexture().Get(), geometry, graphic->GetTransform().LocalToWorld());
    }
    // This draws and empties the queue, so the canvases start a batch list of their own and can be
    // drawn without the depth test. Whatever was queued before Draw goes out in this first pass
    // too.
    flat.Draw(true, statistics);
    AddCanvases(camera);
    flat.Draw(false, statistics);
}

} // namespace Engine

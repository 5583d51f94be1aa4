/*
 * Copies a mesh that other code supplies into the interface's geometry, vertex by vertex, tinting
 * its colours with the graphic's own; a mesh without colours counts as white, and one without
 * texture coordinates gets zero for them.
 */
#include "engine/ui/MeshImage.h"

#include "engine/types/TypeDescription.h"

namespace Engine {

void MeshImage::Show(Ref<Mesh> newMesh, Ref<Texture> newTexture)
{
    mesh = std::move(newMesh);
    texture = std::move(newTexture);
    MarkDirty();
}

void MeshImage::Build(UiGeometry& geometry)
{
    if (!mesh)
        return;
    for (size_t i = 0; i < mesh->Vertices().size(); ++i) {
        const Color own = mesh->Colors().empty() ? Color::White : mesh->Colors()[i];
        const Vector2 coordinate = mesh->TextureCoordinates().empty() ? Vector2() : mesh->TextureCoordinates()[i];
        geometry.vertices.push_back({mesh->Vertices()[i], Tinted(own * color), coordinate});
    }
    geometry.indices = mesh->Triangles();
}

void MeshImage::Describe(TypeDescription<MeshImage>& type)
{
    type.Is<Graphic>();
}

} // namespace Engine

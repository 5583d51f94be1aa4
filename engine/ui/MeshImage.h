#pragma once

#include "engine/render/Mesh.h"
#include "engine/ui/Graphic.h"

namespace Engine {

/// A mesh that code writes, with the origin at the rectangle's pivot. It follows the mesh's changes by itself.
class MeshImage final : public Graphic {
public:
    void Show(Ref<Mesh> mesh, Ref<Texture> texture);

    Ref<Texture> GetTexture() const override { return texture; }
    static void Describe(TypeDescription<MeshImage>& type);

protected:
    void Build(UiGeometry& geometry) override;
    uint32_t SourceRevision() const override { return mesh ? mesh->Revision() : 0; }

private:
    Ref<Mesh> mesh;
    Ref<Texture> texture;
};

} // namespace Engine

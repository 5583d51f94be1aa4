#pragma once

#include "engine/render/Drawer.h"
#include "engine/render/Mesh.h"

namespace Engine {

/// Draws a mesh where its object is; one material for each sub-mesh, the last one for all that are left.
class MeshDrawer : public Drawer {
public:
    const Ref<Mesh>& GetMesh() const { return mesh; }
    void SetMesh(Ref<Mesh> value) { mesh = std::move(value); }
    Box WorldBox() const override;

    static void Describe(TypeDescription<MeshDrawer>& type);

    Ref<Mesh> mesh;
    /// Multiplies the colours of the mesh.
    Color tint = Color::White;
};

} // namespace Engine

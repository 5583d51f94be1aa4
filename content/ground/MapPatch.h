#pragma once

#include "engine/render/Mesh.h"
#include "engine/scene/Editing.h"
#include "level/world/ElementComponent.h"

class MeshBuilder;

namespace Code::Client::Quarlow {

/// A flat piece of another ground that lies on the level's. It builds its own mesh from its size.
/// Needs a `MeshDrawer` beside it.
class MapPatch : public ElementComponent, public Engine::IFollowsEdits {
public:
    /// Seen from the next late update on.
    void GenerateMesh();
    const Ref<Engine::Mesh>& GetMesh() const { return mesh; }

    void Enabled() override;
    void LateUpdate() override;
    void FieldChanged() override { GenerateMesh(); }

    static void Describe(TypeDescription<MapPatch>& type);

protected:
    /// The vertices, texture coordinates and triangles, in the patch's own space.
    virtual void GenerateGeometry(MeshBuilder& meshBuilder) = 0;

private:
    Ref<Engine::Mesh> mesh; // the same one for good
    bool isDirty = false; // built and not yet shown
};

} // namespace Code::Client::Quarlow

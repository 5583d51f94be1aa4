/*
 * Gives a drawer the world box of its mesh; while there is no mesh, the box shrinks to the
 * object's position, so callers always get one.
 */
#include "engine/render/MeshDrawer.h"

#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace Engine {

Box MeshDrawer::WorldBox() const
{
    const Matrix4& placement = GetTransform().LocalToWorld();
    return mesh ? mesh->Bounds().Transformed(placement) : Box{GetTransform().Position(), Vector3::Zero};
}

void MeshDrawer::Describe(TypeDescription<MeshDrawer>& type)
{
    type.Is<Drawer>().Stored<&MeshDrawer::mesh>("mesh", Optional).Stored<&MeshDrawer::tint>("tint");
}

} // namespace Engine

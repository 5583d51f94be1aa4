/*
 * Compares the patch mesh's revision with the last one told in each late update, and writes the
 * outline to the material only when they differ.
 */
#include "content/ground/PatchRim.h"

#include "content/ground/CircularPatch.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Code::Client::Quarlow {

void PatchRim::LateUpdate()
{
    const Handle<MapPatch> patch = GetSceneObject().Find<MapPatch>();
    // An empty `toldRevision` equals no number, so the first mesh found gets through.
    if (!patch || !patch->GetMesh() || patch->GetMesh()->Revision() == toldRevision)
        return;
    toldRevision = patch->GetMesh()->Revision();

    const Vector3 half = patch->GetMesh()->Bounds().extents;
    const Handle<CircularPatch> disc = GetSceneObject().Find<CircularPatch>();
    // A disc of radius 2 gives {2, 2, 1, 0}, a 4 by 2 rectangle {2, 1, 0, 0}.
    const Engine::Vector4 outline =
        disc ? Engine::Vector4{disc->radius, disc->radius, 1.0f, 0.0f} : Engine::Vector4{half.x, half.z, 0.0f, 0.0f};
    GetSceneObject().Find<Engine::MeshDrawer>()->OwnMaterial().SetVector("_Outline", outline);
}

void PatchRim::Describe(TypeDescription<PatchRim>& type)
{
    type.Is<Component>().Requires<Engine::MeshDrawer>();
}

} // namespace Code::Client::Quarlow

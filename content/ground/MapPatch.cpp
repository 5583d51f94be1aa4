/*
 * Keeps one mesh per patch, refills it from the subclass's geometry on each rebuild, and leaves it
 * to the late update to hand it to the drawer, with `isDirty` carrying the news between the two.
 */
#include "content/ground/MapPatch.h"

#include "engine/math/Matrix4.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "runtime/tools/MeshBuilder.h"

namespace Code::Client::Quarlow {

namespace {

constexpr float AboveGround = 0.001f;

}

void MapPatch::GenerateMesh()
{
    if (!mesh) {
        mesh = MakeRef<Engine::Mesh>();
        mesh->SetName("PatchMesh");
    }
    MeshBuilder builder;
    GenerateGeometry(builder);
    // Lifts the patch just off height 0, so subclasses can build their geometry flat at 0.
    builder.TransformVertices(Engine::Matrix4::Placement(Vector3::Up * AboveGround, {}, Vector3::One));
    mesh->Clear();
    builder.ApplyToMesh(*mesh);
    mesh->RecomputeNormals();
    mesh->RecomputeTangents();
    isDirty = true;
}

void MapPatch::Enabled()
{
    GenerateMesh();
}

void MapPatch::LateUpdate()
{
    if (!isDirty)
        return;
    GetSceneObject().Find<Engine::MeshDrawer>()->SetMesh(mesh);
    isDirty = false;
}

void MapPatch::Describe(TypeDescription<MapPatch>& type)
{
    type.Is<ElementComponent>().Requires<Engine::MeshDrawer>();
}

} // namespace Code::Client::Quarlow

/*
 * Keeps a flat ground mesh with a square opening and moves the opening by rewriting the vertices.
 * `Initialize` stores the bounds and makes the mesh, then builds it through
 * `GenerateMeshCollider`, which is enough by itself for later moves. Drawer and collider share the
 * one mesh.
 */
#include "level/hole/QuadHolePlaneCollider.h"

#include "engine/physics/MeshCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::Quarlow {

void QuadHolePlaneCollider::Initialize(const Engine::Box& planeBounds, Vector2 quadCenter, float quadSize)
{
    bounds = planeBounds;
    mesh = MakeRef<Engine::Mesh>();
    mesh->MarkOftenChanged();
    if (meshFilter)
        meshFilter->SetMesh(mesh);
    GenerateMeshCollider(quadCenter, quadSize);
}

void QuadHolePlaneCollider::GenerateMeshCollider(Vector2 quadCenter, float quadSize)
{
    if (!mesh)
        throw std::logic_error("CarvedOutQuadPlane is not initialized. Call Initialize() first.");
    const Vector3 min = bounds.Min();
    const Vector3 max = bounds.Max();
    // Clamping keeps the opening inside the plane: with x from -10 to 10, a centre at 9 and a size
    // of 4 give 7 and 10, so the strip on the right shrinks to no width. An opening wholly outside
    // closes up.
    const float left = std::clamp(quadCenter.x - quadSize * 0.5f, min.x, max.x);
    const float right = std::clamp(quadCenter.x + quadSize * 0.5f, min.x, max.x);
    const float near = std::clamp(quadCenter.y - quadSize * 0.5f, min.z, max.z);
    const float far = std::clamp(quadCenter.y + quadSize * 0.5f, min.z, max.z);

    //  10 ------------ 11
    //   6 -- 7    8 -- 9
    //   2 -- 3    4 -- 5
    //   0 ------------ 1
    const float y = max.y;
    // A fresh mesh from `Initialize` has no vertices. Normals and triangles depend on the vertex
    // order alone, which stays the same, so later calls skip them.
    const bool isFirstBuild = mesh->Vertices().empty();
    mesh->SetVertices(
        {{min.x, y, min.z}, {max.x, y, min.z}, {min.x, y, near}, {left, y, near}, {right, y, near}, {max.x, y, near},
            {min.x, y, far}, {left, y, far}, {right, y, far}, {max.x, y, far}, {min.x, y, max.z}, {max.x, y, max.z}});
    if (isFirstBuild) {
        mesh->SetNormals(std::vector(mesh->Vertices().size(), Vector3::Up));
        // Four strips, far, near, left and right of the opening; the square 3, 7, 8, 4 gets no
        // triangles.
        mesh->SetTriangles({6, 10, 11, 6, 11, 9, 0, 2, 5, 0, 5, 1, 2, 6, 7, 2, 7, 3, 4, 8, 9, 4, 9, 5});
    }
    meshCollider->SetMesh(mesh);
}

void QuadHolePlaneCollider::Describe(TypeDescription<QuadHolePlaneCollider>& type)
{
    type.Is<Component>()
        .Stored<&QuadHolePlaneCollider::meshFilter>("meshFilter", Engine::Optional)
        .Stored<&QuadHolePlaneCollider::meshCollider>("meshCollider");
}

} // namespace KorvaneModules::Quarlow

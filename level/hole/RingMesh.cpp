/*
 * Builds a flat ring from pairs of vertices, outer then inner, and gives it to the mesh drawer.
 * `UpdateSize` makes the mesh at the first call and refills it later, and records what `Thickness`
 * returns.
 */
#include "level/hole/RingMesh.h"

#include "engine/math/Numbers.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

namespace KorvaneModules::Quarlow {

void RingMesh::UpdateSize(float innerDiameter, float thickness, float offsetOutward)
{
    totalThickness = addToInnerCircle + thickness;
    // With inner diameter 2, thickness 0.1, no offset and the default 0.01 inwards, the ring runs
    // from 0.99 to 1.1.
    const float innerRadius = innerDiameter * 0.5f - addToInnerCircle + offsetOutward;
    const float outerRadius = innerDiameter * 0.5f + thickness + 2.0f * offsetOutward;
    std::vector<Vector3> vertices;
    std::vector<Vector2> textureCoordinates;
    std::vector<uint32_t> triangles;
    const auto count = static_cast<uint32_t>(segments);
    // Makes one pair more than there are segments: the last lies on the first, but its texture y
    // is 1 instead of 0, so the texture does not run backwards in the closing segment.
    for (uint32_t i = 0; i <= count; ++i) {
        const float part = static_cast<float>(i) / static_cast<float>(count);
        const float x = std::cos(part * 2.0f * Engine::Pi);
        const float z = std::sin(part * 2.0f * Engine::Pi);
        vertices.push_back({outerRadius * x, 0.0f, outerRadius * z});
        vertices.push_back({innerRadius * x, 0.0f, innerRadius * z});
        textureCoordinates.push_back({0.0f, part});
        textureCoordinates.push_back({1.0f, part});
        if (i < count)
            triangles.insert(triangles.end(), {2 * i, 2 * i + 2, 2 * i + 3, 2 * i, 2 * i + 3, 2 * i + 1});
    }
    if (!mesh) {
        mesh = MakeRef<Engine::Mesh>();
        mesh->SetName("Ring");
    }
    mesh->Clear();
    // Has to come before `vertices` is moved away, as it takes its length from there.
    std::vector<Vector3> normals(vertices.size(), Vector3::Up);
    mesh->SetVertices(std::move(vertices));
    mesh->SetNormals(std::move(normals));
    mesh->SetTextureCoordinates(std::move(textureCoordinates));
    mesh->SetTriangles(std::move(triangles));
    GetSceneObject().Find<Engine::MeshDrawer>()->SetMesh(mesh);
}

void RingMesh::Describe(TypeDescription<RingMesh>& type)
{
    type.Is<Component>()
        .Requires<Engine::MeshDrawer>()
        .Stored<&RingMesh::segments>("segments")
        .Stored<&RingMesh::addToInnerCircle>("addToInnerCircle");
}

} // namespace KorvaneModules::Quarlow

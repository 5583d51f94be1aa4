/*
 * Builds an open tube that hangs down from the object's own height 0 and gives it to the mesh
 * drawer, as a new mesh at each call. Vertices come in pairs, upper then lower, and neighbouring
 * segments share them.
 */
#include "level/hole/TubeMeshGenerator.h"

#include "engine/math/Numbers.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <cmath>

namespace KorvaneModules::Quarlow {

void TubeMeshGenerator::Generate(float diameter)
{
    // Diameter 2 with the default 1.1 gives a wall radius of 1.1, just outside the opening's 1.
    const float radius = diameter * 0.5f * tubeRadiusMultiplier;
    std::vector<Vector3> vertices;
    std::vector<Vector3> normals;
    std::vector<Vector2> textureCoordinates;
    std::vector<uint32_t> triangles;
    const auto count = static_cast<uint32_t>(segments);
    for (uint32_t i = 0; i < count; ++i) {
        const float part = static_cast<float>(i) / static_cast<float>(count);
        const float x = std::cos(part * 2.0f * Engine::Pi);
        const float z = std::sin(part * 2.0f * Engine::Pi);
        vertices.push_back({radius * x, 0.0f, radius * z});
        vertices.push_back({radius * x, -height, radius * z});
        // Both vertices of a pair get a level normal towards the axis, as the wall is seen from
        // inside.
        normals.insert(normals.end(), 2, {-x, 0.0f, -z});
        // Stays off the texture's borders: the first pair gets 0.01 instead of 0.
        const float u = std::clamp(part, 0.01f, 0.99f);
        textureCoordinates.push_back({u, 0.99f});
        textureCoordinates.push_back({u, 0.01f});
        // Leads the last segment back to the first pair: with 32 segments, i = 31 gives 0.
        const uint32_t next = (i + 1) % count;
        triangles.insert(triangles.end(), {2 * i + 1, 2 * next + 1, 2 * next, 2 * i + 1, 2 * next, 2 * i});
    }
    const auto mesh = MakeRef<Engine::Mesh>();
    mesh->SetVertices(std::move(vertices));
    mesh->SetNormals(std::move(normals));
    mesh->SetTextureCoordinates(std::move(textureCoordinates));
    mesh->SetTriangles(std::move(triangles));
    GetSceneObject().Find<Engine::MeshDrawer>()->SetMesh(mesh);
}

void TubeMeshGenerator::Describe(TypeDescription<TubeMeshGenerator>& type)
{
    type.Is<Component>()
        .Requires<Engine::MeshDrawer>()
        .Stored<&TubeMeshGenerator::height>("height")
        .Stored<&TubeMeshGenerator::segments>("segments")
        .Stored<&TubeMeshGenerator::tubeRadiusMultiplier>("tubeRadiusMultiplier");
}

} // namespace KorvaneModules::Quarlow

/*
 * Builds a flat rim around the hole and a shaft below it as one mesh, and hands that mesh to both
 * the drawer and the collider on the same object. Each call makes a new mesh, so nothing carries
 * over from the last diameter.
 */
#include "level/hole/MeshWithHole.h"

#include "engine/math/Numbers.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <cmath>

namespace KorvaneModules::Quarlow {

void MeshWithHole::Generate(float diameter)
{
    // Two vertices a segment for the rim, and after all those two for the shaft.
    const auto shaft = static_cast<uint32_t>(2 * std::max(segments, 0));
    std::vector<Vector3> vertices(2 * size_t{shaft});
    std::vector<uint32_t> triangles;
    std::vector<uint32_t> shaftTriangles;
    for (uint32_t i = 0; i < shaft; i += 2) {
        // `i` steps by two, so dividing by `shaft` still gives one full turn: with 64 segments
        // `shaft` is 128, and i = 2 lies 1/64 of a turn on.
        const float angle = static_cast<float>(i) * 2.0f * Engine::Pi / static_cast<float>(shaft);
        const Vector3 edge = Vector3{std::cos(angle), 0.0f, std::sin(angle)} * (diameter * 0.5f);
        vertices[i] = edge;
        vertices[i + 1] = edge * outerRadiusMultiplier;
        // For diameter 2 the opening has radius 1; with the default values the rim ends at 5, and
        // the shaft's bottom lies 3 lower with radius 2.
        vertices[shaft + i] = edge * tubeRadiusMultiplier - Vector3::Up * tubeDepth;
        vertices[shaft + i + 1] = edge;
        // The last segment joins the first: with 64 segments, i = 126 gives 0.
        const uint32_t next = (i + 2) % shaft;
        triangles.insert(triangles.end(), {i, i + 1, next + 1, i, next + 1, next});
        shaftTriangles.insert(shaftTriangles.end(), {i, shaft + i, shaft + next, i, shaft + next, next});
    }
    triangles.insert(triangles.end(), shaftTriangles.begin(), shaftTriangles.end());

    const auto mesh = MakeRef<Engine::Mesh>();
    mesh->SetVertices(std::move(vertices));
    mesh->SetTriangles(std::move(triangles));
    mesh->RecomputeNormals();
    GetSceneObject().Find<Engine::MeshDrawer>()->SetMesh(mesh);
    GetSceneObject().Find<Engine::MeshCollider>()->SetMesh(mesh);
}

void MeshWithHole::Describe(TypeDescription<MeshWithHole>& type)
{
    type.Is<Component>()
        .Requires<Engine::MeshDrawer, Engine::MeshCollider>()
        .Stored<&MeshWithHole::segments>("segments")
        .Stored<&MeshWithHole::tubeDepth>("tubeDepth")
        .Stored<&MeshWithHole::outerRadiusMultiplier>("outerRadiusMultiplier")
        .Stored<&MeshWithHole::tubeRadiusMultiplier>("tubeRadiusMultiplier");
}

} // namespace KorvaneModules::Quarlow

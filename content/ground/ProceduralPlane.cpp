/*
 * Builds a grid of vertices centred on the object, joins them into two triangles a cell, and hands
 * the result to the drawer as a new mesh each time.
 */
#include "content/ground/ProceduralPlane.h"

#include "engine/math/Numbers.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <utility>
#include <vector>

void ProceduralPlane::GeneratePlane()
{
    // Asked the positive way round and then negated, so that a size that is not a number is turned
    // away too.
    if (!(segmentSize > 0.0f && totalWidth > 0.0f && totalHeight > 0.0f))
        return;
    // A width of 5 with segments of 2 gives 3 columns, and so a plane 6 wide.
    const int columns = Engine::CeilToInt(totalWidth / segmentSize);
    const int rows = Engine::CeilToInt(totalHeight / segmentSize);
    const Engine::Vector2 cells = {static_cast<float>(columns), static_cast<float>(rows)};
    const Engine::Vector2 size = cells * segmentSize;

    std::vector<Engine::Vector3> vertices;
    std::vector<Engine::Vector2> places;
    for (int row = 0; row <= rows; ++row) {
        for (int column = 0; column <= columns; ++column) {
            // Runs from 0 to 1 across the plane. It is the texture coordinate as it stands, and
            // the position once a half is taken off.
            const Engine::Vector2 place = {static_cast<float>(column) / cells.x, static_cast<float>(row) / cells.y};
            vertices.push_back({size.x * (place.x - 0.5f), 0.0f, size.y * (place.y - 0.5f)});
            places.push_back(place);
        }
    }
    std::vector<uint32_t> triangles;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            // Each row holds one vertex more than it has cells. With 3 columns, row 1 and column 2
            // give near = 6 and far = 10.
            const auto near = static_cast<uint32_t>(row * (columns + 1) + column);
            const auto far = near + static_cast<uint32_t>(columns + 1);
            triangles.insert(triangles.end(), {near, far, far + 1, near, far + 1, near + 1});
        }
    }

    const auto mesh = Engine::MakeRef<Engine::Mesh>();
    mesh->SetName("ProceduralPlane");
    mesh->SetVertices(std::move(vertices));
    mesh->SetTextureCoordinates(std::move(places));
    mesh->SetTriangles(std::move(triangles));
    mesh->RecomputeNormals();
    GetSceneObject().Find<Engine::MeshDrawer>()->SetMesh(mesh);
}

void ProceduralPlane::Describe(Engine::TypeDescription<ProceduralPlane>& type)
{
    type.Is<Engine::Component>()
        .Requires<Engine::MeshDrawer>()
        .Stored<&ProceduralPlane::segmentSize>("segmentSize")
        .Stored<&ProceduralPlane::totalWidth>("totalWidth")
        .Stored<&ProceduralPlane::totalHeight>("totalHeight");
}

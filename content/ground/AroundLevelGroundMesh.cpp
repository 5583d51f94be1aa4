/*
 * Builds one mesh for the rectangle round the given cells, widened by a border, and gives it to
 * the drawer beside it. The rectangle is cut into blocks of the theme's repetition size, which go
 * to GroundQuads one after another before the mesh is made. Bounds asks the same drawer.
 */
#include "content/ground/AroundLevelGroundMesh.h"

#include "content/ground/VisualLevelTheme.h"
#include "content/ground/internal/GroundQuads.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client::Meshes {

using KorvaneModules::Quarlow::Coord;

void AroundLevelGroundMesh::BuildMesh(const std::vector<Coord>& gridCells, const Quarlow::VisualLevelTheme& theme)
{
    if (gridCells.empty())
        return;
    const auto drawer = GetSceneObject().Find<Engine::MeshDrawer>();
    drawer->SetSharedMaterial(theme.AroundGroundMaterial());

    const int step = theme.AroundGroundRepetitionSize();
    GroundQuads quads(gridCells, false, step);
    const CellRange range(gridCells);
    const Coord cover = {coverSizeAround, coverSizeAround};
    const Coord start = range.min - cover;
    const Coord end = range.max + cover;
    // Blocks at the far sides are cut off: from -1 to 9 with a step of 4 they begin at -1, 3 and
    // 7, and the last is 2 wide. The step has to be above 0, or the loops don't end.
    for (int x = start.x; x < end.x; x += step) {
        for (int y = start.y; y < end.y; y += step)
            quads.CreateQuadsInRange({x, y}, {std::min(x + step, end.x), std::min(y + step, end.y)});
    }
    drawer->SetMesh(quads.MakeMesh());
}

Engine::Box AroundLevelGroundMesh::Bounds() const
{
    return GetSceneObject().Find<Engine::MeshDrawer>()->WorldBox();
}

void AroundLevelGroundMesh::Describe(TypeDescription<AroundLevelGroundMesh>& type)
{
    // BuildMesh and Bounds use the drawer without a check and rest on this requirement.
    type.Is<Component>().Requires<Engine::MeshDrawer>().Stored<&AroundLevelGroundMesh::coverSizeAround>(
        "coverSizeAround");
}

} // namespace Client::Meshes

/*
 * Builds the level's ground from quads and shows it with the theme's material. BuildMesh walks the
 * cells' range in squares as large as the picture's repetition, lets GroundQuads collect the quads
 * of each, and sets them as one mesh.
 */
#include "content/ground/LevelGroundMesh.h"

#include "content/ground/VisualLevelTheme.h"
#include "content/ground/internal/GroundQuads.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client::Meshes {

using KorvaneModules::Quarlow::Coord;

void LevelGroundMesh::BuildMesh(const std::vector<Coord>& gridCells, const Quarlow::VisualLevelTheme& theme)
{
    if (gridCells.empty())
        return;
    const auto drawer = GetSceneObject().Find<Engine::MeshDrawer>();
    drawer->SetSharedMaterial(theme.MainGroundMaterial());

    // Has to be above 0, or the loops below would not advance.
    const int step = theme.MainGroundRepetitionSize();
    GroundQuads quads(gridCells, true, step);
    const CellRange range(gridCells);
    // Square by square, so that quads begin where the picture does. Neighbouring squares share their border cells.
    for (int x = range.min.x; x < range.max.x; x += step) {
        for (int y = range.min.y; y < range.max.y; y += step) {
            // With a step of 4 and cells 0 to 6, the squares are 0 to 4 and 4 to 6. Adding (1, 1)
            // turns the last cell into an exclusive end.
            const Coord last = {std::min(x + step, range.max.x), std::min(y + step, range.max.y)};
            quads.CreateQuadsInRange({x, y}, last + Coord{1, 1});
        }
    }
    drawer->SetMesh(quads.MakeMesh());
}

Engine::Box LevelGroundMesh::Bounds() const
{
    // Taken from the drawer, so it describes the ground only once BuildMesh has set a mesh.
    return GetSceneObject().Find<Engine::MeshDrawer>()->WorldBox();
}

void LevelGroundMesh::Describe(TypeDescription<LevelGroundMesh>& type)
{
    type.Is<Component>().Requires<Engine::MeshDrawer>();
}

} // namespace Client::Meshes

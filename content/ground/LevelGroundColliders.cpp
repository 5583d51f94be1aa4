/*
 * Fences in a level with box colliders. BuildGroundColliders takes the smallest rectangle that
 * holds the cells and puts four walls against its outside; FillGridHoles then covers the cells
 * inside the rectangle that the level leaves free. Both hand each box to CreateBoundaryCollider,
 * which makes a child object for it, and both pass a height of 1 that is scaled there.
 */
#include "content/ground/LevelGroundColliders.h"

#include "content/ground/internal/GroundQuads.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/world/LayerMaskExtensions.h"

#include <fmt/format.h>
#include <unordered_set>

namespace Client::Meshes {

using KorvaneModules::Quarlow::Coord;
using KorvaneModules::Quarlow::LayerMaskExtensions;

void LevelGroundColliders::BuildGroundColliders(const std::vector<Coord>& gridCells, int cellSize)
{
    if (gridCells.empty())
        return;
    const auto [min, max] = CellRange(gridCells);
    const auto cell = static_cast<float>(cellSize);
    const float thickness = cell * static_cast<float>(thicknessOfWalls);
    const Vector3 low = min.ToVector3() * cell;
    // The highest cell still extends by one cell beyond its coordinate. Cells 0 to 4 with a size
    // of 2 therefore span 0 to 10, not 0 to 8.
    const Vector3 high = (max + Coord{1, 1}).ToVector3() * cell;
    const Vector3 middle = (low + high) * 0.5f;
    const float width = high.x - low.x;
    const float depth = high.z - low.z;

    // Bottom and top are longer, so that the corners are closed.
    const Vector3 longWall = {width + 2.0f * thickness, 1.0f, thickness};
    const Vector3 shortWall = {thickness, 1.0f, depth};
    // Moving the middle out by half the thickness puts the wall's inner face on the rectangle's
    // edge: with low.z at 0 and a thickness of 10, the box covers -10 to 0.
    CreateBoundaryCollider({middle.x, 0.0f, low.z - thickness * 0.5f}, longWall, "Bottom");
    CreateBoundaryCollider({middle.x, 0.0f, high.z + thickness * 0.5f}, longWall, "Top");
    CreateBoundaryCollider({low.x - thickness * 0.5f, 0.0f, middle.z}, shortWall, "Left");
    CreateBoundaryCollider({high.x + thickness * 0.5f, 0.0f, middle.z}, shortWall, "Right");
    FillGridHoles(gridCells, cellSize, min, max);
}

void LevelGroundColliders::FillGridHoles(const std::vector<Coord>& gridCells, int cellSize, Coord min, Coord max)
{
    const std::unordered_set<Coord> levelCells(gridCells.begin(), gridCells.end());
    std::unordered_set<Coord> filled;
    for (int x = min.x; x <= max.x; ++x) {
        for (int y = min.y; y <= max.y; ++y) {
            // Filled cells only keep a new box from starting there; a box that starts elsewhere
            // may still grow over them.
            if (levelCells.contains({x, y}) || filled.contains({x, y}))
                continue;
            // Boxes may overlap: only the level's cells stop them.
            Coord end = {x, y};
            // Grows east along one row first, then north by whole rows. In a 3 by 3 rectangle with
            // level cells only at (0, 0) and (2, 2), the boxes are (0, 1) to (2, 1), (0, 2) to (1,
            // 2), and (1, 0) to (2, 1), which overlaps the first.
            while (end.x < max.x && !levelCells.contains({end.x + 1, y}))
                ++end.x;
            const auto isRowFree = [&](int row) {
                for (int i = x; i <= end.x; ++i) {
                    if (levelCells.contains({i, row}))
                        return false;
                }
                return true;
            };
            // The width is settled by now, so a single level cell in the next row ends the growth.
            while (end.y < max.y && isRowFree(end.y + 1))
                ++end.y;
            for (int i = x; i <= end.x; ++i) {
                for (int j = y; j <= end.y; ++j)
                    filled.insert({i, j});
            }
            const Vector3 low = Coord{x, y}.ToVector3() * static_cast<float>(cellSize);
            const Vector3 high = (end + Coord{1, 1}).ToVector3() * static_cast<float>(cellSize);
            CreateBoundaryCollider((low + high) * 0.5f, {high.x - low.x, 1.0f, high.z - low.z},
                fmt::format("Hole_{}_{}_to_{}_{}", x, y, end.x, end.y));
        }
    }
}

void LevelGroundColliders::CreateBoundaryCollider(Vector3 position, Vector3 size, const std::string& extraName)
{
    SceneObject& object = Engine::Scene::Create("Collider_" + extraName, &GetSceneObject());
    object.SetLayer(LayerMaskExtensions::ToSingleLayer(layerMask));
    // The box's middle, at height 0, so half of the collider lies below the ground plane.
    object.GetTransform().SetPosition(position);
    auto& body = object.AddComponent<Engine::Body>();
    // Kinematic and without gravity, so that the wall is neither pushed away nor falls.
    body.SetKinematic(true);
    body.SetUsesGravity(false);
    body.SetIncludedLayers(layerMask);
    // With a y of 1 from the callers, the height is colliderHeight itself.
    object.AddComponent<Engine::BoxCollider>().SetSize({size.x, size.y * colliderHeight, size.z});
}

void LevelGroundColliders::Describe(TypeDescription<LevelGroundColliders>& type)
{
    type.Is<Component>()
        .Stored<&LevelGroundColliders::layerMask>("layerMask")
        .Stored<&LevelGroundColliders::colliderHeight>("colliderHeight")
        .Stored<&LevelGroundColliders::thicknessOfWalls>("thicknessOfWalls");
}

} // namespace Client::Meshes

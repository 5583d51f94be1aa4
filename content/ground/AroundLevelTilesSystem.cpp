/*
 * Surrounds a level with copies of a tile prefab. BuildTileMap paints squares round the level's
 * cells into one map of states, first wide ones as Tile and then narrower ones as Level, and
 * whatever is still Tile afterwards is the ring. Each such cell gets a copy under tilesParent,
 * which chooses its picture from the finished map.
 */
#include "content/ground/AroundLevelTilesSystem.h"

#include "content/ground/AroundLevelTile.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client::Meshes {

using KorvaneModules::Quarlow::Coord;
using TileState = AroundLevelTile::TileState;

namespace {

/// Cells that aren't listed are empty.
using States = OrderedMap<Coord, TileState>;

void MarkAround(const std::vector<Coord>& cells, int reach, TileState state, States& states)
{
    for (const Coord cell : cells) {
        for (int x = -reach; x <= reach; ++x) {
            for (int y = -reach; y <= reach; ++y)
                states.Set(cell + Coord{x, y}, state);
        }
    }
}

AroundLevelTile::Neighbourhood NeighbourhoodOf(Coord cell, const States& states)
{
    // Value initialisation gives Empty, so a cell that the map doesn't hold needs no entry. Index
    // 1 stands for the cell itself.
    AroundLevelTile::Neighbourhood around = {};
    for (size_t x = 0; x < 3; ++x) {
        for (size_t y = 0; y < 3; ++y) {
            if (const TileState* const state =
                    states.Find(cell + Coord{static_cast<int>(x) - 1, static_cast<int>(y) - 1}))
                around[x][y] = *state;
        }
    }
    return around;
}

} // namespace

void AroundLevelTilesSystem::BuildTileMap(const std::vector<Coord>& levelCells)
{
    States states;
    MarkAround(levelCells, bufferToLevel + tileLayers, TileState::Tile, states);
    // Has to come second, as it overwrites. With a buffer of 1 and 2 layers the first call reaches
    // 3 cells out and this one takes back distances 0 and 1, which leaves 2 and 3. The clamp keeps
    // the level's own cells out of the ring even when the buffer is negative.
    MarkAround(levelCells, std::max(bufferToLevel, 0), TileState::Level, states);
    std::vector<Coord> tiles;
    for (const auto& [cell, state] : states) {
        if (state == TileState::Tile)
            tiles.push_back(cell);
    }
    std::ranges::sort(tiles, {}, [](Coord cell) { return std::pair(cell.y, cell.x); });

    for (const Coord cell : tiles) {
        AroundLevelTile& tile = Engine::Scene::Copy(tilePrefab, &tilesParent->GetSceneObject());
        tile.GetTransform().SetLocalPosition(cell.GetCenterAsVector3() + Vector3::Up * tileYPositionValue);
        tile.SetTileTexture(NeighbourhoodOf(cell, states));
    }
}

void AroundLevelTilesSystem::Describe(TypeDescription<AroundLevelTilesSystem>& type)
{
    type.Is<Component>()
        .Stored<&AroundLevelTilesSystem::tilePrefab>("tilePrefab")
        .Stored<&AroundLevelTilesSystem::tilesParent>("tilesParent")
        .Stored<&AroundLevelTilesSystem::tileLayers>("tileLayers")
        .Stored<&AroundLevelTilesSystem::bufferToLevel>("bufferToLevel")
        .Stored<&AroundLevelTilesSystem::tileYPositionValue>("tileYPositionValue");
}

} // namespace Client::Meshes

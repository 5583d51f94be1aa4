/*
 * Lays boxes as ground under the cells around the hole and moves them along with it. `Initialize`
 * comes first, as `UpdateColliders` has no cells to cover before it. Between calls a tile is
 * either in `activeTiles` or in `colliderPool`, and they all hang below `tileParent`.
 */
#include "level/hole/GroundFloorColliderSystem.h"

#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <fmt/format.h>

namespace KorvaneModules::Quarlow {

using Engine::Scene;

namespace {

// Half the height of a unit box, which puts its top at the height of the cell's centre.
constexpr Vector3 BelowGround = {0.0f, -0.5f, 0.0f};

}

void GroundFloorColliderSystem::Initialize(std::vector<Coord> cells, int maxPoolSize)
{
    // The tiles of an earlier call go with their parent, so both containers have to forget them.
    Scene::Destroy(tileParent);
    activeTiles.Clear();
    colliderPool.clear();
    gridCells = std::move(cells);
    tileParent = Scene::Create("BoxColliderTiles");
    while (std::ssize(colliderPool) < maxPoolSize)
        colliderPool.emplace_back(CreateTile(colliderPool.size()));
}

SceneObject& GroundFloorColliderSystem::CreateTile(size_t number) const
{
    SceneObject& tile = Scene::Create(fmt::format("ColliderTile_{}", number), tileParent.Get());
    tile.SetActive(false);
    tile.GetTransform().SetPosition(BelowGround);
    auto& body = tile.AddComponent<Engine::Body>();
    body.SetKinematic(true);
    body.SetUsesGravity(false);
    tile.AddComponent<Engine::BoxCollider>();
    return tile;
}

void GroundFloorColliderSystem::UpdateColliders(Vector2 holePosition, float holeRadius)
{
    // With the hole at (0, 0), a radius of 1 and a `disableDistance` of 3, cell (2, 0) has its
    // middle at (2.5, 0.5). Its squared distance of 6.5 lies between 1 and 9, so it gets a tile;
    // cell (0, 0) with 0.5 is open.
    const auto needsTile = [&](Coord cell) {
        const float squaredDistance = (cell.ToVector2() + Vector2::One * 0.5f - holePosition).SquaredLength();
        return squaredDistance > holeRadius * holeRadius && squaredDistance < disableDistance * disableDistance;
    };
    // Goes through a copy, because `Remove` changes the map. Tiles are given back before new cells
    // are covered, so they can be used again at once.
    for (const auto& [cell, tile] : std::vector(activeTiles.begin(), activeTiles.end())) {
        if (needsTile(cell))
            continue;
        tile->SetActive(false);
        colliderPool.push_back(tile);
        activeTiles.Remove(cell);
    }
    for (const Coord cell : gridCells) {
        if (!needsTile(cell) || activeTiles.Contains(cell))
            continue;
        // With an empty pool every tile is active, so their count is the next unused number.
        if (colliderPool.empty())
            colliderPool.emplace_back(CreateTile(activeTiles.Count()));
        const Handle<SceneObject> tile = activeTiles.Set(cell, colliderPool.front());
        colliderPool.pop_front();
        // Moved while still switched off, so it never stands as ground in its old place.
        tile->GetTransform().SetPosition(cell.GetCenterAsVector3() + BelowGround);
        tile->SetActive(true);
    }
}

void GroundFloorColliderSystem::Destroyed()
{
    Scene::Destroy(tileParent);
}

void GroundFloorColliderSystem::Describe(TypeDescription<GroundFloorColliderSystem>& type)
{
    type.Is<Component>().Stored<&GroundFloorColliderSystem::disableDistance>("disableDistance");
}

} // namespace KorvaneModules::Quarlow

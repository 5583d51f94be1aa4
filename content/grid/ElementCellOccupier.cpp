/*
 * Works out which cells each element covers and records it from both sides. `Update` picks the
 * elements whose pose differs from the one last processed, takes them off their old cells and
 * enters them on the new ones. `Vacate` and `Occupy` change both lists together, and removal
 * relies on that.
 */
#include "content/grid/ElementCellOccupier.h"

#include "content/grid/BoxGridProjectionUtility.h"
#include "engine/math/Numbers.h"

namespace Client::Occupiers {

using KorvaneModules::Quarlow::Coord;

namespace {

// Floors instead of truncating: with tiles of size 1, x = -0.2 lies in cell -1, not 0.
Coord CellOf(Vector3 position, float tileSize)
{
    return {Engine::FloorToInt(position.x / tileSize), Engine::FloorToInt(position.z / tileSize)};
}

/// To the last bit, where the operators forgive a little.
bool IsProcessed(const TransformData& pose)
{
    const auto [x, y, z] = pose.LastProcessedPosition;
    const Engine::Quaternion& last = pose.LastProcessedRotation;
    const Engine::Quaternion& now = pose.Rotation;
    return x == pose.Position.x && y == pose.Position.y && z == pose.Position.z && last.x == now.x && last.y == now.y
        && last.z == now.z && last.w == now.w;
}

} // namespace

// Throws when the world has no map yet. The map's data is copied, so later changes to it go
// unseen.
ElementCellOccupier::ElementCellOccupier(EntityWorld& world)
    : mapEntity(world.MapEntity())
    , map(world.maps.At(mapEntity))
{
}

void ElementCellOccupier::Update(EntityWorld& world)
{
    // Changed poses stay marked as unprocessed, so the first update with an agent catches up on
    // them.
    if (world.agents.IsEmpty())
        return;
    BoxGridProjectionUtility projection;
    for (auto& [element, pose] : world.transforms) {
        if (IsProcessed(pose))
            continue;
        pose.LastProcessedPosition = pose.Position;
        pose.LastProcessedRotation = pose.Rotation;
        Vacate(world, element);
        Occupy(world, element, CellOf(pose.Position, map.TileSize)); // also when it is too small to cover any middle
        for (const Coord cell : projection.Execute(pose))
            Occupy(world, element, cell);
    }
}

void ElementCellOccupier::Vacate(EntityWorld& world, Entity element)
{
    std::vector<OccupiedCellBufferData>& cells = world.occupiedCells.At(element);
    for (const auto [cell] : cells) {
        // Erases all entries of the element at once; if its list names the cell twice, the second
        // round finds nothing.
        std::erase_if(world.occupyingElements.At(cell),
            [element](OccupyingElementBufferData entry) { return entry.OccupyingEntity == element; });
    }
    cells.clear();
}

void ElementCellOccupier::Occupy(EntityWorld& world, Entity element, Coord place) const
{
    const std::optional<size_t> index = map.IndexOf(place);
    // A place outside the map and a slot without a tile both end as the null entity.
    const Entity cell = index ? world.cellTables.At(mapEntity)[*index].CellEntity : Entity();
    if (!cell)
        return;
    world.occupyingElements.At(cell).push_back({element});
    world.occupiedCells.At(element).push_back({cell});
}

// Outside the map the index may belong to another cell: with a width of 10, cell (-1, 2) gives 19,
// which is (9, 1).
int ElementCellOccupier::GetIndexOfCellFromPosition(Vector3 position, float tileSize, int width)
{
    const Coord cell = CellOf(position, tileSize);
    return GetIndexFromCoordinates(cell.x, cell.y, width);
}

} // namespace Client::Occupiers

/*
 * Builds the map entity, its cell table and one cell entity per tile within the bounds. Table
 * slots without a tile keep the null entity, which other code reads as "no cell".
 */
#include "content/grid/EcsMapCreator.h"

#include "level/world/IWorld.h"

namespace Client {

void EcsMapCreator::CreateMapDataEntity(EntityWorld& ecsWorld, const KorvaneModules::Quarlow::IWorld& world)
{
    const Entity mapEntity = ecsWorld.CreateEntity("Map");
    const MapDataComponent map = ecsWorld.maps.Set(mapEntity, {world.Width(), world.Height()});
    std::vector<CellBufferData> cellTable(static_cast<size_t>(map.Width * map.Height));
    for (const KorvaneModules::Quarlow::Coord tile : world.WorldCoords()) {
        const std::optional<size_t> index = map.IndexOf(tile);
        // A tile listed twice keeps its first cell.
        if (!index || cellTable[*index].CellEntity)
            continue;
        const Entity cell = ecsWorld.CreateEntity("Cell");
        // The same number as the table slot: tile (1, 2) in a map 4 wide gets 9.
        ecsWorld.cells.Set(cell, {GetIndex(tile.x, tile.y, map.Width)});
        ecsWorld.occupyingElements.Set(cell);
        cellTable[*index].CellEntity = cell;
    }
    ecsWorld.cellTables.Set(mapEntity, std::move(cellTable));
}

} // namespace Client

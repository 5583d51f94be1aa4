/*
 * Marks cells with upright debug lines, to make the grid's state visible. One drawer scans the
 * map's cell table for null entries, the other scans the cell entities for those with a filled
 * list of occupants. Both turn a row-by-row index back into coordinates with the map's width. The
 * drawers change nothing in the world; occupancy is as fresh as the `ElementCellOccupier` last
 * left it, so add the blue drawer after it to see the same update's result.
 */
#include "content/grid/CellDrawers.h"

#include "content/grid/ElementCellOccupier.h"
#include "engine/render/DebugDraw.h"

namespace Client {

namespace {

constexpr float MarkerHeight = 5.0f;

void DrawMarker(KorvaneModules::Quarlow::Coord cell, Engine::Color color)
{
    const Vector3 middle = cell.GetCenterAsVector3();
    Engine::DebugDraw::Line(middle, middle + Vector3::Up * MarkerHeight, color);
}

} // namespace

void EmptyCellsDrawer::Update(EntityWorld& world)
{
    for (const auto& [mapEntity, map] : world.maps) {
        const std::vector<CellBufferData>& cellTable = world.cellTables.At(mapEntity);
        for (size_t index = 0; index < cellTable.size(); ++index) {
            if (!cellTable[index].CellEntity)
                DrawMarker(GetCoordinates(static_cast<int>(index), map.Width), Engine::Color::White);
        }
    }
}

// Undoes `x + y * width`: with a width of 10, index 23 becomes (3, 2). The width must not be 0.
KorvaneModules::Quarlow::Coord EmptyCellsDrawer::GetCoordinates(int index, int width)
{
    return {index % width, index / width};
}

void OccupiedCellsDrawer::Update(EntityWorld& world)
{
    // `Draw` asks for the map entity, which throws when there is none.
    if (world.maps.IsEmpty())
        return;
    for (const auto& [cell, data] : world.cells)
        Draw(world, cell, data);
}

void OccupiedCellsDrawer::Draw(EntityWorld& world, Entity cell, CellData data)
{
    // Each cell needs a row in this table, even an empty one, or `At` throws; `EcsMapCreator` adds
    // it along with the cell.
    if (world.occupyingElements.At(cell).empty())
        return;
    DrawMarker(GetCoordinatesFromIndex(data.Index, world.maps.At(world.MapEntity()).Width), {0.0f, 0.0f, 1.0f, 1.0f});
}

KorvaneModules::Quarlow::Coord OccupiedCellsDrawer::GetCoordinatesFromIndex(int index, int width)
{
    return EmptyCellsDrawer::GetCoordinates(index, width);
}

int OccupiedCellsDrawer::GetIndexFromCoordinates(int x, int y, int width)
{
    return Occupiers::ElementCellOccupier::GetIndexFromCoordinates(x, y, width);
}

int OccupiedCellsDrawer::GetIndexOfCellFromPosition(Vector3 position, const MapDataComponent& map)
{
    return Occupiers::ElementCellOccupier::GetIndexOfCellFromPosition(position, map.TileSize, map.Width);
}

} // namespace Client

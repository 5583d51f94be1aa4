#include "content/grid/CellDrawers.h"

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
                DrawMarker(map.CellAt(static_cast<int>(index)), Engine::Color::White);
        }
    }
}

void OccupiedCellsDrawer::Update(EntityWorld& world)
{
    if (world.maps.IsEmpty())
        return;
    const MapDataComponent& map = world.maps.At(world.MapEntity());
    for (const auto& [cell, data] : world.cells) {
        if (!world.occupyingElements.At(cell).empty())
            DrawMarker(map.CellAt(data.Index), {0.0f, 0.0f, 1.0f, 1.0f});
    }
}

} // namespace Client

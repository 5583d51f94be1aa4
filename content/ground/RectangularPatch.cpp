/*
 * Ties a rounded rectangle to level records and to the mesh that the base class keeps. Reading a
 * record goes through `ApplyChanges`, which stores the size and rebuilds the mesh at once. Writing
 * puts only width and depth into the record.
 */
#include "content/ground/RectangularPatch.h"

#include "content/ground/RoundedRectMeshBuilder.h"
#include "engine/types/TypeDescription.h"
#include "level/records/LevelObjectsData.h"
#include "runtime/tools/MeshBuilder.h"

namespace Code::Client::Quarlow {

using KorvaneModules::Quarlow::LevelObjectData;
using KorvaneModules::Quarlow::RectMapPatchData;

void RectangularPatch::InitializeFromLevelData(const LevelObjectData& record)
{
    if (!record.ComponentDatas)
        return;
    // With several rectangles in one record each is applied in turn, and the last one's size
    // stays.
    for (const auto& data : *record.ComponentDatas) {
        if (const auto rectangle = Engine::Cast<RectMapPatchData>(data))
            ApplyChanges(rectangle->width, rectangle->depth);
    }
}

void RectangularPatch::SerializeToLevelData(LevelObjectData& record)
{
    // The list may be absent. Entries already in it are kept, and this one goes behind them.
    if (!record.ComponentDatas)
        record.ComponentDatas.emplace();
    const auto data = MakeRef<RectMapPatchData>();
    data->width = size.x;
    data->depth = size.y;
    record.ComponentDatas->push_back(data);
}

void RectangularPatch::ApplyChanges(float width, float depth)
{
    size = {width, depth};
    GenerateMesh();
}

void RectangularPatch::GenerateGeometry(MeshBuilder& meshBuilder)
{
    // Empties the builder's three lists before it fills them.
    RoundedRectMeshBuilder::BuildRoundedRectMesh(
        size, cornerRadius, cornerSegments, meshBuilder.vertices, meshBuilder.uvs, meshBuilder.triangles);
}

void RectangularPatch::Describe(TypeDescription<RectangularPatch>& type)
{
    type.Is<MapPatch, IRectangleResizable>()
        .Stored<&RectangularPatch::size>("size")
        .Stored<&RectangularPatch::cornerRadius>("cornerRadius")
        .Stored<&RectangularPatch::cornerSegments>("cornerSegments");
}

} // namespace Code::Client::Quarlow

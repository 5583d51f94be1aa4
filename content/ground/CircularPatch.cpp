#include "content/ground/CircularPatch.h"

#include "content/ground/CircleMeshBuilder.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/records/LevelObjectsData.h"
#include "runtime/tools/MeshBuilder.h"

namespace Code::Client::Quarlow {

using KorvaneModules::Quarlow::CircleMapPatchData;
using KorvaneModules::Quarlow::LevelObjectData;

namespace {

constexpr float MaxSegmentLength = 0.5f;

}

void CircularPatch::InitializeFromLevelData(const LevelObjectData& record)
{
    if (record.ComponentDatas) {
        for (const auto& data : *record.ComponentDatas) {
            if (const auto circle = Engine::Cast<CircleMapPatchData>(data))
                radius = circle->radius;
        }
    }
    GenerateMesh(); // In any case: the element has been placed since, and the picture lies fast in the world.
}

void CircularPatch::SerializeToLevelData(LevelObjectData& record)
{
    if (!record.ComponentDatas)
        record.ComponentDatas.emplace();
    const auto data = MakeRef<CircleMapPatchData>();
    data->radius = radius;
    record.ComponentDatas->push_back(data);
    GenerateMesh(); // A designer may have moved it, and the picture lies fast in the world.
}

void CircularPatch::ApplyChanges(float newRadius)
{
    radius = newRadius;
    GenerateMesh();
}

void CircularPatch::GenerateGeometry(MeshBuilder& meshBuilder)
{
    CircleMeshBuilder::BuildCircleMesh(
        radius, MaxSegmentLength, GetTransform(), meshBuilder.vertices, meshBuilder.uvs, meshBuilder.triangles);
}

void CircularPatch::Describe(TypeDescription<CircularPatch>& type)
{
    type.Is<MapPatch, ICircleResizable>().Stored<&CircularPatch::radius>("radius");
}

} // namespace Code::Client::Quarlow

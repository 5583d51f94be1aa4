#pragma once

#include "level/records/LevelData.h"
#include "level/records/SerializableVector3.h"

#include <optional>
#include <vector>

namespace KorvaneModules::Quarlow {

/// What one of an element's components keeps in the level.
class LevelObjectComponentData {
public:
    virtual ~LevelObjectComponentData() = default;

    static void Describe(TypeDescription<LevelObjectComponentData>& type);

protected:
    LevelObjectComponentData() = default;
};

class MapPatchData : public LevelObjectComponentData {
public:
    static void Describe(TypeDescription<MapPatchData>& type);

protected:
    MapPatchData() = default;
};

class RectMapPatchData final : public MapPatchData {
public:
    float width = 0.0f;
    float depth = 0.0f;

    static void Describe(TypeDescription<RectMapPatchData>& type);
};

class CircleMapPatchData final : public MapPatchData {
public:
    float radius = 0.0f;

    static void Describe(TypeDescription<CircleMapPatchData>& type);
};

/// One placed element.
struct LevelObjectData {
    /// Key of its template in the element database.
    std::string Id;
    SerializableVector3 Position;
    SerializableVector3 EulerRotation; // degrees
    /// None when no component keeps anything.
    std::optional<std::vector<Ref<LevelObjectComponentData>>> ComponentDatas;

    static void Describe(TypeDescription<LevelObjectData>& type);
};

class LevelObjectsData final : public LevelAssetFramework::LevelFeatureData {
public:
    /// Created in this order. Files may say null; a checked level has a list.
    std::optional<std::vector<LevelObjectData>> LevelObjects = std::vector<LevelObjectData>();

    static void Describe(TypeDescription<LevelObjectsData>& type);
};

} // namespace KorvaneModules::Quarlow

#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"
#include "level/records/LevelEnumerations.h"

#include <cstdint>
#include <vector>

namespace Engine {
class Material;
}

namespace Client::Quarlow {

/// Where a cell beside the level lies as seen from the level. Up is world +z, right +x; inner corners are those into
/// which the level reaches round.
enum class EdgeDirection {
    Center = 0,
    UpEdge = 1,
    DownEdge = 2,
    LeftEdge = 3,
    RightEdge = 4,
    UpLeftCorner = 5,
    UpRightCorner = 6,
    DownLeftCorner = 7,
    DownRightCorner = 8,
    InnerUpLeftCorner = 9,
    InnerUpRightCorner = 10,
    InnerDownLeftCorner = 11,
    InnerDownRightCorner = 12,
};
void Describe(TypeDescription<EdgeDirection>& type);

/// How a piece is set for one direction.
struct EdgeDirectionData {
    EdgeDirection direction = EdgeDirection::Center;
    float rotationAroundY = 0.0f; // degrees
    Vector3 offset;

    static void Describe(TypeDescription<EdgeDirectionData>& type);
};

/// A piece of the level's border: fence, hedge, stones, ...
struct EdgePrefab {
    Ref<SceneObject> prefab;
    /// How many cells it covers. Longer ones lie along the x or z axis, round the middle of those cells.
    int32_t tileLength = 1;
    float randomWeight = 1.0f;
    std::vector<EdgeDirectionData> edgeDirections;

    /// Null when the piece is too long or can't serve the direction.
    const EdgeDirectionData* TryGetSupportingEdgeDirectionData(EdgeDirection direction, int maxLength) const;

    static void Describe(TypeDescription<EdgePrefab>& type);
};

/// Something that stands further out: a tree, a rock, ...
struct OutsideEdgePrefab {
    Ref<SceneObject> prefab;
    float randomWeight = 1.0f;
    float size = 0.0f; // diameter of the room that it needs
    float minRotationAroundY = 0.0f;
    float maxRotationAroundY = 0.0f;

    static void Describe(TypeDescription<OutsideEdgePrefab>& type);
};

struct AddedDirectionData {
    EdgeDirection direction = EdgeDirection::Center;
    float addedMinDistanceFromEdgeToOutsideSpawming = 0.0f;
    float addedMaxDistanceFromEdgeToOutsideSpawming = 0.0f;

    /// The least and the most.
    Vector2 AddedDistanceVector() const
    {
        return {addedMinDistanceFromEdgeToOutsideSpawming, addedMaxDistanceFromEdgeToOutsideSpawming};
    }

    static void Describe(TypeDescription<AddedDirectionData>& type);
};

/// How a level looks: its ground and what stands round it.
class VisualLevelTheme final : public Engine::DataAsset {
public:
    LevelThemeType theme = LevelThemeType::Grass;
    /// Cuts out the hole.
    Ref<Engine::Material> mainGroundMaterial;
    Ref<Engine::Material> aroundGroundMaterial;
    /// Cells after which the picture of the ground comes again.
    int32_t mainGroundRepetitionSize = 32;
    int32_t aroundGroundRepetitionSize = 32;
    bool useHeightMapGround = false;
    Ref<Engine::Material> heightMapMaterial;

    std::vector<EdgePrefab> prefabs;
    std::vector<OutsideEdgePrefab> outsideEdgePrefabs;
    // From a cell of the border to the rim of a place for an outside prop, and how large such places are.
    float minDistanceFromEdgeToOutsideSpawming = 0.0f;
    float maxDistanceFromEdgeToOutsideSpawming = 0.0f;
    float minOutsideAreaDiameter = 0.0f;
    float maxOutsideAreaDiameter = 0.0f;
    /// 0..1
    float chanceOfSpawningInAnArea = 0.0f;
    /// Each direction at most once.
    std::vector<AddedDirectionData> addedDirectionData;

    Ref<SceneObject> effectInFrontOfCamera;

    LevelThemeType Theme() const { return theme; }
    const Ref<Engine::Material>& MainGroundMaterial() const { return mainGroundMaterial; }
    const Ref<Engine::Material>& AroundGroundMaterial() const { return aroundGroundMaterial; }
    int MainGroundRepetitionSize() const { return mainGroundRepetitionSize; }
    int AroundGroundRepetitionSize() const { return aroundGroundRepetitionSize; }
    bool UseHeightMapGround() const { return useHeightMapGround; }
    const Ref<Engine::Material>& HeightMapMaterial() const { return heightMapMaterial; }
    const std::vector<EdgePrefab>& Prefabs() const { return prefabs; }
    const std::vector<OutsideEdgePrefab>& OutsideEdgePrefabs() const { return outsideEdgePrefabs; }
    bool HasOutsideEdgePrefabs() const { return !outsideEdgePrefabs.empty(); }
    float MinDistanceFromEdgeToOutsideSpawning() const { return minDistanceFromEdgeToOutsideSpawming; }
    float MaxDistanceFromEdgeToOutsideSpawning() const { return maxDistanceFromEdgeToOutsideSpawming; }
    float MinOutsideAreaDiameter() const { return minOutsideAreaDiameter; }
    float MaxOutsideAreaDiameter() const { return maxOutsideAreaDiameter; }
    float ChanceOfSpawningInAnArea() const { return chanceOfSpawningInAnArea; }
    const std::vector<AddedDirectionData>& AddedDirectionDatas() const { return addedDirectionData; }
    const Ref<SceneObject>& EffectInFrontOfCamera() const { return effectInFrontOfCamera; }

    static void Describe(TypeDescription<VisualLevelTheme>& type);
};

} // namespace Client::Quarlow

/*
 * Ties the fields of a level theme, and of the records in its lists, to the names under which they
 * are stored, and finds how a border piece is set for a direction. Each record type describes
 * itself, so the theme's own description only names the lists that hold them. The lookup reads a
 * piece's length and its directions and changes nothing.
 */
#include "content/ground/VisualLevelTheme.h"

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Client::Quarlow {

// An enumerator that is added to EdgeDirection needs its line here too, or it has no name.
void Describe(TypeDescription<EdgeDirection>& type)
{
    type.Value(EdgeDirection::Center, "Center")
        .Value(EdgeDirection::UpEdge, "UpEdge")
        .Value(EdgeDirection::DownEdge, "DownEdge")
        .Value(EdgeDirection::LeftEdge, "LeftEdge")
        .Value(EdgeDirection::RightEdge, "RightEdge")
        .Value(EdgeDirection::UpLeftCorner, "UpLeftCorner")
        .Value(EdgeDirection::UpRightCorner, "UpRightCorner")
        .Value(EdgeDirection::DownLeftCorner, "DownLeftCorner")
        .Value(EdgeDirection::DownRightCorner, "DownRightCorner")
        .Value(EdgeDirection::InnerUpLeftCorner, "InnerUpLeftCorner")
        .Value(EdgeDirection::InnerUpRightCorner, "InnerUpRightCorner")
        .Value(EdgeDirection::InnerDownLeftCorner, "InnerDownLeftCorner")
        .Value(EdgeDirection::InnerDownRightCorner, "InnerDownRightCorner");
}

void EdgeDirectionData::Describe(TypeDescription<EdgeDirectionData>& type)
{
    type.Stored<&EdgeDirectionData::direction>("direction")
        .Stored<&EdgeDirectionData::rotationAroundY>("rotationAroundY")
        .Stored<&EdgeDirectionData::offset>("offset");
}

// Returns a pointer into edgeDirections, so it holds only as long as this piece lives and its list
// isn't changed. If a direction is listed twice, the first entry wins.
const EdgeDirectionData* EdgePrefab::TryGetSupportingEdgeDirectionData(EdgeDirection direction, int maxLength) const
{
    // A piece of exactly maxLength still fits: tileLength 3 passes for maxLength 3, but for
    // maxLength 2 it is turned down before its directions are looked at.
    if (tileLength > maxLength)
        return nullptr;
    for (const EdgeDirectionData& data : edgeDirections) {
        if (data.direction == direction)
            return &data;
    }
    return nullptr;
}

void EdgePrefab::Describe(TypeDescription<EdgePrefab>& type)
{
    type.Stored<&EdgePrefab::prefab>("prefab")
        .Stored<&EdgePrefab::tileLength>("tileLength")
        .Stored<&EdgePrefab::randomWeight>("randomWeight")
        .Stored<&EdgePrefab::edgeDirections>("edgeDirections");
}

void OutsideEdgePrefab::Describe(TypeDescription<OutsideEdgePrefab>& type)
{
    // The two rotations are stored independently; nothing here makes sure that the least is below
    // the most.
    type.Stored<&OutsideEdgePrefab::prefab>("prefab")
        .Stored<&OutsideEdgePrefab::randomWeight>("randomWeight")
        .Stored<&OutsideEdgePrefab::size>("size")
        .Stored<&OutsideEdgePrefab::minRotationAroundY>("minRotationAroundY")
        .Stored<&OutsideEdgePrefab::maxRotationAroundY>("maxRotationAroundY");
}

void AddedDirectionData::Describe(TypeDescription<AddedDirectionData>& type)
{
    // The strings repeat the members' spelling, "Spawming", whereas the getters of
    // VisualLevelTheme say "Spawning". Stored names have to follow the strings.
    type.Stored<&AddedDirectionData::direction>("direction")
        .Stored<&AddedDirectionData::addedMinDistanceFromEdgeToOutsideSpawming>(
            "addedMinDistanceFromEdgeToOutsideSpawming")
        .Stored<&AddedDirectionData::addedMaxDistanceFromEdgeToOutsideSpawming>(
            "addedMaxDistanceFromEdgeToOutsideSpawming");
}

void VisualLevelTheme::Describe(TypeDescription<VisualLevelTheme>& type)
{
    // Only heightMapMaterial and effectInFrontOfCamera are marked optional. useHeightMapGround is
    // stored apart from the material, so nothing here ties the switch to a material being set.
    type.Is<Engine::DataAsset>()
        .Stored<&VisualLevelTheme::theme>("theme")
        .Stored<&VisualLevelTheme::mainGroundMaterial>("mainGroundMaterial")
        .Stored<&VisualLevelTheme::aroundGroundMaterial>("aroundGroundMaterial")
        .Stored<&VisualLevelTheme::mainGroundRepetitionSize>("mainGroundRepetitionSize")
        .Stored<&VisualLevelTheme::aroundGroundRepetitionSize>("aroundGroundRepetitionSize")
        .Stored<&VisualLevelTheme::useHeightMapGround>("useHeightMapGround")
        .Stored<&VisualLevelTheme::heightMapMaterial>("heightMapMaterial", Engine::Optional)
        .Stored<&VisualLevelTheme::prefabs>("prefabs")
        .Stored<&VisualLevelTheme::outsideEdgePrefabs>("outsideEdgePrefabs")
        .Stored<&VisualLevelTheme::minDistanceFromEdgeToOutsideSpawming>("minDistanceFromEdgeToOutsideSpawming")
        .Stored<&VisualLevelTheme::maxDistanceFromEdgeToOutsideSpawming>("maxDistanceFromEdgeToOutsideSpawming")
        .Stored<&VisualLevelTheme::minOutsideAreaDiameter>("minOutsideAreaDiameter")
        .Stored<&VisualLevelTheme::maxOutsideAreaDiameter>("maxOutsideAreaDiameter")
        .Stored<&VisualLevelTheme::chanceOfSpawningInAnArea>("chanceOfSpawningInAnArea")
        .Stored<&VisualLevelTheme::addedDirectionData>("addedDirectionData")
        .Stored<&VisualLevelTheme::effectInFrontOfCamera>("effectInFrontOfCamera", Engine::Optional);
}

} // namespace Client::Quarlow

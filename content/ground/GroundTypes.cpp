/*
 * Adds the ground's types to a type module, with related types grouped in one call. The groups
 * cover level themes and edges, the level's meshes and colliders, tiles, patches, and the
 * deformable ground with its snow.
 */
#include "content/ContentTypes.h"

#include "content/ground/AroundLevelGroundMesh.h"
#include "content/ground/AroundLevelTile.h"
#include "content/ground/AroundLevelTilesSystem.h"
#include "content/ground/CircularPatch.h"
#include "content/ground/DeformableGround.h"
#include "content/ground/GridMesh.h"
#include "content/ground/LevelGroundColliders.h"
#include "content/ground/LevelGroundMesh.h"
#include "content/ground/MapPatch.h"
#include "content/ground/PatchRim.h"
#include "content/ground/ProceduralPlane.h"
#include "content/ground/RectangularPatch.h"
#include "content/ground/RenderTextureClearer.h"
#include "content/ground/SnowTrails.h"
#include "content/ground/VisualLevelEdge.h"
#include "content/ground/VisualLevelTheme.h"
#include "content/ground/VisualLevelThemeSystem.h"
#include "engine/types/TypeModule.h"

void RegisterGroundTypes(Engine::TypeModule& module)
{
    using namespace ::Client::Quarlow;
    using namespace ::Code::Client::Quarlow;
    module.Add<EdgeDirection, EdgeDirectionData, EdgePrefab, OutsideEdgePrefab, AddedDirectionData, VisualLevelTheme>();
    module.Add<VisualLevelEdge, VisualLevelThemeSystem>();
    // Written out in full, because the using directives above open only the two Quarlow namespaces
    // and not Client::Meshes.
    module.Add<::Client::Meshes::LevelGroundMesh, ::Client::Meshes::AroundLevelGroundMesh,
        ::Client::Meshes::LevelGroundColliders>();
    using Tile = ::Client::Meshes::AroundLevelTile;
    // The role and the texture record have descriptions of their own, apart from that of the tile,
    // so they are added beside it.
    module.Add<::Client::Meshes::GridMesh, Tile::AroundTileRole, Tile::AroundTileTexture, Tile,
        ::Client::Meshes::AroundLevelTilesSystem>();
    // CircularPatch names MapPatch as a base in its description, and the base is listed ahead of
    // it.
    module.Add<MapPatch, CircularPatch, RectangularPatch, PatchRim>();
    module.Add<ProceduralPlane, ::Client::DeformableGround, ::Client::Snow::RenderTextureClearer,
        ::Client::Snow::SnowTrails>();
}

#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <array>
#include <vector>

namespace Engine {
class MeshDrawer;
class Texture;
} // namespace Engine

namespace Client::Meshes {

/// One tile of the ring round a level; its picture shows on which sides the ring ends.
class AroundLevelTile final : public Component {
public:
    enum class TileState { Empty = 0, Tile = 1, Level = 2 };
    enum class AroundTileRole {
        None = 0,
        UpEdge = 1,
        DownEdge = 2,
        LeftEdge = 3,
        RightEdge = 4,
        UpLeftCorner = 5,
        UpRightCorner = 6,
        DownLeftCorner = 7,
        DownRightCorner = 8,
    };
    struct AroundTileTexture {
        AroundTileRole role = AroundTileRole::None;
        Ref<Engine::Texture> texture;

        static void Describe(TypeDescription<AroundTileTexture>& type);
    };
    /// A tile and the eight cells round it, by column from the west and row from the south.
    using Neighbourhood = std::array<std::array<TileState, 3>, 3>;

    Handle<Engine::MeshDrawer> meshRenderer;
    std::vector<AroundTileTexture> roleTextures;

    /// The first one of its role; without one the tile stays as it is.
    void SetTileTexture(const Neighbourhood& neighbors);
    static AroundTileRole GetTileRole(const Neighbourhood& neighbors);

    static void Describe(TypeDescription<AroundLevelTile>& type);
};

void Describe(TypeDescription<AroundLevelTile::AroundTileRole>& type);

} // namespace Client::Meshes

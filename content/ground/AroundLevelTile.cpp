/*
 * Gives a tile the texture that fits the empty cells round it. The 3 by 3 neighbourhood is reduced
 * to one role, a corner, an edge or none, and the role is looked up in a stored list of textures.
 * The order of the tests matters, as the first that fits decides.
 */
#include "content/ground/AroundLevelTile.h"

#include "engine/render/MeshDrawer.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client::Meshes {

using enum AroundLevelTile::AroundTileRole;

void AroundLevelTile::SetTileTexture(const Neighbourhood& neighbors)
{
    // The first entry for a role wins; without one the tile keeps the texture it has.
    const auto found = std::ranges::find(roleTextures, GetTileRole(neighbors), &AroundTileTexture::role);
    if (found != roleTextures.end())
        meshRenderer->OwnMaterial().SetTexture("_MainTexture", found->texture);
}

AroundLevelTile::AroundTileRole AroundLevelTile::GetTileRole(const Neighbourhood& neighbors)
{
    constexpr size_t West = 0, East = 2, South = 0, North = 2;
    const auto isEmpty = [&](size_t column, size_t row) { return neighbors[column][row] == TileState::Empty; };
    const auto isColumnEmpty = [&](size_t x) { return isEmpty(x, 0) && isEmpty(x, 1) && isEmpty(x, 2); };
    const auto isRowEmpty = [&](size_t y) { return isEmpty(0, y) && isEmpty(1, y) && isEmpty(2, y); };

    // Starts at -1 when the tile itself is empty, since the loop counts the middle too.
    int emptyAround = isEmpty(1, 1) ? -1 : 0;
    for (const auto& column : neighbors)
        emptyAround += static_cast<int>(std::ranges::count(column, TileState::Empty));
    // A row and a column share one cell, so a corner has exactly 3 + 3 - 1 = 5 empty ones. A sixth
    // makes it an edge: north row, west column and the south-east cell give LeftEdge.
    if (emptyAround == 5) {
        if (isRowEmpty(North) && (isColumnEmpty(West) || isColumnEmpty(East)))
            return isColumnEmpty(West) ? UpLeftCorner : UpRightCorner;
        if (isRowEmpty(South) && (isColumnEmpty(West) || isColumnEmpty(East)))
            return isColumnEmpty(West) ? DownLeftCorner : DownRightCorner;
    }
    // An empty cell at the side isn't enough; one of the corners next to it must be empty too.
    // When several sides qualify, left goes before right, up and down.
    if (isEmpty(West, 1) && (isEmpty(West, South) || isEmpty(West, North)))
        return LeftEdge;
    if (isEmpty(East, 1) && (isEmpty(East, South) || isEmpty(East, North)))
        return RightEdge;
    if (isEmpty(1, North) && (isEmpty(West, North) || isEmpty(East, North)))
        return UpEdge;
    if (isEmpty(1, South) && (isEmpty(West, South) || isEmpty(East, South)))
        return DownEdge;
    return None;
}

// A free function, since an enum can't have member functions.
void Describe(TypeDescription<AroundLevelTile::AroundTileRole>& type)
{
    type.Value(None, "None")
        .Value(UpEdge, "UpEdge")
        .Value(DownEdge, "DownEdge")
        .Value(LeftEdge, "LeftEdge")
        .Value(RightEdge, "RightEdge")
        .Value(UpLeftCorner, "UpLeftCorner")
        .Value(UpRightCorner, "UpRightCorner")
        .Value(DownLeftCorner, "DownLeftCorner")
        .Value(DownRightCorner, "DownRightCorner");
}

void AroundLevelTile::AroundTileTexture::Describe(TypeDescription<AroundTileTexture>& type)
{
    type.Stored<&AroundTileTexture::role>("role").Stored<&AroundTileTexture::texture>("texture");
}

void AroundLevelTile::Describe(TypeDescription<AroundLevelTile>& type)
{
    // SetTileTexture only reads the list, and needs the renderer as soon as a role has an entry.
    type.Is<Component>()
        .Stored<&AroundLevelTile::meshRenderer>("meshRenderer")
        .Stored<&AroundLevelTile::roleTextures>("roleTextures");
}

} // namespace Client::Meshes

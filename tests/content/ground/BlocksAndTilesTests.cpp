/*
 * Builds block meshes and a border of tiles for tiny levels and checks their exact shape. The mesh
 * tests compare vertices, normals and the order of triangle corners. The tile test lays copies of
 * a template and draws them back as rows of text, one digit for each tile.
 */
#include "content/ground/AroundLevelTile.h"
#include "content/ground/AroundLevelTilesSystem.h"
#include "content/ground/GridMesh.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

using namespace Client::Meshes;
using namespace Engine;

TEST(GridMesh, HasNoWallBetweenNeighboursAndFacesAwayFromItsBlocks)
{
    TestHost host;
    auto& blocks = Scene::Create("Blocks").AddComponent<GridMesh>();
    blocks.cells = {{0, 0}, {1, 0}};
    blocks.buildWithTop = true;
    blocks.cellSize = 2.0f;
    host.Step();
    Mesh& mesh = *blocks.GetSceneObject().Find<MeshDrawer>()->mesh;
    // Two tops and six walls with four vertices each: of the eight sides, the two that touch are
    // left out.
    EXPECT_EQ(mesh.Vertices().size(), 4u * (2 + 6));
    EXPECT_TRUE(mesh.Bounds().Size() == (Vector3{4, 1, 2}));
    const std::vector<Vector3> normals = mesh.Normals();
    // The normals now follow from the order of the triangle corners. If they equal the written
    // ones, each triangle faces the way it is lit.
    mesh.RecomputeNormals();
    EXPECT_TRUE(mesh.Normals() == normals);
}

TEST(GridMesh, ACornerWithoutSegmentsAddsNothing)
{
    const TestHost host;
    auto& blocks = Scene::Create("Blocks").AddComponent<GridMesh>();
    GridMesh::Geometry geometry;
    blocks.cornerSegments = 0;
    blocks.AddRoundedCorner({}, 0.0f, 1.5f, 1.0f, geometry);
    blocks.AddInnerRoundedCorner({}, 0.0f, 1.5f, 1.0f, geometry);
    EXPECT_TRUE(geometry.verts.empty());

    blocks.cornerSegments = 1;
    blocks.AddRoundedCorner({}, 0.0f, 1.5f, 1.0f, geometry);
    blocks.AddInnerRoundedCorner({}, 0.0f, 1.5f, 1.0f, geometry);
    // Each corner is one quad, but the inner one is wound the other way and has opposite normals,
    // so it faces the other side.
    EXPECT_EQ(geometry.tris, (std::vector<uint32_t>{0, 2, 3, 3, 1, 0, 4, 5, 7, 7, 6, 4}));
    EXPECT_TRUE(geometry.verts[1] == (Vector3{0.5f, 1, 0}));
    EXPECT_TRUE(geometry.normals[4] == -geometry.normals[0]);
}

TEST(AroundLevelTiles, LieInTwoRingsAndShowWhereTheRingEnds)
{
    const TestHost host;
    const Ref<SceneObject> prefab = Scene::CreateTemplate("Tile");
    auto& tile = prefab->AddComponent<AroundLevelTile>();
    tile.meshRenderer = prefab->AddComponent<MeshDrawer>();
    tile.meshRenderer->SetSharedMaterial(MakeRef<Material>());
    // Each role gets a texture as wide as its number, so the width found on a tile tells its role.
    for (int role = 1; role <= 8; ++role)
        tile.roleTextures.push_back({AroundLevelTile::AroundTileRole{role}, MakeRef<Texture>(role, 1)});
    auto& tiles = Scene::Create("Tiles").AddComponent<AroundLevelTilesSystem>();
    tiles.tilePrefab = PartOf(prefab, tile);
    tiles.tilesParent = tiles.GetTransform();
    tiles.BuildTileMap({{0, 0}});

    std::vector<std::string> roles(7, ".......");
    for (const Handle<MeshDrawer>& laid : tiles.GetSceneObject().FindAllBelow<MeshDrawer>()) {
        const Vector3 place = laid->GetTransform().Position();
        const Ref<Texture> texture = laid->SharedMaterials()[0]->GetTexture("_MainTexture");
        // Far rows come first, so the text reads like a map with the level's cell in the middle. A
        // tile beyond the 7 by 7 field makes at() throw.
        roles.at(static_cast<size_t>(4.0f - place.z)).at(static_cast<size_t>(place.x + 3.0f)) =
            static_cast<char>('0' + (texture ? texture->Width() : 0));
    }
    // The level's cell and its eight neighbours stay bare, the inner ring has no texture, and the
    // outer one shows sides and corners.
    EXPECT_EQ(
        roles, (std::vector<std::string>{"5111116", "3000004", "30...04", "30...04", "30...04", "3000004", "7222228"}));
}

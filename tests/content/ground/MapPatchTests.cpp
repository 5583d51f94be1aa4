/*
 * Checks the flat ground patches of a level, discs and rectangles: how finely their meshes are
 * cut, how the texture lies on them, and how their size travels to and from level records. Sizes
 * set through ApplyChanges show in GetMesh at once, while a patch that was initialized from a
 * record gets the mesh on its drawer when the host steps a frame.
 */
#include "content/ground/CircularPatch.h"
#include "content/ground/RectangularPatch.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/records/LevelObjectsData.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace Code::Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Engine::Scene;
using Engine::Vector2;
using Engine::Vector3;

namespace {

struct MapPatches : testing::Test {
    static const Engine::Mesh& Shown(const MapPatch& patch)
    {
        // Dereferences the drawer's mesh, so a frame must have run since the patch was
        // initialized.
        return *patch.GetSceneObject().Find<Engine::MeshDrawer>()->GetMesh();
    }

    Engine::TestHost host;
};

} // namespace

TEST_F(MapPatches, DiscsAreAsFineAsTheirSizeAsksFor)
{
    auto& patch = Scene::Create("Pond").AddComponent<CircularPatch>();
    struct Row {
        float radius;
        size_t vertices;
        size_t triangles;
    };
    // One patch goes through the rows in turn, so a new radius has to replace the old mesh: 0.1
    // after 1.0 falls from 42 vertices to 8. A radius of zero or less leaves a single vertex and
    // no triangle.
    for (const Row& row : {Row{0.5f, 16, 14}, Row{1.0f, 42, 52}, Row{0.1f, 8, 6}, Row{0.0f, 1, 0}, Row{-1.0f, 1, 0},
             Row{100.0f, 103'113, 204'800}}) {
        SCOPED_TRACE(row.radius);
        patch.ApplyChanges(row.radius);
        EXPECT_EQ(patch.GetMesh()->Vertices().size(), row.vertices);
        // Triangles() holds vertex indices, three to a triangle, so radius 0.5 gives 14 * 3 = 42
        // entries.
        EXPECT_EQ(patch.GetMesh()->Triangles().size(), row.triangles * 3);
    }
}

TEST_F(MapPatches, RectanglesHaveRoundCorners)
{
    auto& patch = Scene::Create("Path").AddComponent<RectangularPatch>();
    patch.ApplyChanges(2.0f, 1.0f);
    const Engine::Mesh& mesh = *patch.GetMesh();
    EXPECT_EQ(mesh.Vertices().size(), 44u);
    EXPECT_EQ(mesh.Triangles().size(), 26u * 3u);

    const auto textureAt = [&](float x, float z) {
        const auto& vertices = mesh.Vertices();
        const auto found = std::find(vertices.begin(), vertices.end(), Vector3{x, 0.001f, z});
        // Coordinates on this patch run from 0 to 2 and from 0 to 1, so a pair of -1 can only mean
        // that no vertex lies there.
        return found == vertices.end() ? Vector2{-1.0f, -1.0f}
                                       : mesh.TextureCoordinates()[static_cast<size_t>(found - vertices.begin())];
    };
    // Texture coordinates count world units from the lower left corner at (-1, -0.5): x = -0.9
    // gives 0.1 and z = -0.5 gives 0. The sharp corner itself must have no vertex, because it is
    // rounded off.
    EXPECT_EQ(textureAt(-0.9f, -0.5f), (Vector2{0.1f, 0.0f}));
    EXPECT_EQ(textureAt(1.0f, 0.4f), (Vector2{2.0f, 0.9f}));
    EXPECT_EQ(textureAt(-1.0f, -0.5f), (Vector2{-1.0f, -1.0f}));
    for (const Vector3 normal : mesh.Normals())
        EXPECT_GT(normal.y, 0.99f);
}

TEST_F(MapPatches, TakeTheirSizeFromTheLevelAndWriteItBack)
{
    auto& disc = Scene::Create("Pond").AddComponent<CircularPatch>();
    auto& rectangle = Scene::Create("Path").AddComponent<RectangularPatch>();
    const auto path = Engine::MakeRef<RectMapPatchData>();
    path->width = 3.0f;
    path->depth = 2.0f;
    LevelObjectData record;
    record.ComponentDatas = {{path}};
    disc.InitializeFromLevelData(record);
    rectangle.InitializeFromLevelData(record);
    // The record holds rectangle data only, so the disc finds nothing of its own and has radius
    // 0.5.
    EXPECT_EQ(disc.Radius(), 0.5f);
    EXPECT_EQ(rectangle.size, (Vector2{3.0f, 2.0f}));

    disc.ApplyChanges(1.5f);
    LevelObjectData written;
    disc.SerializeToLevelData(written);
    ASSERT_EQ(written.ComponentDatas->size(), 1u);
    EXPECT_EQ(Engine::Cast<CircleMapPatchData>(written.ComponentDatas->front())->radius, 1.5f);
}

TEST_F(MapPatches, LieInTheWorldsPictureWhereverTheyArePlaced)
{
    auto& patch = Scene::Create("Pond").AddComponent<CircularPatch>();
    patch.GetTransform().SetPosition({7.0f, 0.0f, -3.0f});
    patch.InitializeFromLevelData({});
    // Shown can't be used yet, as there is no mesh to dereference.
    EXPECT_FALSE(patch.GetSceneObject().Find<Engine::MeshDrawer>()->GetMesh());
    host.Step();
    // The first vertex takes the patch's world x and z as its texture coordinates, so patches side
    // by side continue one picture.
    EXPECT_EQ(Shown(patch).TextureCoordinates().front(), (Vector2{7.0f, -3.0f}));

    patch.GetTransform().SetPosition({2.0f, 0.0f, 4.0f});
    LevelObjectData written;
    patch.SerializeToLevelData(written);
    host.Step();
    EXPECT_EQ(Shown(patch).TextureCoordinates().front(), (Vector2{2.0f, 4.0f}));
}

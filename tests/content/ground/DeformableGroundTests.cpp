/*
 * Checks the ground that things leave trails in, from its plane and position up to the picture of
 * a whole level. The first tests set up a plane, or a ground with a bare camera, and compare
 * numbers. The later ones build a level in snow, move a hole or a ball, and read colours from the
 * picture, where trodden ground has less red than untouched snow.
 */
#include "content/ground/DeformableGround.h"
#include "content/ground/LevelGroundMesh.h"
#include "content/ground/ProceduralPlane.h"
#include "engine/scene/Editing.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/PhysicalElement.h"
#include "tests/content/sights/SightsFixture.h"
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;
using Client::DeformableGround;

namespace {

struct SnowyLevel : SightsFixture {
    explicit SnowyLevel(int width = 54, int height = 117)
        : SightsFixture({.withPictures = true, .width = width, .height = height})
    {
    }
    // May be called again within a test, as the level before is torn down first. The pivot is
    // reached through the new world, so it can be switched off only after the build.
    void BuildInSnow(int size, const std::string& objects = "")
    {
        if (services)
            services->TearDown();
        const auto level = MakeLevel(size, objects);
        Change(*level, R"("th": 0)", R"("th": 5)");
        Build(level);
        World().effectInFrontOfCamera_Pivot->GetSceneObject().SetActive(false); // No flake gets in the way.
        host.Run(0.1f);
    }
    Color GroundAt(float x, float z) { return SeenAt(*services->Cameras().WorldCamera(), {x, 0.0f, z}); }
    bool IsTrodden(float x, float z) { return GroundAt(x, z).r < 0.75f; }
};

struct SnowyLevelInAWideWindow : SnowyLevel {
    SnowyLevelInAWideWindow()
        : SnowyLevel(128, 64)
    {
    }
};

// Works on a copy, so the changes stay off the loaded ground. The pixel count is set before
// Initialize, so that it is known by then.
DeformableGround& AddGround(Camera& camera, int pixels)
{
    DeformableGround& ground = Scene::Copy(Resources::Load<DeformableGround>("Ground/HeightMap/DeformableGround"));
    ground.heightMapPixelSize = pixels;
    ground.Initialize(camera, MakeRef<Material>());
    return ground;
}

const Mesh& MeshOf(const ProceduralPlane& plane)
{
    return *plane.GetSceneObject().Find<MeshDrawer>()->mesh;
}

} // namespace

TEST(ProceduralPlane, LiesRoundItsObjectInWholeSegmentsAndLooksUp)
{
    const TestHost host;
    auto& plane = Scene::Create("Plane").AddComponent<ProceduralPlane>();
    plane.GeneratePlane();
    // Five segments a side make 6 * 6 vertices and 25 * 2 triangles with three corners each.
    // Vertex 5 ends the first row.
    EXPECT_EQ(MeshOf(plane).Vertices().size(), 36u);
    EXPECT_EQ(MeshOf(plane).Triangles().size(), 150u);
    EXPECT_EQ(MeshOf(plane).Normals().front(), Vector3::Up);
    EXPECT_EQ(MeshOf(plane).TextureCoordinates()[5], (Vector2{1, 0}));

    Editing::Set(plane, "totalWidth", 5.5f);
    Editing::Set(plane, "segmentSize", 0.0f); // changes nothing
    // A width of 5.5 is rounded up to six whole segments, so the plane reaches from -3 to 3. The
    // depth stays 5.
    EXPECT_EQ(MeshOf(plane).Bounds().Min(), (Vector3{-3, 0, -2.5f}));
    EXPECT_EQ(MeshOf(plane).Bounds().Max(), (Vector3{3, 0, 2.5f}));
}

TEST(DeformableGround, StaysWhereTheCameraLooksInWholePixels)
{
    TestHost host;
    Camera& camera = AddCamera({}, Vector3::Forward);
    DeformableGround& ground = AddGround(camera, 42); // Two units to a pixel.
    ground.groundY = -0.5f;
    ground.sample_offset = 0.25f;
    ground.zOffset = 3.0f;
    EXPECT_EQ(MeshOf(*ground.planeToMove).Vertices().size(), 11u * 21u);
    const struct {
        const char* name;
        Vector3 position;
        float pitch;
        Vector2 snapped;
    } cases[] = {{"down", {0.9f, 10, 0.2f}, 45, {0, 10}}, {"halves to even", {5, 10, -7}, 0, {4, -8}},
        {"upwards", {2, 10, 2}, -45, {2, 2}}, {"from below", {2, -10, 2}, 45, {2, 2}}};
    // Looking down by 45 degrees from a height of 10, the camera meets the ground a little over 10
    // units ahead, which snaps to z = 10. In the other cases the view never meets the ground, and
    // the camera's own place is snapped instead: 5 / 2 = 2.5 goes to 2, so x = 4, and -7 / 2 =
    // -3.5 goes to -4, so z = -8.
    for (const auto& [name, position, pitch, snapped] : cases) {
        camera.GetTransform().SetPositionAndRotation(position, Quaternion::Euler(pitch, 0, 0));
        host.Step();
        // The half unit is the sample offset, 0.25 of a two-unit pixel; z gets the 3 of zOffset on
        // top.
        EXPECT_EQ(ground.planeToMove->GetTransform().Position(), (Vector3{snapped.x + 0.5f, -0.5f, snapped.y + 3.5f}))
            << name;
    }
    // A step of 0 leaves the value as it is, since nothing can be divided by it.
    EXPECT_EQ(DeformableGround::Quantize(1.3f, 0.0f), 1.3f);
}

TEST(DeformableGround, AHeightMapHasAtLeastOnePixel)
{
    TestHost host;
    const DeformableGround& ground = AddGround(AddCamera({0, 10, -5}, {}), 0);
    host.Step();
    // A pixel size worked out with 0 pixels would be a division by zero, and the position would
    // not be finite.
    EXPECT_TRUE(ground.planeToMove->GetTransform().Position().IsFinite());
    EXPECT_EQ(MeshOf(*ground.planeToMove).Vertices().size(), 4u);
}

TEST_F(SnowyLevel, ATrailIsStillThereAMinuteLaterAndGoneInTheNextLevel)
{
    BuildInSnow(20);
    EXPECT_FALSE(World().groundMeshes.front()->GetSceneObject().IsActive());
    MoveHole(10.0f, 14.0f);
    for (int second = 0; second < 60; ++second)
        host.Step(1.0f);
    EXPECT_TRUE(IsTrodden(10.0f, 11.5f));
    EXPECT_FALSE(IsTrodden(12.0f, 11.5f));
    EXPECT_LT(GroundAt(10.0f, 13.8f).g, 0.3f) << "The hole is cut out.";

    BuildInSnow(20);
    EXPECT_FALSE(IsTrodden(10.0f, 12.5f));
}

TEST_F(SnowyLevel, WhatRollsLeavesATrail)
{
    BuildInSnow(20, Shipped("BeachBall", 7.0f, 13.0f));
    auto& ball = Elements("BeachBall").front()->GetElementComponent<KorvaneModules::Quarlow::PhysicalElement>();
    ball.WakeUp();
    ball.Rigidbody().SetVelocity({8, 0, 0});
    ASSERT_TRUE(host.RunUntil([&] { return PlaceOf("BeachBall").x > 11.0f; }, 2.0f));
    EXPECT_TRUE(IsTrodden(9.0f, 13.0f));
    EXPECT_FALSE(IsTrodden(9.0f, 14.0f));
}

TEST_F(SnowyLevelInAWideWindow, NoEdgeOfTheSnowShowsAtTheFurthestZoom)
{
    BuildInSnow(70);
    services->Cameras().ForceCameraZoom(34.0f);
    host.Run(0.1f);
    const Texture screen = Renderer::ReadScreen();
    // The corners are the furthest from the middle of the view, so an end of the snow would show
    // there first.
    for (const int x : {0, screen.Width() - 1}) {
        for (const int y : {0, screen.Height() - 1})
            EXPECT_GT(screen.GetPixel(x, y).r, 0.7f) << x << ", " << y;
    }
}

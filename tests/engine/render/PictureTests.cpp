/*
 * Renders small scenes and checks pixels, triangle counts and draw calls. A typical test adds a
 * camera and objects, steps the host once to get a frame, changes something and steps again,
 * because the picture and the figures of LastFrame() belong to the latest step. Much of it
 * concerns things kept from one frame to the next, above all shadows, which must be saved where
 * nothing changed and yet never be out of date. The rest covers order, visibility, transparency
 * and a host without graphics.
 */
#include "engine/resources/Resources.h"
#include "samples/props/PropScene.h"
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;

namespace {

const TestHost::Options Small = {.withPictures = true, .width = 200, .height = 200};

} // namespace

TEST(Picture, ShadowsFollowWhatMovesAndLeaveWithWhatGoes)
{
    TestHost host(Small);
    const Camera& camera = AddCamera({0, 12, -8}, {0, 0, 0});
    AddSun({45, 90, 0}); // From the left.
    AddMesh(Mesh::Of(Primitive::Plane), {}, Green);
    MeshDrawer& cube = AddMesh(Mesh::Of(Primitive::Cube), {-2, 0.5f, 0}, Red);
    host.Step();

    // The light falls at 45 degrees along +x, so a shadow reaches as far to the right as its cube
    // is high. At x = -2 the cube ends at -1.5 and its shadow at -0.5, which covers -1.1; at x = 1
    // they end at 1.5 and 2.5, which covers 1.9.
    const Vector3 beforeMove = {-1.1f, 0, 0};
    const Vector3 afterMove = {1.9f, 0, 0};
    const float sunny = SeenAt(camera, afterMove).g;
    EXPECT_GT(sunny, 0.9f);
    EXPECT_LT(SeenAt(camera, beforeMove).g, sunny * 0.8f);
    EXPECT_GT(SeenAt(camera, {-2, 1, 0}).r, 0.9f);

    cube.GetTransform().SetPosition({1, 0.5f, 0});
    host.Step();
    EXPECT_LT(SeenAt(camera, afterMove).g, sunny * 0.8f);
    EXPECT_FLOAT_EQ(SeenAt(camera, beforeMove).g, sunny);

    Scene::Destroy(cube.GetSceneObject());
    host.Step();
    EXPECT_FLOAT_EQ(SeenAt(camera, afterMove).g, sunny);
}

TEST(Picture, ShadowsAreRightAfterFramesWithoutSun)
{
    TestHost host(Small);
    const Camera& camera = AddCamera({0, 12, -8}, {0, 0, 0});
    Light& sun = AddSun({45, 90, 0});
    AddMesh(Mesh::Of(Primitive::Plane), {}, Green);
    MeshDrawer& cube = AddMesh(Mesh::Of(Primitive::Cube), {-2, 0.5f, 0}, Red);
    host.Step();
    sun.SetEnabled(false);
    // The cube moves while no shadows are needed. The shadow kept from the first frame is then
    // outdated, and the move must not be forgotten before the sun returns.
    cube.GetTransform().SetPosition({1, 0.5f, 0});
    host.Step();
    sun.SetEnabled(true);
    host.Step();
    EXPECT_LT(SeenAt(camera, {1.9f, 0, 0}).g, SeenAt(camera, {-1.1f, 0, 0}).g * 0.8f);
}

TEST(Picture, ShadowsComeIntoViewAFewAtATimeAndUpToDate)
{
    TestHost host(Small);
    const Camera& camera = AddCamera({-15, 12, -8}, {-15, 0, 0});
    AddSun({45, 90, 0});
    AddMesh(Mesh::Of(Primitive::Plane), {}, Green).GetTransform().SetLocalScale({5, 1, 1});
    // The row stretches from x = -20 to 19.9. Its shadows run along x at about z = 3, so they
    // leave the points checked at z = 0 alone.
    for (int i = 0; i < 400; ++i)
        AddMesh(Mesh::Of(Primitive::Cube), {static_cast<float>(i) * 0.1f - 20.0f, 0.5f, 3}, Red);
    const MeshDrawer& cube = AddMesh(Mesh::Of(Primitive::Cube), {-15, 0.5f, 0}, Red);
    host.Step();

    for (int frame = 0; frame < 60; ++frame) {
        camera.GetTransform().SetPosition(camera.GetTransform().Position() + Vector3::Right * 0.5f);
        host.Step();
        // The figure is taken before the second step, which draws the same view at rest and serves
        // as the measure. Newly visible shadows may add less than half of that, so they cannot all
        // be drawn in one frame.
        const size_t withShadows = Renderer::LastFrame().triangles;
        host.Step();
        EXPECT_LT(withShadows, Renderer::LastFrame().triangles * 3 / 2) << frame;
    }

    // The camera has moved 30 units to x = 15 by now. On its return the first frame must show the
    // shadow from -11.5 to -10.5, and the old place at -14.1 must be lit.
    cube.GetTransform().SetPosition({-12, 0.5f, 0}); // while nobody looks
    host.Step();
    camera.GetTransform().SetPosition({-15, 12, -8});
    host.Step();
    EXPECT_LT(SeenAt(camera, {-11.1f, 0, 0}).g, SeenAt(camera, {-14.1f, 0, 0}).g * 0.8f);
}

TEST(Picture, AShadowKeepsUpWithWhatCreeps)
{
    TestHost host(Small);
    const Camera& camera = AddCamera({0, 12, -8}, {0, 0, 0});
    AddSun({45, 90, 0});
    AddMesh(Mesh::Of(Primitive::Plane), {}, Green);
    const MeshDrawer& cube = AddMesh(Mesh::Of(Primitive::Cube), {0, 0.5f, 0}, Red);
    for (int frame = 0; frame < 150; ++frame) {
        // A single move of 0.003 is easily taken for rest, but together they come to 0.447. The
        // shadow's end goes from 1.5 to 1.947, so 1.75 is dark only if the small moves add up.
        cube.GetTransform().SetPosition({static_cast<float>(frame) * 0.003f, 0.5f, 0});
        host.Step();
    }
    EXPECT_LT(SeenAt(camera, {1.75f, 0, 0}).g, SeenAt(camera, {3, 0, 0}).g * 0.8f);
}

TEST(Picture, WhatIsDestroyedIsGoneFromThePictureOfThatFrame)
{
    TestHost host(Small);
    const Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    // It looks away from the squares and is drawn later, so its blue background hides the other
    // camera's picture until it is destroyed.
    Camera& cover = AddCamera({0, 0, -5}, {0, 0, -10});
    cover.depth = 1.0f;
    cover.backgroundColor = Blue;
    AddMesh(Mesh::Of(Primitive::Quad), {0, 0, 1}, Green, "Unlit");
    MeshDrawer& front = AddMesh(Mesh::Of(Primitive::Quad), {}, Red, "Unlit");
    host.Step();
    ASSERT_TRUE(Looks(SeenAt(camera, {}), Blue));
    Scene::Destroy(cover);
    Scene::Destroy(front.GetSceneObject());
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {}), Green));
}

TEST(Picture, WeakMachinesGetFewTrianglesHoweverManyCamerasDrawNothing)
{
    TestHost host({.withPictures = true});
    const PropScene scene(760);
    scene.camera->GetTransform().SetPosition(scene.camera->GetTransform().Forward() * -30.0f);
    host.Run(0.5f);
    const size_t alone = Renderer::LastFrame().triangles;
    for (int i = 0; i < 6; ++i) {
        Camera& view = AddCamera({}, Vector3::Up);
        // An empty mask and no clearing leave these cameras nothing to draw, so they must not
        // raise the triangle count of the scene beside them.
        view.layerMask = 0;
        view.clear = CameraClear::Nothing;
    }
    host.Run(0.25f);
    EXPECT_LE(Renderer::LastFrame().triangles, alone);
}

TEST(Picture, AMeshIsNothingUntilItIsFilled)
{
    TestHost host(Small);
    const Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    AddSun({45, 0, 0});
    const Ref<Mesh> mesh = MakeRef<Mesh>();
    AddMesh(mesh, {}, Red, "Unlit");
    host.Step();
    // Kept now, because the next step replaces the picture.
    const Color nothing = SeenAt(camera, {});

    mesh->SetVertices({{-1, -1, 0}, {0, 1, 0}, {1, -1, 0}});
    mesh->SetTriangles({0, 1, 2});
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {}), Red));
    EXPECT_FALSE(Looks(nothing, Red));
}

TEST(Picture, OnlyTheVisibleSideIsDrawnAlsoOfMirroredThings)
{
    TestHost host(Small);
    const Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    AddMesh(Mesh::Of(Primitive::Quad), {-1, 0, 0}, Red, "Unlit");
    AddMesh(Mesh::Of(Primitive::Quad), {1, 0, 0}, Red, "Unlit").GetTransform().SetEulerAngles({0, 180, 0});
    // Mirroring reverses the order of the corners on screen, which would look like a back side.
    // The square still faces the camera and must be drawn.
    AddMesh(Mesh::Of(Primitive::Quad), {0, 1, 0}, Red, "Unlit").GetTransform().SetLocalScale({-1, 1, 1});
    MeshDrawer& both = AddMesh(Mesh::Of(Primitive::Quad), {0, -1, 0}, Red, "Unlit");
    both.GetTransform().SetEulerAngles({0, 180, 0});
    both.OwnMaterial().bothSides = true;
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {-1, 0, 0}), Red));
    EXPECT_TRUE(Looks(SeenAt(camera, {1, 0, 0}), Color::Black));
    EXPECT_TRUE(Looks(SeenAt(camera, {0, 1, 0}), Red));
    EXPECT_TRUE(Looks(SeenAt(camera, {0, -1, 0}), Red));
}

TEST(Picture, LaterCamerasDrawTheirLayersOverEarlierOnes)
{
    TestHost host(Small);
    Camera& top = AddCamera({0, 0, -5}, {0, 0, 0});
    top.depth = 2;
    top.layerMask = 1u << 20;
    // Clearing the depth alone keeps the earlier camera's colors but forgets its distances, so the
    // blue square at z = 0 can cover the red one at z = -1.
    top.clear = CameraClear::DepthOnly;
    Camera& world = AddCamera({0, 0, -5}, {0, 0, 0});
    world.layerMask = 1;
    world.backgroundColor = Green;
    AddMesh(Mesh::Of(Primitive::Quad), {0, 0, -1}, Red, "Unlit");
    AddMesh(Mesh::Of(Primitive::Quad), {0.25f, 0, 0}, Blue, "Unlit").GetSceneObject().SetLayer(20);
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(world, {-0.3f, 0, -1}), Red));
    EXPECT_TRUE(Looks(SeenAt(world, {0.3f, 0, 0}), Blue)); // Though it lies behind.
    EXPECT_TRUE(Looks(SeenAt(world, {0, 1.5f, 0}), Green));

    // With no camera enabled the screen must turn black rather than keep the last picture.
    top.SetEnabled(false);
    world.SetEnabled(false);
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(world, {0, 1.5f, 0}), Color::Black));
}

TEST(Picture, TheGroundIsOpenWhereTheHoleIs)
{
    TestHost host(Small);
    // The tiny offset keeps the view from being exactly vertical, where the upward direction would
    // leave the camera's turn undefined.
    Camera& camera = AddCamera({0, 10, 0}, {0, 0, 0.001f});
    camera.backgroundColor = Blue;
    AddMesh(Mesh::Of(Primitive::Plane), {}, Color::White, "HoleGround");
    // The hole has its middle at x = 1, z = 1 and a radius of 0.8. So 1.7 is 0.7 away and open,
    // while 1.9 is 0.9 away and still ground.
    ShaderGlobals::SetVector("GLOBAL_HoleCenterAndRadius", {1, 0, 1, 0.8f});
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {1, 0, 1}), Blue));
    EXPECT_TRUE(Looks(SeenAt(camera, {1.7f, 0, 1}), Blue));
    EXPECT_GT(SeenAt(camera, {1.9f, 0, 1}).r, 0.5f);
    EXPECT_GT(SeenAt(camera, {0, 0, 0}).r, 0.5f);
}

TEST(Picture, TransparentThingsShowWhatLiesBehindInAnyOrderOfMaking)
{
    TestHost host(Small);
    const Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    const auto addGlass = [](float z, Color color) {
        AddMesh(Mesh::Of(Primitive::Quad), {0, 0, z}, color, "Unlit").OwnMaterial().blending = Blending::Transparent;
    };
    // The nearer glass is made first, so drawing in order of making would be wrong. From back to
    // front, red becomes (0.5, 0, 0.5) under the blue glass and (0.25, 0.5, 0.25) under the green
    // one; the other order would end in (0.25, 0.25, 0.5).
    addGlass(-1, {0, 1, 0, 0.5f});
    addGlass(0, {0, 0, 1, 0.5f});
    AddMesh(Mesh::Of(Primitive::Quad), {0, 0, 1}, Red, "Unlit");
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {}), {0.25f, 0.5f, 0.25f, 1}));
}

TEST(Picture, AShaderWithAFaultIsOneLineInTheLogAndNothingElse)
{
    TestHost host(Small);
    host.ExpectError("NoSuchShader");
    AddCamera({0, 0, -5}, {0, 0, 0});
    AddMesh(Mesh::Of(Primitive::Quad), {}, Red, "NoSuchShader");
    host.Step();
    // The second frame meets the same shader again and must not repeat the message.
    host.Step();
    EXPECT_EQ(host.Count(LogKind::Error), 1u);
}

TEST(Picture, AThousandPropsWithShadowsTakeFewCalls)
{
    TestHost host({.withPictures = true});
    AddCamera({0, 60, 0}, {0, 0, 0.001f});
    AddSun({50, 30, 0});
    const std::vector<Ref<Mesh>> kinds = Resources::LoadAll<Mesh>("Props/Meshes");
    const Ref<Material> toy = Resources::Load<Material>("Materials/Toy");
    AddMesh(Mesh::Of(Primitive::Plane), {}).GetTransform().SetLocalScale({10, 1, 10});
    for (int i = 0; i < 1000; ++i) {
        // Forty rows of 25 mix the 16 kinds, so neighbors differ. Few calls are possible only if
        // equal meshes are gathered across the field, helped by the one material they share.
        const int row = i / 25;
        const Vector3 place = {static_cast<float>(i % 25) * 0.7f - 8.0f, 0, static_cast<float>(row) * 0.8f - 16.0f};
        AddMesh(kinds.at(static_cast<size_t>(i % 16)), place).SetSharedMaterial(toy);
    }
    host.Step();
    EXPECT_EQ(Renderer::LastFrame().drawnObjects, 1001u);
    EXPECT_LE(Renderer::LastFrame().drawCalls, 40u);
    // Nothing has moved, so the second frame can reuse the shadows and gets half the allowance.
    host.Step();
    EXPECT_LE(Renderer::LastFrame().drawCalls, 20u) << "Shadows of resting things are kept";
}

TEST(Picture, TheMeadowOfPropsHasADeepHoleInItsMiddle)
{
    TestHost host({.withPictures = true});
    const PropScene scene(100);
    host.Step();
    const Color ground = SeenAt(*scene.camera, {0, 0, -1.9f});
    const Color inside = SeenAt(*scene.camera, {0.4f, 0, 0.6f});
    EXPECT_GT(ground.g, 0.5f);
    EXPECT_LT(inside.g, 0.4f);
    EXPECT_GT(Renderer::LastFrame().drawnObjects, 30u);
}

TEST(Picture, WithoutGraphicsEveryQuestionHasItsAnswer)
{
    // Without pictures the screen still has its size, the figures read zero, and boxes in the
    // world come from the objects rather than from drawing.
    TestHost host({.width = 30, .height = 20});
    AddCamera({0, 0, -5}, {0, 0, 0});
    const MeshDrawer& cube = AddMesh(Mesh::Of(Primitive::Cube), {1, 2, 3});
    host.Step();
    EXPECT_FALSE(Renderer::HasGraphics());
    EXPECT_EQ(Renderer::ReadScreen().Width(), 30);
    EXPECT_EQ(Renderer::LastFrame().drawCalls, 0u);
    EXPECT_EQ(cube.WorldBox().center, (Vector3{1, 2, 3}));
}

/*
 * Checks the camera that draws a mirror's picture and the blur laid over such pictures. The first
 * test compares the mirrored camera's position and settings with the main camera's, without
 * drawing. The others draw small pictures and read pixels, or count drawn objects and textures on
 * the graphics card.
 */
#include "content/sights/BlurRendererFeature.h"
#include "content/sights/MirrorCamera.h"
#include "engine/render/RenderTexture.h"
#include "tests/content/sights/SightsFixture.h"
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;

namespace {

struct MirrorRink : SightsFixture {
    MirrorRink()
        : SightsFixture({.withPictures = true, .width = 135, .height = 292})
    {
    }
    // Finds the main camera through the mirror, so a level with a rink must have been built
    // before.
    const Camera& MainCamera() { return *Scene::FindAny<MirrorCamera>()->mainCamera; }
    /// A tall red post, which looks the same from all sides.
    static void AddPost(float x, float z)
    {
        // Three high with its middle at 1.5, so the post stands on the ground. The unlit material
        // keeps it red whatever the light does.
        AddMesh(Mesh::Of(Primitive::Cube), {x, 1.5f, z}, Red, "Unlit").GetTransform().SetLocalScale({0.8f, 3, 0.8f});
    }
};

} // namespace

TEST(MirrorCamera, LooksFromBehindTheMirrorAndFollowsTheMainCamera)
{
    TestHost host;
    Camera& main = AddCamera({0, 10, -5}, {0, 0, 0});
    main.fieldOfView = 33.0f;
    auto& mirror = Scene::Create("Mirror").AddComponent<MirrorCamera>();
    mirror.mainCamera = main;
    mirror.renderTexture = MakeRef<RenderTexture>(16, 16);
    mirror.rendererIndex = 2;
    host.Step();
    const Handle<Camera> camera = mirror.GetSceneObject().FindDescendant("MirrorCamera")->Find<Camera>();
    // The camera is not drawn along with the others, because the mirror draws its picture in
    // LateUpdate.
    EXPECT_FALSE(camera->IsEnabled());
    EXPECT_EQ(camera->fieldOfView, 33.0f);
    EXPECT_EQ(camera->Aspect(), main.Aspect());
    EXPECT_EQ(camera->pipelineVariant, 2);
    // Mirrored at the ground: the height changes its sign, and the view still goes to the origin,
    // now from below.
    EXPECT_EQ(camera->GetTransform().Position(), (Vector3{0, -10, -5}));
    EXPECT_EQ(camera->GetTransform().Forward(), (Vector3{0, 10, 5}.Normalized()));

    main.farPlane = 50.0f;
    mirror.plane.distance = -1.0f;
    host.Step();
    // A distance of -1 puts the plane at a height of 1, so 10 becomes 2 * 1 - 10 = -8.
    EXPECT_EQ(camera->GetTransform().Position(), (Vector3{0, -8, -5}));
    EXPECT_EQ(camera->farPlane, 50.0f);

    Scene::Destroy(mirror);
    host.Step();
    EXPECT_FALSE(camera);
}

TEST_F(MirrorRink, ShowsWhatStandsOnItOnTheRightSideAndDrawsNothingElseAgain)
{
    Build(MakeLevel(20, Shipped("MirrorRink", 10.0f, 14.0f, 3.0f)));
    AddPost(11.5f, 15.0f);
    AddPost(8.0f, 8.0f);
    host.Run(0.1f);
    // The image of a point 2 up on the front of the post. If the picture were swapped left to
    // right about the rink's middle at x = 10, the red would appear at 8.5 instead, where only
    // blue ice may be seen.
    const Color image = SeenAt(MainCamera(), {11.5f, -2.0f, 14.6f});
    const Color ice = SeenAt(MainCamera(), {8.5f, -2.0f, 14.6f});
    EXPECT_GT(image.r, image.b);
    EXPECT_LT(ice.r, ice.b);

    const Handle<MirrorCamera> mirror = Scene::FindAny<MirrorCamera>();
    const size_t before = Renderer::LastFrame().drawnObjects;
    // Switched off so that the count covers just the mirror's own picture.
    mirror->GetSceneObject().Find<BlurRendererFeature>()->SetEnabled(false);
    mirror->LateUpdate();
    // Drawing the picture again adds one object, the post on the rink. The post at (8, 8) doesn't
    // stand on it and must be left out.
    EXPECT_EQ(Renderer::LastFrame().drawnObjects - before, 1u);
}

TEST(BlurRendererFeature, SoftensOnlyThePicturesOfItsVariantAndGivesItsOwnBack)
{
    TestHost host({.withPictures = true, .width = 16, .height = 16});
    Camera& camera = AddCamera({0, 0, -2}, {});
    camera.orthographic = true;
    // Two units fill 16 pixels, so the quad of one unit is 8 pixels wide.
    camera.orthographicSize = 1.0f;
    AddMesh(Mesh::Of(Primitive::Quad), {}, Color::White, "Unlit"); // over the pixels 4 to 11
    auto& blur = Scene::Create("Blur").AddComponent<BlurRendererFeature>();
    const auto besideQuad = [&host] {
        host.Step();
        // Reads the pixel just left of the quad and the one just above it, so both directions of
        // the blur are checked. Without blur the two are black.
        return Vector2{Renderer::ReadScreen().GetPixel(3, 8).r, Renderer::ReadScreen().GetPixel(8, 12).r};
    };
    camera.pipelineVariant = blur.rendererIndex;
    EXPECT_EQ(besideQuad(), Vector2::Zero) << "There is no material.";

    blur.settings.blurMaterial = MakeRef<Material>("Blur");
    // The material was set after the component had been added, so Create has to run again to take
    // it up.
    blur.Create();
    EXPECT_LT(Distance(besideQuad(), {0.32f, 0.32f}), 0.02f);
    // The camera no longer matches the blur's rendererIndex, so its picture must stay sharp
    // although the blur is still enabled.
    camera.pipelineVariant = 0;
    EXPECT_EQ(besideQuad(), Vector2::Zero);

    const size_t textures = Texture::CountOnCard();
    blur.SetEnabled(false);
    // Disabling gives back the two textures that the blur holds on the card.
    EXPECT_EQ(Texture::CountOnCard(), textures - 2);
}

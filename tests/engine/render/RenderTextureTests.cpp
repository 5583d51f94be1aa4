/*
 * Draws into textures instead of the screen and reads the pixels back. The fixture holds a 16 by
 * 16 target, flat cameras that see one layer, and a reader for single pixels. The tests cover
 * cameras with a target, drawing on demand, command buffers run at the start of a frame, and
 * passes over a finished picture. The target stays readable after the step, so a test can check it
 * and the screen side by side.
 */
#include "engine/render/RenderTexture.h"

#include "engine/render/CommandBuffer.h"
#include "engine/render/FullScreenPass.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "tests/support/RenderFixture.h"
#include "tests/support/WrittenContent.h"

using namespace RenderFixture;

namespace {

Ref<Mesh> Quad()
{
    return Mesh::Of(Primitive::Quad);
}

struct RenderTextures : testing::Test {
    /// Sees the square from -1 to 1 of one layer.
    static Camera& AddFlatCamera(int layer, Ref<RenderTexture> target)
    {
        Camera& camera = AddCamera({0.0f, 0.0f, -5.0f}, Vector3::Zero);
        camera.orthographic = true;
        // Half the height is 1, so on the square 16 by 16 target a pixel is 0.125 wide: x = 0 to 1
        // covers pixels 8 to 15.
        camera.orthographicSize = 1.0f;
        camera.layerMask = 1u << layer;
        camera.backgroundColor = Color::Clear;
        camera.targetTexture = std::move(target);
        return camera;
    }
    static Color PixelOf(const Ref<RenderTexture>& texture, float x, float y)
    {
        Texture pixel(1, 1);
        // The active texture is shared state. It is set back to null after reading, or later reads
        // would go to this texture instead of the screen; passing null reads the screen itself.
        RenderTexture::SetActive(texture);
        pixel.ReadPixels({x, y, 1.0f, 1.0f}, 0, 0);
        RenderTexture::SetActive(nullptr);
        return pixel.GetPixel(0, 0);
    }

    // Declared before the target, the host exists when the texture is made and is destroyed after
    // it.
    TestHost host{{.withPictures = true, .width = 32, .height = 32}};
    const Ref<RenderTexture> target = MakeRef<RenderTexture>(16, 16, 16);
};

} // namespace

TEST_F(RenderTextures, AreDrawnBeforeTheScreenThatShowsThem)
{
    // By depth this camera would come after the one for the screen, yet it has to be drawn first,
    // or the square would show the target without this frame's picture.
    AddFlatCamera(1, target).depth = 9.0f;
    AddMesh(Quad(), {0.5f, 0.5f, 0.0f}, Red, "Unlit").GetSceneObject().SetLayer(1);
    AddMesh(Quad(), {0.5f, 0.5f, 1.0f}, Blue, "Unlit").GetSceneObject().SetLayer(1);

    const Camera& screen = AddFlatCamera(0, nullptr);
    AddMesh(Quad(), {-0.5f, -0.5f, 0.0f}, Color::White, "Unlit").OwnMaterial().SetTexture("_MainTexture", target);
    host.Step();

    EXPECT_EQ(PixelOf(target, 12, 12), Red);
    EXPECT_EQ(PixelOf(target, 12, 3), Color::Clear);
    // The square covers -1 to 0, so -0.25 is three quarters of the way across the texture, about
    // pixel 12, where red was drawn.
    EXPECT_TRUE(Looks(SeenAt(screen, {-0.25f, -0.25f, 0.0f}), Red));
    EXPECT_TRUE(Looks(SeenAt(screen, {0.5f, 0.5f, 0.0f}), Color::Black));
}

TEST_F(RenderTextures, KeepWhatADisabledCameraDrawsOnDemandUntilTheyAreReleased)
{
    Camera& camera = AddFlatCamera(0, target);
    camera.SetEnabled(false);
    // Without clearing, the second Render() adds to the first, so both strokes must be there at
    // the end. The step in between and after draws nothing, as the camera is disabled.
    camera.clear = CameraClear::Nothing;
    MeshDrawer& brush = AddMesh(Quad(), {-0.5f, 0.0f, 0.0f}, Green.WithAlpha(0.6f), "Unlit");
    brush.OwnMaterial().blending = Blending::Transparent;
    host.Step();
    EXPECT_EQ(PixelOf(target, 4, 8), Color::Clear);

    camera.Render();
    brush.GetTransform().SetPosition({0.5f, 0.0f, 0.0f});
    camera.Render();
    host.Step();
    // Over an empty pixel the alpha must stay 0.6. Weighting it by itself like a color would give
    // 0.36.
    EXPECT_NEAR(PixelOf(target, 4, 8).a, 0.6f, 0.01f);
    EXPECT_NEAR(PixelOf(target, 12, 8).g, 0.6f, 0.01f);

    const size_t onCard = Texture::CountOnCard();
    target->Release();
    EXPECT_EQ(Texture::CountOnCard(), onCard - 1);
    EXPECT_EQ(PixelOf(target, 4, 8), Color::Clear);
}

TEST_F(RenderTextures, DrawingOnDemandDoesNotKeepAShadowFromFollowingItsThing)
{
    const Camera& camera = AddCamera({0.0f, 8.0f, -0.1f}, Vector3::Zero);
    AddSun({45.0f, 0.0f, 0.0f});
    AddMesh(Mesh::Of(Primitive::Plane), Vector3::Zero);
    MeshDrawer& cube = AddMesh(Mesh::Of(Primitive::Cube), {-2.0f, 2.0f, -2.0f});
    Camera& other = AddFlatCamera(5, target);
    other.SetEnabled(false);
    host.Run(0.1f);

    // The move is followed by a picture on demand from a camera that sees another layer. That must
    // not use up the news of the move before the main camera draws its shadows.
    cube.GetTransform().SetPosition({2.0f, 2.0f, -2.0f});
    other.Render();
    host.Run(0.1f);
    // The light falls at 45 degrees along +z, so the cube at height 2 and z = -2 casts its shadow
    // around z = 0, now at x = 2 and no longer at -2.
    EXPECT_LT(SeenAt(camera, {2.0f, 0.0f, 0.0f}).g, SeenAt(camera, {-2.0f, 0.0f, 0.0f}).g - 0.2f);
}

TEST_F(RenderTextures, ACommandBufferDrawsIntoOneWhenTheFrameBegins)
{
    const auto paint = MakeRef<Material>("Unlit");
    paint->SetColor("_Color", Red);
    CommandBuffer commands;
    commands.SetTarget(target);
    commands.Clear(Blue);
    // The view stands at z = -1 and looks along +z; the scale of -1 is needed because camera space
    // looks along negative z. The square at z = 0.5 is then 1.5 ahead, between the planes at 1 and
    // 2.
    commands.SetViewProjection(Matrix4::Placement({0.0f, 0.0f, -1.0f}, {}, {1.0f, 1.0f, -1.0f}).Inverse(),
        Matrix4::Orthographic(0.0f, 1.0f, 0.0f, 1.0f, 1.0f, 2.0f));
    // At half size around (0.75, 0.25) it fills the lower right quarter of a view from 0 to 1,
    // that is pixels 8 to 15 across and 0 to 7 up.
    commands.DrawMesh(Quad(), Matrix4::Placement({0.75f, 0.25f, 0.5f}, {}, Vector3::One * 0.5f), paint);
    // The commands are only recorded so far and run when the frame begins. The subscription refers
    // to them and is declared after them, so it ends first.
    const Subscription begun = Renderer::BeginFrame().Subscribe([&] { commands.Execute(); });
    AddFlatCamera(0, nullptr).backgroundColor = Green;
    host.Step();

    EXPECT_EQ(PixelOf(target, 12, 4), Red);
    EXPECT_EQ(PixelOf(target, 4, 4), Blue);
    EXPECT_EQ(PixelOf(target, 12, 12), Blue);
    EXPECT_EQ(PixelOf(nullptr, 24, 8), Green);
}

TEST(FullScreenPass, SendsOneCamerasPictureThroughBothPassesButOnlyWithAMaterial)
{
    WrittenContent content;
    // The host below reads from a folder of its own, so the shaders in use have to be copied there
    // before it starts.
    for (const std::string name : {"Common", "World", "Tinted", "Unlit"})
        content.Write("Shaders/" + name + ".glsl", Files::ReadText(Folders::Content() + "/Shaders/" + name + ".glsl"));
    // The first pass turns red into green, the second green into blue.
    content.Write("Shaders/Shift.glsl", R"(//include World
        uniform sampler2D _MainTexture;
        #ifdef VERTEX
        out vec2 place;
        void main() { place = textureCoordinate; gl_Position = worldToClip * vec4(WorldPosition(), 1.0); }
        #else
        in vec2 place;
        out vec4 result;
        void main() { vec4 c = texture(_MainTexture, place); result = PASS == 0 ? c.grba : c.rbga; }
        #endif
    )");
    TestHost host({.withPictures = true, .width = 32, .height = 32, .content = content.folder});
    const Camera& world = RenderTextures::AddFlatCamera(0, nullptr);
    AddMesh(Quad(), {-0.5f, 0.5f, 0.0f}, Red, "Unlit");
    Camera& front = RenderTextures::AddFlatCamera(1, nullptr);
    front.clear = CameraClear::DepthOnly;
    AddMesh(Quad(), {0.5f, 0.5f, 0.0f}, Red, "Unlit").GetSceneObject().SetLayer(1);

    Engine::FullScreenPass pass;
    const Subscription drawn = Renderer::AfterTransparents().Subscribe([&](const Camera& camera) {
        // The event comes for both cameras, but the pass is run for one. The square of the front
        // camera, drawn later, must therefore keep its red.
        if (&camera == &world)
            pass.Run(camera);
    });
    host.Step();
    // As long as the pass has no material, running it must leave the picture as it is.
    EXPECT_TRUE(Looks(SeenAt(world, {-0.5f, 0.5f, 0.0f}), Red));

    pass.material = MakeRef<Material>("Shift");
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(world, {-0.5f, 0.5f, 0.0f}), Blue));
    EXPECT_TRUE(Looks(SeenAt(world, {-0.5f, -0.5f, 0.0f}), Color::Black));
    EXPECT_TRUE(Looks(SeenAt(world, {0.5f, 0.5f, 0.0f}), Red));
}

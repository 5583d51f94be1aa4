/*
 * Renders the mask of a cut-out surface and reads its pixels back to see where it is bright and
 * where it is dark. The surface gets position, half size and shape from each Hole, so a test can
 * change a hole and look at the mask after the next host.Step. BrightnessAt finds the pixel for a
 * point on the canvas through the canvas camera.
 */
#include "engine/render/RenderTexture.h"
#include "presentation/tutorials/cutouts/CutoutSurfacesSystem.h"
#include "presentation/tutorials/cutouts/internal/MeshFactory.h"
#include "tests/support/InterfaceFixture.h"

namespace KorvaneModules::CutoutSurfaces {
namespace {

struct Hole final : Component, ICutout {
    Vector2 middle;
    Vector2 half;
    bool isOval = false;

    Vector3 Position() const override { return {middle.x, middle.y, 0.0f}; }
    Vector2 Size() const override { return half; }
    bool Oval() const override { return isOval; }
};

struct CutoutMask : Engine::InterfaceFixture {
    CutoutMask()
        : InterfaceFixture(true)
    {
    }

    Hole& Cut(Vector2 middle, Vector2 half, bool isOval) const
    {
        auto& hole = Engine::Scene::Create("Hole").AddComponent<Hole>();
        hole.middle = middle;
        hole.half = half;
        hole.isOval = isOval;
        surface->Cutouts().emplace_back(hole);
        return hole;
    }
    /// 0.2 to 1.
    float BrightnessAt(Vector2 onCanvas) const
    {
        Engine::Texture mask(256, 256);
        // ReadPixels takes its pixels from the active render texture, so the mask is made active
        // just around that call.
        Engine::RenderTexture::SetActive(texture);
        mask.ReadPixels();
        Engine::RenderTexture::SetActive(nullptr);
        // The viewport runs from 0 to 1, so its middle falls on pixel 128 of 256. Points have to
        // lie within the camera's view.
        const Vector3 place = canvas->camera->WorldToViewport({onCanvas.x, onCanvas.y, 0.0f}) * 256.0f;
        return mask.GetPixel(static_cast<int>(place.x), static_cast<int>(place.y)).r;
    }

    const Ref<ICutoutSurface> surface = CutoutSurfacesSystem().cutoutSurfaceFactory->Create(canvas->camera);
    // Held separately, so that the mask can still be read after the surface is destroyed.
    const Ref<Engine::RenderTexture> texture = surface->Texture();
};

TEST_F(CutoutMask, IsWhiteWhereTheCameraSeesARoundCutOutWhateverTheShapeOfTheWindow)
{
    Cut({-300, 600}, {200, 100}, false);
    Cut({200, -700}, {300, 300}, true);
    // A hole without size must leave the mask dark at its middle.
    Cut({0, 0}, {0, 0}, false);
    Cut({5000, 0}, {300, 300}, false);
    for (const int width : {642, 1200}) {
        Engine::Screen::SetSize(width, 1389);
        host.Step();
        for (const Vector2 inside : {Vector2{-450, 600}, {-300, 650}, {200, -700}, {420, -700}, {200, -480}})
            EXPECT_NEAR(BrightnessAt(inside), 1.0f, 0.02f) << inside.x << ", " << inside.y << " at " << width;
        for (const Vector2 outside :
            {Vector2{-520, 600}, {-300, 720}, {-490, 690}, {450, -450}, {520, -700}, {0, 0}, {630, 0}})
            EXPECT_NEAR(BrightnessAt(outside), 0.2f, 0.02f) << outside.x << ", " << outside.y << " at " << width;
    }
}

TEST_F(CutoutMask, ForgetsCutOutsThatAreGoneAndDrawsNothingOnceItIsDestroyed)
{
    Hole& first = Cut({0, 0}, {100, 100}, false);
    Hole& second = Cut({0, 500}, {100, 100}, false);
    host.Step();
    Engine::Scene::Destroy(first);
    host.Step();
    EXPECT_NEAR(BrightnessAt({0, 0}), 0.2f, 0.02f);

    surface->Destroy();
    // Moved to the point that is read, where it would show if the surface still drew.
    second.middle = {0, 0};
    host.Step();
    EXPECT_NEAR(BrightnessAt({0, 0}), 0.2f, 0.02f);
    EXPECT_EQ(Engine::Renderer::LastFrame().drawCalls, 0u);
}

TEST(CutoutBlob, IsADiscWithAFeatheredEdge)
{
    const Ref<Engine::Texture> blob = MeshFactory().GetBlobTexture();
    ASSERT_EQ(blob->Width(), 64);
    EXPECT_EQ(blob->GetPixel(32, 32).a, 1.0f);
    // This pixel is 30 from the middle, on the soft edge of a radius of 32; (2, 2) is about 42
    // away and lies outside.
    EXPECT_NEAR(blob->GetPixel(32, 2).a, 0.5f, 0.3f);
    EXPECT_EQ(blob->GetPixel(2, 2).a, 0.0f);
}

} // namespace
} // namespace KorvaneModules::CutoutSurfaces

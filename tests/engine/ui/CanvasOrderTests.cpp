/*
 * Draws small interface trees and looks at the colour of single points to check masks, the sorting
 * of nested canvases and fades. Each picture is taken after a step of the host, so that the
 * changes before it are drawn. Points are measured from the middle of the canvas with y upwards,
 * and black means that nothing was drawn there.
 */
#include "engine/render/Renderer.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"
#include "tests/support/InterfaceFixture.h"
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;

namespace {

struct CanvasPictures : InterfaceFixture {
    CanvasPictures()
        : InterfaceFixture(true)
    {
    }
};

} // namespace

TEST_F(CanvasPictures, AMaskCutsByItsRectangleItsCornersItsSpriteAndThoseAboveIt)
{
    // Reaches from -200 to 800 in height. The window is moved back to the middle and spans -300 to
    // 300 both ways, so (0, -220) lies inside the window but below the outer mask.
    auto& outer = Add<Image>("Outer", {0, 300}, {1000, 1000});
    outer.GetSceneObject().AddComponent<Mask>().showsGraphic = false;
    auto& window = Add<Image>(outer.GetSceneObject(), "Window", {0, -300}, {600, 600});
    window.GetSceneObject().AddComponent<Mask>().showsGraphic = false;
    // Larger than both masks, so each edge in the picture comes from a mask.
    Add<Image>(window.GetSceneObject(), "Red", {}, {2000, 2000}).SetColor(Red);
    host.Step();
    EXPECT_TRUE(Looks(ShownAt({280, 280}), Red));
    EXPECT_TRUE(Looks(ShownAt({320, 0}), Color::Black));
    EXPECT_TRUE(Looks(ShownAt({0, -220}), Color::Black));

    // The corner's circle is centred on (100, 100). The point (280, 280) is about 255 away from
    // there and is cut off, while (280, 0) lies on the straight side.
    window.cornerRadius = 200;
    host.Step();
    EXPECT_TRUE(Looks(ShownAt({280, 280}), Color::Black));
    EXPECT_TRUE(Looks(ShownAt({280, 0}), Red));

    window.SetSprite(Resources::Load<Sprite>("Interface/Icons/Plus"));
    host.Step();
    EXPECT_TRUE(Looks(ShownAt({0, 120}), Red));
    // Still within the rounded corner, so it is the sprite that cuts here.
    EXPECT_TRUE(Looks(ShownAt({160, 160}), Color::Black));
}

TEST_F(CanvasPictures, ANestedCanvasComesToTheFrontBySortingAndNeedsItsOwnHitTester)
{
    auto& lifted = Add<Image>("Lifted");
    lifted.SetColor(Green);
    auto& cover = Add<Image>("Cover");
    cover.SetColor(Blue);
    auto& nested = lifted.GetSceneObject().AddComponent<Canvas>();
    auto& coverCanvas = cover.GetSceneObject().AddComponent<Canvas>();
    cover.GetSceneObject().AddComponent<HitTester>();
    host.Step();
    EXPECT_TRUE(Looks(ShownAt({}), Blue));

    coverCanvas.overridesSorting = nested.overridesSorting = true;
    coverCanvas.sortingOrder = 100;
    // The layer counts before the order: this canvas has no order of its own set and still beats
    // the 100 of the cover.
    nested.sortingLayer = "Overlay";
    host.Step();
    EXPECT_TRUE(Looks(ShownAt({}), Green));
    EXPECT_EQ(lifted.GetUiRect().Size(), (Vector2{200, 200}));
    // Lifted is drawn on top but is not hit, because its own canvas has no HitTester yet.
    EXPECT_EQ(HitTester::UnderPoint(Pixel({})).front().Get(), &cover);
    lifted.GetSceneObject().AddComponent<HitTester>();
    EXPECT_EQ(HitTester::UnderPoint(Pixel({})).front().Get(), &lifted);

    // Without a canvas of its own the image falls back behind the cover, and the hit test knows it
    // without another step.
    Scene::Destroy(nested);
    EXPECT_EQ(HitTester::UnderPoint(Pixel({})).front().Get(), &cover);
}

TEST_F(CanvasPictures, FadesMultiplyDownTheTree)
{
    canvas->GetSceneObject().AddComponent<Fade>().alpha = 0.5f;
    Add<Image>("White").GetSceneObject().AddComponent<Fade>().alpha = 0.5f;
    host.Step();
    // Half of a half leaves a quarter of the white over black.
    EXPECT_TRUE(Looks(ShownAt({}), {0.25f, 0.25f, 0.25f}));
}

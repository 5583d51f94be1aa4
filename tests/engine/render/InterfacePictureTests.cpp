/*
 * Draws canvases and text with real pictures and compares pixels with the expected colors. The
 * helpers build a canvas tied to a camera and place graphics on it by rectangle; a test then steps
 * the host and looks up colors at world points. For lettering, where single pixels say little, it
 * counts the dark pixels within the text's bounds.
 */
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "tests/support/RenderFixture.h"

#include <algorithm>

using namespace RenderFixture;

namespace {

// The rectangle is given by its lower left corner and size, but the graphic is placed by its
// middle: {0, -200, 200, 400} becomes a size of 200 by 400 at (100, 0).
template <class T> T& AddTo(SceneObject& parent, Rect place)
{
    SceneObject& object = Scene::Create("Graphic", &parent);
    T& graphic = object.AddComponent<T>();
    graphic.GetUiRect().SetSizeDelta(place.Size());
    graphic.GetUiRect().SetAnchoredPosition(place.Center());
    return graphic;
}

Canvas& AddCanvas(Camera& camera)
{
    auto& canvas = Scene::Create("Canvas").AddComponent<Canvas>();
    canvas.camera = camera;
    return canvas;
}

} // namespace

TEST(InterfacePicture, ACanvasCoversTheWorldOfItsCameraWithLaterGraphicsOnTop)
{
    TestHost host({.withPictures = true, .width = 270, .height = 584});
    Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    camera.orthographic = true;
    camera.nearPlane = -100.0f;
    camera.backgroundColor = Blue;
    // The white square reaches from -450 to 450 on both axes, so (0, 400) shows it beyond the red
    // image, while (600, -1300) lies outside it and shows the background.
    AddMesh(Mesh::Of(Primitive::Quad), {0, 0, -2}, Color::White, "Unlit").GetTransform().SetLocalScale({900, 900, 1});
    SceneObject& canvas = AddCanvas(camera).GetSceneObject();
    AddTo<Image>(canvas, {-400, -200, 800, 400}).SetColor(Red);
    AddTo<Image>(canvas, {0, -200, 200, 400}).SetColor({0, 1, 0, 0.5f});
    TextLabel& label = AddTo<TextLabel>(canvas, {-600, 500, 1200, 400});
    label.SetText("Hole");
    label.SetFontSize(400.0f);
    label.SetColor(Color::Black);
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {-200, 0, 0}), Red));
    // Half transparent green over red leaves half of each. Were the red image on top, the point
    // would be plain red.
    EXPECT_TRUE(Looks(SeenAt(camera, {100, 0, 0}), {0.5f, 0.5f, 0, 1}));
    EXPECT_TRUE(Looks(SeenAt(camera, {0, 400, 0}), Color::White));
    EXPECT_TRUE(Looks(SeenAt(camera, {600, -1300, 0}), Blue));

    // The ink of the letters covers a good part of their bounds, in black.
    const Rect ink = label.TextBounds();
    const Texture picture = Renderer::ReadScreen();
    int dark = 0;
    int all = 0;
    // The bounds are in the label's own space, so their corners go through the world to pixels
    // before the loops can use them.
    const Vector3 from = camera.WorldToScreen(label.GetTransform().ToWorld({ink.XMin(), ink.YMin(), 0}));
    const Vector3 to = camera.WorldToScreen(label.GetTransform().ToWorld({ink.XMax(), ink.YMax(), 0}));
    for (int y = static_cast<int>(from.y); y < static_cast<int>(to.y); ++y) {
        for (int x = static_cast<int>(from.x); x < static_cast<int>(to.x); ++x) {
            ++all;
            // Blue is the channel that tells the black letters from what may lie behind them,
            // since both the blue background and the white square are bright in it.
            dark += picture.GetPixel(x, y).b < 0.2f;
        }
    }
    // The lower limit catches letters that are missing or elsewhere, the upper one a block filled
    // solid. Empty bounds fail as well, since 0 is not greater than 0.
    EXPECT_GT(dark, all / 5);
    EXPECT_LT(dark, all * 3 / 4);
}

TEST(InterfacePicture, TextInTheWorldShowsItsNewLettersAtOnce)
{
    TestHost host({.withPictures = true, .width = 270, .height = 584});
    const Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    auto& label = Scene::Create("Label").AddComponent<TextLabel>();
    label.SetFontSize(2.0f);
    label.SetText("I");
    // The first frame is drawn with the old letter, so the next one has to replace something
    // already made and may not lag a frame behind.
    host.Step();
    label.SetText("H"); // Its bar lies in the middle.
    host.Step();
    const Vector2 bar = label.TextBounds().Center();
    EXPECT_TRUE(Looks(SeenAt(camera, label.GetTransform().ToWorld({bar.x, bar.y, 0})), Color::White));
}

/*
 * Checks the arithmetic of interface rectangles: how a canvas takes its size from the screen, and
 * how anchors, pivot and offsets place a child within its parent. The expected numbers start from
 * a reference of 1284 x 2778 units with the origin in the canvas's centre, so its top right corner
 * lies at half its size. Rectangles answer at once after a change above them, whereas a plain
 * transform below one catches up when the host steps.
 */
#include "tests/support/InterfaceFixture.h"

#include "engine/ui/Image.h"

using namespace Engine;

namespace {

struct UiRectTest : InterfaceFixture { };

} // namespace

TEST_F(UiRectTest, ACanvasIsAsHighAsTheReferenceAndAsWideAsTheScreensShapeAsks)
{
    struct Case {
        int width;
        int height;
        float matchHeight;
        Vector2 size;
    };
    // With match 1 the height is 2778 and the width follows the screen's shape; with match 0 the
    // width is 1284. In the last case the scales are 1284 / 1284 = 1 and 694 / 2778 = 0.25. Match
    // 0.5 takes their geometric mean, 0.5, which gives about 2568.9 x 1388.5.
    for (const Case& c : {Case{642, 1389, 1.0f, {1284, 2778}}, Case{1389, 1389, 1.0f, {2778, 2778}},
             Case{1284, 1389, 0.0f, {1284, 1389}}, Case{1284, 694, 0.5f, {2568.88f, 1388.48f}}}) {
        SCOPED_TRACE(testing::Message() << c.width << " x " << c.height << ", match " << c.matchHeight);
        Screen::SetSize(c.width, c.height);
        canvas->matchHeight = c.matchHeight;
        // The cast is to a reference, so it throws if the canvas has an ordinary transform.
        const auto& root = dynamic_cast<const UiRect&>(canvas->GetTransform());
        EXPECT_NEAR(root.Size().x, c.size.x, 0.5f);
        EXPECT_NEAR(root.Size().y, c.size.y, 0.5f);
        // A view's camera sees exactly its canvas, so one unit of it is one of the world.
        EXPECT_NEAR(canvas->camera->HalfHeight(), root.Size().y * 0.5f, 0.01f);
        EXPECT_EQ(root.WorldScale(), Vector3::One);
        EXPECT_EQ(root.WorldCorners()[2], (Vector3{root.Size().x * 0.5f, root.Size().y * 0.5f, 0.0f}));
    }
}

TEST_F(UiRectTest, ACanvasIsNotSeenThroughACameraThatItCarries)
{
    // This camera is a child of the canvas and would move along with it. The canvas counts as
    // unseen but keeps its height.
    canvas->camera = Scene::Create("Eye", &canvas->GetSceneObject()).AddComponent<Camera>();
    host.Step();
    EXPECT_FALSE(canvas->IsSeen());
    EXPECT_EQ(canvas->Size().y, 2778.0f);
}

TEST_F(UiRectTest, HoldsToItsAnchorsWhateverHappensAboveIt)
{
    Image& panel = Add<Image>("Panel", {}, {400.0f, 200.0f});
    UiRect& badge = Add<Image>(panel.GetSceneObject(), "Badge", {-10.0f, -20.0f}, {50.0f, 30.0f}).GetUiRect();
    badge.SetAnchors(Vector2::One, Vector2::One);
    badge.SetPivot(Vector2::One);
    UiRect& filler = Add<Image>(panel.GetSceneObject(), "Filler").GetUiRect();
    filler.FillParent();
    filler.SetOffsets({10.0f, 20.0f}, {-30.0f, -40.0f});

    // The panel's top right corner is (200, 100), and the badge's offset of (-10, -20) leads to
    // (190, 80). Its pivot is its own top right corner, so the bottom left one lies 50 x 30
    // further in, at (140, 50).
    EXPECT_EQ(badge.Position(), (Vector3{190.0f, 80.0f, 0.0f}));
    EXPECT_EQ(badge.WorldCorners()[0], (Vector3{140.0f, 50.0f, 0.0f}));
    // Offsets count from the parent's edges: 400 - 10 - 30 = 360 and 200 - 20 - 40 = 140.
    EXPECT_EQ(filler.Size(), Vector2(360.0f, 140.0f));
    EXPECT_EQ(filler.OffsetMax(), Vector2(-30.0f, -40.0f));

    panel.GetUiRect().SetSize({600.0f, 400.0f});
    panel.GetTransform().SetLocalPosition({100.0f, 0.0f, 50.0f});
    // The corner is now at (100 + 300, 200), and the same offset gives (390, 180); the depth of 50
    // is passed down too.
    EXPECT_EQ(badge.Position(), (Vector3{390.0f, 180.0f, 50.0f}));
    EXPECT_EQ(filler.Size(), Vector2(560.0f, 340.0f));
    EXPECT_EQ(panel.GetUiRect().AnchoredPosition(), Vector2(100.0f, 0.0f));
}

TEST_F(UiRectTest, ThingsThatAreNoRectanglesFollowTheirParentWithTheNextPicture)
{
    SceneObject& corner = Scene::Create("Corner", &canvas->GetSceneObject());
    UiRect& rect = corner.AddComponent<UiRect>();
    rect.SetAnchors(Vector2::One, Vector2::One);
    const Transform& toy = Scene::Create("Toy", &corner).GetTransform();
    EXPECT_EQ(toy.Position(), (Vector3{642.0f, 1389.0f, 0.0f}));
    Screen::SetSize(1389, 1389);
    // The toy has no rectangle of its own and is moved only with the step. The square screen makes
    // the canvas 2778 wide, and half of that is 1389.
    host.Step();
    EXPECT_EQ(toy.Position(), (Vector3{1389.0f, 1389.0f, 0.0f}));
}

TEST_F(UiRectTest, KeepsThePlaceOfItsObjectWhenItTakesTheTransformsPart)
{
    SceneObject& object = Scene::Create("Sign");
    object.GetTransform().SetPosition({3.0f, 4.0f, 5.0f});
    // The image needs a rectangle, which takes the place of the plain transform. That is why the
    // transform is asked for anew each time instead of being kept.
    object.AddComponent<Image>();
    EXPECT_EQ(object.GetTransform().Position(), (Vector3{3.0f, 4.0f, 5.0f}));

    object.SetParent(&Add<Image>("Panel", {100.0f, 100.0f}).GetSceneObject(), Keep::WorldPlacement);
    EXPECT_EQ(object.GetTransform().Position(), (Vector3{3.0f, 4.0f, 5.0f}));
    EXPECT_EQ(object.GetTransform().LocalPosition(), (Vector3{-97.0f, -96.0f, 5.0f}));
}

/*
 * Drives a scroll area and a slider with simulated touches and checks where they end up. Touches
 * go to the host, take effect when it steps, and move the content, whose height Scrolled reports:
 * 0 shows the top and 20000 - 1000 = 19000 the end. Rows note their clicks, so a test can tell a
 * tap from a drag.
 */
#include "engine/ui/ScrollArea.h"

#include "engine/ui/Button.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Slider.h"
#include "tests/support/InterfaceFixture.h"

using namespace Engine;

namespace {

/// A window of 1000 units over 200 rows of 100, each of them a button.
struct Scrolling : InterfaceFixture {
    Scrolling()
    {
        SceneObject& window = Add<Image>("Window", {}, {600, 1000}).GetSceneObject();
        window.AddComponent<Mask>();
        area = window.AddComponent<ScrollArea>();
        area->horizontal = false;
        area->content = Scene::Create("Content", &window).AddComponent<UiRect>();
        // With pivot and anchors at the top middle, the anchored position is 0 when both tops meet
        // and grows as the content moves up.
        area->content->SetPivot({0.5f, 1.0f});
        area->content->SetAnchors({0.5f, 1.0f}, {0.5f, 1.0f});
        area->content->SetSizeDelta({600, 20'000});
        for (int i = 0; i < 200; ++i) {
            // Measured from the middle of the content: row 0 has its centre 50 below the top edge
            // at 10000.
            auto& row = Add<Image>(area->content->GetSceneObject(), "Row", {0, 9950.0f - 100.0f * i}, {600, 100});
            row.GetSceneObject().AddComponent<Button>().AddListener([this, i] { clicked.push_back(i); });
        }
    }
    float Scrolled() const { return area->content->anchoredPosition.y; }
    /// Keeps the finger down. The first step only begins the drag.
    void DragBy(float step, int steps)
    {
        host.TouchDown(Pixel(finger = {}));
        // Runs once more than steps, because the first move is used up by the start of the drag.
        // Six steps of 50 therefore scroll 300.
        for (int i = 0; i <= steps; ++i) {
            host.Step();
            // Half of each step goes sideways, which must not move the content as horizontal is
            // off.
            host.TouchMove(Pixel(finger += Vector2{step / 2, step}));
        }
        host.Step();
    }
    void Release()
    {
        host.TouchUp(Pixel(finger));
        host.Step();
    }
    void TapAt(float y)
    {
        host.TouchDown(Pixel(finger = {0, y}));
        host.Step();
        Release();
    }

    Handle<ScrollArea> area;
    // The last place of the finger. Release lifts it there, so a test that moves the touch itself
    // has to set this too.
    Vector2 finger;
    std::vector<int> clicked;
};

using SliderTouch = InterfaceFixture;

} // namespace

TEST_F(Scrolling, FollowsTheFingerGlidesOnAndClicksNothing)
{
    DragBy(50, 6);
    EXPECT_NEAR(Scrolled(), 300, 0.1f);
    EXPECT_EQ(area->content->anchoredPosition.x, 0);
    Release();
    host.Run(4.0f);
    EXPECT_GT(Scrolled(), 1200);
    EXPECT_EQ(area->Velocity(), Vector2::Zero);
    EXPECT_TRUE(clicked.empty());
}

TEST_F(Scrolling, AFingerThatRestsThrowsNothingAndOneThatCatchesClicksNothing)
{
    DragBy(50, 6);
    // The finger is still down but rests, so the speed of the drag has faded before it is lifted.
    host.Run(0.3f);
    Release();
    host.Run(1.0f);
    EXPECT_NEAR(Scrolled(), 300, 1);

    area->SetVelocity({0, 2000});
    // The touch stops the glide. Since it caught moving content, it does not count as a click on
    // the row beneath.
    TapAt(0);
    EXPECT_EQ(area->Velocity(), Vector2::Zero);
    EXPECT_TRUE(clicked.empty());
}

TEST_F(Scrolling, SpringsBackAtBothEnds)
{
    DragBy(-50, 6);
    // The finger went 300 past the top, but the content follows only part of the way.
    EXPECT_LT(Scrolled(), -50);
    EXPECT_GT(Scrolled(), -300);
    Release();
    host.Run(1.0f);
    EXPECT_EQ(Scrolled(), 0);

    // In height 1 is the top and 0 the end, so this is 18810, from where the speed carries the
    // content past 19000.
    area->SetNormalizedPosition({0, 0.01f});
    area->SetVelocity({0, 4000});
    EXPECT_TRUE(host.RunUntil([this] { return Scrolled() > 19'020; }, 1.0f));
    // One very long step while it springs back; it must still come to rest at the end.
    host.Step(0.33f);
    host.Run(1.0f);
    EXPECT_NEAR(Scrolled(), 19'000, 0.01f);
    EXPECT_NEAR(area->NormalizedPosition().y, 0, 1e-5f);
}

TEST_F(Scrolling, CaughtWhileItSpringsBackItDoesNotJump)
{
    area->SetContentPosition({0, -200});
    PointerEvent event = {.position = Pixel({})};
    // The same event begins and continues the drag. The finger has not moved, so the content must
    // stay where it was caught.
    area->BeginDrag(event);
    area->Drag(event);
    EXPECT_NEAR(Scrolled(), -200, 0.1f);
}

TEST_F(Scrolling, ContentThatGetsShorterThanTheWindowRestsAtItsTop)
{
    area->isElastic = false;
    area->SetNormalizedPosition({0, 0.5f});
    // Shorter than the window of 1000, so there is nothing to scroll and even a drag leaves it at
    // 0.
    area->content->SetSizeDelta({600, 300});
    host.Step();
    EXPECT_EQ(Scrolled(), 0);
    DragBy(50, 3);
    EXPECT_EQ(Scrolled(), 0);
}

TEST_F(Scrolling, ARowTakesATapThatTremblesButNoneWhereItIsHidden)
{
    // The window ends at -500, so row 10 lies there but is cut off by the mask and must not be
    // clicked.
    TapAt(-550);
    host.TouchDown(Pixel({0, -450}));
    host.Step();
    // Moves by 5 and 10 within row 9, which spans -500 to -400: too little to begin a drag.
    host.TouchMove(Pixel(finger = {5, -440}));
    host.Step();
    Release();
    EXPECT_EQ(clicked, std::vector{9});
}

TEST_F(SliderTouch, TheValueFollowsTheFingerWithinItsEndsAndShowsInFillAndKnob)
{
    auto& bar = Add<Image>("Bar", {}, {400, 100});
    auto& slider = bar.GetSceneObject().AddComponent<Slider>();
    // The bar is its own fill, so its fill amount shows the value.
    slider.fill = bar;
    slider.knob = Add<Image>(bar.GetSceneObject(), "Knob").GetUiRect();
    host.TouchDown(Pixel({-100, 0}));
    host.Step();
    // The bar spans -200 to 200, so -100 is a quarter of the way along.
    EXPECT_NEAR(bar.FillAmount(), 0.25f, 1e-4f);
    // Far beyond the bar in both directions: the slider keeps following the finger but stops at
    // its end, 200 from the middle.
    host.TouchMove(Pixel({500, 300}));
    host.Step();
    EXPECT_EQ(slider.Value(), 1.0f);
    EXPECT_EQ(slider.knob->LocalPosition().x, 200);

    // Switched off with the finger still down, so the move that follows must not change the value.
    slider.isInteractable = false;
    host.TouchMove(Pixel({0, 0}));
    host.Step();
    EXPECT_EQ(slider.Value(), 1.0f);
}

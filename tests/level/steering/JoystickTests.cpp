/*
 * Sends touches, keys and changes of focus through the test host and checks the steering that
 * reaches the hole. They pass through the JoystickController, which turns them into a direction,
 * and the HoleMover, which hands it to a stub hole that only remembers it. The tests also watch
 * the canvas's hit tester, which is off while a finger steers so that buttons don't react to it.
 * Much of the code is about which finger may steer, and from which point its offset is measured.
 */
#include "level/hole/IHole.h"
#include "level/steering/HoleMover.h"
#include "level/steering/JoystickController.h"
#include "level/steering/JoystickVisuals.h"
#include "tests/support/InterfaceFixture.h"

#include "engine/input/Input.h"
#include "engine/ui/Image.h"

#include <cmath>

using namespace Engine;

namespace {

// Keeps the last value it was given, so the tests read exactly what the mover hands on, without
// any movement of a real hole.
class SteeredHole final : public Component, public KorvaneModules::Quarlow::IHole {
public:
    Vector2 steering;

    Vector3 WorldPosition() const override { return {}; }
    SceneObject& GetSceneObject() const override { return Component::GetSceneObject(); }
    float Size() const override { return 1.0f; }
    bool HasMoved() const override { return true; }
    void UpdateMovement(Vector2 joystickValue) override { steering = joystickValue; }
};

struct Joystick : InterfaceFixture {
    Joystick()
    {
        SceneObject& view = canvas->GetSceneObject();
        auto& ring = Add<Image>("Ring");
        // With both anchors at zero, the ring's anchored position counts from the corner of the
        // canvas, as the pixels of a touch do.
        ring.GetUiRect().SetAnchors({}, {});
        auto& knob = Add<Image>(ring.GetSceneObject(), "Knob");
        auto& visuals = view.AddComponent<JoystickVisuals>();
        visuals.ring = ring.GetUiRect();
        visuals.knob = knob.GetUiRect();
        joystick = Scene::Create("Joystick", &view).AddComponent<JoystickController>();
        joystick->joystickVisuals = visuals;
        joystick->canvasRectTransform = *view.Find<UiRect>();
        joystick->AllowInput();
        hole = Scene::Create("Hole").AddComponent<SteeredHole>();
        auto& mover = view.AddComponent<Client::Quarlow::HoleMover>();
        mover.joystickController = joystick;
        mover.uiRaycaster = view.Find<HitTester>();
        // Comes after the joystick and the hit tester have been set, since the mover works with
        // both.
        mover.Initialize(*hole);
        host.Step();
    }
    // Steps between the two, so that the touch is seen at its first place. That place is the
    // centre from which the offset is measured.
    void Touch(Vector2 from, Vector2 to)
    {
        host.TouchDown(from);
        host.Step();
        host.TouchMove(to);
        host.Step();
    }
    bool CanTouchButtons() const { return canvas->GetSceneObject().Find<HitTester>()->IsEnabled(); }

    Handle<JoystickController> joystick;
    Handle<SteeredHole> hole;
};

} // namespace

TEST_F(Joystick, SteersByTheOffsetFromTheFirstTouchUpToItsEdge)
{
    // The ring's radius is 128 units of the canvas, which are 64 pixels.
    Touch({100.0f, 300.0f}, {132.0f, 300.0f});
    // 32 of the 64 pixels to the edge make one half.
    EXPECT_NEAR(hole->steering.x, 0.5f, 0.001f);
    EXPECT_NEAR(hole->steering.y, 0.0f, 0.001f);
    EXPECT_FALSE(CanTouchButtons());
    // The ring comes to the first touch: 100 pixels are 200 units of the canvas.
    EXPECT_NEAR(joystick->joystickVisuals->ring->AnchoredPosition().x, 200.0f, 0.5f);

    // 200 pixels above the start, far beyond the edge. The steering stops at 1 and the knob at the
    // ring's radius.
    host.TouchMove({100.0f, 500.0f});
    host.Step();
    EXPECT_NEAR(hole->steering.y, 1.0f, 0.001f);
    EXPECT_NEAR(joystick->joystickVisuals->knob->AnchoredPosition().y, 128.0f, 0.01f);

    host.TouchDown({300.0f, 300.0f}, 1);
    host.Step();
    host.TouchUp({300.0f, 300.0f}, 1);
    host.Step();
    EXPECT_TRUE(joystick->HasActiveTouch()) << "A second finger changes nothing.";

    host.TouchUp({100.0f, 500.0f});
    host.Step();
    EXPECT_EQ(hole->steering, Vector2::Zero);
    EXPECT_TRUE(CanTouchButtons());
    EXPECT_FALSE(joystick->joystickVisuals->ring->GetSceneObject().IsActive());
}

TEST_F(Joystick, StaysAwayFromButtonsAndWhileItIsNotAllowed)
{
    Add<Image>("Button");
    host.Step();
    // Comes down on the button and then leaves the joystick without a touch.
    Touch(Pixel({}), Pixel({50.0f, 0.0f}));
    EXPECT_FALSE(joystick->HasActiveTouch());
    host.TouchUp(Pixel({}));
    host.Step();

    joystick->BlockInput();
    // This place is free of buttons, so only the block keeps the finger from steering. The key
    // below must be held back as well.
    Touch({100.0f, 300.0f}, {132.0f, 300.0f});
    host.Press(Key::Right);
    host.Step();
    EXPECT_EQ(hole->steering, Vector2::Zero);
}

TEST_F(Joystick, TakesAFingerThatIsDownWhenItIsAllowedUnlessItCameOverAButton)
{
    constexpr Vector2 free = {100.0f, 300.0f};
    joystick->BlockInput();
    const auto& button = Add<Image>("Button");
    host.Step();
    // What counts is where a finger came down, not where it is when input is allowed. This one
    // began over the button, so it isn't taken even though it has moved away and the button is
    // gone.
    host.TouchDown(Pixel({}), 0);
    host.Step();
    host.TouchMove(free, 0);
    Scene::Destroy(button.GetSceneObject()); // as a view that goes while the finger stays
    host.Step();
    joystick->AllowInput();
    EXPECT_FALSE(joystick->HasActiveTouch());

    joystick->BlockInput();
    host.TouchDown(free, 1);
    host.Step();
    host.TouchMove(free + Vector2{20.0f, 0.0f}, 1);
    host.Step();
    joystick->AllowInput();
    host.Step();
    // The finger is taken where it lies when input is allowed, 20 pixels from where it came down,
    // so there is no offset yet. At 52 pixels the offset is 32, which is one half.
    EXPECT_EQ(hole->steering, Vector2::Zero);
    host.TouchMove(free + Vector2{52.0f, 0.0f}, 1);
    host.Step();
    EXPECT_NEAR(hole->steering.x, 0.5f, 0.001f);

    joystick->BlockInput();
    // A finger lifted during the block must be forgotten and not taken afterwards.
    host.TouchUp(free, 1);
    host.Step();
    joystick->AllowInput();
    EXPECT_FALSE(joystick->HasActiveTouch());
}

TEST_F(Joystick, TakesAFingerThatCameBeforeItsLevelWasBuilt)
{
    joystick->BlockInput();
    // Disabled, the joystick can't notice the finger coming down. It has to find it among those
    // already down when it is allowed to steer.
    joystick->SetEnabled(false);
    host.TouchDown({100.0f, 300.0f});
    host.Step();
    joystick->SetEnabled(true);
    joystick->AllowInput();
    host.TouchMove({132.0f, 300.0f});
    host.Step();
    EXPECT_NEAR(hole->steering.x, 0.5f, 0.001f);
}

TEST_F(Joystick, AThumbThatRestsLeavesSteeringAndButtonsToTheOtherHandUntilItDrags)
{
    constexpr int otherHand = 1;
    Vector2 thumb = {100.0f, 300.0f};
    const auto moveThumb = [&](float pixels) {
        thumb.x += pixels;
        host.TouchMove(thumb);
        host.Step();
    };
    const auto expectToRest = [&] {
        // The moves lead to 5, -4, 2 and 0 pixels from where the thumb lay. It ends where it
        // began, so these small moves don't add up over the rounds.
        for (const float pixels : {5.0f, -9.0f, 6.0f, -2.0f})
            moveThumb(pixels);
        EXPECT_FALSE(joystick->HasActiveTouch());
        EXPECT_TRUE(CanTouchButtons());
    };
    joystick->BlockInput();
    host.TouchDown(thumb);
    // Several rounds show that the thumb's way during the blocks, and while the other hand steers,
    // isn't counted later as a drag.
    for (int pause = 0; pause < 3; ++pause) {
        joystick->BlockInput();
        moveThumb(30.0f);
        joystick->AllowInput();
        expectToRest();

        host.TouchDown({400.0f, 300.0f}, otherHand);
        host.Step();
        host.TouchMove({400.0f, 332.0f}, otherHand);
        // Also steps the host, so both fingers move in the same frame. The thumb's 30 pixels must
        // not take the steering from the other hand.
        moveThumb(30.0f);
        EXPECT_NEAR(hole->steering.y, 0.5f, 0.001f);
        host.TouchUp({400.0f, 332.0f}, otherHand);
        host.Step();
        expectToRest();
    }
    // The thumb has been carried 180 pixels by now. Measured from its first place the steering
    // would be at its limit of 1, but it is 32 pixels from where it lay last, one half.
    moveThumb(32.0f);
    EXPECT_NEAR(hole->steering.x, 0.5f, 0.001f) << "from where it lay";
}

TEST_F(Joystick, KeysGoBeforeTheFinger)
{
    Touch({100.0f, 300.0f}, {132.0f, 300.0f});
    host.Press(Key::Up);
    host.Press(Key::A);
    host.Step();
    // Left and up together are brought to length 1, so each part is the root of one half, about
    // 0.71.
    EXPECT_NEAR(hole->steering.x, -std::sqrt(0.5f), 0.001f);
    EXPECT_NEAR(hole->steering.y, std::sqrt(0.5f), 0.001f);
    host.Release(Key::Up);
    host.Release(Key::A);
    host.Step();
    // The finger has stayed down all the time and steers again as soon as the keys are released.
    EXPECT_NEAR(hole->steering.x, 0.5f, 0.001f);
}

TEST_F(Joystick, LetsGoWhenItIsDisabledOrTheWindowLosesTheFocus)
{
    const std::function<void()> losses[] = {
        [&] {
            joystick->SetEnabled(false);
            joystick->SetEnabled(true);
        },
        [&] {
            host.SetFocused(false);
            host.Step();
            host.SetFocused(true);
        },
    };
    for (const auto& lose : losses) {
        Touch({100.0f, 300.0f}, {164.0f, 300.0f});
        ASSERT_TRUE(joystick->HasActiveTouch());
        lose();
        host.Step();
        // The finger is still down, but after the loss it must not be taken up again by itself.
        EXPECT_EQ(hole->steering, Vector2::Zero);
        EXPECT_TRUE(CanTouchButtons());
        // Lifts the lost finger, so that the next round begins with a new one.
        host.TouchUp({164.0f, 300.0f});
        host.Step();
    }
    Touch({100.0f, 300.0f}, {164.0f, 300.0f});
    EXPECT_TRUE(joystick->HasActiveTouch()) << "The next finger steers again.";
}

TEST_F(Joystick, FollowsTheMouseOnlyWhileTouchesMayBeSimulated)
{
    // The flag is static and outlasts the test. With true as the last value it stays allowed for
    // the tests that follow.
    for (const bool isAllowed : {false, true}) {
        JoystickController::TouchSimulationAllowedInEditor = isAllowed;
        Input::Current().PostFingerDown(0, {100.0f, 300.0f}, true);
        host.Step();
        EXPECT_EQ(joystick->HasActiveTouch(), isAllowed);
        host.TouchUp({100.0f, 300.0f});
        host.Step();
    }
}

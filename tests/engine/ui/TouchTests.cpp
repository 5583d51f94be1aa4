/*
 * Plays touches on a canvas and checks which buttons click, through what lies in front of them,
 * with several fingers, behind a press guard and with failing handlers. AddButton subscribes a
 * handler that adds the button's name to the shared string clicks, and Drag and TapAt send a press
 * and a release through the host and return what was added. Input takes effect only as the host
 * steps, so tests that post touches themselves have to step before they look.
 */
#include "tests/support/InterfaceFixture.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "engine/ui/Button.h"
#include "engine/ui/HastyPressGuard.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"

#include <stdexcept>

using namespace Engine;

namespace {

// Target for authored actions: its sum shows which calls arrived and with what value. It has to be
// registered with its operation, because a button's action names the operation as text.
class Counter final : public Component {
public:
    float sum = 0.0f;
    void Add(float value) { sum += value; }
    static void Describe(TypeDescription<Counter>& type) { type.Is<Component>().Operation<&Counter::Add>("Add"); }
};

struct TouchTest : InterfaceFixture {
    TouchTest()
    {
        // The fixture is built anew for each test while the registered types stay, so without this
        // check the second test would add the type again.
        if (!Types::Find(typeid(Counter)))
            Types::AddModule("com.vudaradidave.touch-tests").Add<Counter>();
    }
    Button& AddButton(const std::string& name, Vector2 position)
    {
        Button& button = Add<Image>(name, position).GetSceneObject().AddComponent<Button>();
        subscriptions.push_back(button.Clicked().Subscribe([this, name] { clicks += name + " "; }));
        return button;
    }
    /// Presses at one point of the canvas and releases at another.
    std::string Drag(Vector2 from, Vector2 to)
    {
        // Whatever earlier touches wrote is dropped, so the result tells of this one alone. The
        // step between press and release puts them into different frames.
        clicks.clear();
        host.TouchDown(Pixel(from));
        host.Step();
        host.TouchUp(Pixel(to));
        host.Step();
        return clicks;
    }
    std::string TapAt(Vector2 point) { return Drag(point, point); }

    std::string clicks;
    // Declared after clicks and so destroyed before it, which keeps the subscriptions from
    // outliving the string that their handlers write to.
    std::vector<Subscription> subscriptions;
};

} // namespace

TEST_F(TouchTest, APressAndAReleaseOnAButtonClickIt)
{
    Button& left = AddButton("left", {-300.0f, 0.0f});
    AddButton("right", {300.0f, 0.0f});
    EXPECT_EQ(TapAt({-300.0f, 50.0f}), "left ");
    EXPECT_EQ(TapAt({-300.0f, 150.0f}), "");
    // Press and release must meet the same button; the finger may wander within it, as the next
    // check shows with 80 units.
    EXPECT_EQ(Drag({-300.0f, 0.0f}, {300.0f, 0.0f}), "");
    EXPECT_EQ(Drag({-300.0f, 0.0f}, {-220.0f, 0.0f}), "left ");

    left.isInteractable = false;
    EXPECT_EQ(TapAt({-300.0f, 0.0f}), "");
    left.isInteractable = true;
    left.SetEnabled(false);
    EXPECT_EQ(TapAt({-300.0f, 0.0f}), "");
}

TEST_F(TouchTest, WhatLiesInFrontTakesTheTouchForItsNearestHandler)
{
    Button& button = AddButton("button", {});
    TextLabel& label = Add<TextLabel>(button.GetSceneObject(), "Label");
    // The label is hit first but handles no clicks, so the touch goes up to the button that is its
    // parent.
    EXPECT_EQ(HitTester::UnderPoint(Pixel({})).front(), Handle<Graphic>(label));
    EXPECT_EQ(TapAt({}), "button ");

    // The cover is no child of the button. It has no handler of its own, yet it swallows the touch
    // until it stops being a touch target.
    Image& cover = Add<Image>("Cover");
    EXPECT_EQ(TapAt({}), "");
    cover.isTouchTarget = false;
    EXPECT_EQ(TapAt({}), "button ");

    // A later view covers an earlier one; its order in the scene doesn't matter.
    const Handle<Canvas> popup = AddCanvas("Popup", 1.0f);
    AddCanvas("Under", -1.0f);
    Add<Image>(popup->GetSceneObject(), "Curtain");
    EXPECT_EQ(TapAt({}), "");
    popup->GetSceneObject().Find<HitTester>()->SetEnabled(false);
    EXPECT_EQ(TapAt({}), "button ");
    canvas->camera->SetEnabled(false);
    EXPECT_EQ(TapAt({}), "");
}

TEST_F(TouchTest, APressStaysWithItsReceiverAndATakenTouchClicksNothing)
{
    AddButton("left", {-300.0f, 0.0f});
    AddButton("right", {300.0f, 0.0f});
    // The image of the left button, which was added first. Its vertex colour shows whether the
    // button looks pressed.
    Image& picture = *canvas->GetSceneObject().Children().front()->Find<Image>();

    host.TouchDown(Pixel({-300.0f, 0.0f}), 0);
    host.TouchDown(Pixel({300.0f, 0.0f}), 1);
    host.Step();
    const float pressedRed = picture.Geometry().vertices.front().color.r;
    EXPECT_LT(pressedRed, 1.0f);
    host.TouchUp(Pixel({300.0f, 0.0f}), 1);
    host.Step();
    EXPECT_EQ(clicks, "right ");
    EXPECT_EQ(picture.Geometry().vertices.front().color.r, pressedRed);
    host.TouchUp(Pixel({-300.0f, 0.0f}), 0);
    host.Step();
    EXPECT_EQ(clicks, "right ") << "Of two fingers that are down together, one clicks";

    host.TouchDown(Pixel({-300.0f, 0.0f}), 0);
    host.Step();
    // Cancelling ends the press without a release: nothing clicks, and the button must still lose
    // its pressed colour.
    Input::Current().CancelAll();
    host.Step();
    EXPECT_EQ(clicks, "right ");
    EXPECT_EQ(picture.Geometry().vertices.front().color.r, 1.0f);
}

TEST_F(TouchTest, WhatComesByItselfTakesOnlyPressesThatBeginOnceItHasStoodForAMoment)
{
    AddButton("button", {});
    auto& guard = canvas->GetSceneObject().AddComponent<HastyPressGuard>();
    // A time scale of 0 must change nothing, so the guard cannot count in scaled time. The press
    // begins 0.7 s after the restart, which is too early, and holding it until 0.9 s doesn't make
    // it count. The tap after that is a new press and clicks.
    for (const float timeScale : {1.0f, 0.0f}) {
        Clock::SetTimeScale(timeScale);
        guard.Restart(0.25);
        host.Run(0.7f);
        host.TouchDown(Pixel({}));
        host.Run(0.2f);
        host.TouchUp(Pixel({}));
        host.Step();
        EXPECT_EQ(clicks, "") << timeScale;
        EXPECT_EQ(TapAt({}), "button ") << timeScale;
        // The next round checks clicks without going through Drag, so it has to find the string
        // empty.
        clicks.clear();
    }
    Clock::SetTimeScale(1.0f);

    guard.Restart();
    EXPECT_EQ(TapAt({}), "");
    guard.SetEnabled(false);
    EXPECT_EQ(TapAt({}), "button ");
    guard.SetEnabled(true);
    EXPECT_EQ(TapAt({}), "") << "Whatever comes anew begins to stand anew";

    // Two seconds in one go are time enough but bring hardly any frames. The guard asks for both,
    // so two taps in a row are still refused.
    host.LetTimePass(2.0);
    EXPECT_EQ(TapAt({}), "") << "This press was made while the frame hung, and may be older than its picture";
    EXPECT_EQ(TapAt({}), "") << "Nobody has seen it for longer than a few frames";
}

TEST_F(TouchTest, AnErrorInOneHandlerDoesNotKeepTheNextFromHearing)
{
    Button& button = AddButton("first", {});
    subscriptions.push_back(button.Clicked().Subscribe([] { throw std::runtime_error("broken handler"); }));
    subscriptions.push_back(button.Clicked().Subscribe([&] {
        clicks += "destroyer ";
        // The handler behind this one must still hear of the click although the button is being
        // destroyed; the second tap then finds no button.
        Scene::Destroy(button.GetSceneObject());
    }));
    subscriptions.push_back(button.Clicked().Subscribe([&] { clicks += "last"; }));
    host.ExpectException("broken handler");
    EXPECT_EQ(TapAt({}), "first destroyer last");
    EXPECT_EQ(TapAt({}), "");
}

TEST_F(TouchTest, AuthoredActionsCallRegisteredOperationsWithTheirConstant)
{
    host.ExpectError("Counter", 2);
    const Handle<Counter> counter = Scene::Create("Counter").AddComponent<Counter>();
    Button& button = AddButton("button", {});
    // "Remove" is not registered and "much" is no number, so each logs one error and is skipped.
    // The other two still run: 2.5 + 1 = 3.5.
    button.actions = {
        {counter, "Add", "2.5"}, {counter, "Remove", ""}, {counter, "Add", "much"}, {counter, "Add", "1"}};
    TapAt({});
    EXPECT_EQ(counter->sum, 3.5f);
    EXPECT_EQ(host.Count(LogKind::Error), 2u);
}

TEST_F(TouchTest, WithoutAnEventSystemNoButtonReacts)
{
    AddButton("button", {});
    Scene::Destroy(EventSystem::Current()->GetSceneObject());
    host.Step();
    EXPECT_FALSE(EventSystem::Current());
    EXPECT_EQ(TapAt({}), "");
}

TEST_F(TouchTest, AButtonIsAsLargeAsItLooksAndNothingWhenItHasShrunkAway)
{
    Transform& button = AddButton("Pop", {0.0f, 300.0f}).GetTransform();
    // The depth of 0 must not matter, though it leaves the scale without an inverse. Doubled in
    // width, the button is hit 190 to the side; halved in height, it is missed 60 above its
    // centre.
    button.SetLocalScale({2.0f, 0.5f, 0.0f});
    EXPECT_EQ(TapAt({190.0f, 340.0f}), "Pop ");
    EXPECT_EQ(TapAt({0.0f, 360.0f}), "");
    // With no extent left, the button must be hit neither at its own place nor at the canvas's
    // centre, where a collapsed transform might seem to put it.
    button.SetLocalScale(Vector3::Zero);
    EXPECT_EQ(TapAt({0.0f, 300.0f}), "");
    EXPECT_EQ(TapAt({0.0f, 0.0f}), "");
}

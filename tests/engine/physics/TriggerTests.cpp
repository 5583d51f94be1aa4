/*
 * Steps a physics scene and checks which arrivals and departures a trigger collider reports, and
 * to whom. A test places a trigger with a Listener, changes the scene between steps and compares
 * the text from Heard(), where "+Name " stands for something that came and "-Name " for something
 * that left. Reading also starts the record afresh, so an expectation covers just what happened
 * since the previous read.
 */
#include "tests/engine/physics/PhysicsFixture.h"

using namespace Engine;

namespace {

struct Triggers : PhysicsTest {
    /// A trigger of edge length 2 round the origin, with a listener.
    Listener& MakeTrigger(const std::string& name = "Trigger", Vector3 position = {})
    {
        BoxCollider& box = MakeBox(name, position, {2.0f, 2.0f, 2.0f});
        box.SetTrigger(true);
        return box.GetSceneObject().AddComponent<Listener>();
    }
};

} // namespace

TEST_F(Triggers, TellBothSidesOfWhoComesAndGoes)
{
    Listener& trigger = MakeTrigger();
    Body& box = MakeResting("Box", {5.0f, 0.0f, 0.0f});
    auto& other = box.GetSceneObject().AddComponent<Listener>();
    host.Step();
    EXPECT_EQ(trigger.Heard(), "");

    // The trigger ends at x = 1 and the box reaches half a unit to each side. At 1.4 its near face
    // is at 0.9 and overlaps; at 1.6 it is at 1.1 and is clear.
    box.GetTransform().SetPosition({1.4f, 0.0f, 0.0f});
    host.Run(0.2f);
    EXPECT_EQ(trigger.Heard(), "+Box ");
    EXPECT_EQ(other.Heard(), "+Trigger ");

    box.GetTransform().SetPosition({1.6f, 0.0f, 0.0f});
    host.Run(0.2f);
    EXPECT_EQ(trigger.Heard(), "-Box ");
    EXPECT_EQ(other.Heard(), "-Trigger ");
}

TEST_F(Triggers, CountEveryPairInWhichSomebodyHasABody)
{
    struct Case {
        const char* name;
        void (*make)(SceneObject& object);
        const char* heard;
    };
    // The trigger has no body here, so the other side decides whether the pair counts. Plain
    // scenery stays unheard, while a body is noticed even when it is kinematic and asleep, or when
    // its own collider is a trigger.
    const Case cases[] = {
        {"scenery", [](SceneObject&) {}, ""},
        {"dynamic", [](SceneObject& object) { object.AddComponent<Body>().SetUsesGravity(false); }, "+Other "},
        {"kinematic, asleep",
            [](SceneObject& object) {
                object.AddComponent<Body>().SetKinematic(true);
                object.Find<Body>()->Sleep();
            },
            "+Other "},
        {"trigger with a body",
            [](SceneObject& object) {
                object.AddComponent<Body>().SetKinematic(true);
                object.Find<BoxCollider>()->SetTrigger(true);
            },
            "+Other "},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        Listener& trigger = MakeTrigger();
        one.make(MakeBox("Other", {0.5f, 0.0f, 0.0f}).GetSceneObject());
        host.Run(0.1f);
        EXPECT_EQ(trigger.Heard(), one.heard);
        Scene::Destroy(trigger.GetSceneObject());
        // The trigger is a BoxCollider too, so the other box, made later, is taken from the end of
        // the list. The step that follows lets both go before the next case builds in the same
        // place.
        Scene::Destroy(Scene::FindAll<BoxCollider>().back()->GetSceneObject());
        host.Step();
    }
}

TEST_F(Triggers, FollowTheExactForm)
{
    SceneObject& hole = Make("Hole", {});
    // Doubling the width makes the radius 1. At 1.4 the nearest corner of the box is at (0.9,
    // 0.9), which is 1.27 from the axis, so a test of bounds alone would report it wrongly.
    hole.GetTransform().SetLocalScale({2.0f, 1.0f, 2.0f});
    auto& capsule = hole.AddComponent<CapsuleCollider>();
    capsule.SetRadius(0.5f);
    capsule.SetHeight(4.0f);
    capsule.SetTrigger(true);
    auto& listener = hole.AddComponent<Listener>();

    Body& box = MakeResting("Box", {1.4f, 0.0f, 1.4f}); // In the box round the capsule, but a corner away from it.
    host.Step();
    EXPECT_EQ(listener.Heard(), "");
    box.GetTransform().SetPosition({1.15f, 0.0f, 1.15f}); // The corner is 0.92 from the middle.
    host.Step();
    EXPECT_EQ(listener.Heard(), "+Box ");
    // The radius shrinks to 0.9, just short of the corner at 0.92, so a departure is due although
    // the box itself has not moved.
    hole.GetTransform().SetLocalScale({1.8f, 1.0f, 1.8f});
    host.Step();
    EXPECT_EQ(listener.Heard(), "-Box ");
}

TEST_F(Triggers, HearOnceMoreOfABodyThatWakesInside)
{
    Listener& trigger = MakeTrigger();
    Body& box = MakeResting("Box", {0.5f, 0.0f, 0.0f});
    host.Step();
    EXPECT_EQ(trigger.Heard(), "+Box ");
    // Without gravity the box stays inside once it is dynamic, so a fall cannot add a departure.
    // The second arrival comes without a "-Box " before it.
    box.SetUsesGravity(false);
    box.SetKinematic(false);
    host.Run(0.2f);
    EXPECT_EQ(trigger.Heard(), "+Box ");
}

TEST_F(Triggers, HearNothingOfWhatVanishesInsideAndSomethingOfWhatAppears)
{
    Listener& trigger = MakeTrigger();
    SceneObject& box = MakeResting("Box", {}).GetSceneObject();
    SceneObject& gone = MakeResting("Gone", {}).GetSceneObject();
    host.Step();
    EXPECT_EQ(trigger.Heard(), "+Box +Gone ");
    // Switching off and destroying both end the overlap silently: no departure is sent. Switching
    // on again counts as a new arrival.
    box.SetActive(false);
    Scene::Destroy(gone);
    host.Run(0.1f);
    EXPECT_EQ(trigger.Heard(), "");
    box.SetActive(true);
    host.Step();
    EXPECT_EQ(trigger.Heard(), "+Box ");
}

TEST_F(Triggers, AreHeardByTheBodyAboveAndInTheOrderLeftBeforeEntered)
{
    SceneObject& root = Make("Root", {});
    // The body sits on the root and the sensor is its child without one, so a message has to reach
    // the listener beside the body as well as the one beside the collider.
    root.AddComponent<Body>().SetKinematic(true);
    auto& above = root.AddComponent<Listener>();
    auto& sensor = Make("Sensor", {}, &root).AddComponent<BoxCollider>();
    sensor.SetTrigger(true);
    auto& own = sensor.GetSceneObject().AddComponent<Listener>();

    MakeResting("Near", {});
    MakeResting("Far", {10.0f, 0.0f, 0.0f});
    host.Step();
    EXPECT_EQ(above.Heard(), "+Near ");
    EXPECT_EQ(own.Heard(), "+Near ");
    // Moving the root carries the sensor from Near to Far within one step, so both messages fall
    // together and their order can be checked.
    root.GetTransform().SetPosition({10.0f, 0.0f, 0.0f});
    host.Step();
    EXPECT_EQ(above.Heard(), "-Near +Far ");
}

TEST_F(Triggers, ObeyTheLayers)
{
    Layers::SetName(1, "Things");
    // The trigger is left on layer 0, so a box on layer 1 overlaps it unheard. Going back to layer
    // 0 must be noticed in the next step without a move.
    Layers::SetMeeting(0, 1, false);
    Listener& trigger = MakeTrigger();
    SceneObject& box = MakeResting("Box", {}).GetSceneObject();
    box.SetLayer(1);
    host.Step();
    EXPECT_EQ(trigger.Heard(), "");
    box.SetLayer(0);
    host.Step();
    EXPECT_EQ(trigger.Heard(), "+Box ");
}

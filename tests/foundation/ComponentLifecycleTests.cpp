/*
 * Tests how handlers are told about components that come and go. A recorder writes "+name" or
 * "-name" to a shared trace, so one string shows which components were reported and in what order.
 * The announcements come from a broadcaster on the object or from components that derive from one.
 * The timing given to a handler decides which callbacks reach it.
 */
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "foundation/lifecycle/ComponentLifecycleHandler.h"

#include <gtest/gtest.h>
#include <string>

using namespace KorvaneModules::ComponentLifecycle;
using Engine::Component;
using Engine::Scene;
using Engine::SceneObject;

namespace {

// A handler can be written for this interface as well as for a component class, and it supplies
// the name that the recorder prints.
struct INamed {
    virtual ~INamed() = default;
    std::string name;
};
struct Plain final : Component, INamed { };
struct Other final : Component { };
struct Announcing final : ComponentLifecycleBroadcaster, INamed { };
struct OtherAnnouncing final : ComponentLifecycleBroadcaster { };

template <class T> struct Recorder final : ComponentLifecycleHandler<T> {
    std::string* trace;
    Recorder(std::string* trace, InitializationTiming timing)
        : ComponentLifecycleHandler<T>(timing)
        , trace(trace)
    {
    }
    void InitializeComponent(T& component) override { *trace += "+" + component.name; }
    void TeardownComponent(T& component) override { *trace += "-" + component.name; }
};

struct ComponentLifecycleTest : testing::Test {
    Engine::TestHost host;
    std::string trace;

    /// An inactive object with two named components and another.
    static SceneObject& CreateObject()
    {
        SceneObject& object = Scene::Create("Object");
        // Switched off before anything is added, so no component wakes until a test activates the
        // object.
        object.SetActive(false);
        object.AddComponent<Plain>().name = "a";
        object.AddComponent<Other>();
        // Stands between the two named components on purpose: those added before and after it must
        // both be reported.
        object.AddComponent<LifecycleBroadcaster>();
        object.AddComponent<Plain>().name = "b";
        return object;
    }
};

} // namespace

TEST_F(ComponentLifecycleTest, AHandlerSeesEachComponentOfItsKindAsItComesAndGoes)
{
    const Recorder<INamed> first(&trace, InitializationTiming::Awake);
    const Recorder<Plain> second(&trace, InitializationTiming::Awake);
    SceneObject& object = CreateObject();
    EXPECT_EQ(trace, "");
    object.SetActive(true);
    // The first handler gets all of its components before the second gets any. Other has no name
    // and matches neither handler.
    EXPECT_EQ(trace, "+a+b+a+b");
    object.SetActive(false);
    object.SetActive(true);
    trace.clear();
    Scene::Destroy(object);
    // Destroying takes effect with the next step, and the teardown is reported then.
    host.Step();
    EXPECT_EQ(trace, "-a-b-a-b");
}

TEST_F(ComponentLifecycleTest, TheTimingDecidesWhichCallbacksCount)
{
    const Recorder<Plain> starting(&trace, InitializationTiming::Start);
    SceneObject& object = CreateObject();
    object.SetActive(true);
    EXPECT_EQ(trace, "");
    // Start comes with the first step after activation, so the trace was still empty before it.
    host.Step();
    EXPECT_EQ(trace, "+a+b");

    trace.clear();
    const Recorder<Plain> enabling(&trace, InitializationTiming::EnableDisable);
    object.SetActive(false);
    object.SetActive(true);
    // Switching off and on reaches the new handler alone; the one for Start adds nothing.
    EXPECT_EQ(trace, "-a-b+a+b");
}

TEST_F(ComponentLifecycleTest, ComponentsThatAnnounceThemselvesNeedNoBroadcaster)
{
    const Recorder<Announcing> handler(&trace, InitializationTiming::Start);
    SceneObject& object = Scene::Create("Object");
    // Announces itself too, but isn't of the handler's type and so must leave no trace.
    object.AddComponent<OtherAnnouncing>();
    object.AddComponent<Announcing>().name = "x";
    host.Step();
    Scene::Destroy(object);
    host.Step();
    EXPECT_EQ(trace, "+x-x");
}

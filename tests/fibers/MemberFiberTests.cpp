/*
 * Tests that an object can be rearranged by a routine's exit handler while that object is being
 * destroyed. Each component owns a fiber whose routine registers the handler and then idles.
 * Destroying the parent ends the fibers, and the handlers detach, deactivate and search their
 * objects in the middle of the teardown.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"

#include <gtest/gtest.h>

using namespace Engine;
using Fibers::Fiber;
using Fibers::Routine;

namespace {

/// Puts its object back when its routine ends.
class Hopper final : public Component {
public:
    void Hop(int& landings)
    {
        fiber.Start(Fly(&landings));
        fiber.Step();
    }

private:
    Routine Fly(int* landings)
    {
        co_yield Fiber::OnExit([this, landings] {
            GetTransform().SetPosition(GetTransform().Position() + Vector3::Up);
            GetSceneObject().SetParent(nullptr);
            GetSceneObject().SetActive(false);
            EXPECT_TRUE(GetSceneObject().FindBelow<Transform>(Search::All).Get());
            ++*landings;
        });
        // Never finishes by itself, so the exit handler has to be run by the fiber's own end.
        for (;;)
            co_yield nullptr;
    }

    Fiber fiber{Fibers::FiberBucket::Manual};
};

} // namespace

TEST(MemberFiber, ItsExitHandlerMayMoveTheObjectThatIsBeingFreed)
{
    int landings = 0;
    TestHost host;
    SceneObject& parent = Scene::Create("Parent");
    // The parent is listed twice and gets two components, which makes four landings with the two
    // children.
    for (SceneObject* object : {&parent, &parent, &Scene::Create("First", &parent), &Scene::Create("Second", &parent)})
        object->AddComponent<Hopper>().Hop(landings);

    Scene::Destroy(parent);
    host.Step();
    EXPECT_EQ(landings, 4);
    EXPECT_TRUE(Scene::Current().Roots().empty());
}

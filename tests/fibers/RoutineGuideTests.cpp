// The examples of docs/routines.md, compiled and run.

#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "fibers/EnumeratorResult.h"
#include "fibers/Fiber.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"

#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <iterator>
#include <string>
#include <vector>

using namespace Fibers;
using Engine::Handle;
using Engine::MakeRef;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Transform;
using Engine::Vector3;

namespace {

struct Log {
    std::vector<std::string> lines;
};

// clang-format off
Routine OpenDoor(Handle<Transform> door, float seconds)
{
    // Read once at the start, so the door later closes to this position and not to wherever it
    // stands after the wait.
    const Vector3 closed = door->LocalPosition();
    co_yield FiberAnimation::MoveLocalTransform(door, closed, closed + Vector3::Up, {}, seconds);
    co_yield FiberHelper::Wait(1.0f);
    if (door) // The level may have gone during the wait.
        co_yield FiberAnimation::MoveLocalTransform(door, door->LocalPosition(), closed, {}, seconds);
}

class Doorkeeper {
public:
    void Open(Handle<Transform> door) { fiber.Start(OpenDoor(door, 0.5f)); } // ends what it did before

private:
    Fiber fiber; // The last member: it ends the routine before anything that the routine uses goes.
};

Routine AskForName(Ref<EnumeratorResult<std::string>> name)
{
    co_yield FiberHelper::WaitForFrames(2);
    name->value = "Ada";
}

// The log is taken as a Ref, so it stays alive for as long as the routine may still write to it.
Routine Greet(Ref<Log> log)
{
    // Caller and callee share this object: AskForName fills it in, and yielding that routine holds
    // this one back until the value is there to read.
    const auto name = MakeRef<EnumeratorResult<std::string>>();
    co_yield AskForName(name);
    log->lines.push_back("Hello " + name->value);
}

Routine Blink(Handle<SceneObject> lamp)
{
    // Registered before the first toggle, so the lamp is switched on again wherever the routine
    // ends. The lamp may be gone by then, hence the check inside.
    co_yield Fiber::OnExit([lamp] {
        if (lamp)
            lamp->SetActive(true);
    });
    for (;;) {
        lamp->SetActive(!lamp->IsActive());
        co_yield FiberHelper::Wait(0.2f);
        // The lamp may be destroyed during the wait, and the next round would use the handle.
        if (!lamp)
            co_return;
    }
}
// clang-format on

std::string ReadText(const std::string& path)
{
    // A file that can't be opened gives an empty text, not an error.
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

} // namespace

TEST(RoutineGuide, ItsExamplesWork)
{
    Engine::TestHost host;
    SceneObject& door = Engine::Scene::Create("Door");
    Doorkeeper keeper;
    keeper.Open(door.GetTransform());
    // After 1.0 s the 0.5 s opening is over and the 1 s wait is still running, so the door stands
    // open. The whole routine takes about 0.5 + 1 + 0.5 = 2 s, well within the 3 s reached by the
    // second run.
    host.Run(1.0f);
    EXPECT_EQ(door.GetTransform().LocalPosition(), Vector3::Up);
    host.Run(2.0f);
    EXPECT_EQ(door.GetTransform().LocalPosition(), Vector3::Zero);

    const auto log = MakeRef<Log>();
    const Fiber greeting(Greet(log));
    host.Run(0.1f);
    EXPECT_THAT(log->lines, testing::ElementsAre("Hello Ada"));

    // The routine runs up to its first wait at once, so the door is already inactive without a
    // step of the host.
    Fiber blinking(Blink(door));
    EXPECT_FALSE(door.IsActive());
    blinking.Terminate();
    EXPECT_TRUE(door.IsActive());
}

// Looks up each cpp block of the guide verbatim in this source, so a change of even a space in an
// example has to be made in both places.
TEST(RoutineGuide, ItsExamplesAreThoseThatAreCompiledHere)
{
    const std::string guide = ReadText("docs/routines.md");
    const std::string compiled = ReadText("tests/fibers/RoutineGuideTests.cpp");
    int examples = 0;
    for (size_t begin = guide.find("```cpp\n"); begin != std::string::npos; begin = guide.find("```cpp\n", begin)) {
        // Skips the opening fence, which is 7 characters long with its line break.
        begin += 7;
        const size_t end = guide.find("```", begin);
        EXPECT_THAT(compiled, testing::HasSubstr(guide.substr(begin, end - begin)));
        begin = end + 3;
        ++examples;
    }
    // Without this an unreadable guide would pass, as the loop would have nothing to compare.
    EXPECT_GT(examples, 0) << "run from the project's folder";
}

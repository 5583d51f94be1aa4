/*
 * Checks the TestHost that other tests rely on: its stepped clock, its clean start and end, its
 * waiting for workers and the failures it reports. To see a failure without failing, FailuresOf
 * swaps the reporter for one that collects messages in a shared list, runs a closure and counts
 * them. Such a closure must hold the whole life of its host, because some failures are reported
 * when the host is destroyed.
 */
#include "engine/core/Clock.h"
#include "engine/core/Guard.h"
#include "engine/core/Workers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>
#include <stdexcept>

using namespace Engine;

TEST(TestHost, StepsFramesOfAnyLengthWithoutARealClock)
{
    TestHost host;
    const int64_t utc = Clock::UtcTicks();
    host.Run(1.0f);
    EXPECT_EQ(Clock::FrameNumber(), 60);
    // One frame may last 100 seconds. It counts as a single frame, and the clocks move on by its
    // full length, to 101.
    host.Step(100.0f);
    EXPECT_EQ(Clock::FrameTime(), 100.0f);
    EXPECT_NEAR(Clock::GameTime(), 101.0, 1e-4);
    EXPECT_NEAR(Clock::RealTime(), 101.0, 1e-4);
    EXPECT_NEAR(static_cast<double>(Clock::UtcTicks() - utc) / Clock::TicksPerSecond, 101.0, 1e-4);
    // The condition never holds, so RunUntil gives up after half a second and says so.
    EXPECT_FALSE(host.RunUntil([] { return false; }, 0.5f));
}

TEST(TestHost, LeavesNoTrace)
{
    std::string home;
    // The second round would see what the first left behind: a frame number, a root object or the
    // same home folder.
    for (int i = 0; i < 2; ++i) {
        TestHost host;
        EXPECT_EQ(Clock::FrameNumber(), 0);
        EXPECT_TRUE(Scene::Current().Roots().empty());
        EXPECT_NE(host.Home(), home);
        home = host.Home();
        EXPECT_EQ(Folders::Persistent(), home);
        Files::WriteText(home + "/state", "x");
        Scene::Create("Object");
        host.Step();
    }
    EXPECT_FALSE(Files::FolderExists(home));
}

TEST(TestHost, FinishesWorkOfOtherThreadsBeforeTheFrame)
{
    TestHost host;
    // Nobody calls Workers::Finish here. The step itself has to wait for the task.
    const auto task = Workers::Compute([] { return 42; });
    host.Step();
    ASSERT_TRUE(task->IsDone());
    EXPECT_EQ(task->Get(), 42);
}

namespace {

// Stands outside the functions so that the reporter can reach it without capturing anything.
std::vector<std::string> failures;

/// Runs `test` and gives what would have failed it.
template <class Test> std::vector<std::string> FailuresOf(const Test& test)
{
    failures.clear();
    TestHost::SetFailureReporter([](const std::string& message) { failures.push_back(message); });
    test();
    // Later tests need real failures again, so the reporter that feeds GoogleTest is put back.
    TestHost::SetFailureReporter([](const std::string& message) { ADD_FAILURE() << message; });
    return failures;
}

void LogException(const char* text)
{
    // Guard::Run catches the exception and logs it, which the host then counts as
    // LogKind::Exception.
    Guard::Run([text] { throw std::runtime_error(text); });
}

} // namespace

TEST(TestHost, FailsTheTestForExceptionsThatItDidNotExpectAndExpectedOnesThatNeverCame)
{
    EXPECT_EQ(FailuresOf([] {
        TestHost host;
        host.ExpectException("known");
        LogException("a known fault");
        EXPECT_EQ(host.Count(LogKind::Exception), 1u);
    }).size(),
        0u);
    // Two failures: the exception that came was not expected, and the expected one never came.
    EXPECT_EQ(FailuresOf([] {
        TestHost host;
        host.ExpectException("known");
        LogException("another fault");
    }).size(),
        2u);
}

TEST(TestHost, FailsTheTestForErrorsAndAssertionsUnlessTheyAreExpectedOrAllowed)
{
    EXPECT_EQ(FailuresOf([] {
        TestHost host;
        host.ExpectError("twice", 2);
        // An expected error must come as often as stated, here twice. An allowed one may come
        // often, like "whenever", or not at all, like "perhaps".
        host.AllowErrors("whenever");
        host.AllowErrors("perhaps");
        for (const char* text : {"twice", "whenever", "twice", "whenever"})
            Log::Error("It fails {}", text);
        Log::Warning("Only a warning");
    }).size(),
        0u);
    // Three failures: "never" did not come, "once more" matches an expectation that "once" has
    // already used up, and the worker's assertion counts although it comes from another thread.
    EXPECT_EQ(FailuresOf([] {
        TestHost host;
        host.ExpectError("once");
        host.ExpectError("never");
        Log::Error("once");
        Log::Error("once more");
        Workers::Run([] { Log::Write(LogKind::Assertion, "on another thread"); });
    }).size(),
        3u);
    EXPECT_EQ(FailuresOf([] { Log::Error("without a host"); }).size(), 1u);
}

TEST(TestHost, SceneAndPreferencesAndResourcesRefuseOtherThreads)
{
    TestHost host;
    SceneObject& object = Scene::Create("Object");
    const std::function<void()> calls[] = {
        [] { Scene::Create("Another"); },
        [] { Scene::CreateTemplate("Template"); },
        [&] { Scene::Destroy(object); },
        [&] { object.SetActive(false); },
        [&] { object.Find<Transform>(); },
        [&] { object.GetTransform().SetLocalScale({}); },
        [] { Preferences::GetInt("Coins"); },
        [] { Resources::LoadAny("Boot"); },
        [] { Resources::LoadText("Boot"); },
    };
    for (const auto& call : calls) {
        // The call gives nothing back, so the comma adds a value for the task to hold.
        const auto task = Workers::Compute([&call] { return call(), true; });
        Workers::Finish();
        // Get throws the worker's exception again on this thread. The pointer difference is the
        // index of the call in the list.
        EXPECT_THROW(task->Get(), std::logic_error) << "call " << &call - calls;
    }
    // The refusals must come before any effect: neither Destroy nor SetActive has touched the
    // object.
    EXPECT_TRUE(object.IsAlive() && object.IsActive());
}

TEST(TestHost, FailsTheTestForWhatOutlivesIt)
{
    // These live outside the closure and so longer than its host. The template and the
    // subscription make one failure each.
    Ref<SceneObject> kept;
    Event<> event;
    Subscription subscription;
    const std::vector<std::string> found = FailuresOf([&] {
        TestHost host;
        kept = Scene::CreateTemplate("Kept");
        subscription = event.Subscribe([] { });
    });
    EXPECT_EQ(found.size(), 2u);
}

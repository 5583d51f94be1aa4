/*
 * Checks fibers that hand work to a worker thread and wait for it, and the variant that does the
 * work on the calling thread. Promises hold the work back until a test allows it, which fixes the
 * order of events between the threads. Manual fibers move only when stepped; the others are driven
 * by the host's frames.
 */
#include "engine/core/Workers.h"
#include "engine/testing/TestHost.h"
#include "fibers/EnumeratorResult.h"
#include "fibers/Fiber.h"
#include "runtime/tools/ThreadEnumerator.h"

#include <future>
#include <gtest/gtest.h>
#include <stdexcept>
#include <thread>

using namespace Fibers;
using namespace KorvaneModules::RuntimeTools;
using Engine::Workers;

namespace {

Routine RunOnWorker(std::function<void()> work)
{
    return ThreadEnumeratorFactory().CreateThreadEnumerator()->Run(std::move(work));
}

} // namespace

TEST(ThreadEnumerator, TheFiberEndsInTheFirstStepAfterTheWork)
{
    std::promise<void> permission;
    std::thread::id worker;
    Fiber fiber(RunOnWorker([&] {
        permission.get_future().wait();
        worker = std::this_thread::get_id();
    }),
        FiberBucket::Manual);
    EXPECT_TRUE(fiber.Step());
    EXPECT_TRUE(fiber.Step());
    permission.set_value();
    // Finishing the workers before reading the thread id also makes that read free of a race with
    // the write.
    Workers::Finish();
    EXPECT_FALSE(fiber.Step());
    EXPECT_NE(worker, std::this_thread::get_id());
    Workers::Shutdown();
}

TEST(ThreadEnumerator, EndsItsFiberWithinAFrameOfFinishing)
{
    Engine::TestHost host;
    const Fiber fiber(RunOnWorker([] { }));
    host.Step();
    EXPECT_TRUE(fiber.IsTerminated());
}

TEST(ThreadEnumerator, ThrowsTheVeryObjectThatTheWorkThrew)
{
    const std::runtime_error* thrown = nullptr;
    Fiber fiber(RunOnWorker([&thrown] {
        try {
            throw std::runtime_error("bad body");
        } catch (const std::runtime_error& error) {
            // The address is kept to prove that the exception arrives as the same object and not
            // as a copy.
            thrown = &error;
            throw;
        }
    }),
        FiberBucket::Manual);
    try {
        while (fiber.Step())
            Workers::Finish();
        FAIL() << "nothing was thrown";
    } catch (const std::runtime_error& error) {
        EXPECT_EQ(&error, thrown);
    }
    Workers::Shutdown();
}

TEST(ThreadEnumerator, TheWorkOwnsAllThatItTouchesWhenNobodyWaitsAnyMore)
{
    std::promise<void> permission;
    auto result = Engine::MakeRef<EnumeratorResult<int>>();
    // A weak pointer watches the box without keeping it alive. The box itself is moved into the
    // work, which is then its only owner.
    const std::weak_ptr<EnumeratorResult<int>> watched = result.Shared();
    {
        // std::function needs a copyable callable, which a plain future would prevent, hence
        // share().
        Fiber fiber(RunOnWorker([result = std::move(result), allowed = permission.get_future().share()] {
            allowed.wait();
            result->value = 5; // The address sanitizer fails here if the box went with the fiber.
        }),
            FiberBucket::Manual);
        // One step starts the work; leaving the block then destroys the fiber while the work still
        // waits.
        fiber.Step();
    }
    EXPECT_FALSE(watched.expired());
    permission.set_value();
    Workers::Finish();
    EXPECT_TRUE(watched.expired());
    Workers::Shutdown();
}

TEST(ThreadEnumerator, AFailureThatNobodyWaitsForAnyMoreIsDropped)
{
    Engine::TestHost host;
    std::promise<void> permission;
    Fiber fiber(RunOnWorker([allowed = permission.get_future().share()] {
        allowed.wait();
        throw std::runtime_error("bad body");
    }));
    // The fiber is ended before the work may throw, so nobody is left to receive the exception,
    // and it must not reach the log either.
    fiber.Terminate();
    permission.set_value();
    host.Run(0.1f);
    EXPECT_EQ(host.Count(Engine::LogKind::Exception), 0u);
}

TEST(ThreadEnumeratorMainThread, WorksInTheFirstStep)
{
    std::thread::id worker;
    Fiber fiber(ThreadEnumeratorMainThread().Run([&] { worker = std::this_thread::get_id(); }), FiberBucket::Manual);
    EXPECT_FALSE(fiber.Step());
    EXPECT_EQ(worker, std::this_thread::get_id());
}

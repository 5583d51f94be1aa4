/*
 * Exercises what crosses threads: calls posted to the main thread, background work, log lines and
 * a LockedEvent. What other threads post or log shows on the main thread when TestHost::Step runs,
 * so those tests check before and after a step. Others look at handlers that log, throw,
 * unsubscribe or end the event while it is being raised.
 */
#include "engine/core/Guard.h"
#include "engine/core/Locked.h"
#include "engine/core/Log.h"
#include "engine/core/MainThread.h"
#include "engine/core/Workers.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>
#include <optional>
#include <stdexcept>
#include <thread>

using namespace Engine;

TEST(MainThread, RunsWhatWasPostedInOrderAndInTheSamePassWhatThatPosts)
{
    TestHost host;
    host.ExpectException("second");
    std::string calls;
    std::thread([&] {
        EXPECT_FALSE(MainThread::IsCurrent());
        MainThread::Post([&] {
            calls += "1";
            MainThread::Post([&] { calls += "4"; });
        });
        MainThread::Post([&] { throw std::runtime_error("second"); });
        MainThread::Post([&] { calls += "3"; });
    }).join();
    EXPECT_EQ(calls, "");
    host.Step();
    // The first call posts 4 behind those that are waiting, and the same step still runs it. The
    // throw in the second does not keep 3 from running.
    EXPECT_EQ(calls, "134");
}

TEST(Workers, HandErrorsToWhoeverAsksAndLogThoseThatNobodySees)
{
    TestHost host;
    const auto failing = Workers::Compute([]() -> int { throw std::invalid_argument("seen"); });
    host.Step();
    EXPECT_THROW(failing->Get(), std::invalid_argument);

    host.ExpectException("unseen");
    Workers::Run([] { throw std::runtime_error("unseen"); });
    host.Step();
    host.Step();
    // Counts one, for the unseen error: the one that Get threw to its caller is not logged.
    EXPECT_EQ(host.Count(LogKind::Exception), 1u);
}

TEST(Workers, CancelAndJoinLoopsAtTheEnd)
{
    std::atomic<int> rounds = 0;
    // Needs no atomic, because it is read after the end of the host has joined the loop.
    bool wasCancelled = false;
    {
        TestHost host;
        Workers::RunLoop([&](const std::stop_token& stop) {
            ++rounds;
            wasCancelled = !Workers::Wait(stop, 1000.0);
        });
        // Without this wait the host could end before the loop has run once, and wasCancelled
        // would stay false.
        while (rounds == 0)
            std::this_thread::yield();
    }
    EXPECT_TRUE(wasCancelled);
}

TEST(Log, TellsOfLinesOfOtherThreadsOnTheMainThread)
{
    TestHost host;
    std::thread([] { Log::Warning("from {}", "afar"); }).join();
    EXPECT_TRUE(host.Lines().empty());
    host.Step();
    ASSERT_EQ(host.Lines().size(), 1u);
    EXPECT_EQ(host.Lines()[0].text, "from afar");
    EXPECT_EQ(host.Lines()[0].kind, LogKind::Warning);
}

TEST(Log, SurvivesHandlersThatFailOrLog)
{
    TestHost host;
    int reports = 0;
    const Subscription unhandled = Guard::UnhandledException().Subscribe([&](const ExceptionReport& report) {
        EXPECT_EQ(report.typeName, "std.runtime_error");
        EXPECT_EQ(report.message, "handler");
        EXPECT_FALSE(report.stack.Text().empty());
        ++reports;
    });
    Subscription failing = Log::Written().Subscribe([&](const LogMessage&) {
        failing.Cancel();
        throw std::runtime_error("handler");
    });
    EXPECT_NO_THROW(Log::Plain("line"));
    EXPECT_EQ(reports, 1);

    const Subscription chatty = Log::Written().Subscribe([](const LogMessage&) { Log::Plain("again"); });
    Log::Plain("line");
    // A handler that logs for each line would call itself without end, so the log has to break the
    // chain. The test leaves open after how many lines.
    EXPECT_LT(host.Lines().size(), 20u);
}

TEST(LockedEvent, CallsNobodyWhomAnEarlierHandlerHasRemovedOrAdded)
{
    LockedEvent<> event;
    std::string calls;
    Subscription removed;
    Subscription added;
    Subscription once = event.Subscribe([&] {
        calls += "1";
        removed.Cancel();
        added = event.Subscribe([&] { calls += "4"; });
        once.Cancel();
    });
    removed = event.Subscribe([&] { calls += "2"; });
    const Subscription last = event.Subscribe([&] { calls += "3"; });
    event.Raise();
    EXPECT_EQ(calls, "13");
    event.Raise();
    // By the second raise the first handler has cancelled itself and the second is removed, so 3
    // and then the added 4 are left.
    EXPECT_EQ(calls, "1334");
}

TEST(LockedEvent, MayEndDuringItsRaise)
{
    std::optional<LockedEvent<>> event(std::in_place);
    int calls = 0;
    const Subscription first = event->Subscribe([&] {
        ++calls;
        event.reset();
    });
    const Subscription second = event->Subscribe([&] { ++calls; });
    event->Raise();
    EXPECT_EQ(calls, 2);
}

TEST(LockedEvent, ReachesSubscribersFromManyThreads)
{
    LockedEvent<int> event;
    std::atomic<int> sum = 0;
    const Subscription kept = event.Subscribe([&](int value) { sum += value; });
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i) {
        threads.emplace_back([&] {
            for (int round = 0; round < 100; ++round) {
                const Subscription passing = event.Subscribe([](int) { });
                event.Raise(1);
            }
        });
    }
    for (std::thread& thread : threads)
        thread.join();
    // 4 threads times 100 raises of 1. The passing subscriptions come and go meanwhile, and the
    // kept one must not miss a raise for that.
    EXPECT_EQ(sum, 400);
}

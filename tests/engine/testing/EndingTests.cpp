/*
 * Checks how a game ends: by a signal, by Quit, by a hang or by an exception that nobody catches.
 * The orderly cases raise a signal or call Quit and then run a frame, since the end is carried out
 * there and not in the signal handler. The death tests run in a child process, because their
 * statements are meant to kill the process they run in.
 */
#include "engine/core/Guard.h"
#include "engine/core/QuitSignals.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "engine/testing/TestHost.h"

#include <csignal>
#include <gtest/gtest.h>
#include <stdexcept>
#include <thread>
#include <unistd.h>

using namespace Engine;

TEST(Ending, ASignalQuitsInOrderAfterTheFrame)
{
    TestHost host;
    const QuitSignals signals;
    int quits = 0;
    const Subscription quitting = Application::Quitting().Subscribe([&] {
        ++quits;
        // By the time the subscribers are told, the signal counts as answered.
        EXPECT_FALSE(QuitSignals::AreWaiting()) << "An end may take its time";
    });
    std::raise(SIGTERM);
    std::raise(SIGTERM); // `timeout` signals the process and then its whole group.
    EXPECT_EQ(quits, 0);
    EXPECT_TRUE(QuitSignals::AreWaiting());
    Application::Current().RunOnce(1.0f / 60.0f);
    EXPECT_TRUE(Application::Current().HasEnded());
    EXPECT_EQ(quits, 1);
}

TEST(Ending, OutputThatNobodyReadsAnyMoreEndsNothing)
{
    TestHost host;
    const QuitSignals signals;
    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    // Without a reader, write raises SIGPIPE, which by default kills the process. Here it must
    // just return -1.
    close(ends[0]);
    EXPECT_EQ(write(ends[1], "a warning", 9), -1);
    close(ends[1]);
    host.Step();
    EXPECT_FALSE(Application::Current().HasEnded());
}

TEST(Ending, TheBackgroundHasNoFramesButCanBeQuit)
{
    TestHost host;
    host.SetPaused(true);
    const int64_t frame = Clock::FrameNumber();
    Application::Current().RunOnce();
    // A paused application leaves the frame number alone, but RunOnce still has to carry out a
    // Quit.
    EXPECT_EQ(Clock::FrameNumber(), frame);
    Application::Quit();
    Application::Current().RunOnce();
    EXPECT_TRUE(Application::Current().HasEnded());
}

TEST(Ending, ASignalDuringTheEndDoesNotHurryIt)
{
    TestHost host;
    const QuitSignals signals;
    Application::Quit();
    host.Step();
    std::raise(SIGTERM);
    EXPECT_FALSE(QuitSignals::AreWaiting());
}

TEST(EndingDeathTest, ASignalThatNoFrameAnswersEndsAGameThatHangs)
{
    // This style starts the test program afresh for the child instead of merely forking, which
    // matters once threads exist.
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    // The patience is one millisecond and no frame ever answers, so the endless loop can be left
    // by SIGKILL alone.
    EXPECT_EXIT(
        {
            const QuitSignals signals(std::chrono::milliseconds(1));
            std::raise(SIGTERM);
            while (true)
                pause();
        },
        testing::KilledBySignal(SIGKILL), "");
}

TEST(EndingDeathTest, AThirdSignalEndsAGameThatHangs)
{
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    // The first two signals are held back and the third kills with SIGINT itself. If the loop ran
    // to its end, the statement would return and the test would fail.
    EXPECT_EXIT(
        {
            const QuitSignals signals;
            for (int i = 0; i < 3; ++i)
                std::raise(SIGINT);
        },
        testing::KilledBySignal(SIGINT), "");
}

TEST(EndingDeathTest, AnErrorThatNobodyCaughtIsLoggedFirst)
{
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    // An exception that leaves a thread's function calls std::terminate, so join never returns.
    // The text must be on stderr before the process dies.
    EXPECT_DEATH(
        {
            Guard::WatchUncaught();
            std::thread([] { throw std::runtime_error("lost in a thread"); }).join();
        },
        "exception: std.runtime_error: lost in a thread");
}

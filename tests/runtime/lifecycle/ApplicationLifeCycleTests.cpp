/*
 * Plays several runs of the game in one test, with a host that can kill and restart it, and checks
 * what a run learns about the boot of the run before. Building the system begins a run, and
 * `BootWasCompleted` marks its boot as done; that mark has to be on the disk at once to survive a
 * kill. The remaining tests cover a quit during the boot, which isn't a crash, and how often the
 * events fire.
 */
#include "engine/crash/CrashSdk.h"
#include "engine/testing/TestHost.h"
#include "runtime/lifecycle/ApplicationLifeCycleSystemBuilder.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

#include <gtest/gtest.h>

using namespace KorvaneModules;
using ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder;
using ApplicationLifeCycle::IApplicationLifeCycleEvents;

namespace {

Ref<IApplicationLifeCycleEvents> BeginRun()
{
    const Ref<Foundation::ISystem> system = ApplicationLifeCycleSystemBuilder().Build();
    return Engine::Cast<ApplicationLifeCycleSystemBuilder::System>(system)->applicationLifeCycleEvents;
}

} // namespace

TEST(ApplicationLifeCycle, ARunThatIsKilledDuringBootIsKnownToTheNextRun)
{
    Engine::TestHost host;
    EXPECT_FALSE(BeginRun()->DidCompleteBootstrappingPreviousSession()) << "at the first run ever";

    // Each run ends right away as if killed: what isn't on the disk by then is lost.
    host.KillAndRestart();
    BeginRun()->BootWasCompleted();
    host.KillAndRestart();
    // This run asks about the one before but never completes its own boot, so the next run has to
    // answer false.
    EXPECT_TRUE(BeginRun()->DidCompleteBootstrappingPreviousSession());
    host.KillAndRestart();
    const auto afterCrash = BeginRun();
    EXPECT_FALSE(afterCrash->DidCompleteBootstrappingPreviousSession());
    afterCrash->BootWasCompleted();
    EXPECT_FALSE(afterCrash->DidCompleteBootstrappingPreviousSession()) << "the answer is about the last run";

    EXPECT_EQ(KorvanePrefs::PlayerPrefsSignedString("ApplicationLifeCycle", "BootSession").Load(),
        R"({"LastSessionCompletedBoot":false,"CurrentSessionCompletedBoot":true})");
}

TEST(ApplicationLifeCycle, APlayerWhoClosesTheGameWhileItStartsLeavesNoSignOfACrash)
{
    Engine::TestHost host;
    // None of these boots is completed. The run is quit, given a frame and released before the
    // restart, and the answer comes from the run after it.
    const auto answerAfter = [&host](const std::function<void()>& boot) {
        auto run = BeginRun();
        boot();
        Engine::Application::Quit();
        host.Step();
        run = nullptr;
        host.KillAndRestart();
        return BeginRun()->DidCompleteBootstrappingPreviousSession();
    };
    // Three seconds into the boot a quit counts as the player's choice; after 30 seconds, or once
    // an exception was logged, it doesn't.
    EXPECT_TRUE(answerAfter([&host] { host.LetTimePass(3.0); }));
    EXPECT_FALSE(answerAfter([&host] { host.LetTimePass(30.0); })) << "It may have hung";
    EXPECT_FALSE(answerAfter([] { Engine::CrashSdk::LogException("The duck got stuck", ""); }));
}

TEST(ApplicationLifeCycle, TellsOnceOfTheBootAndOfEachReturnAfterIt)
{
    Engine::TestHost host;
    const auto events = BeginRun();
    int boots = 0;
    int returns = 0;
    // The handler reports the boot again from inside the notification, and the test reports it
    // twice more from outside; the count must still be one.
    const Subscription bootCompleted = events->BootCompleted().Subscribe([&] {
        ++boots;
        events->BootWasCompleted();
    });
    const Subscription returned = events->ApplicationWillEnterForeground().Subscribe([&] { ++returns; });
    const auto leaveAndReturn = [&host] {
        host.SetPaused(true);
        host.SetPaused(false);
        host.Step();
    };

    // A return before the boot is complete isn't told, nor made up for later.
    leaveAndReturn();
    EXPECT_EQ(returns, 0);
    events->BootWasCompleted();
    events->BootWasCompleted();
    EXPECT_EQ(boots, 1);
    leaveAndReturn();
    leaveAndReturn();
    EXPECT_EQ(returns, 2);
}

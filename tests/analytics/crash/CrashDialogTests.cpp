/*
 * Checks the crash dialog from the player's side: which failures bring it up, what it says, that
 * the game stands still behind it and ends once it is closed. The fixture sets up only the stage
 * before the boot and causes failures by hand. The last test does the same in a whole booted game
 * and looks at what is left after a restart.
 */
#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "engine/core/Guard.h"
#include "engine/device/Alert.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "fibers/FiberHelper.h"
#include "fibers/FiberPool.h"
#include "meta/mainflow/MainView.h"
#include "tests/support/BootedGame.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace Engine;
using Fibers::Fiber;
using Fibers::Routine;
using KorvaneModules::CrashReporting::PlatformAlertViewText;
using KorvaneModules::CrashSdk::CrashSdkSystemBuilder;

namespace {

// The wait puts the throw inside a later frame, where the fiber's runner has to catch it and not
// the test that started it.
Routine FailAfter(int frames)
{
    co_yield FiberHelper::WaitForFrames(frames);
    throw std::runtime_error("the toy broke");
}

struct Faulty final : Component {
    void Update() override
    {
        // Disabled before it throws, so it fails in one frame and not in each.
        SetEnabled(false);
        throw std::runtime_error("the toy broke");
    }
};

struct CrashDialog : testing::Test {
    CrashDialog()
    {
        host.AllowErrors("The game crashed");
        Start();
    }
    // Needed again after each restart of the host, which ends what was set up before.
    void Start()
    {
        // `description` is looked up only when the dialog asks for its text, so a test can still
        // replace it after the fixture is built.
        CrashSdkSystemBuilder::PreBootBuild(
            {[] { return "Crashed"; }, [this] { return description(); }, [] { return "Ok"; }}, "game", "app");
    }
    void Crash()
    {
        host.ExpectException("the toy broke");
        // Fails after one frame, well within the 0.1 s that follow.
        FiberCtrl::Pool().Run(FailAfter(1));
        host.Run(0.1f);
    }
    bool HasLogged(const std::string& part) const
    {
        return std::ranges::any_of(
            host.Lines(), [&](const LogMessage& line) { return line.text.find(part) != std::string::npos; });
    }
    static bool HasEnded() { return Application::Current().HasEnded(); }

    TestHost host;
    PlatformAlertViewText::TextFunction description = [] { return "It will close"; };
};

} // namespace

TEST_F(CrashDialog, AnErrorFromAnywhereIsShownAndClosesTheGameWhenThePlayerHasReadIt)
{
    host.ExpectError("the toy broke"); // the assertion
    Fiber fiber;
    // Announces the exception just before causing it. The last two causes write or raise the
    // failure themselves and throw nothing, so they go without it.
    const auto thrown = [&](auto cause) {
        return [this, cause] {
            host.ExpectException("the toy broke");
            cause();
        };
    };
    const std::pair<const char*, std::function<void()>> causes[] = {
        {"a fiber of the pool", thrown([] { FiberCtrl::Pool().Run(FailAfter(2)); })},
        {"a fiber with an owner", thrown([&] { fiber.Start(FailAfter(2)); })},
        {"a component", thrown([] { Scene::Create("Toy").AddComponent<Faulty>(); })},
        {"an assertion", [] { Log::Write(LogKind::Assertion, "the toy broke"); }},
        {"what escapes the catch point", [] { Guard::UnhandledException().Raise({"Error", "the toy broke", {}}); }},
    };
    for (const auto& [name, cause] : causes) {
        SCOPED_TRACE(name);
        // Also shows, from the second cause on, that the restart has cleared the state of the
        // crash before.
        EXPECT_FALSE(CrashSdkSystemBuilder::HasCrashed());
        cause();
        host.Run(1.0f);

        const Ref<Alert> dialog = Alert::Front();
        ASSERT_TRUE(dialog);
        EXPECT_EQ(dialog->Title(), "Crashed");
        EXPECT_EQ(dialog->Message(), "It will close");
        EXPECT_EQ(dialog->Buttons(), std::vector<std::string>{"Ok"});
        EXPECT_TRUE(CrashSdkSystemBuilder::HasCrashed());
        // Showing the dialog alone must not end the game; only the key press below may.
        EXPECT_FALSE(HasEnded());

        host.Press(Key::Enter);
        host.Step();
        EXPECT_TRUE(HasEnded());
        host.KillAndRestart();
        Start();
    }
    // Looked for after all restarts, so one such line from any of the five causes is enough.
    EXPECT_TRUE(HasLogged("The game crashed"));
}

TEST_F(CrashDialog, ErrorsAndWarningsInTheLogAreNoCrash)
{
    // Such an error has to be announced to the host, though it is no crash.
    host.ExpectError("bad");
    Log::Error("bad");
    Log::Warning("odd");
    host.Step();
    EXPECT_FALSE(Alert::Front());
    EXPECT_FALSE(CrashSdkSystemBuilder::HasCrashed());
}

TEST_F(CrashDialog, ComesOnceAndClosesTheGameEvenIfAFiberFailsInEveryFrame)
{
    Fiber fiber;
    const auto failAgain = [&] {
        host.ExpectException("the toy broke");
        fiber.Start(FailAfter(1));
        host.Step();
    };
    // The first failure brings the dialog, and the next two come while it stands.
    failAgain();
    failAgain();
    failAgain();
    Alert::Front()->Dismiss();
    // One dismissal leaves no dialog, so the later failures haven't stacked up others beneath it.
    EXPECT_FALSE(Alert::Front());
    // Gives the game the frame in which it ends, with yet another failure in it.
    failAgain();
    EXPECT_TRUE(HasEnded());
}

TEST_F(CrashDialog, TheGameDoesNotPlayOnBehindIt)
{
    bool levelIsLost = false;
    // Due after 1 s, while the run below lasts 5: it would surely fire if the game went on.
    const Fiber clock(FiberHelper::RunDelayed(1.0f, [&] { levelIsLost = true; }));
    Crash();
    host.Run(5.0f);
    EXPECT_FALSE(levelIsLost);
}

TEST_F(CrashDialog, HasPlainTextsWhenTranslatingFails)
{
    description = []() -> std::string { throw std::runtime_error("no translations"); };
    Crash();
    // The title's own function still works and would say "Crashed". One text that fails replaces
    // all three.
    EXPECT_EQ(Alert::Front()->Title(), "Unexpected Error");
    EXPECT_TRUE(Alert::Front()->Message().starts_with("Unfortunately an unexpected error occurred."));
    EXPECT_EQ(Alert::Front()->Buttons().at(0), "OK");
}

TEST_F(CrashDialog, DoesNotHoldUpARunThatNobodyWatches)
{
    // Set before the crash. Nobody presses a button here, and yet the game must have ended.
    Alert::SetUnattended();
    Crash();
    EXPECT_TRUE(HasEnded());
    EXPECT_TRUE(CrashSdkSystemBuilder::HasCrashed());
}

TEST(CrashedGame, ShowsItsOwnTextsAndKeepsWhatThePlayerOwned)
{
    BootedGame game;
    // Three lives and 500 coins, which the end of the test expects to find again.
    game.StartAtLevel(4, 3, 500);
    game.FinishBoot();
    game.host.ExpectException("the toy broke");
    game.host.ExpectError("The game crashed");
    // Waits 60 frames, so the failure comes while the game is running and not during the call.
    FiberCtrl::Pool().Run(FailAfter(60));
    ASSERT_TRUE(game.host.RunUntil([] { return static_cast<bool>(Alert::Front()); }, 2.0f));
    EXPECT_EQ(Alert::Front()->Title(), "The game crashed");
    EXPECT_EQ(Alert::Front()->Message(), "The game crashed and will now close");

    // Play would lead away from the main view; that it is still shown after 5 s means the tap had
    // no effect behind the dialog.
    game.Tap(game.Shown<Client::MainFlow::MainView>(), "Play");
    game.host.Run(5.0f);
    EXPECT_TRUE(game.Shown<Client::MainFlow::MainView>());

    Alert::Front()->Press(0);
    game.host.Step();
    EXPECT_TRUE(Application::Current().HasEnded());
    game.KillAndStartAgain();
    // The crash belongs to the run that ended and must not bring up a dialog in the next.
    EXPECT_FALSE(CrashSdkSystemBuilder::HasCrashed());
    EXPECT_EQ(game.Lives(), 3);
    EXPECT_EQ(game.Coins(), 500);
}

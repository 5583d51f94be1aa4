/*
 * Boots the whole game and ends it in different ways: by an exception in a fiber, by a kill and by
 * a quit at shifting moments. The crash tests tell the host which exception and error to expect,
 * let something throw, and then press the button of the crash dialog, after which the application
 * has a second to end. The other tests end a run and start again on the same BootedGame, so that
 * the next run works with what the last one stored.
 */
#include "boot/FirstScene.h"
#include "economy/inventory/IInventory.h"
#include "engine/device/Alert.h"
#include "fibers/FiberHelper.h"
#include "fibers/FiberPool.h"
#include "level/boosters/IBoosters.h"
#include "level/world/Element.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"
#include "meta/mainflow/MainView.h"
#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/json/JsonText.h"
#include "tests/support/BootedGame.h"

#include <algorithm>
#include <gtest/gtest.h>

using Client::MainFlow::MainView;
using Engine::Application;

namespace {

// The yield makes this a coroutine: without it the exception would leave the call of Fail itself
// and never reach the fiber pool.
Fibers::Routine Fail()
{
    co_yield Fibers::NextFrame;
    throw std::runtime_error("The duck got stuck");
}

// Runs beside the test's own steps, so the quit falls into whatever the test is waiting for at
// that time.
Fibers::Routine QuitAfter(float seconds)
{
    co_yield FiberHelper::Wait(seconds);
    Application::Quit();
}

// Counts a line once, however often the text occurs in it.
size_t CountLines(const BootedGame& game, std::string_view part)
{
    return static_cast<size_t>(std::ranges::count_if(game.host.Lines(),
        [part](const Engine::LogMessage& line) { return line.text.find(part) != std::string::npos; }));
}

} // namespace

TEST(Ending, AnExceptionInAnyFiberShowsTheCrashDialogAndClosesTheGame)
{
    // The lambdas capture nothing, as they have to convert to plain function pointers; that is why
    // each gets the game as a parameter.
    const std::pair<const char*, void (*)(BootedGame&)> moments[] = {
        {"before the systems", [](BootedGame&) { StartFirstScene(); }},
        {"under the boot view", [](BootedGame& game) { game.Start(); }},
        {"in a level",
            [](BootedGame& game) {
                game.Start();
                game.WaitForLevel();
            }},
        {"on the main screen",
            [](BootedGame& game) {
                // Level 4 is where a start leads to the main screen instead of straight into a
                // level.
                game.StartAtLevel(4);
                game.WaitFor<MainView>();
            }},
    };
    for (const auto& [name, reach] : moments) {
        SCOPED_TRACE(name);
        BootedGame game;
        reach(game);
        // Both have to be announced before the fiber runs, since the host logs them while it
        // steps.
        game.host.ExpectException("The duck got stuck");
        game.host.ExpectError("The game crashed");
        FiberCtrl::Pool().Run(Fail(), true);
        game.host.Run(3.0f);

        const Engine::Ref<Engine::Alert> dialog = Engine::Alert::Front();
        ASSERT_TRUE(dialog);
        EXPECT_EQ(dialog->Title(), "The game crashed");
        EXPECT_EQ(dialog->Message(), "The game crashed and will now close");
        EXPECT_EQ(dialog->Buttons(), std::vector<std::string>{"Ok"});
        // The game lives on behind the dialog; the press below is what ends it.
        EXPECT_FALSE(Application::Current().HasEnded());
        dialog->Press(0);
        EXPECT_TRUE(game.host.RunUntil([] { return Application::Current().HasEnded(); }, 1.0f));
    }
}

/// The session's routines are gone then, while their level, its HUD and its boosters go on behind the dialog.
TEST(Ending, AnExceptionInTheSessionsOwnFiberLeavesNothingThatPointsIntoIt)
{
    for (const int levelNumber : {1, 4}) { // on the fiber of the boot, and on that of the main screen
        SCOPED_TRACE(levelNumber);
        BootedGame game;
        game.StartAtLevel(levelNumber);
        // Level 1 begins by itself, while level 4 waits behind the main screen.
        if (levelNumber == 4)
            game.Tap("Play");
        KorvaneModules::Quarlow::ILevelPlayServices& level = game.WaitForLevel();
        level.Boosters().StopAllBoosters(); // the one that the level teaches
        // Each has to report that it started, or the test would crash a level with no boosters at
        // work.
        for (const char* booster : {"TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"})
            ASSERT_TRUE(level.Boosters().TryRunBooster(
                booster, game.Shown<KorvaneModules::Quarlow::Element>()->LevelPlayServices()));
        // The exception rises through the code that reports a collected element, not from a fiber
        // that the test started as above.
        const Engine::Subscription collected = level.World().ElementCollected().Subscribe(
            [](const auto&) { throw std::runtime_error("The duck got stuck"); });

        game.host.ExpectException("The duck got stuck");
        game.host.ExpectError("The game crashed");
        // Nothing releases the key, so the hole moves on until it collects something and the
        // handler throws.
        game.host.Press(Engine::Key::Up);
        ASSERT_TRUE(game.host.RunUntil([] { return static_cast<bool>(Engine::Alert::Front()); }, 9.0f));
        // Longer than the 11 seconds that the Monkey test allows a time freeze, so a booster that
        // runs out in this time does so behind the dialog.
        game.host.Run(12.0f);
        Engine::Alert::Front()->Press(0);
        EXPECT_TRUE(game.host.RunUntil([] { return Application::Current().HasEnded(); }, 1.0f));
    }
}

TEST(Ending, KilledBeforeTheBootCompletesTheNextRunRecoversWithTheShippedConfiguration)
{
    constexpr std::string_view Recovery = "The stored configuration is dropped";
    BootedGame game;
    // Asks for the inventory on each call, so it also answers for the run after a restart.
    const auto mostLives = [&game] { return game.Inventory()->GetMaxAllowedAmount("Life"); };
    game.StartAtLevel(4);
    // Read before the update, as the value to which the last run has to return.
    const int shipped = mostLives();
    game.FinishBoot();
    game.Get<KorvaneModules::Configuration::IConfigurationUpdateController>()->Update(
        *hashtableFromJson(R"({"InventoryItems": {"ils": [{"id": "Life", "a": 7}]}})"));

    game.QuitAndStartAgain();
    // A kill after a completed boot doesn't count against the configuration; the kill further down
    // comes without this call.
    game.FinishBoot();
    game.KillAndStartAgain();
    EXPECT_EQ(mostLives(), 7) << "Both runs had completed their boot";
    EXPECT_EQ(CountLines(game, Recovery), 0u);

    // The boot is still under way after 1.4 seconds. The same moment is tried with a quit, which
    // keeps the 7, and then with a kill, which brings back the shipped limit.
    game.host.Run(1.4f);
    game.QuitAndStartAgain();
    EXPECT_EQ(mostLives(), 7) << "The player has only closed the game";

    game.host.Run(1.4f);
    game.KillAndStartAgain();
    EXPECT_EQ(mostLives(), shipped);
    EXPECT_EQ(CountLines(game, Recovery), 1u);
    game.WaitFor<MainView>();
    EXPECT_EQ(game.Coins(), 2000);
}

/// The host and the sanitizers do the checking.
TEST(Ending, QuittingAtAnyMomentLeavesNothingBehind)
{
    constexpr float Stride = 2.3f; // seconds
    bool hasPlayedThrough = false;
    // The quit comes after 0, 2.3, 4.6 seconds and so on, until a run gets through the whole
    // script before its quit.
    for (int run = 0; !hasPlayedThrough; ++run) {
        const float moment = static_cast<float>(run) * Stride;
        SCOPED_TRACE(fmt::format("after {} s", moment));
        BootedGame game;
        game.StartAtLevel(3);
        FiberCtrl::Pool().Run(QuitAfter(moment));
        try {
            game.WinLevel();
            game.Tap("Play");
            game.LoseLevel();
            game.Tap("Retry");
            game.QuitLevel();
            game.WaitFor<MainView>();
            hasPlayedThrough = true;
        } catch (const std::runtime_error& error) {
            // A step that waits in vain because the game has quit throws. The same error in a game
            // that still runs is a real failure.
            ASSERT_TRUE(Application::Current().HasEnded()) << error.what();
        }
        // Also reached after the complete playthrough, so the last run is ended like the others.
        game.host.QuitAndRestart();
    }
}

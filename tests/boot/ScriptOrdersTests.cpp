/*
 * Carries out single script orders on a played game: tap, wait, see and command. Reading an order
 * gives a task, which CarryOut() calls once a frame until it says that it is done. Errors
 * therefore come at two times: an order without its needed words throws when it is read, a search
 * in vain only when the task runs.
 */
#include "boot/ScriptOrders.h"
#include "engine/device/Alert.h"
#include "engine/testing/ObjectOrders.h"
#include "tests/support/PlayedGame.h"

#include <algorithm>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using Engine::ObjectOrders;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

// What the order throws passes through to the caller, which the tests of failing orders rely on.
// After the order is done, the game gets one more frame.
void CarryOut(PlayedGame& game, const Engine::ScriptPlayer::Task& order)
{
    while (!order())
        game.host.Step();
    game.host.Step();
}

} // namespace

TEST(ScriptOrders, TapAndWaitFindTheirWayByNames)
{
    PlayedGame game;
    game.StartAtLevel(4);
    CarryOut(game, ObjectOrders::ReadTap("MainView/Play")); // At first the boot view lies over it.
    CarryOut(game, ObjectOrders::ReadWait("Pause"));
    EXPECT_FALSE(game.Find(View::Main));
}

TEST(ScriptOrders, TapAndWaitGiveUpAndSayWhy)
{
    PlayedGame game;
    Engine::Scene::Create("Stone");
    EXPECT_THAT([&] { CarryOut(game, ObjectOrders::ReadWait("Garden/Stone")); },
        ThrowsMessage<std::runtime_error>(HasSubstr("in vain for \"Garden/Stone\"")));
    EXPECT_THAT([&] { CarryOut(game, ObjectOrders::ReadTap("Stone")); },
        ThrowsMessage<std::runtime_error>(HasSubstr("can't be tapped")));
    EXPECT_THROW(ObjectOrders::ReadTap(""), std::invalid_argument);
}

TEST(ScriptOrders, SeeWaitsForTheWholeTextAndTellsWhatStandsThereInstead)
{
    PlayedGame game;
    game.StartAtLevel(4);
    CarryOut(game, ObjectOrders::ReadSee("MainView/Play 4"));
    // The text after the space has to match as a whole: "Lev" is only the beginning of "Level", so
    // the order gives up and quotes both.
    EXPECT_THAT([&] { CarryOut(game, ObjectOrders::ReadSee("MainView/Play/Word Lev")); },
        ThrowsMessage<std::runtime_error>(HasSubstr("shows \"Level\", not \"Lev\"")));
    EXPECT_THROW(ObjectOrders::ReadSee("MainView"), std::invalid_argument);
}

TEST(ScriptOrders, ACommandThatRefusesEndsTheScriptAndOneThatFailsCrashesTheGame)
{
    PlayedGame game;
    game.StartAtLevel(4);
    const auto orders = ScriptOrders();
    const auto readCommand = std::ranges::find(orders, "command", &Engine::ScriptPlayer::GameOrder::name)->read;

    EXPECT_THAT([&] { CarryOut(game, readCommand("Level 5")); },
        ThrowsMessage<std::runtime_error>(HasSubstr("is not available")));
    EXPECT_FALSE(Engine::Alert::Front());

    // Unlike a refusal, an exception inside the command doesn't come out of CarryOut(). It is
    // reported as a crash, and the alert is what shows it.
    game.host.ExpectException("INativeBridge");
    game.host.AllowErrors("The game crashed");
    CarryOut(game, readCommand("ForceCrashScriptNullReference"));
    EXPECT_TRUE(Engine::Alert::Front());
}

/*
 * Presses the toolbox scene's buttons in a booted game and reads the outcome from the texts and
 * views on screen. The fixture starts the scene, and the tests let time run after a tap where a
 * dialog or spinner has to go away.
 */
#include "samples/toolbox/ToolboxScene.h"

#include "engine/device/DeviceFacts.h"
#include "engine/net/Network.h"
#include "presentation/dialogs/IAssetModel.h"
#include "tests/support/BootedGame.h"

#include <gtest/gtest.h>

using KorvaneModules::SharedViewControllers::Views::IBasicDialogView;
using KorvaneModules::SharedViewControllers::Views::ISpinnerView;

namespace {

struct ToolboxScene : testing::Test {
    // The member below is constructed before this body runs, so the scene starts in a game that is
    // already booted.
    ToolboxScene() { StartToolboxScene(); }

    BootedGame game;
};

} // namespace

TEST_F(ToolboxScene, AsksOnceWithTheFirstTextsAndTellsWhichButtonWasPressed)
{
    // Asking twice also shows that the first dialog is really gone: a leftover would make the
    // count 2 in the second round.
    for (const std::string button : {"Second", "First"}) {
        game.Tap("Ask");
        EXPECT_EQ(Engine::Scene::FindAll<IBasicDialogView>().size(), 1u);
        EXPECT_TRUE(game.Shows("A snack"));
        game.Tap(button);
        game.host.Run(1.0f);
        EXPECT_TRUE(game.Shows(button + "ButtonClicked"));
        EXPECT_FALSE(game.Shown<IBasicDialogView>());
    }
}

TEST_F(ToolboxScene, SpinsForAWhile)
{
    game.Tap("Wait");
    EXPECT_TRUE(game.Shows("Looking for a friend..."));
    // The text goes before the spinner does: at two seconds the spinner stands alone, at four it
    // has gone too.
    game.host.Run(2.0f);
    EXPECT_TRUE(game.Shown<ISpinnerView>());
    EXPECT_FALSE(game.Shows("Looking for a friend..."));
    game.host.Run(2.0f);
    EXPECT_FALSE(game.Shown<ISpinnerView>());
}

TEST_F(ToolboxScene, TellsOfTheConnectionTheFrameRateAndTheStoresAddress)
{
    Engine::Network::SetReachability(Engine::Reachability::None);
    game.Tap("Offline");
    EXPECT_TRUE(game.Shows("Check your connection and try again."));
    game.Tap("First");
    game.host.Run(1.0f);
    EXPECT_TRUE(game.Shows("There is no connection"));

    game.Tap("Store");
    EXPECT_TRUE(game.Shows("market://details?id=" + Engine::DeviceFacts::Current().packageName));
    EXPECT_TRUE(game.Shows("Avg FPS: 60.0 - Frames Below 30: 0 - Lowest Frame 60.0"));
}

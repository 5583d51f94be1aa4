/*
 * Drives the alert sample and the two alert views beneath it. The scene shows an alert, prints the
 * answer on a dialog and either asks again or ends, so the first test goes round that loop for
 * each way of answering. The other tests run the views' fibers directly, without the scene.
 */
#include "samples/alerts/AlertScene.h"

#include "engine/device/Alert.h"
#include "fibers/Fiber.h"
#include "presentation/screens/PlatformAlertView.h"
#include "presentation/screens/PlatformAlertViewImmediateGui.h"
#include "tests/support/BootedGame.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace Engine;

TEST(AlertScene, TheSecondButtonAnswersOneAndTheFirstAndDismissalZero)
{
    const std::pair<void (*)(Alert&), int> cases[] = {
        {[](Alert& alert) { alert.Press(1); }, 1},
        {[](Alert& alert) { alert.Press(0); }, 0},
        {[](Alert& alert) { alert.Dismiss(); }, 0},
    };
    BootedGame game;
    StartAlertScene();
    for (const auto& [answer, result] : cases) {
        ASSERT_TRUE(game.host.RunUntil([] { return static_cast<bool>(Alert::Front()); }, 1.0f));
        answer(*Alert::Front());
        game.host.Step();
        EXPECT_TRUE(game.Shows(fmt::format("The answer was {}. Once more?", result)));
        // This asks again, so each pass leaves an alert open for the next, and the last pass
        // leaves the one dismissed after the loop.
        game.Tap("Button1");
    }
    game.host.Step();
    Alert::Front()->Dismiss();
    game.Tap("Button0");
    game.host.Run(0.1f);
    EXPECT_TRUE(Application::Current().HasEnded());
}

TEST(AlertScene, TheSystemsAlertNeedsNoCallback)
{
    TestHost host;
    // Without a callback the answer goes nowhere, but the fiber must still end.
    const Fibers::Fiber fiber(PlatformAlertView::Show("Toys", "Tidy up?", "No", "Yes", nullptr));
    Alert::Front()->Press(1);
    host.Step();
    EXPECT_TRUE(fiber.IsTerminated());
}

TEST(AlertScene, TheOneOnACanvasShowsOneButtonForOneTextAndGoesWithItsComponent)
{
    TestHost host;
    auto& dialog = Scene::Create("Dialog").AddComponent<PlatformAlertViewImmediateGui>();
    Fibers::Fiber fiber(dialog.Show("Toys", "Tidy up?", "No", "Yes"));
    EXPECT_TRUE(BootedGame::Shows("Yes"));

    fiber.Start(dialog.Show("Toys", "All tidy", "Fine"));
    host.Run(0.1f);
    EXPECT_TRUE(BootedGame::Shows("Fine"));
    EXPECT_FALSE(BootedGame::Shows("")) << "the second button is there, empty";
    // Nothing has been pressed yet, which -1 tells apart from the answers 0 and 1.
    EXPECT_EQ(dialog.ClosingResult(), -1);

    Scene::Destroy(dialog.GetSceneObject());
    host.Run(0.1f);
    EXPECT_FALSE(BootedGame::Shows("All tidy"));
    EXPECT_TRUE(fiber.IsTerminated());
}

/*
 * Plays a booted game with pictures from screen to screen, and fails when a change takes too long
 * or turns black on the way. The steps of the test share one game, and each starts where the one
 * before has arrived, so their order matters.
 */
#include "content/authoring/TouchPilot.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "meta/mainflow/MainView.h"
#include "tests/support/BootedGame.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

/// Looks at a corner of every picture on the way from one screen to the next.
struct Transitions : testing::Test, BootedGame {
    Transitions()
        : BootedGame({.withPictures = true, .width = 54, .height = 117})
    {
    }

    static bool CanSteer() { return Client::Quarlow::TouchPilot::CanSteer(); }
    static bool IsHome() { return static_cast<bool>(Shown<Client::MainFlow::MainView>()); }

    void ExpectSwiftAndNeverBlack(const char* way, bool (*hasArrived)())
    {
        float darkest = 1.0f;
        // Looks before it asks for the arrival, so the picture of the arrival counts too.
        const auto look = [&] {
            const Engine::Color corner = Engine::Renderer::ReadScreen().GetPixel(1, 1);
            // The brightest channel decides, so a strong colour isn't taken for black: (0, 0, 0.5)
            // counts as 0.5.
            darkest = std::min(darkest, std::max({corner.r, corner.g, corner.b}));
            return hasArrived();
        };
        EXPECT_TRUE(host.RunUntil(look, 1.4f)) << way;
        EXPECT_GT(darkest, 0.15f) << way;
    }
};

} // namespace

TEST_F(Transitions, TakeLittleMoreThanASecondAndNeverFlashBlack)
{
    StartAtLevel(2);
    WinLevel();
    ExpectSwiftAndNeverBlack("from a first level to the next", CanSteer);
    WinLevel();
    ExpectSwiftAndNeverBlack("from the last of them to the main screen", IsHome);
    Tap("Play");
    ExpectSwiftAndNeverBlack("from the main screen", CanSteer);
    LoseLevel();
    Tap("Retry");
    ExpectSwiftAndNeverBlack("to a retry", CanSteer);
    PassLevelTutorial();
    Tap("Pause");
    Tap("Quit");
    ExpectSwiftAndNeverBlack("after quitting", IsHome);
}

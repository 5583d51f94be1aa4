/*
 * These tests drive the game through what comes between the main screen and play: the view with
 * boosters, the offer of lives, the bonus level's own view and the retry. Most open a game at a
 * chosen level, press buttons view by view, then compare stock, lives, coins and selection with
 * what they expect. The last two bypass the buttons and run a session as a fiber, which they cut
 * off at different frames to see that its view leaves nothing behind.
 */
#include "economy/inventory/IInventory.h"
#include "engine/ui/TextLabel.h"
#include "fibers/Fiber.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/session/ILevelSessionRunner.h"
#include "meta/hud/MainLevelsPreGameView.h"
#include "presentation/screens/ICameraStack.h"
#include "tests/support/PlayedGame.h"

#include <gtest/gtest.h>

using namespace Client::Quarlow;

namespace {

constexpr const char* BigStart = "PermanentSizeIncrease";

struct BeforeALevel : testing::Test, PlayedGame {
    int Stock() const { return Inventory()->GetAmount(BigStart); }
    bool IsChosen() const { return Get<ILevelPreGameBoosters>()->IsAlreadySelected(BigStart); }

    /// Ends a session in each frame of the reveal of its view, and once long after it.
    void ExpectNothingToStayOf(const char* view)
    {
        using namespace KorvaneModules::LevelSessionRunner;
        // Returns what is alive one frame after a session was cut off. With 0 frames the fiber
        // ends before the host has stepped at all, so the view has to be there as soon as the
        // fiber is constructed.
        const auto endAfter = [&](int frames) {
            const auto session = Get<ILevelSessionRunnerFactory>()->Create();
            Fibers::Fiber fiber(session->Run(
                Get<INextLevelProxyGetter>()->Get(), Engine::MakeRef<Fibers::EnumeratorResult<LevelSessionResult>>()));
            EXPECT_TRUE(Find(view));
            for (; frames > 0; --frames)
                host.Step();
            fiber.Terminate();
            host.Step();
            return std::tuple(Engine::HandleTarget::LivingCount(), Engine::Subscription::LivingCount(),
                Get<KorvaneModules::CameraStacking::ICameraStack>()->Layers().size());
        };
        // The baseline comes from a completed run and not from before it, since what the first
        // showing loads may stay. The 18 runs that follow, cut off after 0 to 17 frames, must each
        // return to exactly these counts.
        const auto afterFirst = endAfter(60);
        EXPECT_FALSE(Find(view));
        for (int frames = 0; frames < 18; ++frames)
            EXPECT_EQ(endAfter(frames), afterFirst) << frames;
    }
};

} // namespace

// Level 4 starts straight from the main screen; winning it leads to level 5, the first here with a
// view.
TEST_F(BeforeALevel, ThereIsNoViewUntilABoosterIsUnlocked)
{
    Open({}, 4);
    Choose(View::Main, "Play");
    EXPECT_FALSE(Find(View::PreGame));
    WinLevel();
    Choose(View::Main, "Play");
    ASSERT_TRUE(Find(View::PreGame));
    EXPECT_EQ(Shown<MainLevelsPreGameView>()->titleLabel->Text(), "Level 5");
    EXPECT_EQ(Shown<MainLevelsPreGameView>()->counRewardLabel->Text(), "20");
}

TEST_F(BeforeALevel, TheLoopShowsItsIconInPlaceOfANumber)
{
    Open({}, LevelCount + 1);
    Choose(View::Main, "Play");
    EXPECT_TRUE(Shown<MainLevelsPreGameView>()->eocLoopIcon->IsActive());
    EXPECT_FALSE(Shown<MainLevelsPreGameView>()->titleLabel->IsActiveAndEnabled());
}

TEST_F(BeforeALevel, AMissingBoosterIsBoughtSelectedPaidWhenPlayBeginsAndActs)
{
    Open();
    Choose(View::Main, "Play");
    Choose(View::PreGame, "First");
    Choose(View::Boosters, "Buy");
    Choose(View::PreGame, "Start");
    EXPECT_TRUE(IsChosen());
    // Start only keeps the selection: all three bought are still in stock here, and one is taken
    // by the time the level is playable. The purchase took 600 of the 2000 coins.
    EXPECT_EQ(Stock(), 3);
    WaitUntilPlayable();
    EXPECT_EQ(Stock(), 2);
    EXPECT_EQ(Coins(), 1400);
    EXPECT_GT(Level().HoleSizeProgression().SizeLevel(), 1);
}

TEST_F(BeforeALevel, BackingOutCostsNothingAndClearsTheSelection)
{
    Open();
    Inventory()->Add(BigStart, 1, "Test");
    Choose(View::Main, "Play");
    Choose(View::PreGame, "First");
    ASSERT_TRUE(IsChosen());
    Choose(View::PreGame, "Back");
    host.Run(1.0f);
    EXPECT_FALSE(Find(View::PreGame));
    EXPECT_FALSE(IsChosen());
    EXPECT_EQ(std::tuple(Stock(), Lives(), Coins()), std::tuple(1, 5, 2000));
    // Playing afterwards shows that backing out leaves the main screen able to start a level.
    Play();
}

TEST_F(BeforeALevel, ARetryShowsNoView)
{
    Open();
    Play();
    LoseLevel();
    Tap("Retry");
    // Waiting for either outcome lets an unwanted view end the wait at once and fail the check
    // below.
    Until([this] { return (sessions.size() == 2 && IsPlayable()) || Find(View::PreGame); }, "the level again");
    EXPECT_FALSE(Find(View::PreGame));
}

TEST_F(BeforeALevel, WithoutALifeSomeAreOfferedFirstAndAPassNeedsNone)
{
    Open();
    Inventory()->Consume("Life", 5, "Test");
    Choose(View::Main, "Play");
    Choose(View::Lives, "Exit");
    host.Run(1.0f);
    EXPECT_FALSE(Find(View::PreGame));

    // No life is added to the five consumed, so only the unlimited time can open the way.
    Inventory()->AddUnlimitedSeconds("Life", 60, "Test");
    Choose(View::Main, "Play");
    EXPECT_TRUE(Find(View::PreGame));
}

TEST_F(BeforeALevel, ABonusLevelHasItsOwnViewAndStartsWithNoLife)
{
    Open({.isBonus = true});
    Inventory()->Consume("Life", 5, "Test");
    Choose(View::Main, "Play");
    Choose(View::BonusPreGame, "Back");
    host.Run(1.0f);
    EXPECT_TRUE(Find(View::Main) && !Find(View::BonusPreGame));

    Choose(View::Main, "Play");
    Choose(View::BonusPreGame, "Start");
    WaitUntilPlayable();
    // The count was already zero before the start, so the level neither asked for a life nor gave
    // one.
    EXPECT_EQ(Lives(), 0);
}

TEST_F(BeforeALevel, ThePreGameViewGoesWithItsRoutine)
{
    Open();
    Inventory()->AddFreeTokens(BigStart, 1, "Test");
    host.Run(1.0f);
    ExpectNothingToStayOf(View::PreGame);
    // Checked after all 19 sessions were cut off, none of which may leave the booster selected.
    EXPECT_FALSE(IsChosen());
}

TEST_F(BeforeALevel, TheBonusViewGoesWithItsRoutine)
{
    Open({.isBonus = true});
    host.Run(1.0f);
    ExpectNothingToStayOf(View::BonusPreGame);
}

/*
 * Plays the whole game through its views, from the main view into a level and out again, and
 * compares lives, coins, boosters and progress with what they were. PlayedSession adds the ways
 * out of a level to PlayedGame: a test opens the game, plays, and leaves by winning, quitting or
 * losing. Each start adds an entry to sessions, where the level and the attempt can be looked at.
 * The expected numbers build on a fresh game with 5 lives and 2000 coins. The last test needs no
 * game and asks a factory directly.
 */
#include "economy/inventory/IInventory.h"
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IGoalDirectionBooster.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/LevelTypeAttempt.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/session/MainRetryLevels.h"
#include "level/steering/HoleZoomSettings.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "level/world/LevelTime.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/mainflow/IFirstTimePlayingProvider.h"
#include "presentation/screens/ICameraStack.h"
#include "services/settings/IUserSettings.h"
#include "tests/support/PlayedGame.h"

#include <cmath>
#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace Client::Quarlow;
using Engine::Key;
using KorvaneModules::LevelSessionRunner::LevelSessionResult;

namespace {

class PlayedSession : public testing::Test, public PlayedGame {
protected:
    // Each begins in a level that can be played.
    void WinAndReturn()
    {
        SteerUntil(Key::Up, View::Completed);
        SkipCelebration();
        WaitForView(View::Main);
    }
    void QuitAndReturn()
    {
        TapHud("Pause");
        Choose(View::Paused, "Quit");
        WaitForView(View::Main);
    }
    // Ends at the failed view and not at the main one, so that the test can go on with a retry or
    // an exit.
    void Lose()
    {
        SteerUntil(Key::Down, View::Continue);
        Choose(View::Continue, "Exit");
        WaitForView(View::Failed);
    }

    int LevelNumber() const { return Progression()->MainLevelNumber(); }
    // Reads the saved entry and returns a copy, which a later change of the loop leaves alone. The
    // entries count from 0, the level numbers from 1.
    std::vector<int> Loop() const
    {
        return Get<Korvane::IUserSettings>()->GetSettings<Client::EOC::EndOfContentLoopPersistence>()->LevelIndexes;
    }
};

// Short enough for Lose to come to its end soon, yet a level that can still be won.
const SmallLevel Hurried = {.seconds = 4};

} // namespace

TEST_F(PlayedSession, AWinAddsTwentyCoinsKeepsTheLifeAndLeadsToTheNextLevel)
{
    Open();
    // Counted before the level and again after it, so a camera layer left behind by the level
    // would show.
    const size_t layers = Get<KorvaneModules::CameraStacking::ICameraStack>()->Layers().size();
    Play();
    EXPECT_EQ(Lives(), 4);
    SteerUntil(Key::Up, View::Completed);
    EXPECT_TRUE(Shows("20"));
    SkipCelebration();
    WaitForView(View::Main);

    EXPECT_EQ(Lives(), 5);
    EXPECT_EQ(Coins(), 2020);
    EXPECT_EQ(Get<KorvaneModules::CameraStacking::ICameraStack>()->Layers().size(), layers);
    Play();
    EXPECT_EQ(sessions.back().level->HumanLevelNumber, UsualLevelNumber + 1);
    EXPECT_EQ(sessions.back().level->LevelFilename, "14");
}

TEST_F(PlayedSession, TheLifeIsTakenAfterTheLogoAndNotAtTheButton)
{
    Open();
    Choose(View::Main, "Play");
    Choose(View::PreGame, "Start");
    WaitForView(View::Cover);
    // Stops at whichever comes first. If the life went while the cover was still up, the cover
    // would be found below and the test would fail.
    Until([this] { return Lives() < 5 || !Find(View::Cover); }, "the logo to go");
    EXPECT_FALSE(Find(View::Cover));
    EXPECT_EQ(Lives(), 4);
}

TEST_F(PlayedSession, TheCelebrationAddsUpOlderRewardsThatAreStillQueued)
{
    Open();
    Play();
    // Only the reminder is queued and no coins are added. The view therefore shows 17 + 20 = 37,
    // while the inventory gets just the 20 of this win.
    Get<Client::IVisualReminders>()->AddReminder(Engine::MakeRef<LevelCompletedVisualReminder>("Coin", 17));
    SteerUntil(Key::Up, View::Completed);
    EXPECT_TRUE(Shows("37"));
    EXPECT_EQ(Coins(), 2020);
}

TEST_F(PlayedSession, AfterARestoreEverybodyAsksTheGetterAndWorksOnTheNewEntries)
{
    Open();
    Play();
    WinAndReturn(); // Whoever would keep an entry has one by now.
    const auto settings = Get<Korvane::IUserSettings>();
    // Doubled braces stand for single ones in the format, and only the level index is filled in.
    // Every restore brings 2 lives, 70 coins and a loop of 7 and 3, replacing what the game has
    // had since.
    const auto restore = [&](int levelIndex) {
        return settings->Restore(
            fmt::format(R"({{"privateSettings": {{"qllp": {{"mli": {}}}, "eocl": {{"lvls": [7, 3]}}, )"
                        R"("in": {{"it": {{"Life": 2, "Coin": 70}}}}}}}})",
                levelIndex));
    };

    ASSERT_TRUE(restore(1));
    EXPECT_TRUE(Get<Client::FirstTimePlaying::IFirstTimePlayingProvider>()->IsFirstTimePlaying());
    EXPECT_TRUE(Get<ILevelPreGameBoosters>()->IsLocked("TimeIncrease"));
    Play();
    // Index 1 is level number 2, and one of the 2 restored lives pays for the start.
    EXPECT_EQ(sessions.back().level->HumanLevelNumber, 2);
    EXPECT_EQ(Lives(), 1);

    // The win has to go into the restored entries: 70 + 20 = 90 coins, and number 2 moves on to 3.
    // Whoever still held the old entries would write where nobody reads.
    ASSERT_TRUE(restore(1)); // in the middle of a level
    WinAndReturn();
    EXPECT_EQ(LevelNumber(), 3);
    EXPECT_EQ(Coins(), 90);
    EXPECT_TRUE(Shows("3"));

    // An index of LevelCount is one past the last level, so the loop takes over. Its first entry,
    // 7, is played as number 8 and is gone after the win, which leaves the 3.
    ASSERT_TRUE(restore(LevelCount));
    Play();
    EXPECT_TRUE(sessions.back().level->IsLooping);
    EXPECT_EQ(sessions.back().level->HumanLevelNumber, 8);
    WinAndReturn();
    KillAndStartAgain();
    EXPECT_EQ(Loop(), std::vector{3});
    EXPECT_EQ(Coins(), 90);
}

TEST_F(PlayedSession, AWinIsKeptThoughTheGameIsKilledAtTheCelebration)
{
    Open();
    Play();
    SteerUntil(Key::Up, View::Completed);
    host.Run(1.1f); // Preferences are written once a second at most, and analytics may just have used the turn.
    // Makes sure that nobody has left the celebration yet. Life, coins and progress must all be
    // saved before the player does anything there.
    ASSERT_TRUE(Find(View::Completed));
    KillAndStartAgain();
    EXPECT_EQ(LevelNumber(), UsualLevelNumber + 1);
    EXPECT_EQ(Lives(), 5);
    EXPECT_EQ(Coins(), 2020);
}

TEST_F(PlayedSession, QuittingCostsTheLifeAndAsksNothing)
{
    Open();
    Play();
    QuitAndReturn();
    EXPECT_EQ(sessions.back().attempt->Result, LevelSessionResult::AbandonedInAttempt);
    EXPECT_EQ(sessions.back().attempt->FailedReason, "Quit");
    EXPECT_EQ(Lives(), 4);
    EXPECT_EQ(Coins(), 2000);
    EXPECT_EQ(LevelNumber(), UsualLevelNumber);
}

TEST_F(PlayedSession, TakesWhatMadeTheStartPossibleAndGivesBackJustThatOnAWin)
{
    Open();
    // Leaves no life at all, so that only the token added next can pay for the start.
    Inventory()->Consume("Life", 5, "Test");
    Inventory()->AddFreeTokens("Life", 1, "Test");
    Play();
    EXPECT_FALSE(Inventory()->HasFreeToken("Life"));
    WinAndReturn();
    EXPECT_TRUE(Inventory()->HasFreeToken("Life"));
    EXPECT_EQ(Lives(), 0);

    // Nothing is taken at this start, so the win has nothing to give back: the lives stay at 0.
    Inventory()->AddUnlimitedSeconds("Life", 600, "Test");
    Play();
    WinAndReturn();
    EXPECT_EQ(Lives(), 0);
    // The 600 seconds are still running, so even quitting leaves both new lives and the token
    // alone.
    Inventory()->Add("Life", 2, "Test");
    Play();
    QuitAndReturn();
    EXPECT_EQ(Lives(), 2);
    EXPECT_TRUE(Inventory()->HasFreeToken("Life"));
}

TEST_F(PlayedSession, ARetryBeginsBehindTheCoverAndCostsAnotherLife)
{
    Open(Hurried);
    Play();
    Lose();
    Choose(View::Failed, "Retry");
    WaitForView(View::Cover);
    // The second level has to be there while the cover still hides it and without the main view in
    // between. Waiting until it can be played would be too late to see that.
    Until([this] { return sessions.size() == 2 && Shown<IMainLevelsGameView>(); }, "the level again");
    EXPECT_TRUE(Find(View::Cover));
    EXPECT_FALSE(Find(View::Main));
    WaitUntilPlayable();
    EXPECT_EQ(sessions.back().level->HumanLevelNumber, UsualLevelNumber);
    // Two starts and no win: 5 - 2 = 3.
    EXPECT_EQ(Lives(), 3);

    WinAndReturn();
    // Time enough for a third session to begin if the wish for a retry were still standing after
    // it had been met.
    host.Run(3.0f);
    EXPECT_EQ(sessions.size(), 2u) << "The wish was answered";
}

TEST_F(PlayedSession, ARetryWithoutALifeTakesPlaceOnlyWhenSomeAreBought)
{
    Open(Hurried);
    // Leaves one life, which the start takes, so the retry finds none and has to ask.
    Inventory()->Consume("Life", 4, "Test");
    Play();
    Lose();
    Choose(View::Failed, "Retry");
    Choose(View::Lives, "Exit");
    WaitForView(View::Main);
    host.Run(3.0f);
    EXPECT_EQ(sessions.size(), 1u);
    EXPECT_FALSE(Find(View::Cover));

    Inventory()->Add("Life", 1, "Test");
    Play();
    Lose();
    Choose(View::Failed, "Retry");
    Choose(View::Lives, "Buy");
    Choose(View::Lives, "Done");
    WaitUntilPlayable();
    // The purchase brings 5 lives for 1200 coins, and the retry takes one of them at once: 4 lives
    // and 2000 - 1200 = 800 coins.
    EXPECT_EQ(Lives(), 4);
    EXPECT_EQ(Coins(), 800);
}

TEST_F(PlayedSession, WhoeverTurnsAwayFromTheLivesStartsNothingThoughOneHasComeMeanwhile)
{
    Open(Hurried);
    Inventory()->Consume("Life", 4, "Test");
    Play();
    Lose();
    Choose(View::Failed, "Retry");
    WaitForView(View::Lives);
    // Half an hour brings a life while the view is open. Leaving the view still means no, so the
    // life must stay unspent and no second session may begin.
    host.LetTimePass(1800.0);
    Choose(View::Lives, "Exit");
    WaitForView(View::Main);
    host.Run(3.0f);
    EXPECT_EQ(sessions.size(), 1u);
    EXPECT_EQ(Lives(), 1);
}

TEST_F(PlayedSession, BoostersChosenForARetryArePaidForAndActBeforeThePlayerDoes)
{
    Open(Hurried);
    Inventory()->Add("PermanentSizeIncrease", 1, "Test");
    Inventory()->Add("TimeIncrease", 1, "Test");
    Play();
    Lose();
    Choose(View::Failed, "First");
    Choose(View::Failed, "Second");
    Choose(View::Failed, "Retry");
    // Stops at the first moment the player can act, so the boosters must have done their work by
    // then.
    Until([this] { return sessions.size() == 2 && IsPlayable(); }, "the level again");

    EXPECT_EQ(Level().HoleSizeProgression().SizeLevel(), 3);
    // The level itself has only 4 seconds, so more than 10 can only come from the booster.
    EXPECT_GT(TimeLeft(), 10.0f);
    EXPECT_EQ(Inventory()->GetAmount("PermanentSizeIncrease") + Inventory()->GetAmount("TimeIncrease"), 0);
}

TEST_F(PlayedSession, BoostersChosenForARetryThatNeverComesStayInTheInventory)
{
    Open(Hurried);
    Inventory()->Add("PermanentSizeIncrease", 1, "Test");
    Inventory()->Add("TimeIncrease", 1, "Test");
    Play();
    Lose();
    Choose(View::Failed, "First");
    Choose(View::Failed, "Exit");
    Play();
    // The choice must not carry over to the next start, which was made without boosters. The sum
    // covers both, whichever of them the first button stands for.
    EXPECT_EQ(Inventory()->GetAmount("PermanentSizeIncrease") + Inventory()->GetAmount("TimeIncrease"), 2);
}

TEST_F(PlayedSession, ABoosterThatCouldDoNothingInTheLevelStaysInTheInventory)
{
    Open();
    Inventory()->Add("PermanentSizeIncrease", 1, "Test");
    Inventory()->Add("TimeIncrease", 1, "Test");
    // Subscribed before the level is asked for, because the time has to be unlimited as soon as
    // the services exist, ahead of any booster.
    const Engine::Subscription created =
        Get<KorvaneModules::Quarlow::ILevelPlayServicesCreator>()->LevelPlayServicesCreated().Subscribe(
            [](const auto& level) {
                // The cast to a reference throws if the time is of another type, so a wrong type
                // can't pass unnoticed.
                dynamic_cast<KorvaneModules::Quarlow::LevelTime&>(level->Time()).SetHasUnlimitedTime(true);
            });
    Choose(View::Main, "Play");
    Choose(View::PreGame, "First");
    Choose(View::PreGame, "Second");
    WaitUntilPlayable();
    EXPECT_EQ(Inventory()->GetAmount("PermanentSizeIncrease"), 0);
    EXPECT_EQ(Inventory()->GetAmount("TimeIncrease"), 1);
}

TEST_F(PlayedSession, ThePauseViewWarnsOfLosingALifeOnlyWhenOneIsAtStake)
{
    Open();
    // The order matters. The first start takes a life and the unlimited time comes after it, so
    // that life is at stake. The time is still running at the second start, which takes nothing.
    // Quitting therefore leaves 4 lives both times.
    for (const bool isAtStake : {true, false}) {
        Play();
        Inventory()->AddUnlimitedSeconds("Life", 600, "Test"); // too late for the level that has begun
        TapHud("Pause");
        WaitForView(View::Paused);
        EXPECT_EQ(Shows("The clock is waiting.\nQuitting costs a life."), isAtStake);
        EXPECT_EQ(Shows("The clock is waiting.\nQuitting costs no life this time."), !isAtStake);
        Choose(View::Paused, "Quit");
        WaitForView(View::Main);
        EXPECT_EQ(Lives(), 4);
    }
}

TEST_F(PlayedSession, InTheFirstLevelsQuittingIsFreeAndThePauseViewSaysSo)
{
    Open();
    // One of the early levels, where a quit leaves all 5 lives.
    Progression()->SetNextLevelToPlay(3);
    Play();
    TapHud("Pause");
    WaitForView(View::Paused);
    EXPECT_TRUE(Shows("The clock is waiting.\nQuitting costs no life this time."));
    Choose(View::Paused, "Quit");
    WaitForView(View::Main);
    EXPECT_EQ(Lives(), 5);
}

TEST_F(PlayedSession, ABonusLevelEndsOnlyWithItsClockPaysItsPointsAndTouchesNoLife)
{
    Open({.seconds = 12, .isBonus = true});
    Play();
    EXPECT_EQ(Lives(), 5);
    host.Press(Key::Right);
    // Swallowing the bomb must not end a bonus level, which is why the level is expected to be
    // playable further down. The way there also brings the first points.
    Until([this] { return Things("Bomb").empty(); }, "the bomb");
    host.Release(Key::Right);
    TapHud("Pause");
    WaitForView(View::Paused);
    EXPECT_TRUE(Shows("A bonus level ends only\nwhen its time is up."));
    EXPECT_FALSE(Shows("Quit level"));
    Choose(View::Paused, "Resume");
    host.Run(2.0f);
    EXPECT_TRUE(IsPlayable());
    EXPECT_TRUE(Shows(std::to_string(Level().LevelGoals().Goals().front()->Amount()))); // Its icon counts up.

    const int pointsInTime = Level().LevelGoals().Goals().front()->Amount();
    EXPECT_GT(pointsInTime, 0);
    Until([this] { return !IsPlayable(); }, "the end of the clock");
    EXPECT_NEAR(TimeLeft(), 0.0f, 0.1f);
    // Put over the hole only after the clock has stopped. It goes down in the second and a half
    // before the celebration and must still count, so the points are read again afterwards.
    Things("Apple").at(0)->SetPosition(HolePosition());
    EXPECT_NEAR(WaitForView(View::Completed), 1.5f, 0.2f);
    const int points = Level().LevelGoals().Goals().front()->Amount();
    EXPECT_GT(points, pointsInTime) << "What was going down is worth coins too";
    // Each point is worth one coin, and the usual 20 of a win don't come on top.
    EXPECT_EQ(Coins(), 2000 + points);
    EXPECT_EQ(Lives(), 5);
    EXPECT_EQ(LevelNumber(), UsualLevelNumber + 1);
}

TEST_F(PlayedSession, InABonusLevelTheCompassPointsAtWhatIsLeftAndThenCostsNothing)
{
    Open({.things = {{"Apple", {6, 0, 12}}}, .isBonus = true});
    Inventory()->Add("GoalCompass", 2, "Test");
    Play();
    TapHud("GoalCompass");
    host.Step();
    const auto& compass = dynamic_cast<IGoalDirectionBooster&>(Level().Boosters().GetBooster("GoalCompass"));
    EXPECT_THAT(compass.FocusObjects(), testing::SizeIs(1));
    // The one apple left gives the compass something to point at, so this use is paid for: 2
    // become 1.
    EXPECT_EQ(Inventory()->GetAmount("GoalCompass"), 1);

    host.Press(Key::Up);
    Until([this] { return Things("Apple").empty(); }, "the apple");
    host.Run(10.0f);
    // Nothing is left to point at. With one in stock the tap must not use it up, and with none it
    // must not open the offer to buy more. The Consume at the end of the first turn leads from the
    // one case to the other.
    for (const int stock : {1, 0}) {
        TapHud("GoalCompass");
        host.Run(0.5f);
        EXPECT_FALSE(Find(View::Boosters));
        EXPECT_EQ(Inventory()->GetAmount("GoalCompass"), stock);
        Inventory()->Consume("GoalCompass", 1, "Test");
    }
}

TEST_F(PlayedSession, AfterTheLastLevelTheLoopTakesOverAndOnlyAWinMovesItOn)
{
    Open({}, LevelCount);
    Play();
    EXPECT_FALSE(sessions.back().level->IsLooping);
    WinAndReturn();

    Play();
    // Kept to compare with: quitting must leave the whole list as it is, and a win must take away
    // just its first entry.
    const std::vector<int> loop = Loop();
    EXPECT_TRUE(sessions.back().level->IsLooping);
    EXPECT_EQ(sessions.back().level->HumanLevelNumber, loop.front() + 1);
    QuitAndReturn();
    EXPECT_EQ(Loop(), loop);

    Play();
    WinAndReturn();
    // Round brackets are needed here, as braces would make a vector of two iterators.
    EXPECT_EQ(Loop(), std::vector(loop.begin() + 1, loop.end()));
    // The first win led here from the last level. The second, in the loop, pays its 20 coins but
    // doesn't raise the number.
    EXPECT_EQ(LevelNumber(), LevelCount + 1);
    EXPECT_EQ(Coins(), 2040);
}

TEST_F(PlayedSession, WhoeverBansALevelFromTheLoopLetsNoLessonsInUnlessTheyAskForThem)
{
    using testing::Contains;
    Open({}, LevelCount + 1);
    for (const bool asksForAll : {false, true}) {
        Configure(fmt::format(R"({{"EndOfContentLoop": {{"lbl": [14]{}}}}})", asksForAll ? R"(, "iil": 0)" : ""));
        // Draws the sequence anew, so that it follows the configuration just set.
        Get<Client::EOC::EndOfContentLoop>()->RandomizeLevelSequence();
        // The ban names level number 14, which is entry 13 in the loop. Entry 12 shows that its
        // neighbour is still let in.
        EXPECT_THAT(Loop(), testing::AllOf(Contains(12), testing::Not(Contains(13)))) << asksForAll;
        // The flag counts as 0 or 1: the first level is absent by default and comes exactly once
        // when asked for.
        EXPECT_EQ(std::ranges::count(Loop(), 0), asksForAll);
    }
}

TEST_F(PlayedSession, ARetryAndItsWinAreThoseOfTheLostLevelWhateverHasComeInMeanwhile)
{
    const struct {
        int levelNumber;
        int broughtBy; // a merge with the cloud; after the last level, new levels lead to the same
        int afterwards;
    } cases[] = {{4, 9, 9}, {LevelCount + 1, 7, 7}};
    // In the first case level 4 is lost, the next level becomes 9, and the retry must still play
    // 4; its win then leaves 9 as it is. In the second a level of the loop is lost, and its retry
    // has to stay in the loop although 7 is now next.
    for (const auto& [levelNumber, broughtBy, afterwards] : cases) {
        SCOPED_TRACE(levelNumber);
        Open(Hurried, levelNumber);
        Play();
        const auto lost = sessions.back().level;
        Lose();
        Progression()->SetNextLevelToPlay(broughtBy);
        Choose(View::Failed, "Retry");
        WaitUntilPlayable();
        const auto retried = sessions.back().level;
        // The retry makes a new level object, so the two are compared by number and by whether
        // they loop.
        EXPECT_NE(retried, lost);
        EXPECT_EQ(std::tuple(retried->HumanLevelNumber, retried->IsLooping),
            std::tuple(lost->HumanLevelNumber, lost->IsLooping));
        WinAndReturn();
        EXPECT_EQ(LevelNumber(), afterwards);
        // Each case opens a game of its own, so this one has to be closed first.
        Quit();
    }
}

TEST_F(PlayedSession, AWonReplayPaysButIsNoProgress)
{
    Open({.things = {{"Apple", {6, 0, 6}}, {"Lemon", {6, 0, 8}}}});
    // Index 1 is level number 2. The win pays its 20 coins, but the number of the next level stays
    // where it was.
    Get<INextLevelProxyGetter>()->ForceNextLevel(1, "completionist");
    Play();
    WinAndReturn();
    EXPECT_EQ(sessions.back().level->HumanLevelNumber, 2);
    EXPECT_EQ(Coins(), 2020);
    EXPECT_EQ(LevelNumber(), UsualLevelNumber);
}

TEST_F(PlayedSession, AReplayGoesOnAfterAContinueWithoutJumpingBackToItsStartZoom)
{
    const auto cameraHeight = [this] { return Level().Cameras().WorldCamera()->GetTransform().Position().y; };
    Open();
    Get<INextLevelProxyGetter>()->ForceNextLevel(1, "completionist");
    Play();
    host.Run(4.0f);
    // Ends the clock at once, which leads to the offer to continue.
    Level().Time().Clear();
    WaitForView(View::Continue);
    const float before = cameraHeight();
    Choose(View::Continue, "Buy");
    WaitUntilPlayable();
    for (int frame = 0; frame < 30; ++frame) {
        // Every frame is compared with the height before the continue and not with the frame
        // before it, so a slow drift fails as well as a jump.
        host.Step();
        ASSERT_NEAR(cameraHeight(), before, 0.1f);
    }
}

TEST_F(PlayedSession, TheStartZoomTurnsIntoTheUsualOneWithoutAJumpWhenTheHoleChangesItsSizeMeanwhile)
{
    // This is the camera's height. The camera looks down at a fixed angle, so the height changes
    // in the same proportion as the distance, and the ratio below holds for both.
    const auto distance = [this] { return Level().Cameras().WorldCamera()->GetTransform().Position().y; };
    const struct {
        int atStart;
        int added;
    } sizes[] = {{1, 1}, {1, 2}, {3, -1}};
    for (const auto& [atStart, added] : sizes) {
        SCOPED_TRACE(fmt::format("From size {} by {}", atStart, added));
        Open();
        Play();
        // Brings the hole from size 1 to the size of the case: by 0 for the first two and by 2 for
        // the last.
        Level().HoleSizeProgression().InstantGrowth(atStart - 1);
        Nudge();
        // Long enough for the start zoom to be turning into the usual one, and short enough for
        // the new size to come in the middle of that.
        host.Run(0.6f);
        Level().HoleSizeProgression().InstantGrowth(added);
        for (int frame = 0; frame < 90; ++frame) {
            const float before = distance();
            host.Step();
            // Compared with the frame before: a change of up to 2 percent is a smooth move,
            // anything more is a jump.
            ASSERT_NEAR(distance() / before, 1.0f, 0.02f) << "in frame " << frame;
        }
        // The zoom must end at that of the new size, which is 2, 3 and 2 in the three cases, and
        // not at that of the size it set out from.
        const float usual = Level().Cameras().Settings().GetZoomForLevel(atStart + added);
        // The zoom is measured along the line of sight, 60 degrees from the ground, so the height
        // is about 0.866 of it.
        EXPECT_NEAR(distance(), usual * std::sin(60.0f * Engine::DegreesToRadians), 0.01f);
        Quit();
    }
}

// The type decides first: a bonus level stays one in every flow, and only a normal level looks at
// the context. Spelling counts in both, and what isn't recognised falls back to the normal
// attempt, as "bonus" and "Completionist" do.
TEST(LevelTypeAttempts, AreChosenByTypeAndThenByFlowContextBothToTheLetter)
{
    const struct {
        const char* levelType;
        const char* flowContext;
        const char* chosen;
    } cases[] = {
        {"Normal", "normal", "NormalLevelAttempt"},
        {"Bonus", "normal", "BonusLevelAttempt"},
        {"bonus", "normal", "NormalLevelAttempt"},
        {"Bonus", "completionist", "BonusLevelAttempt"},
        {"Normal", "completionist", "RetryNormalLevelAttempt"},
        {"Normal", "Completionist", "NormalLevelAttempt"},
    };
    for (const auto& [levelType, flowContext, chosen] : cases) {
        const Engine::Ref<LevelTypeAttempt> held = LevelTypeAttemptsFactory::Create(levelType, "Hard", flowContext);
        // Through a reference to the object typeid gives the class that was really made; asked
        // about held, it would name the Ref.
        const LevelTypeAttempt& attempt = *held;
        EXPECT_EQ(Engine::SimpleTypeName(typeid(attempt)), chosen) << levelType << " " << flowContext;
    }
}

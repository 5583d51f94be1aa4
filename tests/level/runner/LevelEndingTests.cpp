/*
 * Plays small levels through their buttons, keys and touches and checks how they end: won, out of
 * time, blown up by a bomb, quit, or continued for coins. The fixture is a test and a played game
 * in one; Begin opens and starts a level, after which a test steers, moves things about or changes
 * the clock, and waits for the view that follows. Results are read from the attempt of the last
 * session. Much here is about order: what still counts between the moment a level ends and the
 * view that says so, and what has to stand still behind a view.
 */
#include "content/authoring/TouchPilot.h"
#include "economy/inventory/IInventory.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Image.h"
#include "level/boosters/BoosterObjectPlacement.h"
#include "level/boosters/IBoosterObjects.h"
#include "level/boosters/IBoosters.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/effects/HoleProgressionText.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/HiddenHoleMarker.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/ILevelPause.h"
#include "level/runner/MainLevelsCameraLayer.h"
#include "level/steering/JoystickController.h"
#include "level/world/Element.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/hud/InGameBoosterButton.h"
#include "tests/support/PlayedGame.h"

#include <algorithm>
#include <gmock/gmock.h>

using Client::Quarlow::TouchPilot;
using Engine::Key;
using Engine::Vector3;
using KorvaneModules::LevelSessionRunner::LevelSessionResult;
using testing::ElementsAre;
using testing::IsSupersetOf;

namespace {

// One frame in seconds. Time checks allow a few of these, because a wait can end a frame or so
// beside the exact moment.
constexpr float Frame = 1.0f / 60.0f;
// Below the ground, so a bomb put here counts as swallowed at once, without driving the hole to
// it.
constexpr Vector3 Sunken = {2, -3, 2};

class PlayedLevel : public testing::Test, public PlayedGame {
protected:
    void Begin(const SmallLevel& level = {})
    {
        Open(level);
        Play();
    }
    // Looks at the last session, so after another Begin it tells of the new attempt and not of the
    // earlier one.
    const Client::Quarlow::MainLevelsAttemptCustomSessionData& Attempt() const { return *sessions.back().attempt; }
    int ApplesLeft() const { return Level().LevelGoals().GetGoal("Apple")->Amount(); }

    /// How many seconds leave the clock in so many.
    float ClockAdvanceIn(float seconds)
    {
        // The result is positive when the clock has run down and exactly 0 when it stood, so tests
        // for a standing clock can compare without a tolerance.
        const float before = TimeLeft();
        host.Run(seconds);
        return before - TimeLeft();
    }
    /// Drives under the bomb until it can't get out any more.
    void TipTheBomb()
    {
        const auto bomb = Things("Bomb").at(0);
        host.Press(Key::Right);
        // The bomb's place is read anew each frame, as it moves once it tips. The key is let go
        // 0.15 before the hole's centre is under it; the rest of the fall needs no steering.
        Until([&] { return HolePosition().x > bomb->Position().x - 0.15f; }, "the bomb");
        host.Release(Key::Right);
    }
    void PayToGoOn()
    {
        Choose(View::Continue, "Buy");
        // Without this wait a test would read the clock or press keys while the offer is still
        // closing.
        WaitUntilPlayable();
    }
    static bool IsLevelMusicOn()
    {
        // Goes by the beginning of the clip's name, so it doesn't matter which of the level tracks
        // is playing.
        return std::ranges::any_of(Sounding(), [](const std::string& clip) { return clip.starts_with("Level"); });
    }
};

} // namespace

TEST_F(PlayedLevel, TheThirdOfThreeApplesWinsIt)
{
    Begin();
    host.TouchDown({270, 400});
    host.Step();
    host.TouchMove({270, 430});
    Until([this] { return ApplesLeft() == 1; }, "two apples");
    host.TouchUp({270, 430});
    // Three seconds are longer than the wait before an end is shown, so a win that came one apple
    // too early would be noticed.
    host.Run(3.0f);
    EXPECT_TRUE(IsPlayable());

    host.Press(Key::Up);
    Until([this] { return ApplesLeft() == 0; }, "the third apple");
    host.Step();
    host.Step();
    EXPECT_TRUE(IsPlayable()) << "The apple still flies to its icon";
    EXPECT_LT(WaitForView(View::Completed), 2.0f);
    EXPECT_FALSE(Engine::Scene::FindAny<Client::Quarlow::HoleProgressionText>()->GetSceneObject().IsActiveInScene())
        << "The hole's label shines through the view.";
    EXPECT_FALSE(Engine::Scene::FindAny<Client::Quarlow::HiddenHoleMarker>()->IsEnabled()) << "So would its mark.";

    EXPECT_EQ(Attempt().Result, LevelSessionResult::Won);
    EXPECT_EQ(Attempt().FailedReason, "");
    EXPECT_THAT(Attempt().EatenElementIds, ElementsAre("Apple", "Apple", "Apple"));
    EXPECT_TRUE(Attempt().GoalsLeft.IsEmpty());
    // Three apples and the bomb. The bomb is still standing at the end, and yet the completion is
    // 100.
    EXPECT_EQ(Attempt().AmountOfElementsAtLevelStart, 4);
    EXPECT_EQ(Attempt().CompletionPercentage, 100) << "The bomb doesn't count";
    EXPECT_EQ(Attempt().TotalTimeInSeconds, 30);
    // The record holds whole seconds, cut off and not rounded: 21.9 becomes 21.
    EXPECT_EQ(Attempt().TimeLeftInSeconds, static_cast<int>(TimeLeft()));
}

TEST_F(PlayedLevel, WhileTheLastItemFliesNothingTakesTheWinAndNoBoosterIsSpent)
{
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"clock", [this] { Level().Time().Remove(TimeLeft() - 0.1f); }},
        {"bomb", [this] { Things("Bomb").at(0)->SetPosition(Sunken); }},
    };
    for (const auto& [end, happen] : ends) {
        SCOPED_TRACE(end);
        Begin();
        // Read in each turn, since the 20 coins of the first win are still there in the second.
        const int coins = Coins();
        host.Press(Key::Up);
        // The goal reaches zero as the apple is swallowed, but the win waits until that has
        // arrived. Everything up to the end view happens in this gap.
        Until([this] { return ApplesLeft() == 0; }, "the third apple");
        host.Release(Key::Up);
        TapHud("TimeFreeze");
        EXPECT_FALSE(Find(View::Boosters)) << "It would be bought for nothing";
        TapHud("Pause");
        EXPECT_FALSE(Find(View::Paused)) << "Who quits there would lose a level that is won";

        happen();
        // Waits for either view, so a wrong outcome fails at the next check and not by running
        // into the time limit of the wait.
        Until([] { return Find(View::Completed) || Find(View::Continue); }, "the end");
        EXPECT_TRUE(Find(View::Completed));
        EXPECT_EQ(Attempt().Result, LevelSessionResult::Won);
        EXPECT_EQ(Coins(), coins + 20);
        Quit();
    }
}

TEST_F(PlayedLevel, TheLastItemWinsItThoughTheTimeEndsWhileThatIsGoingDown)
{
    Begin();
    host.Press(Key::Up);
    // Catches the moment between falling and counting: the apple is already under the ground, but
    // the goal still asks for one.
    Until([this] { return ApplesLeft() == 1 && Things("Apple").at(0)->Position().y < -0.1f; }, "the third apple");
    host.Release(Key::Up);
    Level().Time().Remove(TimeLeft());
    Until([] { return Find(View::Completed) || Find(View::Continue); }, "the end");
    EXPECT_TRUE(Find(View::Completed));
    // The win comes without any time being given back.
    EXPECT_NEAR(TimeLeft(), 0.0f, 2 * Frame);
}

TEST_F(PlayedLevel, WhatGoesDownRightAfterTheEndStillCounts)
{
    const std::function<void()> clock = [this] { Level().Time().Clear(); };
    const std::function<void()> bomb = [this] { Things("Bomb").at(0)->SetPosition(Sunken); };
    // Each way to end is paired with things that are still needed. On a replay the remaining
    // things count and not just the goals, and birds have to be counted although they don't fall.
    const struct {
        const char* what;
        const char* id;
        bool isReplay;
        std::function<void()> end;
    } cases[] = {
        {"two goals, after the clock", "Apple", false, clock},
        {"two goals, after a bomb", "Apple", false, bomb},
        {"the last things of a replay", "Apple", true, clock},
        {"birds, which don't fall", "Bird", true, bomb},
    };
    for (const auto& [what, id, isReplay, end] : cases) {
        SCOPED_TRACE(what);
        Open({.applesWanted = 2, .things = {{id, {6, 0, 9}}, {id, {6, 0, 12}}, {"Bomb", {2, 0, 12}}}}, 4);
        if (isReplay)
            Get<Client::Quarlow::INextLevelProxyGetter>()->ForceNextLevel(1, "completionist");
        Play();
        end();
        // The level has to be over before the things are moved; moved earlier, they would win it
        // in the ordinary way and the test would show nothing.
        Until([this] { return !IsPlayable(); }, "the end");
        // Both things go to the hole's own place, so they are taken without steering, which is
        // blocked by now.
        for (const auto& thing : Things(id))
            thing->SetPosition(HolePosition());
        Until([] { return Find(View::Completed) || Find(View::Continue); }, "what comes of it");
        EXPECT_TRUE(Find(View::Completed));
        EXPECT_EQ(Attempt().Result, LevelSessionResult::Won);
        EXPECT_EQ(Attempt().CompletionPercentage, 100);
        Quit();
    }
}

TEST_F(PlayedLevel, AClockThatGoesDownRightAfterTheTimeIsUpLetsThePlayerGoOnForFreeAndABombChangesNothing)
{
    for (const bool isBonus : {false, true}) {
        SCOPED_TRACE(isBonus);
        Begin({.isBonus = isBonus});
        Level().Time().Clear();
        Until([this] { return !IsPlayable(); }, "the end");
        // The bomb goes down in the same gap as the clock below. If it counted, the level would be
        // lost in spite of the added time.
        Things("Bomb").at(0)->SetPosition(Sunken);
        Client::Quarlow::BoosterObjectPlacement(Level().Hole(), Get<Client::Quarlow::IBoosterObjects>())
            .PlaceBoosterObject("ObjectTimerIncreaser", HolePosition(), 0.0f, TouchPilot::RunningLevel());
        Until([this] { return IsPlayable() || Find(View::Continue) || Find(View::Completed); }, "what comes of it");
        EXPECT_TRUE(IsPlayable());
        // The clock was cleared to 0, so the ten seconds are exactly what the swallowed object
        // gives.
        EXPECT_NEAR(TimeLeft(), 10.0f, 2 * Frame);
        // Going on this way isn't a paid continue and mustn't be recorded as one.
        EXPECT_EQ(sessions.back().continues, 0);
        // The clock is expected to run once the hole has been moved again, so a nudge comes before
        // measuring it.
        Nudge();
        EXPECT_NEAR(ClockAdvanceIn(1.0f), 1.0f, 2 * Frame);
        Quit();
    }
}

TEST_F(PlayedLevel, OnceTheTimeIsUpNobodySteersPausesOrUsesABooster)
{
    Begin();
    Inventory()->Add("Magnet", 1, "Test");
    // Down stays held to the end of the test, so the hole would move on if steering were still
    // open after the time is up.
    host.Press(Key::Down);
    host.Run(0.2f);
    Level().Time().Clear();
    Until([this] { return !IsPlayable(); }, "the end");
    const Vector3 hole = HolePosition();
    TapHud("Pause");
    TapHud("Magnet");
    EXPECT_NEAR(WaitForView(View::Continue), 1.5f, 6 * Frame);
    EXPECT_EQ(HolePosition(), hole);
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 1);
    PayToGoOn();
    // The tap on Pause was dropped and not kept for later: it doesn't open the view once play goes
    // on.
    EXPECT_FALSE(Find(View::Paused));
}

TEST_F(PlayedLevel, IsTakenOffTheScreenOnceItsHudAndItsWorldAreGone)
{
    using KorvaneModules::CameraStacking::CameraStackChangeDetails;
    Begin();
    int removals = 0;
    const auto removed = Get<KorvaneModules::CameraStacking::ICameraStack>()->Changed().Subscribe(
        [&](const CameraStackChangeDetails& change) {
            // The stack reports other changes and other layers too; just the removal of the
            // level's own layer matters.
            if (change.reason != CameraStackChangeDetails::Reason::RemovedLayer
                || !Engine::Cast<Client::Quarlow::MainLevelsCameraLayer>(change.layer))
                return;
            ++removals;
            // Checked inside the handler, because by the time the main view is up both would be
            // gone whatever the order was.
            EXPECT_FALSE(Engine::Scene::FindAny<Client::Quarlow::IMainLevelsGameView>());
            EXPECT_FALSE(Engine::Scene::FindAny<KorvaneModules::Quarlow::IWorld>());
        });
    TapHud("Pause");
    Choose(View::Paused, "Quit");
    WaitForView(View::Main);
    // Also proves that the checks in the handler have run at all.
    EXPECT_EQ(removals, 1);
}

TEST_F(PlayedLevel, WithoutAnyMovementTheClockNeverRuns)
{
    Begin({.seconds = 5});
    // Thirty seconds on a clock of five: had it run, the level would be over.
    EXPECT_EQ(ClockAdvanceIn(30.0f), 0.0f);
    EXPECT_TRUE(IsPlayable());
    Nudge();
    EXPECT_NEAR(ClockAdvanceIn(2.0f), 2.0f, 2 * Frame);
}

TEST_F(PlayedLevel, OutOfTimeItGoesOnWithSixtySecondsForWhoeverPays)
{
    Begin({.seconds = 5});
    Nudge();
    // Five seconds on the clock and the one and a half between the end and the offer.
    EXPECT_NEAR(WaitForView(View::Continue), 6.5f, 0.1f);
    PayToGoOn();
    EXPECT_NEAR(TimeLeft(), 60.0f, 0.1f);
    // Going on costs 900 of the 2000 coins that a player who declines still has in the next test.
    EXPECT_EQ(Coins(), 1100);
    EXPECT_EQ(sessions.back().continues, 1);

    SteerUntil(Key::Up, View::Completed);
    EXPECT_EQ(Attempt().Result, LevelSessionResult::Won);
}

TEST_F(PlayedLevel, OutOfTimeItIsLostForWhoeverDeclines)
{
    Begin({.seconds = 5});
    Nudge();
    WaitForView(View::Continue);
    const Vector3 hole = HolePosition();
    // Held while the offer is open and declined, to show that the hole doesn't move on the way out
    // either.
    host.Press(Key::Up);
    Choose(View::Continue, "Exit");
    WaitForView(View::Failed);

    EXPECT_EQ(HolePosition(), hole);
    EXPECT_EQ(Attempt().Result, LevelSessionResult::Lost);
    EXPECT_EQ(Attempt().FailedReason, "OutOfTime");
    EXPECT_EQ(*Attempt().GoalsLeft.Find("Apple"), 3);
    EXPECT_EQ(Coins(), 2000);
    EXPECT_FALSE(IsLevelMusicOn());
}

TEST_F(PlayedLevel, ABombBringsTheOfferAfterOneAndAHalfSecondsAndLeavesTheTimeAsItIs)
{
    Begin();
    TipTheBomb();
    // The bomb leaves the scene when it goes off, which is the moment the level ends, so the wait
    // for the offer is measured from here.
    Until([this] { return Things("Bomb").empty(); }, "the bomb to go off");
    const float timeLeft = TimeLeft();
    EXPECT_NEAR(WaitForView(View::Continue), 1.5f, 3 * Frame);
    // An exact comparison: the clock stops with the explosion and not just when the view opens.
    EXPECT_EQ(TimeLeft(), timeLeft);
    PayToGoOn();
    EXPECT_NEAR(TimeLeft(), timeLeft, 2 * Frame);
    EXPECT_NEAR(ClockAdvanceIn(1.0f), 1.0f, 2 * Frame);
}

TEST_F(PlayedLevel, LosingElementsBelowTheGroundAreGoneWithoutEffectAfterAContinue)
{
    SmallLevel level;
    // With the one that small levels have by default there are three bombs: one goes off, one
    // falls in behind the offer, one stays standing.
    level.things.push_back({"Bomb", {2, 0, 12}});
    level.things.push_back({"Bomb", {10, 0, 12}});
    Begin(level);
    const auto second = Things("Bomb").at(1);
    const auto apple = Things("Apple").at(0);
    TipTheBomb();
    WaitForView(View::Continue);
    // Both fall in behind the offer, while nothing is collected.
    second->SetPosition(HolePosition() - Vector3::Up * 2.0f);
    apple->SetPosition(HolePosition() - Vector3::Up * 3.0f);

    PayToGoOn();
    host.Run(3.0f);
    EXPECT_TRUE(IsPlayable());
    EXPECT_EQ(Things("Bomb").size(), 1u) << "One is still standing";
    EXPECT_FALSE(second->GetSceneObject().IsActiveInScene());
    // The apple that fell in behind the offer still counts, 3 - 1 = 2, while the bomb beside it
    // vanishes without ending the level again.
    EXPECT_EQ(ApplesLeft(), 2);
}

TEST_F(PlayedLevel, TheFirstEndStateStaysThoughABombFallsInTheSamePass)
{
    // No apples are wanted, so the level is won as soon as it starts, and the bomb is under the
    // ground from the beginning. Both ends are due in the same pass and the win has to stand.
    Open({.applesWanted = 0, .things = {{"Bomb", Sunken}}});
    Choose(View::Main, "Play");
    Choose(View::PreGame, "Start");
    WaitForView(View::Completed);
    // The bomb is recorded as eaten although it no longer decides anything.
    EXPECT_THAT(Attempt().EatenElementIds, ElementsAre("Bomb"));
}

TEST_F(PlayedLevel, TheFirstEndStateStaysThoughThePlayerQuitsInTheSamePass)
{
    Begin();
    // No frame runs between these two calls, so the end of the time and the pause meet in the same
    // pass.
    Level().Time().Clear();
    Get<Client::ILevelPause>()->RequestPause();
    Choose(View::Paused, "Quit");
    // Quitting from the pause view doesn't replace the end that came first: the offer still opens,
    // after about its usual 1.5 seconds.
    EXPECT_LT(WaitForView(View::Continue), 1.8f);
}

TEST_F(PlayedLevel, KilledAsTheClockRunsOutTheOfferIsForSixtySeconds)
{
    Begin({.seconds = 2});
    Nudge();
    Until([this] { return TimeLeft() < Frame; }, "the last frame");
    // With the clock at zero the time would end the level and the test would pass without the bomb
    // having any part in it.
    ASSERT_GT(TimeLeft(), 0.0f) << "It has to be the bomb that ends it";
    Things("Bomb").at(0)->SetPosition(Sunken);
    PayToGoOn();
    EXPECT_NEAR(TimeLeft(), 60.0f, 0.1f);
}

TEST_F(PlayedLevel, KilledInItsLastTenSecondsTheOfferIsForSixtyMoreAndStillTellsOfTheBomb)
{
    SmallLevel level;
    // Each case uses up a bomb, and a small level has one of its own.
    level.things.push_back({"Bomb", {2, 0, 12}});
    Begin(level);
    // The limit is strict. With 10.0 seconds left nothing is added; with 9.9 the offer adds sixty,
    // which makes 69.9, and its text changes along with that.
    const std::tuple<float, float, const char*> cases[] = {
        {10.0f, 10.0f, "Boom! That was a bomb.\nPlay on from where you were."},
        {9.9f, 69.9f, "Boom! That was a bomb.\nPlay on with 60 more seconds."}};
    for (const auto& [timeLeft, timeAfter, offer] : cases) {
        // Takes away the difference, so the clock stands at the wanted value whatever the case
        // before has left on it.
        Level().Time().Remove(TimeLeft() - timeLeft);
        Things("Bomb").at(0)->SetPosition(Sunken);
        WaitForView(View::Continue);
        EXPECT_TRUE(Shows(offer));
        PayToGoOn();
        // Tighter than one frame: nobody has steered in this test, so the clock hasn't started to
        // run.
        EXPECT_NEAR(TimeLeft(), timeAfter, 0.01f);
    }
}

TEST_F(PlayedLevel, ThePauseViewBlocksTheInputSoClockAndHoleStandThoughAKeyIsHeld)
{
    Begin();
    host.Press(Key::Left);
    host.Run(0.2f);
    TapHud("Pause");
    WaitForView(View::Paused);
    const float timeLeft = TimeLeft();
    const Vector3 hole = HolePosition();
    host.Run(20.0f);
    EXPECT_EQ(TimeLeft(), timeLeft);
    EXPECT_EQ(HolePosition(), hole);

    Choose(View::Paused, "Resume");
    // Left has been held all along. It takes effect again without a new press, as clock and hole
    // both show.
    EXPECT_GT(ClockAdvanceIn(0.5f), 0.4f);
    EXPECT_LT(HolePosition().x, hole.x - 0.2f);
}

TEST_F(PlayedLevel, AThumbThatIsDownWhenSteeringBeginsSteersFromWhereItLies)
{
    // A finger other than the first, so steering can't depend on a particular touch number.
    constexpr int thumb = 1;
    Engine::Vector2 place = {270, 300};
    // Adds to the same place in every call, so the finger wanders on and is never lifted. Steering
    // has to take its start from wherever it is by then.
    const auto dragUp = [&](float pixels) {
        place.y += pixels;
        host.TouchMove(place, thumb);
        host.Run(0.2f);
    };
    const auto expectToSteerFromHere = [&] {
        host.Run(0.1f);
        const Vector3 hole = HolePosition();
        host.Run(0.5f);
        // Half a second with a resting thumb. If an earlier drag still counted, the hole would set
        // off by itself.
        EXPECT_EQ(HolePosition(), hole) << "It jerked.";
        // A small drag from here has to move the hole straight ahead, with no sideways share left
        // over from earlier.
        dragUp(12.0f);
        EXPECT_GT(HolePosition().z, hole.z + 0.02f);
        EXPECT_NEAR(HolePosition().x, hole.x, 0.01f);
    };

    Open();
    Choose(View::Main, "Play");
    Choose(View::PreGame, "Start");
    WaitForView(View::Cover);
    // The finger is put down once the controller exists but before the level can be played, while
    // the cover hides it. Play would go past this moment.
    Until([] { return static_cast<bool>(Engine::Scene::FindAny<JoystickController>()); }, "the level");
    host.TouchDown(place, thumb);
    dragUp(40.0f);
    WaitUntilPlayable();
    expectToSteerFromHere();

    const struct {
        const char* view;
        std::function<void()> open;
        const char* wayBack;
    } views[] = {
        {View::Paused, [this] { Get<Client::ILevelPause>()->RequestPause(); }, "Resume"},
        {View::Continue, [this] { Level().Time().Clear(); }, "Buy"},
    };
    for (const auto& [view, open, wayBack] : views) {
        SCOPED_TRACE(view);
        open();
        WaitForView(view);
        // Moves the thumb under the open view. These 40 pixels mustn't turn into steering when
        // play goes on.
        dragUp(40.0f);
        Choose(view, wayBack);
        WaitUntilPlayable();
        expectToSteerFromHere();
    }
}

TEST_F(PlayedLevel, AfterAPauseTheInputIsWhatItWasBefore)
{
    Begin();
    // Blocked by someone other than the pause. Resuming has to bring back this state and not
    // simply allow the input.
    Input().BlockJoystickInput();
    TapHud("Pause");
    Choose(View::Paused, "Resume");
    WaitUntilPlayable();
    EXPECT_FALSE(Input().IsJoystickInputAllowed());
}

TEST_F(PlayedLevel, APauseRequestFromBeforeIsClearedWhenItIsSetUp)
{
    Open();
    // Asked for while no level runs. Without the clearing, the pause view would open as soon as
    // the level begins.
    Get<Client::ILevelPause>()->RequestPause();
    Choose(View::Main, "Play");
    Choose(View::PreGame, "Start");
    host.Run(6.0f);
    EXPECT_FALSE(Find(View::Paused));
    EXPECT_TRUE(IsPlayable());
}

TEST_F(PlayedLevel, TimeFreezeHoldsTheClockForTenSecondsOfPlayAndASecondPressCostsNothing)
{
    for (const bool isPressedBeforeTheFirstMove : {false, true}) {
        SCOPED_TRACE(isPressedBeforeTheFirstMove);
        Begin();
        Inventory()->Add("TimeFreeze", 2, "Test");
        // Read after adding, since the second turn starts with whatever the first has left over.
        const int owned = Inventory()->GetAmount("TimeFreeze");
        if (isPressedBeforeTheFirstMove) {
            TapHud("TimeFreeze");
            // Longer than the freeze lasts, but nobody has moved yet, so none of its ten seconds
            // is used up.
            host.Run(12.0f);
            Nudge();
        } else {
            Nudge();
            TapHud("TimeFreeze");
        }
        EXPECT_EQ(ClockAdvanceIn(5.0f), 0.0f);
        TapHud("TimeFreeze");
        EXPECT_EQ(Inventory()->GetAmount("TimeFreeze"), owned - 1);
        EXPECT_EQ(ClockAdvanceIn(4.8f), 0.0f);
        // 5.0 and 4.8 seconds have been frozen. Of these 1.2 the first 0.2 still belong to the
        // freeze, and the clock runs for the remaining 1.0.
        EXPECT_NEAR(ClockAdvanceIn(1.2f), 1.0f, 0.1f);
        Quit();
    }
}

TEST_F(PlayedLevel, ABoosterNeedsHalfASecondOnTheClock)
{
    Begin();
    Inventory()->Add("Magnet", 1, "Test");
    // Leaves 0.4 of the 30 seconds, just too little, so the magnet isn't spent.
    Level().Time().Remove(29.6f);
    TapHud("Magnet");
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 1);
    // Clearing and adding gives exactly 0.5, free of rounding, which is just enough. No frame may
    // run in between, or the time would be up.
    Level().Time().Clear();
    Level().Time().Add(0.5f);
    TapHud("Magnet");
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 0);
}

TEST_F(PlayedLevel, WhileABoosterIsOfferedNeitherClockNorHoleMoves)
{
    Begin();
    Nudge();
    // None is owned, so the tap opens the offer instead of starting a magnet.
    TapHud("Magnet");
    WaitForView(View::Boosters);
    const Vector3 hole = HolePosition();
    // Pressed behind the view and held, so the hole sets off when the purchase closes it.
    host.Press(Key::Left);
    EXPECT_EQ(ClockAdvanceIn(3.0f), 0.0f);
    EXPECT_EQ(HolePosition(), hole);

    Choose(View::Boosters, "Buy");
    EXPECT_GT(ClockAdvanceIn(1.0f), 0.5f);
    EXPECT_LT(HolePosition().x, hole.x - 0.2f);
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 2) << "One of three is running";
}

TEST_F(PlayedLevel, NoBoosterRunsOnBehindAViewOverIt)
{
    SmallLevel level;
    level.applesWanted = 100; // so that the magnet can't win
    Begin(level);
    Nudge();
    for (const char* const id : {"TimeFreeze", "Magnet", "TimedSizeIncrease"}) {
        Inventory()->Add(id, 1, "Test");
        TapHud(id);
    }
    const auto dials = [] {
        std::vector<float> parts;
        for (const auto& button : Engine::Scene::FindAll<Client::Quarlow::Boosters::InGameBoosterButton>())
            parts.push_back(button->progressBar->FillAmount());
        return parts;
    };
    int finished = 0;
    const auto counting = Level().Boosters().BoosterFinished().Subscribe([&](const auto&) { ++finished; });

    // The number that run when the view is open. The offer for the fourth booster comes first with
    // 3 running; buying it there makes 4 for the other two.
    const struct {
        const char* view;
        std::function<void()> open;
        const char* wayBack;
        int running;
    } views[] = {
        {View::Boosters, [this] { TapHud("GoalCompass"); }, "Buy", 3},
        {View::Paused, [this] { TapHud("Pause"); }, "Resume", 4},
        {View::Continue, [this] { TipTheBomb(); }, "Buy", 4},
    };
    for (const auto& [view, open, wayBack, running] : views) {
        SCOPED_TRACE(view);
        open();
        WaitForView(view);
        const std::vector<float> before = dials();
        // Neither nearly empty nor full, so a dial that moved either way behind the view would
        // show in the comparison below.
        EXPECT_EQ(std::ranges::count_if(before, [](float part) { return part > 0.3f && part < 1.0f; }), running);
        const Vector3 place = HolePosition() + Vector3{0.0f, 0.0f, 2.0f};
        // A new apple each time, close to the hole, since a magnet that kept pulling would have it
        // out of its place within these seconds.
        const auto& apple = Level().World().CreateElement("Apple", place, {});
        // Longer than the ten seconds of play that are enough for all four to finish at the end,
        // so a booster running on here would be over.
        host.Run(12.0f);
        EXPECT_EQ(dials(), before);
        EXPECT_LT(Distance(apple.GetTransform().Position(), place), 0.1f) << "The magnet pulls";
        EXPECT_EQ(finished, 0);
        Choose(view, wayBack);
        WaitUntilPlayable();
    }
    host.Run(10.0f);
    // All four finish after the views, which shows that they had been held and not stopped.
    EXPECT_EQ(finished, 4);
}

TEST_F(PlayedLevel, KilledWithTheRefillOfferOpenThenContinuedTheClockRuns)
{
    Begin();
    TipTheBomb();
    // The bomb is already tipping, so the level ends while this offer is open. The end has to
    // close the offer and also lift its hold on clock and input, or nothing would move after
    // paying.
    TapHud("TimeFreeze");
    ASSERT_TRUE(Find(View::Boosters));
    WaitForView(View::Continue);
    EXPECT_FALSE(Find(View::Boosters));
    PayToGoOn();
    EXPECT_NEAR(ClockAdvanceIn(2.0f), 2.0f, 2 * Frame);
    EXPECT_TRUE(Input().IsJoystickInputAllowed());
}

TEST_F(PlayedLevel, SwallowingGrowingBoostersAndWinningAreHeard)
{
    SmallLevel level{.applesWanted = 12, .things = {}};
    // A row straight ahead of the hole from z 5.5 in steps of 0.7, the last at 5.5 + 0.7 * 11 =
    // 13.2, so one upward drag takes them all and the hole grows on the way.
    for (int i = 0; i < level.applesWanted; ++i)
        level.things.push_back({"Apple", {6, 0, 5.5f + 0.7f * static_cast<float>(i)}});
    Begin(level);
    Inventory()->Add("TimeFreeze", 1, "Test");
    // Drops what the menus and the start have played, so a sound found below comes from play.
    heard.clear();

    TapHud("TimeFreeze");
    host.TouchDown({270, 400});
    host.Step();
    host.TouchMove({270, 425});
    WaitForView(View::Completed);
    EXPECT_THAT(heard, testing::Contains(testing::StartsWith("Pluck")));
    // Other sounds may lie between these, and their order isn't checked.
    EXPECT_THAT(heard, IsSupersetOf({"SizeLabel", "TimeFreeze", "Win"}));
}

TEST_F(PlayedLevel, ItsMusicStartsWithTheAttemptStopsForTheOfferAndResumesWhenThatIsPaid)
{
    Open();
    // A second in the menu first, so that level music starting too early would be heard.
    host.Run(1.0f);
    EXPECT_FALSE(IsLevelMusicOn());
    Play();
    EXPECT_TRUE(IsLevelMusicOn());

    TipTheBomb();
    WaitForView(View::Continue);
    EXPECT_THAT(heard, IsSupersetOf({"Bomb", "Lose"}));
    // Gives music that was only delayed or fading back in the time to show up behind the offer.
    host.Run(2.0f);
    EXPECT_FALSE(IsLevelMusicOn());

    PayToGoOn();
    host.Run(0.5f);
    EXPECT_TRUE(IsLevelMusicOn());
}

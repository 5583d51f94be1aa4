/*
 * Runs levels with their HUD and checks what the player sees of goals, score, clock, boosters,
 * compass arrows and buttons. Most tests share a fixture that starts one level and stocks four
 * boosters; they change the level, let the host run for a set time, and read back texts, fill
 * amounts and screen rectangles. The level's own values change at once while the HUD follows after
 * a flight or an animation, so many checks are made at a chosen moment between the two. The tests
 * at the end start other levels, or need nothing but a bare host.
 */
#include "assets/objects/IPersistentObjectPool.h"
#include "economy/inventory/IInventory.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/device/Screen.h"
#include "engine/physics/Body.h"
#include "engine/render/Camera.h"
#include "engine/render/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IGoalDirectionBooster.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/ILevelPause.h"
#include "level/steering/ILevelCameras.h"
#include "level/steering/JoystickController.h"
#include "level/world/HoleObjectsDatabase.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/LevelTime.h"
#include "meta/hud/InGameBoosterButton.h"
#include "meta/hud/ViewBooster.h"
#include "meta/hud/internal/CollectionScore.h"
#include "meta/hud/internal/CollectionScoreAnimator.h"
#include "meta/hud/internal/DirectionBoosterArrowDisplayer.h"
#include "meta/hud/internal/GoalObjectUI.h"
#include "meta/hud/internal/TimeBoosterCollectionAnimator.h"
#include "meta/hud/internal/VisualTimer.h"
#include "tests/meta/hud/LevelWithHud.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Client::Quarlow;
using Client::VisualTimer;
using Client::Quarlow::Boosters::InGameBoosterButton;
using Engine::Handle;
using Engine::Rect;
using Engine::SceneObject;
using Engine::Screen;
using Engine::Vector2;
using Engine::Vector3;
using testing::ElementsAre;

namespace {

/// The texts that are switched on below the object.
std::vector<std::string> Texts(const SceneObject& object)
{
    std::vector<std::string> texts;
    // The search passes over inactive labels unless it is told to take all, so an empty result
    // means that no text is showing.
    for (const auto& label : object.FindAllBelow<Engine::TextLabel>())
        texts.push_back(label->Text());
    return texts;
}

/// In pixels.
Rect OnScreen(const SceneObject& object)
{
    // Corners 0 and 2 lie diagonally opposite, which is enough for a rectangle that is not
    // rotated. The cast throws if the object's transform is not a UiRect.
    const auto corners = dynamic_cast<const Engine::UiRect&>(object.GetTransform()).WorldCorners();
    const Vector3 min = LevelWithHud::Hud().cam->WorldToScreen(corners[0]);
    const Vector3 max = LevelWithHud::Hud().cam->WorldToScreen(corners[2]);
    return Rect::FromMinMax({min.x, min.y}, {max.x, max.y});
}

/// A level in which all boosters are unlocked.
struct Hud : testing::Test, LevelWithHud {
    Hud()
        : LevelWithHud("10-Carnival")
    {
        Progression()->SetNextLevelToPlay(100);
        // Two of each let a test use one and still have one left: after the first TimeFreeze its
        // button shows 1, and a second tap can start it again.
        for (const char* const booster : {"TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"})
            Hold(booster, 2);
    }
    static InGameBoosterButton& Booster(const std::string& id)
    {
        return *Part("Boosters/" + id).Find<InGameBoosterButton>();
    }
    static VisualTimer& Clock() { return *Part("Top/Clock").Find<VisualTimer>(); }
    static std::vector<Handle<GoalObjectUI>> Goals() { return Part("Top/Goals").FindAllBelow<GoalObjectUI>(); }
    // The base's Hud() has to be named in full, because inside this struct and the tests made from
    // it Hud means the struct itself.
    static bool IsAnimating() { return LevelWithHud::Hud().GetGoalCollectionAnimator().IsAnimating(); }
    static std::string ClockText() { return Clock().timerText->Text(); }
    /// How much of its groove the clock's bar fills.
    static float BarShare()
    {
        // Measured from the groove's left edge to the bar's right edge on the screen, so a bar
        // that sticks out of its groove gives more than 1, for example 1.5 when half as much time
        // again is left.
        const Rect groove = OnScreen(*Clock().timerBar->GetSceneObject().Parent());
        return (OnScreen(Clock().timerBar->GetSceneObject()).XMax() - groove.XMin()) / groove.width;
    }

    /// As if its item had been swallowed.
    void RunBooster(const std::string& id) const
    {
        // The test's reference owns nothing: the level outlives the run.
        const std::shared_ptr<KorvaneModules::Quarlow::ILevelPlayServices> level(&Level(), [](auto*) { });
        // A failed assertion leaves only this helper, not the test that called it; the test goes
        // on and is marked as failed.
        ASSERT_TRUE(Level().Boosters().TryRunBooster(id, level));
    }
    void AddScore(int score) const
    {
        // Goes straight to the growth system without collecting an element, so a test can choose
        // any score, even 0.
        Level().World().GetSystem<Client::CollectionHoleSizeIncreaser>()->AddScore(score);
    }
};

/// A compass that has found what the test tells it.
struct ToldCompass : IGoalDirectionBooster {
    float Duration() const override { return 1.0f; }
    bool HasObjectFocus() const override { return !found.empty(); }
    // Hands out the list itself, not a copy: what a test changes in found is what the next reader
    // of the focus objects gets.
    const std::vector<Handle<SceneObject>>& FocusObjects() const override { return found; }

    void Find(Vector3 position)
    {
        SceneObject& thing = Engine::Scene::Create("Thing");
        thing.GetTransform().SetPosition(position);
        found.emplace_back(thing);
    }

    std::vector<Handle<SceneObject>> found;
};

} // namespace

// The goal counts an item when it is collected, the icon only when the item's flight has landed.
// The test therefore looks at the icon before the first landing, between the first and the second,
// and after the last.
TEST_F(Hud, AGoalCountsDownAsItsItemsLandOneAfterAnotherThenTicksAndLeavesTheRow)
{
    const Engine::Ref<LevelGoal> goal = Level().LevelGoals().Goals().front();
    const Handle<GoalObjectUI> icon = Goals().front();
    ASSERT_EQ(Goals().size(), Level().LevelGoals().Goals().size());
    // With more than two to collect, the first two items cannot complete the goal.
    ASSERT_GT(goal->Total(), 2);

    Collect(goal->Id(), 2);
    EXPECT_TRUE(IsAnimating());
    host.Run(0.3f);
    EXPECT_THAT(Texts(icon->GetSceneObject()), ElementsAre(std::to_string(goal->Total())));
    ASSERT_TRUE(host.RunUntil([&] { return icon->AmountDisplayed() != goal->Total(); }, 1.0f));
    EXPECT_THAT(Texts(icon->GetSceneObject()), ElementsAre(std::to_string(goal->Total() - 1)));
    EXPECT_TRUE(IsAnimating());
    const Handle<SceneObject> tick = icon->GetSceneObject().FindDescendant("Count/Tick");
    EXPECT_FALSE(tick->IsActive());
    host.Run(0.1f);
    EXPECT_EQ(heard->Count("GoalObjectLanded"), 2);

    // Amount() is what is still missing of this goal, so collecting that many completes it.
    Collect(goal->Id(), goal->Amount());
    ASSERT_TRUE(host.RunUntil([] { return !IsAnimating(); }, 2.0f));
    host.Step();
    EXPECT_TRUE(tick->IsActive());
    EXPECT_THAT(Texts(icon->GetSceneObject()), ElementsAre());
    EXPECT_EQ(heard->Count("GoalCompleted"), 1);
    // Only the icon's own picture is left; the copies that flew are gone or switched off.
    EXPECT_THAT(icon->GetSceneObject().FindAllBelow<Engine::TextureImage>(), ElementsAre(icon->icon));

    host.Run(1.0f);
    EXPECT_FALSE(icon);
    ASSERT_EQ(Goals().size(), Level().LevelGoals().Goals().size() - 1);
    // The row has closed the gap and is centred again: the space to the left of the first icon
    // equals that to the right of the last. On a screen 540 wide, a row from 100 to 440 leaves 100
    // on both sides.
    const float left = OnScreen(Goals().front()->GetSceneObject()).XMin();
    EXPECT_NEAR(left, static_cast<float>(Screen::Width()) - OnScreen(Goals().back()->GetSceneObject()).XMax(), 1.0f);
}

// Three items in three successive frames must give three copies in the air. When the first lands
// the icon goes down by one, not by three.
TEST_F(Hud, ItemsThatFollowEachOtherFrameByFrameEachFlyAndLandByThemselves)
{
    const Engine::Ref<LevelGoal> goal = Level().LevelGoals().Goals().front();
    const Handle<GoalObjectUI> icon = Goals().front();
    ASSERT_GT(goal->Total(), 3);
    for (int item = 0; item < 3; ++item) {
        Collect(goal->Id(), 1);
        host.Step();
    }
    host.Run(0.2f);
    EXPECT_EQ(icon->flightsParent->GetSceneObject().FindAllBelow<Engine::TextureImage>().size(), 3u);
    ASSERT_TRUE(host.RunUntil([&] { return icon->AmountDisplayed() != goal->Total(); }, 1.0f));
    EXPECT_EQ(icon->AmountDisplayed(), goal->Total() - 1);
}

TEST_F(Hud, AFlightWhoseCopyIsGoneCountsAsLanded)
{
    const Engine::Ref<LevelGoal> goal = Level().LevelGoals().Goals().front();
    const Handle<GoalObjectUI> icon = Goals().front();
    Collect(goal->Id(), 1);
    host.Run(0.2f);
    const auto pictures = icon->GetSceneObject().FindAllBelow<Engine::TextureImage>();
    // One is the icon's own picture and the other the copy in flight, which comes last.
    ASSERT_EQ(pictures.size(), 2u);
    EXPECT_EQ(pictures.back()->texture, LevelWithHud::Hud().CachedGoalIcons().At(goal->Id()));
    Engine::Scene::Destroy(pictures.back()->GetSceneObject());
    // Without its copy the flight cannot reach the icon, yet the animator has to come to rest and
    // the count has to go down, or whatever waits for the last landing would wait for ever.
    ASSERT_TRUE(host.RunUntil([] { return !IsAnimating(); }, 1.0f));
    EXPECT_EQ(icon->AmountDisplayed(), goal->Total() - 1);

    Collect(goal->Id(), 6); // some under way and some still waiting when the icon goes
    host.Run(0.15f);
    Engine::Scene::Destroy(icon->GetSceneObject());
    EXPECT_TRUE(host.RunUntil([] { return !IsAnimating(); }, 1.0f));
}

// The payment of coins is taken as the sign of the win. At that moment each icon must already show
// 0, so the win cannot have come before the last landing.
TEST_F(Hud, TheWinWaitsForTheLastItemToLand)
{
    for (const auto& goal : Level().LevelGoals().Goals())
        Collect(goal->Id(), goal->Amount());
    const int coins = Coins();
    ASSERT_TRUE(host.RunUntil([&] { return Coins() != coins; }, 3.0f));
    // By now the top of the HUD is switched off, so the icons are found only by a search that
    // includes inactive objects. The check for an empty list keeps the loop below from passing
    // without having compared anything.
    const auto icons = Part("Top/Goals").FindAllBelow<GoalObjectUI>(Engine::Search::All);
    EXPECT_FALSE(icons.empty());
    for (const auto& icon : icons)
        EXPECT_EQ(icon->AmountDisplayed(), 0);
    EXPECT_FALSE(Part("Top").IsActiveInScene());
}

TEST_F(Hud, PointsRiseAndFillTheGrowthBar)
{
    const auto fill = Part("Top/Growth/Fill").Find<Engine::Image>();
    EXPECT_EQ(fill->FillAmount(), 0.0f);
    Collect("Apple", 1);
    host.Run(0.3f);
    EXPECT_THAT(Texts(Part("Scores")), ElementsAre(testing::StartsWith("+")));
    EXPECT_GT(fill->FillAmount(), 0.0f);
    // The bar has to show exactly the level's own progress towards the next size, not a value of
    // its own.
    EXPECT_EQ(fill->FillAmount(), Level().HoleSizeProgression().NormalizedProgressionTowardsNextLevel());

    // Growing by 2 from the first size gives size 3. Growing by 100 goes past the largest, where
    // the label says Max and the bar stays full.
    Level().HoleSizeProgression().InstantGrowth(2);
    host.Run(1.0f);
    EXPECT_THAT(Texts(Part("Scores")), ElementsAre());
    EXPECT_EQ(TextOf("Top/Growth/Label"), "Size 3");

    Level().HoleSizeProgression().InstantGrowth(100);
    host.Run(1.0f);
    EXPECT_EQ(TextOf("Top/Growth/Label"), "Max");
    EXPECT_EQ(fill->FillAmount(), 1.0f);
}

// A score of 0 gets a pop-up too, and the font grows with the score: that of 25 is more than twice
// that of 0.
TEST_F(Hud, EachScoreHasAPopUpOfItsSizeAndOnlyAnAvalancheIsAddedUp)
{
    AddScore(0);
    AddScore(25);
    host.Run(0.1f);
    ASSERT_THAT(Texts(Part("Scores")), ElementsAre("+0", "+25"));
    const auto popUps = Part("Scores").FindAllBelow<CollectionScore>();
    EXPECT_GT(popUps[1]->label->fontSize, 2.0f * popUps[0]->label->fontSize);
    // Lets the first two pop-ups finish, so that they take no place away from the avalanche.
    host.Run(0.5f);

    // Forty scores within one frame meet a limit of 24 pop-ups: 23 show +1 each, and the last
    // gathers the other 17, so that nothing is lost (23 + 17 = 40).
    for (int i = 0; i < 40; ++i)
        AddScore(1);
    host.Run(0.1f);
    const std::vector<std::string> avalanche = Texts(Part("Scores"));
    EXPECT_THAT(avalanche, testing::Contains("+1").Times(23));
    EXPECT_THAT(avalanche, testing::Contains("+17").Times(1));
    // A score on each of 90 frames has to reuse pop-ups that have finished instead of adding new
    // ones.
    for (int frame = 0; frame < 90; ++frame) {
        AddScore(1);
        host.Step();
    }
    EXPECT_LE(Part("Scores").Children().size(), 24u); // idle ones too
}

TEST_F(Hud, TheClocksBarRunsOutThroughItsColours)
{
    // Columns are the part of the total time that is left, the index of the expected sprite and
    // the expected length of the bar. The first change of colour lies somewhere between 0.6 and
    // 0.4, the second between 0.4 and 0.1. With 1.5 the bar is longer than its groove and keeps
    // the first sprite.
    const struct {
        float partLeft;
        size_t sprite;
        float share;
    } cases[] = {{1.5f, 0, 1.5f}, {0.6f, 0, 0.6f}, {0.4f, 1, 0.4f}, {0.1f, 2, 0.1f}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.partLeft);
        Level().Time().Add(1000.0f);
        SetTimeLeft(Level().Time().TotalTimeInSeconds() * one.partLeft);
        host.Step();
        EXPECT_EQ(Clock().timerBarImage->GetSprite(), Clock().timerBarSprites[one.sprite].sprite);
        EXPECT_NEAR(BarShare(), one.share, 0.01f);
    }
}

// The clock rounds down, so 65.9 seconds read 01:05. From 10.5 seconds, 0.4 later 10.1 are left
// and no warning has come; 3 seconds after that 7.1 are left, and the marks of 10, 9 and 8 have
// each given one sound.
TEST_F(Hud, TheClockWarnsOnceASecondThroughTheLastTenAndCalmsDownWhenTimeIsAdded)
{
    SetTimeLeft(65.9f);
    host.Step();
    EXPECT_THAT(Texts(Part("Top/Clock")), ElementsAre("01:05"));

    Nudge();
    SetTimeLeft(10.5f);
    host.Run(0.4f);
    EXPECT_FALSE(Clock().warningOverlay->IsActive());
    EXPECT_EQ(heard->Count("ClockWarning"), 0);
    host.Run(3.0f);
    EXPECT_TRUE(Clock().warningOverlay->IsActive());
    EXPECT_EQ(heard->Count("ClockWarning"), 3);

    // 7.1 and 10 make 17.1 seconds, which is above the last ten, so the overlay has to go at the
    // next step.
    Level().Time().Add(10.0f);
    host.Step();
    EXPECT_EQ(ClockText(), "00:17");
    EXPECT_FALSE(Clock().warningOverlay->IsActive());

    // Time below zero is shown as 00:00, never with a minus sign.
    SetTimeLeft(-2.0f);
    host.Run(1.5f);
    EXPECT_EQ(ClockText(), "00:00");
}

// Nobody has moved, so the time stands still and the sums are exact: 30.5 + 10 + 30 = 70.5. While
// two flights are under way the clock holds back 10 for each and shows 50.5 as 00:50, then goes to
// 01:00 and 01:10 as they land.
TEST_F(Hud, TheClockShowsWonTimeOnlyWhenItLands)
{
    SetTimeLeft(30.5f);
    RunBooster("ObjectTimerIncreaser");
    host.Run(0.2f);
    RunBooster("TimeIncrease"); // gives 30, and holds back 10 like any other
    RunBooster("ObjectScoreIncreaser");
    host.Run(0.4f);
    EXPECT_EQ(Level().Time().TimeLeftInSeconds(), 70.5f);
    // Three boosters have run but only two pictures fly: the one that increases the score adds no
    // time.
    EXPECT_EQ(Part("Top/TimeLanding").FindAllBelow<Engine::Image>().size(), 2u);

    std::vector<std::string> shown = {ClockText()};
    float largest = 1.0f;
    for (int frame = 0; frame < 90; ++frame) {
        host.Step();
        if (ClockText() != shown.back())
            shown.push_back(ClockText());
        // The clock swells when time lands; the largest scale on the way is kept, because at the
        // end it has to be back at exactly 1.
        largest = std::max(largest, Clock().GetTransform().LocalScale().x);
    }
    EXPECT_THAT(shown, ElementsAre("00:50", "01:00", "01:10"));
    EXPECT_GT(largest, 1.1f);
    EXPECT_EQ(Clock().GetTransform().LocalScale(), Vector3::One);
    EXPECT_TRUE(Part("Top/TimeLanding").FindAllBelow<Engine::Image>().empty());
}

// The level has 4.5 seconds while 10 are still held back, which would make -5.5, so the clock
// shows 00:00. Once the flying label is destroyed its 10 seconds count as landed and the clock
// shows the 4.5 as 00:04.
TEST_F(Hud, TheClockNeverGoesBelowZeroWhileTimeFliesAndALabelThatIsGoneCountsAsLanded)
{
    RunBooster("ObjectTimerIncreaser");
    SetTimeLeft(4.5f);
    host.Run(0.5f);
    EXPECT_EQ(ClockText(), "00:00");
    Engine::Scene::Destroy(Part("Top/TimeLanding").FindBelow<Engine::Image>()->GetSceneObject());
    host.Run(1.0f);
    EXPECT_EQ(ClockText(), "00:04");
}

TEST_F(Hud, EachTierOfTheWinStreakLetsTimeFlyLonger)
{
    Client::TimeBoosterCollectionAnimator& animator = *LevelWithHud::Hud().timeBoosterCollectionAnimator;
    // The last argument is the tier. With 3 the time lands later than 0.3 but no later than 0.5
    // seconds after the delay and the duration that the animator has for itself.
    animator.Initialize(Level().Boosters(),
        *Get<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache>(), Level().Time(), 3);
    SetTimeLeft(30.5f);
    RunBooster("ObjectTimerIncreaser");
    host.Run(animator.initialDelay + animator.animationDuration + 0.3f);
    EXPECT_EQ(ClockText(), "00:30");
    host.Run(0.2f);
    EXPECT_EQ(ClockText(), "00:40");
}

TEST_F(Hud, ALevelWithoutALimitHasNoClock)
{
    const KorvaneModules::Quarlow::LevelTime endless(true, 0.0f);
    Clock().Initialize(endless);
    EXPECT_FALSE(Part("Top/Clock").IsActive());
    // The endless time is a local of this test, so the clock is given the level's own time again
    // before that local ends.
    Clock().Initialize(Level().Time());
}

// The freeze lasts 10 seconds but starts to count only with the first move: 12 seconds after the
// tap the dial is still full, and 5 seconds after the nudge it is half empty.
TEST_F(Hud, FrozenTimeHasItsFrostItsBarAndItsClockWhileTheButtonsDialEmpties)
{
    const SceneObject& frost = LevelWithHud::Hud().timerFreezeEffect->GetSceneObject();
    // Frost, overlay, clock face and bar sprite are looked at together, so a check for all true or
    // all false also catches a single one that is out of step.
    const auto looksFrozen = [&] {
        return std::vector{frost.IsActiveInScene(), Clock().frozenOverlay->IsActive(), Clock().frozenClock->IsActive(),
            Clock().timerBarImage->GetSprite() == Clock().frozenTimerSprite};
    };
    EXPECT_EQ(Booster("TimeFreeze").progressBar->FillAmount(), 0.0f);
    host.Tap(Part("Boosters/TimeFreeze"));
    host.Run(12.0f);
    EXPECT_THAT(looksFrozen(), testing::Each(true));
    EXPECT_EQ(Booster("TimeFreeze").progressBar->FillAmount(), 1.0f) << "It begins with the first move";
    Nudge();
    host.Run(5.0f);
    EXPECT_THAT(looksFrozen(), testing::Each(true));
    EXPECT_EQ(frost.Find<Engine::Fade>()->alpha, 1.0f);
    EXPECT_NEAR(Booster("TimeFreeze").progressBar->FillAmount(), 0.5f, 0.02f);
    EXPECT_THAT(Texts(Part("Boosters/TimeFreeze")), ElementsAre("1"));

    host.Run(5.2f); // The booster is over, its frost not yet: a second one takes it over.
    EXPECT_EQ(Booster("TimeFreeze").progressBar->FillAmount(), 0.0f);
    host.Tap(Part("Boosters/TimeFreeze"));
    host.Run(2.0f);
    EXPECT_THAT(looksFrozen(), testing::Each(true));
    // Two seconds of the second freeze have gone, which leaves 0.8 of 10. The first one's frost,
    // on its way out when the second began, must not switch off what the second needs.
    EXPECT_NEAR(Booster("TimeFreeze").progressBar->FillAmount(), 0.8f, 0.02f);

    host.Run(9.0f);
    EXPECT_THAT(looksFrozen(), testing::Each(false));
}

// Each booster has run for 2 of its 10 seconds when the pause begins. Twelve seconds of pause
// would outlast the remaining 8, so finding 0.8 afterwards shows that the time in the pause was
// not counted.
TEST_F(Hud, AllThatABoosterShowsRestsWithItUnderThePauseView)
{
    constexpr std::array ids = {"TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"};
    Nudge();
    for (const std::string id : ids)
        host.Tap(Part("Boosters/" + id));
    host.Run(2.0f);
    host.Tap(Part("Top/Pause"));
    host.Run(12.0f);
    EXPECT_FALSE(Part("Arrows").FindAllBelow<Engine::Image>().empty());
    EXPECT_TRUE(LevelWithHud::Hud().timerFreezeEffect->GetSceneObject().IsActiveInScene());
    Tap("Resume");
    for (const char* const id : ids)
        EXPECT_NEAR(Booster(id).progressBar->FillAmount(), 0.8f, 0.03f) << id;
}

// The button goes by what can be used now: a number while there is stock, Free during unlimited
// time or with a free token, and the plus only when there is none of these.
TEST_F(Hud, ABoostersButtonShowsWhatThePlayerHasOfIt)
{
    const SceneObject& button = Part("Boosters/Magnet");
    const Handle<SceneObject> plus = Booster("Magnet").outOfStockPivot;
    EXPECT_THAT(Texts(button), ElementsAre("2"));
    EXPECT_FALSE(plus->IsActive());

    Hold("Magnet", 0);
    EXPECT_THAT(Texts(button), ElementsAre());
    EXPECT_TRUE(plus->IsActive());

    Inventory()->AddUnlimitedSeconds("Magnet", 2, "Test");
    EXPECT_THAT(Texts(button), ElementsAre("Free"));
    // The 2 unlimited seconds are over after 4, and with a stock of 0 the plus comes back.
    host.Run(4.0f);
    EXPECT_TRUE(plus->IsActive());

    Inventory()->AddFreeTokens("Magnet", 1, "Test");
    EXPECT_THAT(Texts(button), ElementsAre("Free"));
    EXPECT_FALSE(plus->IsActive());
}

TEST_F(Hud, CompassArrowsPointFromTheMiddleTowardsTheNearestGoalsAndStayOnTheScreen)
{
    host.Tap(Part("Boosters/GoalCompass"));
    host.Run(1.0f);
    const auto& targets =
        dynamic_cast<IGoalDirectionBooster&>(Level().Boosters().GetBooster("GoalCompass")).FocusObjects();
    const auto arrows = Part("Arrows").FindAllBelow<Engine::Image>();
    ASSERT_EQ(arrows.size(), 8u);
    const Rect boundary = OnScreen(Part("Arrows"));
    // Arrow i belongs to target i. The target is projected by the world's camera and the arrow by
    // the HUD's, so that both are compared in screen pixels.
    for (size_t i = 0; i < arrows.size(); ++i) {
        const Vector3 target = Level().Cameras().WorldCamera()->WorldToScreen(targets[i]->GetTransform().Position());
        const Vector3 tip = LevelWithHud::Hud().cam->WorldToScreen(arrows[i]->GetTransform().Position());
        const Vector3 heading = arrows[i]->GetTransform().Right();
        const Vector2 way = (Vector2{target.x, target.y} - boundary.Center()).Normalized();
        // A dot product above 0.999 allows an angle of about 2.5 degrees. It is checked for where
        // the arrow points and for where it sits as seen from the middle.
        EXPECT_GT(Dot(way, Vector2{heading.x, heading.y}), 0.999f);
        EXPECT_GT(Dot(way, (Vector2{tip.x, tip.y} - boundary.Center()).Normalized()), 0.999f);
        EXPECT_TRUE(Screen::SafeArea().Contains({tip.x, tip.y}));
    }

    // With the second before, 10.2 seconds have gone, just more than the compass lasts.
    host.Run(9.2f);
    EXPECT_TRUE(Part("Arrows").FindAllBelow<Engine::Image>().empty());
}

TEST_F(Hud, CompassArrowsPopUpHoldToTheEdgeAndFollowTheirPlaceInTheList)
{
    // The displayer is run directly with a compass whose list the test controls. Targets 500 away
    // from the camera to the front, back and right put their arrows at the top, bottom and right
    // edges of the boundary, whose middle is the origin of the arrows' positions.
    Client::DirectionBoosterArrowDisplayer& displayer = *LevelWithHud::Hud().directionBoosterArrowDisplayer;
    const auto& arrows = displayer.directionArrows;
    const auto shown = [] { return Part("Arrows").FindAllBelow<Engine::Image>().size(); };
    const Vector3 eye = Level().Cameras().WorldCamera()->GetTransform().Position();
    const Vector2 half = displayer.arrowBoundary->Size() * 0.5f;
    ToldCompass compass;
    compass.Find({eye.x, 0.0f, eye.z + 500.0f});
    compass.Find({eye.x, 0.0f, eye.z - 500.0f}); // behind the camera
    compass.Find({eye.x + 500.0f, 0.0f, eye.z});
    const Fibers::Fiber fiber(displayer.VisualizeGoalDirection(&compass));
    // The arrows begin small and have grown to full size 0.4 seconds later.
    EXPECT_LT(arrows[0]->LocalScale().x, 0.5f);

    compass.Find({eye.x, 0.0f, eye.z}); // too late for an arrow
    host.Run(0.4f);
    EXPECT_EQ(shown(), 3u);
    EXPECT_EQ(arrows[0]->LocalScale(), Vector3::One);
    EXPECT_LT(Distance(arrows[0]->LocalPosition(), Vector3{0.0f, half.y, 0.0f}), 1.0f);
    EXPECT_LT(Distance(arrows[1]->LocalPosition(), Vector3{0.0f, -half.y, 0.0f}), 1.0f);
    EXPECT_NEAR(arrows[2]->LocalPosition().x, half.x, 1.0f);

    compass.found[0]->GetTransform().SetPosition({eye.x, -0.6f, eye.z});
    // Cuts the list to two entries, which takes away the third arrow. The first target has been
    // moved to a height of -0.6 and loses its arrow as well, so only arrow 1 is left, still tied
    // to the second entry.
    compass.found.resize(2);
    host.Step();
    EXPECT_EQ(shown(), 1u);
    EXPECT_TRUE(arrows[1]->GetSceneObject().IsActive());

    // What the hole touches needs no arrow, however high it lies.
    const KorvaneModules::Quarlow::IHole& hole = Level().Hole();
    // Distances are in hole sizes along the ground: 0.45 is within half a size of the middle and
    // 0.55 is outside it. The height of 2 makes no difference to either.
    for (const auto& [distance, isShown] : {std::pair{0.45f, 0u}, {0.55f, 1u}}) {
        compass.found[1]->GetTransform().SetPosition(
            hole.WorldPosition() + Vector3{0.0f, 2.0f, -distance * hole.Size()});
        host.Step();
        EXPECT_EQ(shown(), isShown) << distance;
    }

    // Of two that lie together the nearer one has it.
    compass.found[0]->GetTransform().SetPosition(compass.found[1]->GetTransform().Position());
    // Both targets now have the same position, and the arrow that stays is that of the earlier
    // entry, index 0.
    host.Step();
    EXPECT_EQ(shown(), 1u);
    EXPECT_TRUE(arrows[0]->GetSceneObject().IsActive());
}

// Teleporter is passed on to nobody, and Magnet is left out because its button cannot be clicked.
// The other buttons report in the order in which they are tapped, and PermanentSizeIncrease is
// reported although no button stands for it.
TEST_F(Hud, OnlyAClickableButtonOfAKnownBoosterIsReported)
{
    std::vector<std::string> reported;
    const auto clicked =
        LevelWithHud::Hud().BoosterButtonClicked().Subscribe([&](const std::string& id) { reported.push_back(id); });
    LevelWithHud::Hud().OnBoosterButtonClicked("Teleporter");
    Booster("Magnet").SetClickable(false);
    for (const auto& button : LevelWithHud::Hud().boosterButtons)
        host.Tap(button->GetSceneObject());
    LevelWithHud::Hud().OnBoosterButtonClicked("PermanentSizeIncrease"); // It has no button in the game's own view.
    EXPECT_THAT(reported, ElementsAre("TimeFreeze", "TimedSizeIncrease", "GoalCompass", "PermanentSizeIncrease"));
}

// Buttons and joystick are blocked separately. With both blocked a tap leaves the stock at 2; with
// the joystick alone blocked the same tap uses one.
TEST_F(Hud, BlockedButtonsStayBlockedWhateverTheJoystickDoes)
{
    IInput& input = LevelWithHud::Hud().Input();
    input.BlockInput();
    input.BlockJoystickInput();
    host.Tap(Part("Boosters/Magnet"));
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 2);

    input.AllowInput();
    input.BlockJoystickInput();
    host.Tap(Part("Boosters/Magnet"));
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 1);
}

TEST_F(Hud, AFingerOnAButtonThatWasBlockedDoesNotSteer)
{
    IInput& input = LevelWithHud::Hud().Input();
    // In both rounds the finger goes down while input is blocked and moves 40 pixels after it is
    // allowed again. Only the finger that began beside the buttons may steer; one that began on a
    // button belongs to that button even though the button did not react.
    for (const bool isOnButton : {true, false}) {
        input.BlockInput();
        const Engine::Vector2 place =
            isOnButton ? OnScreen(Part("Boosters/Magnet")).Center() : Engine::Vector2{270.0f, 500.0f};
        host.TouchDown(place);
        host.Step();
        input.AllowInput();
        host.TouchMove(place + Engine::Vector2{0.0f, 40.0f});
        host.Step();
        EXPECT_EQ(LevelWithHud::Hud().joystickController->HasActiveTouch(), !isOnButton);
        // Ends the touch, so that the next round and the tap at the end begin without a finger
        // down.
        host.TouchUp({});
        host.Step();
    }
    host.Tap(Part("Boosters/Magnet"));
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 1) << "The buttons work again.";
}

TEST_F(Hud, StaysInTheSafeAreaOfAnyScreen)
{
    const struct {
        int width, height, notch;
    } screens[] = {{540, 1168, 0}, {540, 1168, 90}, {360, 1168, 40}, {876, 1168, 0}, {1920, 1080, 0}};
    for (const auto& screen : screens) {
        Screen::SetSize(screen.width, screen.height);
        Screen::SetNotch(screen.notch);
        // One step lets the layout follow the new size and notch before anything is measured.
        host.Step();
        for (const char* const path :
            {"Top/Growth", "Top/Clock", "Top/Pause", "Top/Goals", "Boosters/TimeFreeze", "Boosters/GoalCompass"}) {
            SCOPED_TRACE(fmt::format("{} at {}x{}, notch {}", path, screen.width, screen.height, screen.notch));
            // The lower and the upper corner are enough: if both lie in the safe area, which is a
            // rectangle too, so does all between them.
            EXPECT_TRUE(Screen::SafeArea().Contains(OnScreen(Part(path)).Min()));
            EXPECT_TRUE(Screen::SafeArea().Contains(OnScreen(Part(path)).Max()));
        }
    }
}

// Nobody touches the level for a second, so no rectangle may change. The two lists are also
// compared in length, which would show one that was added or removed.
TEST_F(Hud, MovesNothingWhileNothingHappens)
{
    const auto revisions = [] {
        std::vector<uint32_t> all;
        for (const auto& rect : LevelWithHud::Hud().GetSceneObject().FindAllBelow<Engine::UiRect>()) {
            rect->LocalToWorld();
            all.push_back(rect->Revision());
        }
        return all;
    };
    const std::vector<uint32_t> before = revisions();
    host.Run(1.0f);
    EXPECT_EQ(revisions(), before);
}

// Two magnets are held, yet the button names the level instead of the stock: being locked comes
// before the amount.
TEST(LockedBooster, NamesTheLevelThatOpensItAndTakesNoTap)
{
    LevelWithHud game("01-Picnic");
    game.Hold("Magnet", 2);
    const int opensAt = game.Level().Boosters().GetBooster("Magnet").UnlocksAtLevel();
    // If the booster opened at level 1 it would not be locked here, and the test would show
    // nothing.
    ASSERT_GT(opensAt, 1);
    EXPECT_THAT(Texts(game.Part("Boosters/Magnet")), ElementsAre(fmt::format("Level {}", opensAt)));

    bool wasReported = false;
    const auto clicked = game.Hud().BoosterButtonClicked().Subscribe([&](const auto&) { wasReported = true; });
    game.host.Tap(game.Part("Boosters/Magnet"));
    EXPECT_FALSE(wasReported);
}

// This goal counts up from 0 instead of down. Elements are collected without a step in between
// until it has at least 500 points, so they all arrive in the same frame.
TEST(BonusLevelHud, CountsAllOfFiveHundredPointsInOneFrameWithoutAFlightForEach)
{
    LevelWithHud game("06-Playground");
    const Engine::Ref<LevelGoal> points = game.Level().LevelGoals().Goals().front();
    const Handle<GoalObjectUI> icon = game.Part("Top/Goals").FindBelow<GoalObjectUI>();
    EXPECT_EQ(icon->AmountDisplayed(), 0);
    for (const auto& element :
        game.Level().World().WorldRoot().GetSceneObject().FindAllBelow<KorvaneModules::Quarlow::Element>()) {
        // The points are asked for again before each element, so collecting stops with the one
        // that reaches 500.
        if (points->Amount() < 500 && element->GetSceneObject().Find<Engine::Body>())
            game.Level().World().CollectElement(*element);
    }
    ASSERT_GE(points->Amount(), 500);

    ASSERT_TRUE(game.host.RunUntil([&] { return !game.Hud().GetGoalCollectionAnimator().IsAnimating(); }, 10.0f));
    EXPECT_EQ(icon->AmountDisplayed(), points->Amount());
    // One picture is the icon's own, and at most 48 are flight copies; idle ones are counted too,
    // so this limits how many were ever kept.
    EXPECT_LE(icon->GetSceneObject().FindAllBelow<Engine::TextureImage>(Engine::Search::All).size(), 1u + 48u);
    EXPECT_EQ(game.heard->Count("GoalCompleted"), 0);
}

TEST(UnknownGoal, IsLoggedAndShownWithoutAPictureAndTheLevelGoesOn)
{
    BootedGame game;
    game.StartAsGuest("01-Picnic");
    // The empty database has to be in place before the level loads, because the goal icons are
    // made from it then. Each goal's picture is therefore missing, which is logged but must not
    // stop the level from being played and won.
    game.WaitFor<MainLevelsGameView>()->visualDatabase =
        Engine::MakeRef<KorvaneModules::Quarlow::HoleObjectsDatabase>();
    game.host.AllowErrors("cannot find goal prefab");
    game.host.ExpectError("cannot find goal prefab: Apple");
    game.WaitForLevel();

    const auto icon = LevelWithHud::Part("Top/Goals").FindBelow<GoalObjectUI>();
    EXPECT_FALSE(icon->icon->IsEnabled());
    EXPECT_GT(icon->AmountDisplayed(), 0);
    EXPECT_TRUE(LevelWithHud::Hud().CachedGoalIcons().IsEmpty());
    const int coins = game.Coins();
    game.WinLevel();
    EXPECT_GT(game.Coins(), coins);
}

// The parent stands at x = 100, so the start at (105, 40) is (5, 40) in its space, straight above
// the authored place (5, 10).
TEST(ViewPivotAnimator, WaitsAtItsStartInItsParentsSpaceAndEndsAtItsAuthoredPlace)
{
    Engine::TestHost host;
    SceneObject& parent = Engine::Scene::Create("Parent");
    parent.GetTransform().SetPosition({100.0f, 0.0f, 0.0f});
    Engine::Transform& from = Engine::Scene::Create("From").GetTransform();
    from.SetPosition({105.0f, 40.0f, 0.0f});
    Engine::Transform& pivot = Engine::Scene::Create("Pivot").GetTransform();
    pivot.GetSceneObject().SetParent(&parent);
    const Vector3 place = {5.0f, 10.0f, 0.0f};
    pivot.SetLocalPosition(place);

    ViewPivotAnimator animator;
    animator.pivot = pivot;
    animator.from = from;
    animator.startDelay = 0.5f;
    animator.duration = 1.0f;
    animator.postionCurve = Engine::Curve::Linear(0.0f, 0.0f, 1.0f, 1.0f);
    animator.scaleCurve = Engine::Curve::Constant(2.0f);
    animator.ignore = true;
    animator.Initialize();
    // An animator that is told to ignore ends at once and leaves the pivot where it was.
    EXPECT_TRUE(Fibers::Fiber(animator.AnimateIn()).IsTerminated());
    EXPECT_EQ(pivot.LocalPosition(), place);

    animator.ignore = false;
    animator.Initialize();
    const Fibers::Fiber fiber(animator.AnimateIn());
    host.Run(0.4f);
    EXPECT_EQ(pivot.Position(), from.Position());
    host.Run(0.6f);
    // After 1.0 second, 0.5 of it delay, half of the movement is done: midway between 40 and 10 is
    // 25.
    EXPECT_NEAR(pivot.LocalPosition().y, 25.0f, 1.0f);
    EXPECT_EQ(pivot.LocalScale().x, 2.0f);
    host.Run(0.6f);
    EXPECT_EQ(pivot.LocalPosition(), place);
    // The scale ends at 1 although its curve says 2 to the last, so the end state is set and not
    // taken from the curve.
    EXPECT_EQ(pivot.LocalScale(), Vector3::One);
}

TEST(ViewBooster, EmptiesItsBar)
{
    Engine::TestHost host;
    SceneObject& object = Engine::Scene::Create("Booster");
    auto& booster = object.AddComponent<Boosters::ViewBooster>();
    booster.progressBar = object.AddComponent<Engine::Image>();
    const Fibers::Fiber fiber(booster.RunAnimatingProgressBar(2.0f));
    host.Run(0.5f);
    EXPECT_NEAR(booster.progressBar->FillAmount(), 0.75f, 0.02f);
    host.Run(1.6f);
    EXPECT_EQ(booster.progressBar->FillAmount(), 0.0f);
    EXPECT_TRUE(fiber.IsTerminated());
}

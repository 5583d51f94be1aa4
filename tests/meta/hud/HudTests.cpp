#include "economy/inventory/IInventory.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IGoalDirectionBooster.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/ILevelPause.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "meta/hud/internal/BoosterButtonFace.h"
#include "meta/hud/internal/GoalObjectUI.h"
#include "meta/hud/internal/InGameBoosterButton.h"
#include "meta/hud/internal/VisualTimer.h"
#include "tests/meta/hud/LevelWithHud.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Client::Quarlow;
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
    for (const auto& label : object.FindAllBelow<Engine::TextLabel>())
        texts.push_back(label->Text());
    return texts;
}

/// In pixels.
Rect OnScreen(const SceneObject& object)
{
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
        for (const char* const booster : {"TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"})
            Hold(booster, 2);
    }
    static InGameBoosterButton& Booster(const std::string& id)
    {
        return *Part("Boosters/" + id).Find<InGameBoosterButton>();
    }
    static VisualTimer& Clock() { return *Part("Top/Clock").Find<VisualTimer>(); }
    static std::vector<Handle<GoalObjectUI>> Goals() { return Part("Top/Goals").FindAllBelow<GoalObjectUI>(); }
    static bool IsAnimating() { return LevelWithHud::Hud().GetGoalCollectionAnimator().IsAnimating(); }
};

} // namespace

TEST_F(Hud, AGoalCountsDownAsItsItemsLandOneAfterAnotherAndEndsWithATick)
{
    const Engine::Ref<LevelGoal> goal = Level().LevelGoals().Goals().front();
    const Handle<GoalObjectUI> icon = Goals().front();
    ASSERT_EQ(Goals().size(), Level().LevelGoals().Goals().size());
    ASSERT_GT(goal->Total(), 2);

    Collect(goal->Id(), 2);
    EXPECT_TRUE(IsAnimating());
    host.Run(0.3f);
    EXPECT_THAT(Texts(icon->GetSceneObject()), ElementsAre(std::to_string(goal->Total())));
    ASSERT_TRUE(host.RunUntil([&] { return icon->AmountDisplayed() != goal->Total(); }, 1.0f));
    EXPECT_THAT(Texts(icon->GetSceneObject()), ElementsAre(std::to_string(goal->Total() - 1)));
    EXPECT_TRUE(IsAnimating());
    EXPECT_FALSE(icon->GetSceneObject().FindDescendant("Tick")->IsActive());

    Collect(goal->Id(), goal->Amount());
    ASSERT_TRUE(host.RunUntil([] { return !IsAnimating(); }, 2.0f));
    EXPECT_TRUE(icon->GetSceneObject().FindDescendant("Tick")->IsActive());
    EXPECT_THAT(Texts(icon->GetSceneObject()), ElementsAre());
    EXPECT_EQ(heard->Count("GoalObjectLanded"), goal->Total());
    EXPECT_EQ(heard->Count("GoalCompleted"), 1);
    EXPECT_TRUE(Part("Flights").FindAllBelow<Engine::Graphic>().empty());
}

TEST_F(Hud, TheWinWaitsForTheLastItemToLand)
{
    for (const auto& goal : Level().LevelGoals().Goals())
        Collect(goal->Id(), goal->Amount());
    const int coins = Coins();
    ASSERT_TRUE(host.RunUntil([&] { return Coins() != coins; }, 3.0f));
    for (const auto& icon : Part("Top/Goals").FindAllBelow<GoalObjectUI>(Engine::Search::All))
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
    EXPECT_EQ(fill->FillAmount(), Level().HoleSizeProgression().NormalizedProgressionTowardsNextLevel());

    Level().HoleSizeProgression().InstantGrowth(2);
    host.Run(1.0f);
    EXPECT_THAT(Texts(Part("Scores")), ElementsAre());
    EXPECT_EQ(TextOf("Top/Growth/Label"), "Size 3");

    Level().HoleSizeProgression().InstantGrowth(100);
    host.Run(1.0f);
    EXPECT_EQ(TextOf("Top/Growth/Label"), "Max");
    EXPECT_EQ(fill->FillAmount(), 1.0f);
}

TEST_F(Hud, TheClockWarnsOnceASecondThroughTheLastTenAndCalmsDownWhenTimeIsAdded)
{
    SetTimeLeft(65.9f);
    host.Step();
    EXPECT_THAT(Texts(Part("Top/Clock")), ElementsAre("01:05"));

    Nudge();
    SetTimeLeft(10.5f);
    host.Run(0.4f);
    EXPECT_EQ(Clock().panel->GetColor(), Clock().normalColor);
    EXPECT_EQ(heard->Count("ClockWarning"), 0);
    host.Run(3.0f);
    EXPECT_EQ(Clock().panel->GetColor(), Clock().warningColor);
    EXPECT_EQ(heard->Count("ClockWarning"), 3);

    Level().Time().Add(10.0f);
    host.Step();
    EXPECT_THAT(Texts(Part("Top/Clock")), ElementsAre("00:17", "+10"));
    EXPECT_EQ(Clock().panel->GetColor(), Clock().normalColor);

    SetTimeLeft(-2.0f);
    host.Run(1.5f);
    EXPECT_THAT(Texts(Part("Top/Clock")), ElementsAre("00:00"));
}

TEST_F(Hud, TheClockIsIcedOverAndTheButtonsBarEmptiesWhileTimeIsFrozen)
{
    Nudge();
    host.Tap(Part("Boosters/TimeFreeze"));
    host.Run(5.0f);
    EXPECT_EQ(Clock().panel->GetColor(), Clock().frozenColor);
    EXPECT_TRUE(LevelWithHud::Hud().timerFreezeEffect->IsActive());
    EXPECT_TRUE(Booster("TimeFreeze").runningPivot->IsActive());
    EXPECT_NEAR(Booster("TimeFreeze").progressBar->FillAmount(), 0.5f, 0.02f);
    EXPECT_THAT(Texts(Part("Boosters/TimeFreeze")), ElementsAre("1"));

    host.Run(5.2f);
    EXPECT_EQ(Clock().panel->GetColor(), Clock().normalColor);
    EXPECT_FALSE(LevelWithHud::Hud().timerFreezeEffect->IsActive());
    EXPECT_FALSE(Booster("TimeFreeze").runningPivot->IsActive());
}

TEST_F(Hud, TheBarOfTheSizeBoosterRestsWithItUnderThePauseView)
{
    host.Tap(Part("Boosters/TimedSizeIncrease"));
    host.Run(2.0f);
    host.Tap(Part("Top/Pause"));
    host.Run(3.0f);
    Tap("Resume");
    EXPECT_NEAR(Booster("TimedSizeIncrease").progressBar->FillAmount(), 0.8f, 0.02f);
}

TEST_F(Hud, ABoostersButtonShowsWhatThePlayerHasOfIt)
{
    const SceneObject& button = Part("Boosters/Magnet");
    const Handle<SceneObject> plus = Booster("Magnet").face->outOfStockPivot;
    EXPECT_TRUE(Booster("Magnet").face->icon->GetSprite());
    EXPECT_THAT(Texts(button), ElementsAre("2"));
    EXPECT_FALSE(plus->IsActive());

    Hold("Magnet", 0);
    EXPECT_THAT(Texts(button), ElementsAre());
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
    for (size_t i = 0; i < arrows.size(); ++i) {
        const Vector3 target = Level().Cameras().WorldCamera()->WorldToScreen(targets[i]->GetTransform().Position());
        const Vector3 tip = LevelWithHud::Hud().cam->WorldToScreen(arrows[i]->GetTransform().Position());
        const Vector3 heading = arrows[i]->GetTransform().Right();
        const Vector2 way = (Vector2{target.x, target.y} - boundary.Center()).Normalized();
        EXPECT_GT(Dot(way, Vector2{heading.x, heading.y}), 0.999f);
        EXPECT_GT(Dot(way, (Vector2{tip.x, tip.y} - boundary.Center()).Normalized()), 0.999f);
        EXPECT_TRUE(Screen::SafeArea().Contains({tip.x, tip.y}));
    }

    host.Run(9.2f);
    EXPECT_TRUE(Part("Arrows").FindAllBelow<Engine::Image>().empty());
}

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

TEST_F(Hud, StaysInTheSafeAreaOfAnyScreen)
{
    const struct {
        int width, height, notch;
    } screens[] = {{540, 1168, 0}, {540, 1168, 90}, {360, 1168, 40}, {876, 1168, 0}, {1920, 1080, 0}};
    for (const auto& screen : screens) {
        Screen::SetSize(screen.width, screen.height);
        Screen::SetNotch(screen.notch);
        host.Step();
        for (const char* const path : {"Top/Growth", "Top/Clock", "Top/Pause", "Top/Goals", "Boosters"}) {
            SCOPED_TRACE(fmt::format("{} at {}x{}, notch {}", path, screen.width, screen.height, screen.notch));
            EXPECT_TRUE(Screen::SafeArea().Contains(OnScreen(Part(path)).Min()));
            EXPECT_TRUE(Screen::SafeArea().Contains(OnScreen(Part(path)).Max()));
        }
    }
}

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

TEST(LockedBooster, NamesTheLevelThatOpensItAndTakesNoTap)
{
    LevelWithHud game("01-Picnic");
    game.Hold("Magnet", 2);
    const int opensAt = game.Level().Boosters().GetBooster("Magnet").UnlocksAtLevel();
    ASSERT_GT(opensAt, 1);
    EXPECT_THAT(Texts(game.Part("Boosters/Magnet")), ElementsAre(fmt::format("Level {}", opensAt)));

    bool wasReported = false;
    const auto clicked = game.Hud().BoosterButtonClicked().Subscribe([&](const auto&) { wasReported = true; });
    game.host.Tap(game.Part("Boosters/Magnet"));
    EXPECT_FALSE(wasReported);
}

/*
 * Plays whole levels whose tutorial is given as JSON and checks what a step blocks, pauses and
 * gives, and that all of it is undone afterwards. Most tests go through Begin, which opens the
 * game with the steps, uses up the magnets and enters the level. From there they act as a player
 * would, with keys and taps on the HUD, and read the result from the inventory, the level clock,
 * the hole's position and the scene. A parameterised suite cuts five different steps off in the
 * middle, and the last test builds the runner by itself, without a level.
 */
#include "assets/objects/IPersistentObjectPool.h"
#include "economy/inventory/IInventory.h"
#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "level/boosters/IBoosters.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/runner/ILevelPause.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/Element.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "presentation/tutorials/InGameTutorialRunner.h"
#include "presentation/tutorials/TutorialMessageBoxes.h"
#include "tests/support/PlayedGame.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace Client;
using Engine::Key;
using Engine::Scene;
using KorvaneModules::Quarlow::TutorialsData;

namespace {

// The steps are bare JSON objects without the array around them, so that a test can join several
// with commas before it hands them to Begin.
constexpr const char* MagnetStep = R"({"t": "Booster", "p": "Magnet", "m": "Tap it"})";
// This step lasts until its "Understood" button is tapped, and the joystick is refused for as
// long.
constexpr const char* BombStep = R"({"t": "Bomb", "m": "Mind it"})";
/// The cover lies four cells to the left of the hole.
constexpr const char* CoveredStep =
    R"({"t": "LevelUp", "id": "Apple", "o": [{"id": "TutorialCover", "p": {"x": 2, "y": 0, "z": 4}}]})";

// Begin is Open, an emptied stock of magnets and Enter, in that order. A test that wants another
// stock calls Open and Enter itself and changes the inventory in between.
class LevelTutorial : public testing::Test, public PlayedGame {
protected:
    /// Up to a second into the first step.
    void Begin(const std::string& steps, int levelNumber = UsualLevelNumber)
    {
        Open({.tutorialSteps = steps}, levelNumber);
        // The tests count from zero: three magnets later on are the gift of the step, and none
        // means that the step gave nothing. It has to happen before Enter, because the step hands
        // out its gift once the level runs.
        Inventory()->Consume("Magnet", 1000, "Test");
        Enter();
    }

    void Enter()
    {
        Choose(View::Main, "Play");
        // Either sign will do, so that the wait does not depend on whether the first step leaves
        // the level playable.
        const auto hasBegun = [this] {
            return Shown<Quarlow::IMainLevelsGameView>() && (IsPlayable() || IsTutorialRunning());
        };
        // The first wait also ends at the question before the level. The second, after that
        // question has been passed, accepts nothing but the level itself.
        Until([&] { return hasBegun() || IsAskedToStart(); }, "a level");
        PassPreGameView();
        Until(hasBegun, "a level");
        host.Run(1.0f);
    }

    bool IsTutorialRunning() const { return Level().InGameTutorialRunner().IsTutorialRunning(); }

    // The key is let go again at the end, otherwise it would go on steering through the checks
    // that follow.
    void Hold(Key key, float seconds)
    {
        host.Press(key);
        host.Run(seconds);
        host.Release(key);
    }

    // Walls are looked up by name among the direct children of the world's root. Dead children are
    // left out, so the count falls to zero as soon as the walls are destroyed.
    int64_t CountWalls() const
    {
        return std::ranges::count_if(Level().World().WorldRoot().GetSceneObject().Children(),
            [](const auto& child) { return child->IsAlive() && child->Name() == "TutorialWall"; });
    }
};

} // namespace

TEST_F(LevelTutorial, ABoosterStepHoldsEverythingButItsButtonAndAfterwardsAllIsAsBefore)
{
    Begin(MagnetStep);
    EXPECT_TRUE(Shows("Tap it"));
    EXPECT_TRUE(Inventory()->HasFreeToken("Magnet"));
    // Counted while the message stands. One canvas fewer at the end shows that the step took away
    // its own and no other.
    const size_t canvases = Scene::FindAll<Engine::Canvas>().size();
    const Engine::Vector3 start = HolePosition();
    const int freezes = Inventory()->GetAmount("TimeFreeze");
    // Three ways round the step are tried: steering, another booster and the pause. The
    // expectations below answer them, with the clock standing still as well.
    Hold(Key::Down, 0.3f);
    TapHud("TimeFreeze");
    TapHud("Pause");
    host.Run(0.3f);
    EXPECT_EQ(HolePosition(), start);
    EXPECT_TRUE(Level().Time().IsPaused());
    EXPECT_EQ(Inventory()->GetAmount("TimeFreeze"), freezes);
    EXPECT_FALSE(Find(View::Paused) || Find(View::Boosters));

    TapHud("Magnet");
    host.Step();
    EXPECT_FALSE(IsTutorialRunning());
    EXPECT_FALSE(Shows("Tap it"));
    // The tap was paid with the free token, so all three magnets of the gift are still there.
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 3);
    EXPECT_FALSE(Inventory()->HasFreeToken("Magnet"));
    EXPECT_EQ(Scene::FindAll<Engine::Canvas>().size(), canvases - 1);
    Hold(Key::Down, 0.3f);
    // A clock that still stood at thirty seconds would mean that the pause of the step had
    // outlived it.
    EXPECT_LT(TimeLeft(), 30.0f);
    TapHud("Pause");
    WaitForView(View::Paused);
}

// Two magnets are bought and three are given, which makes five. The number must stay at five
// through a retry, and through a game that is killed in the middle of the lesson, while the free
// token comes back for each attempt.
TEST_F(LevelTutorial, WhatABoosterStepAsksForIsFreeAtEveryAttemptAndItsGiftComesOnce)
{
    const auto magnets = [this] { return Inventory()->GetAmount("Magnet"); };
    Open({.tutorialSteps = MagnetStep});
    Inventory()->Add("Magnet", 2, "Test"); // bought before the lesson
    Enter();
    for (int attempt = 0; attempt < 2; ++attempt) {
        ASSERT_TRUE(Shows("Tap it"));
        EXPECT_EQ(magnets(), 5);
        TapHud("Magnet");
        host.Step();
        EXPECT_FALSE(IsTutorialRunning());
        EXPECT_EQ(magnets(), 5);
        // An empty clock loses the attempt, which leads through the offer to continue and the
        // failure view to the retry.
        Level().Time().Clear();
        Choose(View::Continue, "Exit");
        Choose(View::Failed, "Retry");
        // The failure view has to be gone first. Only then does the second wait speak of the
        // lesson of the new attempt.
        Until([] { return !Find(View::Failed); }, "the retry");
        Until([] { return Shows("Tap it"); }, "the lesson");
    }

    for (int start = 0; start < 2; ++start) { // Whoever turns back in the middle gathers nothing.
        host.Run(1.0f); // that preferences may take
        Kill();
        Open({.tutorialSteps = MagnetStep});
        Enter();
        EXPECT_EQ(magnets(), 5);
        // The killed run left its token unused. The next start must not add another to it, so it
        // is one and not two.
        EXPECT_EQ(Inventory()->GetAmount("Magnet_FreeToken"), 1);
    }
}

TEST_F(LevelTutorial, StepsThatCouldNeverEndAreSkippedWithAWarningAndGiveNothing)
{
    std::string warnings;
    // Subscribed before Begin, because the steps are judged while the level starts. The
    // subscription is declared after the string that it writes to, so it ends first.
    const Engine::Subscription written =
        Engine::Log::Written().Subscribe([&](const Engine::LogMessage& message) { warnings += message.text; });
    Begin(R"({"t": "Booster", "p": "Rocket"}, {"t": "Booster", "p": "GoalCompass"}, {"t": "Dance"},
        {"t": "CollectGoal", "id": "Pear"})",
        4);
    // All four steps have been passed over within the second that Begin waits.
    EXPECT_FALSE(IsTutorialRunning());
    EXPECT_TRUE(IsPlayable());
    EXPECT_FALSE(Inventory()->HasFreeToken("GoalCompass"));
    for (const char* warning : {"no button", "locked", "Goal for tutorial not found: Pear"})
        EXPECT_TRUE(warnings.find(warning) != std::string::npos) << warning;
}

TEST_F(LevelTutorial, ABoosterStepEndsAsSoonAsNoTapCouldStartTheBooster)
{
    // Each case starts a fresh level, takes away one thing that the tap depends on, and expects
    // the step to give way within a tenth of a second.
    const std::pair<const char*, std::function<void()>> reasons[] = {
        {"nothing is left to pull",
            [this] {
                for (const auto& apple : Things("Apple"))
                    apple->SetPosition({2, -3, 2});
            }},
        {"another device's progress has come, and the magnets are gone",
            [this] {
                // The step has given one token and three magnets. Either could still start the
                // booster, so both have to go.
                Inventory()->ConsumeFreeTokens("Magnet", 1, "Test");
                Inventory()->Consume("Magnet", 3, "Test");
            }},
        {"a configuration unlocks it later",
            [this] { Configure(R"({"Boosters": {"br": [{"id": "Magnet", "ual": 99, "pp": 600, "pa": 3}]}})"); }},
    };
    for (const auto& [reason, happen] : reasons) {
        SCOPED_TRACE(reason);
        Begin(MagnetStep);
        ASSERT_TRUE(IsTutorialRunning());
        happen();
        host.Run(0.1f);
        EXPECT_FALSE(IsTutorialRunning());
        EXPECT_TRUE(IsPlayable() && !Level().Time().IsPaused());
        Quit();
    }
}

TEST_F(LevelTutorial, AStepThatBeginsWhileABoosterIsOfferedHoldsThePlayerAfterTheOfferToo)
{
    Begin(std::string(R"({"t": "TimedMessage"},)") + MagnetStep);
    // With none left, a tap on this booster opens the offer instead of using one up.
    Inventory()->Consume("TimeFreeze", 1000, "Test");
    TapHud("TimeFreeze");
    // The message runs out while the offer is open, so the booster step begins underneath it.
    // Closing the offer must then not hand the controls back to the player.
    Until([] { return Shows("Tap it"); }, "the step");
    Choose(View::Boosters, "Exit");
    Until([] { return !Find(View::Boosters); }, "the level");
    const Engine::Vector3 start = HolePosition();
    Hold(Key::Down, 0.3f);
    EXPECT_EQ(HolePosition(), start);

    TapHud("Magnet");
    host.Step();
    Hold(Key::Down, 0.3f);
    // Shows that the same key does move the hole once the step is over, so the equality above was
    // the work of the step.
    EXPECT_NE(HolePosition(), start);
}

// Buying more time resumes the level while the bomb step still runs. The level counts as playable
// again, but the joystick must stay refused until the button is tapped.
TEST_F(LevelTutorial, AStepHoldsThePlayerAfterAContinueToo)
{
    Begin(BombStep);
    Level().Time().Clear();
    Choose(View::Continue, "Buy");
    Until([this] { return IsPlayable(); }, "the level");
    EXPECT_FALSE(Input().IsJoystickInputAllowed());
    TapHud("Understood");
    host.Step();
    EXPECT_TRUE(Input().IsJoystickInputAllowed());
}

TEST_F(LevelTutorial, ABoosterStepIsSkippedWhenNoTimeIsLeftForTheTap)
{
    Begin(std::string(BombStep) + "," + MagnetStep);
    // Leaves 0.4 seconds whatever the clock shows: of 28 seconds, 27.6 would go. The booster step
    // that follows the bomb then finds too little time and gives no magnets either.
    Level().Time().Remove(TimeLeft() - 0.4f);
    TapHud("Understood");
    host.Step();
    EXPECT_FALSE(IsTutorialRunning());
    EXPECT_TRUE(IsPlayable());
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 0);
}

TEST_F(LevelTutorial, PooledMaskingObjectsGoBackAliveAndOneThatTheLevelHasTakenIsLeftAlone)
{
    // Set on the loaded template before Begin, so that the covers which the step makes are pooled
    // ones.
    Engine::Resources::Load<KorvaneModules::Quarlow::Element>("Elements/TutorialCover")->usePooling = true;
    Begin(R"({"t": "Bomb", "o": [{"id": "TutorialCover", "p": {"x": 2, "y": 0, "z": 8}},
        {"id": "TutorialCover", "p": {"x": 2, "y": 0, "z": 12}}]})");
    KorvaneModules::Quarlow::IWorld& world = Level().World();
    const auto masks = Things("TutorialCover");
    ASSERT_EQ(masks.size(), 2u);
    // The level removes the first mask, gives it to the pool and gets the same object back as an
    // element of its own. From then on the step must no longer count it as its mask, although the
    // address is unchanged.
    Engine::SceneObject& taken = masks[0]->GetSceneObject();
    world.RemoveElement(*taken.Find<KorvaneModules::Quarlow::Element>());
    world.WorldPool().Release(taken);
    // Yields the address of the new element's transform, which can be compared with the masks to
    // tell whether the pool handed out the same object.
    const auto spawn = [&] { return &world.CreateElement("TutorialCover", {10, 0, 12}, {}).GetTransform(); };
    ASSERT_EQ(spawn(), masks[0].Get());

    TapHud("Understood");
    host.Step();
    EXPECT_EQ(Things("TutorialCover"), std::vector{masks[0]});
    // The second mask did go back to the pool when the step ended, since the next element is made
    // from it.
    EXPECT_EQ(spawn(), masks[1].Get());
}

TEST_F(LevelTutorial, TheHoleCannotEnterACoveredAreaUntilItsStepIsOver)
{
    Begin(CoveredStep);
    const auto camera = Level().Cameras().TutorialAreasCamera();
    EXPECT_TRUE(camera->IsActiveAndEnabled());
    EXPECT_EQ(CountWalls(), 4);
    Hold(Key::Left, 2.0f);
    // The hole starts near x 6 and the cover lies at x 2. The walls stop it short of the cover,
    // while the same two seconds carry it past x 2 once they are gone.
    EXPECT_GT(HolePosition().x, 3.0f);

    // One level of growth is what the step waits for.
    Level().HoleSizeProgression().InstantGrowth(1);
    host.Run(0.2f);
    EXPECT_EQ(CountWalls(), 0);
    EXPECT_TRUE(Things("TutorialCover").empty());
    EXPECT_FALSE(camera->IsActiveAndEnabled());
    Hold(Key::Left, 2.0f);
    EXPECT_LT(HolePosition().x, 2.0f);
}

TEST_F(LevelTutorial, MessagesGoByThemselvesABombWaitsForItsButtonAndAGoalForItsCompletion)
{
    // The first step names an object that does not exist. That is logged as an error, announced
    // here beforehand, and the message is shown all the same.
    host.ExpectError("NoSuchThing");
    Begin(std::string(R"({"t": "GoalHighlight", "m": "First", "o": [{"id": "NoSuchThing"}]},)")
        + R"({"t": "TimedMessage", "m": "Second"},)" + BombStep + R"(, {"t": "CollectGoal", "id": "Apple"})");
    EXPECT_TRUE(Shows("First"));
    host.Run(3.0f);
    EXPECT_TRUE(Shows("Second") && !Shows("First"));
    host.Run(3.0f);
    // By now the second message has gone and the bomb step runs. Pausing and resuming must not
    // give the joystick back.
    TapHud("Pause");
    Choose(View::Paused, "Resume");
    host.Run(1.0f);
    EXPECT_FALSE(Input().IsJoystickInputAllowed());

    TapHud("Understood");
    host.Step();
    EXPECT_TRUE(Shown<MessageBoxTutorial_CollectGoal>());
    bool hasFinished = false;
    // Subscribed during the last step, so the flag can be set by nothing but the completion of the
    // goal.
    const Engine::Subscription finished =
        Level().InGameTutorialRunner().TutorialFinishedRunning().Subscribe([&] { hasFinished = true; });
    SteerUntil(Key::Up, View::Completed);
    EXPECT_TRUE(hasFinished);
}

namespace {

class LevelTutorialCutShort : public LevelTutorial, public testing::WithParamInterface<const char*> { };

} // namespace

TEST_P(LevelTutorialCutShort, LeavesNothingBehind)
{
    Begin(GetParam());
    // A weak reference does not keep the texture alive, so a failing Lock after the level proves
    // that nobody holds it any longer.
    const Engine::WeakRef<Engine::RenderTexture> texture = Level().Cameras().TutorialAreasCamera()->targetTexture;
    // Asked for directly, because a step may refuse the pause button of the HUD.
    Get<ILevelPause>()->RequestPause();
    Choose(View::Paused, "Quit");
    WaitForView(View::Main);
    EXPECT_FALSE(texture.Lock());

    Choose(View::Main, "Play");
    WaitUntilPlayable(); // The sanitizer fails here if the old step still listens to the boosters.
    Hold(Key::Down, 0.3f);
    EXPECT_LT(TimeLeft(), 30.0f);
}

TEST_P(LevelTutorialCutShort, ByALossLeavesTheRetryItsInputAndItsClock)
{
    Begin(GetParam());
    Level().Time().Clear();
    Choose(View::Continue, "Exit");
    Choose(View::Failed, "Retry");
    Until([] { return !Find(View::Failed); }, "the retry");
    host.Run(1.5f);
    WaitUntilPlayable();
    Hold(Key::Down, 0.3f);
    EXPECT_LT(TimeLeft(), 30.0f);
}

// The steps differ in what they leave to be undone: a stopped clock, a refused joystick, walls and
// a camera, a goal that is watched, a message on a timer. A new kind of step added here goes
// through both tests.
INSTANTIATE_TEST_SUITE_P(Steps, LevelTutorialCutShort,
    testing::Values(MagnetStep, BombStep, CoveredStep, R"({"t": "CollectGoal", "id": "Apple"})",
        R"({"t": "TimedMessage", "m": "Hello"})"));

TEST_F(LevelTutorial, TheGameCanBeClosedInTheMiddleOfAStep)
{
    // This step has both a message box and a masking object, so closing the game has to clear away
    // the two of them.
    Begin(R"({"t": "Booster", "p": "Magnet", "o": [{"id": "TutorialCover", "p": {"x": 2, "y": 0, "z": 4}}]})");
    ASSERT_TRUE(Shown<MessageBoxTutorial_Booster>());
    Quit();
    EXPECT_EQ(host.Count(Engine::LogKind::Exception), 0);
}

TEST_F(LevelTutorial, InAReplayNoStepRuns)
{
    const auto tutorial = Engine::MakeRef<TutorialsData>();
    tutorial->Steps->push_back({.type = "booster"});
    // With skip the runner still reports that it has a tutorial, but no start is raised. The same
    // data without skip does start, so it is the flag that makes the difference.
    for (const bool skip : {true, false}) {
        InGameTutorialRunner runner(tutorial, nullptr, skip);
        bool hasStarted = false;
        const Engine::Subscription started = runner.TutorialStartedRunning().Subscribe([&] { hasStarted = true; });
        runner.Step();
        EXPECT_TRUE(runner.HasTutorial());
        EXPECT_EQ(runner.IsNoneObjectTutorial(), !skip);
        EXPECT_EQ(hasStarted, !skip);
    }
}

/*
 * Tests the rules of the boosters and what they do to a running level. BoosterRule tests start no
 * level: they change the configuration, the progress or a selection and read the result back at
 * once. Booster tests start one and check clock, size and compass while the host runs frames.
 * Durations are probed just before and just after ten seconds, because a timed booster refuses a
 * second run until it has finished.
 */
#include "tests/level/boosters/BoosterFixture.h"

#include "level/boosters/IGoalDirectionBooster.h"
#include "level/boosters/SelectedPreGameBoosters.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/goals/LevelGoals.h"
#include "level/records/GoalsData.h"

using namespace Client::Quarlow;
using namespace Engine;
using KorvaneModules::Quarlow::BoosterType;
using KorvaneModules::Quarlow::IBooster;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::StrEq;
using testing::ThrowsMessage;

namespace {

struct BoosterRule : BoosterFixture {
    void Download(std::vector<BoosterRules> rules)
    {
        // Mended before it is put in place, so the boosters meet complete rules: missing or faulty
        // entries come from the shipped ones.
        BoostersConfig module{std::move(rules)};
        BoostersConfig::Mend(module, shippedRules);
        configuration->Change<BoostersConfig>() = std::move(module);
    }
    void Reach(int levelNumber) { progression->Get()->SetNextLevelToPlay(levelNumber); }

    IBooster& magnet = boosters->GetBooster("Magnet");
};

struct Booster : BoosterFixture {
    Booster() { StartLevel(); }

    const IGoalDirectionBooster& compass = dynamic_cast<IGoalDirectionBooster&>(boosters->GetBooster("GoalCompass"));
};

} // namespace

TEST_F(BoosterRule, TheGameHasEightBoostersOfThreeTypes)
{
    const auto ids = [this](BoosterType type) {
        std::vector<std::string> found;
        for (const Ref<IBooster>& booster : boosters->GetAllBoostersOfType(type))
            found.push_back(booster->Id());
        return found;
    };
    EXPECT_THAT(ids(BoosterType::InGame), ElementsAre("TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"));
    EXPECT_THAT(ids(BoosterType::PreGame), ElementsAre("PermanentSizeIncrease", "TimeIncrease"));
    EXPECT_THAT(ids(BoosterType::Object), ElementsAre("ObjectScoreIncreaser", "ObjectTimerIncreaser"));
    EXPECT_EQ(provider->GetBoosterById("Magnet").Get(), &magnet);
    EXPECT_FALSE(provider->GetBoosterById("magnet"));
}

TEST_F(BoosterRule, TheFirstEntryOfANewConfigurationHoldsAtOnce)
{
    // Unlock level 5, cost 250, two per purchase. If the second entry counted, the magnet would be
    // open at level 4.
    Download({{"Magnet", 5, 250, 2}, {"Magnet", 1, 1, 1}});
    Reach(4);
    EXPECT_FALSE(magnet.IsUnlocked());
    Reach(5);
    EXPECT_TRUE(magnet.IsUnlocked());
    EXPECT_EQ(magnet.Cost(), 250);
    EXPECT_EQ(magnet.PurchaseAmount(), 2);

    // The progress still stands at 5, so the same booster locks again when its unlock level rises
    // to 6.
    Download({{"Magnet", 6, 300, 2}});
    EXPECT_FALSE(magnet.IsUnlocked());
    EXPECT_EQ(magnet.Cost(), 300);
}

TEST_F(BoosterRule, AMissingOrFaultyEntryIsThatOfTheShippedDefaultAndAnErrorOnlyIfThatLacksItToo)
{
    // No entry at all, a negative cost, and an amount of zero. The last two ask for level 1, so a
    // magnet that stays locked shows that the whole entry is replaced, not just the faulty number.
    for (const std::vector<BoosterRules>& rules :
        {std::vector<BoosterRules>{{"TimeFreeze", 1, 1, 1}}, {{"Magnet", 1, -600, 3}}, {{"Magnet", 1, 600, 0}}}) {
        Download(rules);
        EXPECT_FALSE(magnet.IsUnlocked());
        EXPECT_EQ(magnet.Cost(), 600);
        EXPECT_EQ(magnet.PurchaseAmount(), 3);
    }
    EXPECT_THAT([this] { unlockRule->BoosterIsUnlocked("Rocket"); },
        ThrowsMessage<std::exception>(StrEq("Booster unlock rule not found for booster: Rocket")));
}

TEST_F(BoosterRule, AsShippedEveryBoosterIsUnlockedByLevelTen)
{
    Reach(10);
    for (const Ref<IBooster>& booster : provider->GetBoosters())
        EXPECT_TRUE(booster->IsUnlocked()) << booster->Id();
}

TEST_F(BoosterRule, OneThatWasSelectedTwiceIsDeselectedTwice)
{
    Client::SelectedPreGameBoosters selection;
    const Ref<IBooster> size = provider->GetBoosterById("PermanentSizeIncrease");
    const Ref<IBooster> time = provider->GetBoosterById("TimeIncrease");
    for (const Ref<IBooster>& booster : {size, time, size})
        selection.Select(booster);
    // Takes out the first of the two: size, time, size becomes time, size. The third call finds
    // none and changes nothing.
    selection.Deselect(size);
    EXPECT_THAT(selection.SelectedDefinitions(), ElementsAre(time, size));
    selection.Deselect(size);
    selection.Deselect(size);
    EXPECT_FALSE(selection.IsSelected(size));
    EXPECT_TRUE(selection.IsSelected(time));
}

TEST_F(Booster, InstantOnesActAtOnceAndMayRunAgain)
{
    EXPECT_TRUE(Run("TimeIncrease"));
    // 90 and 30; the two items below add 10 each.
    EXPECT_EQ(TimeLeft(), 120.0f);
    EXPECT_TRUE(Run("ObjectTimerIncreaser"));
    EXPECT_TRUE(Run("ObjectTimerIncreaser"));
    EXPECT_EQ(TimeLeft(), 140.0f);

    EXPECT_TRUE(Run("PermanentSizeIncrease"));
    EXPECT_EQ(Growth().SizeLevel(), 3);
    const auto sizes = Resources::Load<HoleSizesSetup>("HoleSizesSetup");
    EXPECT_TRUE(Run("ObjectScoreIncreaser"));
    // At level 3 the requirement for the next is at index 2, and the score item brings 30 points.
    EXPECT_FLOAT_EQ(
        Growth().NormalizedProgressionTowardsNextLevel(), 30.0f / static_cast<float>(sizes->nextLevelRequirements[2]));
}

TEST_F(Booster, TheTimeFreezeHoldsTheClockForTenSeconds)
{
    services->Hole().UpdateMovement({0.0f, -1.0f});
    Run("TimeFreeze");
    host.Run(9.9f);
    EXPECT_EQ(TimeLeft(), 90.0f);
    // Makes 11 seconds in all, of which the freeze held ten.
    host.Run(1.1f);
    EXPECT_NEAR(TimeLeft(), 89.0f, 0.05f);
}

TEST_F(Booster, AStoppedTimeFreezeReleasesItsOwnPauseAndNoOther)
{
    Run("TimeFreeze");
    // A second pause with the test as its owner; it must survive the booster's stop.
    services->Time().RequestPause(this);
    boosters->StopAllBoosters();
    EXPECT_TRUE(services->Time().IsPaused());
    services->Time().RequestResume(this);
    EXPECT_FALSE(services->Time().IsPaused());
}

TEST_F(Booster, TheSizeBoostersRoutineEndsOnlyWhenItsAdditionHasEnded)
{
    Run("TimedSizeIncrease");
    host.Run(4.0f);
    isPaused = true;
    // The addition counts the level's steps, so these 20 seconds don't use it up: 4 and 5.8 make
    // 9.8 of its ten. A routine that counted frames would have ended here and let a second run in.
    host.Run(20.0f);
    isPaused = false;
    host.Run(5.8f);
    EXPECT_EQ(Growth().SizeLevel(), 2);
    EXPECT_FALSE(Run("TimedSizeIncrease"));

    host.Run(0.4f);
    EXPECT_EQ(Growth().SizeLevel(), 1);
    EXPECT_TRUE(Run("TimedSizeIncrease"));
    host.Run(0.1f);
    EXPECT_EQ(Growth().SizeLevel(), 2);
}

TEST_F(Booster, TheCompassPointsAtTheEightNearestGoalsAndReplacesASwallowedOneInTheNextFrame)
{
    Put("Crate", -2.0f, 0.0f);
    std::vector<Handle<SceneObject>> apples(10); // nearest first
    // Creates the farthest first, so that the order of creation can't pass for the order of
    // distance. The apple with index i lies 2 + i away.
    for (size_t i = apples.size(); i-- > 0;)
        apples[i] = Put("Apple", 2.0f + static_cast<float>(i), 0.0f).GetSceneObject();

    Run("GoalCompass");
    EXPECT_THAT(compass.FocusObjects(), ElementsAreArray(apples.begin(), apples.begin() + 8));

    World().CollectElement(*apples[0]->Find<Element>());
    host.Step();
    EXPECT_THAT(compass.FocusObjects(), ElementsAreArray(apples.begin() + 1, apples.begin() + 9));

    host.Run(9.8f);
    EXPECT_FALSE(Run("GoalCompass"));
    host.Run(0.3f);
    EXPECT_TRUE(compass.HasObjectFocus());
    EXPECT_TRUE(Run("GoalCompass"));
}

TEST_F(Booster, TheCompassFindsNothingOfAGoalThatIsMet)
{
    Put("Apple", 3.0f, 0.0f);
    EXPECT_TRUE(boosters->CanRunBooster("GoalCompass", *services));
    // Twenty collected meet the goal; the apple at 3 still lies there but no longer counts.
    for (int i = 0; i < 20; ++i)
        World().CollectElement(Put("Apple", 5.0f, 0.0f));
    EXPECT_FALSE(Run("GoalCompass"));
}

TEST_F(Booster, TheCompassPointsAtAllThatIsLeftInAReplayAndInABonusLevelButNotAtBombs)
{
    using ::Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
    World().AddSystem(std::make_unique<CompletionistWorldSystem>(World()));
    CompletionistLevelGoals everything(World());
    KorvaneModules::Quarlow::GoalsData coins;
    coins.Goals = {{.Id = "Coin"}};
    BonusLevelGoals points(coins, World());
    Put("Bomb", 2.0f, 0.0f);
    World().CollectElement(Put("Apple", 4.0f, 0.0f));
    // The list type is written out because pointers to two different classes give no common type
    // to deduce.
    for (ILevelGoals* const goals : std::initializer_list<ILevelGoals*>{&everything, &points}) {
        dynamic_cast<IInjectLevelGoals&>(boosters->GetBooster("GoalCompass")).InjectLevelGoals(*goals);
        EXPECT_FALSE(Run("GoalCompass"));
        Element& crate = Put("Crate", 3.0f, 0.0f);
        EXPECT_TRUE(Run("GoalCompass"));
        EXPECT_THAT(compass.FocusObjects(), ElementsAre(Handle<SceneObject>(crate.GetSceneObject())));
        boosters->StopAllBoosters();
        // Leaves just the bomb, so the next round starts as this one did.
        World().CollectElement(crate);
    }
}

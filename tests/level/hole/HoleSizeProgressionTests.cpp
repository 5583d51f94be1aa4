/*
 * Checks the rules behind growth, scores and boosters without building a level. Points and
 * temporary additions go into a HoleSizeProgression, sizes into a table of score rules, and
 * boosters made up for the test run through Boosters against empty level services. Time passes
 * only when a test steps the host, and the progression has to be stepped as well.
 */
#include "level/boosters/Boosters.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/hole/HoleSizeProgression.h"

#include "engine/testing/TestHost.h"
#include "fibers/FiberHelper.h"
#include "tests/support/EmptyLevelServices.h"

#include <gtest/gtest.h>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Engine::MakeRef;
using Engine::Ref;

TEST(HoleSizeProgression, GainsOneLevelACallAndDropsWhatIsBeyond)
{
    HoleSizeProgression hole(1, MakeRef<HoleSizesSetup>());
    // The first level takes 10 points: 9 fill it to 0.9 and the next one completes it.
    EXPECT_FALSE(hole.AddProgression(9).DidHoleGrow);
    EXPECT_FLOAT_EQ(hole.NormalizedProgressionTowardsNextLevel(), 0.9f);
    EXPECT_TRUE(hole.AddProgression(1).DidHoleGrow);
    EXPECT_EQ(hole.SizeLevel(), 2);
    EXPECT_FLOAT_EQ(hole.CurrentSize(), 1.9f);

    HoleSizeProgression greedy(1, MakeRef<HoleSizesSetup>());
    greedy.AddProgression(25);
    EXPECT_EQ(greedy.SizeLevel(), 2);
    // Of the 25 points 15 were beyond the first level. Had they been kept, 19 more would make 34
    // and fill the second level, which takes 20.
    EXPECT_FALSE(greedy.AddProgression(19).DidHoleGrow);
}

TEST(HoleSizeProgression, StaysInsideTheTableWhateverIsAdded)
{
    HoleSizeProgression hole(1, MakeRef<HoleSizesSetup>());
    hole.InstantGrowth(-1);
    EXPECT_EQ(hole.SizeLevel(), 1);
    hole.InstantGrowth(1);
    EXPECT_EQ(hole.SizeLevel(), 1);
    // The default table ends at level 10. From there even a huge number of points reports no
    // growth.
    hole.InstantGrowth(100);
    EXPECT_EQ(hole.SizeLevel(), 10);
    EXPECT_FALSE(hole.AddProgression(100000).DidHoleGrow);
}

TEST(HoleSizeProgression, ATemporaryAdditionEndsWithTheSteppedTime)
{
    Engine::TestHost host;
    HoleSizeProgression hole(1, MakeRef<HoleSizesSetup>());
    hole.AddTemporarySizeAddition(2, 1.0f);
    // The addition only shows once the hole is stepped.
    EXPECT_EQ(hole.SizeLevel(), 1);
    const auto play = [&](float seconds) {
        // The host goes first, because the hole takes the length of the step from it.
        host.Step(seconds);
        hole.Step();
    };
    play(0.25f);
    EXPECT_EQ(hole.SizeLevel(), 3);
    hole.AddTemporarySizeAddition(2, 1.0f); // Ignored: one is running.
    host.Step(5.0f); // A pause of the level: nobody steps the hole.
    play(0.25f);
    // Had the 5 s counted, the addition would be over. Had the second one been accepted, the level
    // would be 5 instead of 3.
    EXPECT_EQ(hole.SizeLevel(), 3);
    // Only stepped time counts: 0.5 s so far and 1 s more make 1.5 s, past the duration of 1 s.
    for (int i = 0; i < 4; ++i)
        play(0.25f);
    EXPECT_EQ(hole.SizeLevel(), 1);
}

TEST(SizeBasedScoreSettings, TheLastRuleCoversEverythingAbove)
{
    SizeBasedScoreSettings settings;
    settings.rules = {{1.0f, 1, ""}, {2.0f, 5, ""}, {5.0f, 9, ""}};
    EXPECT_EQ(settings.GetScoreForSizeMagnitude(0.5f), 1);
    // The limit of a rule belongs to it: 2.0 still gets the 5 points of the second. 7.0 is above
    // all limits and takes the last.
    EXPECT_EQ(settings.GetScoreForSizeMagnitude(2.0f), 5);
    EXPECT_EQ(settings.GetScoreForSizeMagnitude(7.0f), 9);
}

namespace {

class TestBooster final : public IRunnableBooster {
public:
    explicit TestBooster(std::string id)
        : id(std::move(id))
    {
    }
    BoosterType Type() const override { return BoosterType::InGame; }
    const std::string& Id() const override { return id; }
    const std::string& Name() const override { return id; }
    bool IsUnlocked() const override { return true; }
    int Cost() const override { return 1; }
    int PurchaseAmount() const override { return 1; }
    float Duration() const override { return 1.0f; }
    // The one called "Idle" has no use, which lets a test see a known booster being refused.
    bool HasUse(ILevelPlayServices&) const override { return id != "Idle"; }
    Fibers::Routine Run(Ref<ILevelPlayServices>) override { return FiberHelper::Wait(1.0f); }

private:
    std::string id;
};

class TestProvider final : public IBoosterProvider {
public:
    std::vector<Ref<IBooster>> GetBoosters() override
    {
        return {MakeRef<TestBooster>("Magnet"), MakeRef<TestBooster>("Freeze"), MakeRef<TestBooster>("Idle")};
    }
    // Finds nothing, so what runs in the test can only come from the list above.
    Ref<IBooster> GetBoosterById(std::string_view) override { return nullptr; }
};

} // namespace

TEST(Boosters, EachRunsOnceAtATimeAndTellsItsEnd)
{
    Engine::TestHost host;
    TestProvider provider;
    Boosters boosters(provider);
    std::string calls;
    const auto started = boosters.BoosterStarted().Subscribe([&](IBooster& booster) { calls += "+" + booster.Id(); });
    const auto finished = boosters.BoosterFinished().Subscribe([&](IBooster& booster) { calls += "-" + booster.Id(); });

    const auto level = MakeRef<EmptyLevelServices>();
    EXPECT_TRUE(boosters.TryRunBooster("Magnet", level));
    // Refused because it is still running. An unknown or useless booster also gives false here and
    // raises no event.
    EXPECT_FALSE(boosters.TryRunBooster("Magnet", level));
    EXPECT_FALSE(boosters.TryRunBooster("Unknown", level));
    EXPECT_FALSE(boosters.TryRunBooster("Idle", level));
    host.Run(1.1f);
    EXPECT_EQ(calls, "+Magnet-Magnet");

    calls.clear();
    boosters.TryRunBooster("Freeze", level);
    boosters.TryRunBooster("Magnet", level);
    boosters.StopAllBoosters();
    // Stopping ends them in the reverse order of their start, and each still tells its end.
    EXPECT_EQ(calls, "+Freeze+Magnet-Magnet-Freeze");
    // Asking for an unknown booster throws, while trying to run one only gives false.
    EXPECT_THROW(boosters.GetBooster("Unknown"), std::invalid_argument);
}

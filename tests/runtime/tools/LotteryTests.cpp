/*
 * Checks how a weighted lottery turns a draw between 0 and 1 into an item, and what removal,
 * copying and emptiness do to it. The random source is replaced by one that returns a set number
 * and counts its draws, so each winner can be worked out by hand.
 */
#include "runtime/tools/SeededLottery.h"

#include <gtest/gtest.h>
#include <string>
#include <vector>

using KorvaneModules::RuntimeTools::Random::SeededLottery;

namespace {

/// Draws what the test says and counts the draws.
struct ChosenRandom final : KorvaneModules::Random::IRandom {
    float next = 0.0f;
    int draws = 0;
    float GetNextFloat() override
    {
        ++draws;
        return next;
    }
    int32_t Range(int32_t min, int32_t) override { return min; }
    float RangeFloat(float min, float) override { return min; }
};

struct LotteryTest : testing::Test {
    Engine::Ref<ChosenRandom> random = Engine::MakeRef<ChosenRandom>();
    SeededLottery<std::string> lottery{random};

    std::string Pick(float draw, bool remove = false)
    {
        random->next = draw;
        return lottery.PickRandomItem(remove);
    }
};

} // namespace

TEST_F(LotteryTest, ItemsWinInProportionToTheirWeights)
{
    lottery.Add(0.0f, "nothing");
    lottery.Add(1.0f, "A");
    lottery.Add(3.0f, "B");
    lottery.Add(0.0f, "last");
    const struct {
        // The weights add up to 4 and the first item whose running sum reaches draw * 4 wins: 0.25
        // gives 1, which A just reaches, while 0.26 gives 1.04 and falls to B.
        float draw;
        const char* winner;
    } cases[] = {{0.0f, "nothing"}, {0.01f, "A"}, {0.25f, "A"}, {0.26f, "B"}, {1.0f, "B"}};
    for (const auto& test : cases)
        EXPECT_EQ(Pick(test.draw), test.winner) << test.draw;

    // The modifier's result replaces the weight, so an item of weight 0 can win.
    lottery.ChanceModifier = [](const std::string& item, float) { return item == "last" ? 1.0f : 0.0f; };
    EXPECT_EQ(Pick(0.01f), "last");
    const Lottery<std::string> copy(static_cast<const Lottery<std::string>&>(lottery));
    EXPECT_FALSE(copy.ChanceModifier);
    EXPECT_EQ(copy.Count(), 4);
}

TEST_F(LotteryTest, AnEmptyLotteryGivesTheDefaultAndStillDraws)
{
    lottery.Add(1.0f, "A");
    EXPECT_EQ(Pick(0.5f, true), "A");
    EXPECT_EQ(lottery.Count(), 0);
    EXPECT_EQ(Pick(0.5f, true), "");
    EXPECT_EQ(random->draws, 2);
}

TEST_F(LotteryTest, RemovingTakesOneTicketOfAnItem)
{
    lottery.CopyFromOther(Lottery<std::string>({"A", "B", "A"}));
    lottery.Remove("A");
    EXPECT_EQ(lottery.Count(), 2);
    EXPECT_TRUE(lottery.Contains("A"));
    // The first A went: had A, B been left, A would have reached half.
    EXPECT_EQ(Pick(0.5f), "B");
}

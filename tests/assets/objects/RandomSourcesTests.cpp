/*
 * Pins two random sources to fixed numbers, so that a change in their arithmetic shows up, and
 * checks that the engine's factory takes seed 0 but throws on 7.
 */
#include "assets/objects/NoiseRNG.h"
#include "assets/objects/SeededRandom.h"
#include "foundation/random/EngineRandom.h"

#include <gtest/gtest.h>
#include <stdexcept>

using namespace KorvaneModules::Random;

TEST(NoiseRNG, EachDrawCanBeWorkedOutAgain)
{
    NoiseRNG random;
    EXPECT_EQ(random.GetNextValue(), 39386595u);
    EXPECT_EQ(random.Range(5, 5), 5); // Draws all the same.
    EXPECT_EQ(random.GetNextValue(), 1098393506u);
    EXPECT_EQ(NoiseRNGMath::Value(2, 0), 211550770u);

    NoiseRNG seeded(-7);
    for (int i = 0; i < 1000; ++i) {
        const int drawn = seeded.Range(0, 10);
        EXPECT_GE(drawn, 0);
        EXPECT_LT(drawn, 10);
    }
    EXPECT_EQ(NoiseRNGMath::GetIntInRangeFromUint(0, 0, 10), 0);
    // The upper bound is left out for integers, so the largest draw gives 9, while the float range
    // below reaches its bound of 4.0 exactly.
    EXPECT_EQ(NoiseRNGMath::GetIntInRangeFromUint(0xFFFFFFFF, 0, 10), 9);
    EXPECT_EQ(NoiseRNGMath::GetFloatInRangeFromUint(0xFFFFFFFF, 2.0f, 4.0f), 4.0f);
}

TEST(SeededRandom, TheSameSeedGivesTheSameSequenceOnEveryCompiler)
{
    SeededRandom random(0);
    EXPECT_EQ(random.Range(0, 1000), 726);
    EXPECT_EQ(random.RangeFloat(2.0f, 2.0f), 2.0f); // Draws all the same.
    // Two draws here match the two above, so equal third draws show that the empty range used one
    // up.
    SeededRandom again(0);
    again.GetNextFloat();
    again.GetNextFloat();
    EXPECT_EQ(random.GetNextFloat(), again.GetNextFloat());
}

TEST(EngineRandomFactory, RefusesSeeds)
{
    EXPECT_EQ(EngineRandomFactory().MakeRandom(0)->Range(5, 5), 5);
    EXPECT_THROW(EngineRandomFactory().MakeRandom(7), std::invalid_argument);
}

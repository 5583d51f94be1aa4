/*
 * Decodes progressions from JSON and merges them in pairs, to check that the higher main level
 * index wins and that an impossible one counts as 0.
 */
#include "level/progression/LevelProgression.h"

#include "engine/testing/TestHost.h"
#include "runtime/json/JsonSerializer.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <limits>

using KorvaneModules::Quarlow::LevelProgression;

namespace {

Engine::Ref<LevelProgression> Stored(int index)
{
    return JsonSerializer::Decode<LevelProgression>(fmt::format(R"({{"mli":{}}})", index));
}

} // namespace

TEST(LevelProgression, AnIndexThatNobodyCanHaveIsReadAsZeroAndLosesAMerge)
{
    const Engine::TestHost host;
    // The number of a level is its index plus 1, which would overflow for the highest int.
    for (const int odd : {-3, std::numeric_limits<int>::max()}) {
        const auto progression = Stored(odd);
        EXPECT_EQ(progression->MainLevelIndex(), 0);
        EXPECT_EQ(progression->MainLevelNumber(), 1);
        // 7 beats the 0 that the odd index was read as, and merging the odd one in again leaves 7
        // in place.
        progression->MergeFromOther(*Stored(7), nullptr);
        progression->MergeFromOther(*Stored(odd), nullptr);
        EXPECT_EQ(progression->MainLevelIndex(), 7);
    }
}

TEST(LevelProgression, TheFurtherProgressWinsAMerge)
{
    const Engine::TestHost host;
    for (const auto& [own, other] : {std::pair(7, 5), std::pair(5, 7)}) {
        const auto progression = Stored(own);
        progression->MergeFromOther(*Stored(other), nullptr);
        EXPECT_EQ(progression->MainLevelIndex(), 7);
    }
}

#include "level/progression/LevelProgression.h"

#include "engine/testing/TestHost.h"
#include "runtime/json/JsonSerializer.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using KorvaneModules::Quarlow::LevelProgression;

namespace {

Engine::Ref<LevelProgression> Stored(int index)
{
    return JsonSerializer::Decode<LevelProgression>(fmt::format(R"({{"mli":{}}})", index));
}

} // namespace

TEST(LevelProgression, AnIndexBelowZeroIsReadAsZero)
{
    const Engine::TestHost host;
    const auto progression = Stored(-3);
    EXPECT_EQ(progression->MainLevelIndex(), 0);
    EXPECT_EQ(progression->MainLevelNumber(), 1);
    progression->MergeFromOther(*Stored(-1), nullptr);
    EXPECT_EQ(progression->MainLevelIndex(), 0);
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

/*
 * Damages one random file of the saved game after another and checks that the next start still has
 * the same level, lives, coins and magnets. Each round is seeded by the test parameter, and a
 * failure names the file and the damage.
 */
#include "economy/inventory/IInventory.h"
#include "engine/storage/Files.h"
#include "level/progression/LevelProgression.h"
#include "tests/support/BootedGame.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <random>

using Engine::Files;

namespace {

constexpr int Rounds = 4;
constexpr int DamagesInARound = 50;

std::string Owned(const BootedGame& game)
{
    return fmt::format("level {}, {} lives, {} coins, {} magnets", game.Progression()->MainLevelNumber(), game.Lives(),
        game.Coins(), game.Inventory()->GetAmount("Magnet"));
}

/// Tells what it has done.
std::string Damage(const std::string& path, std::mt19937& random)
{
    std::vector<uint8_t> bytes = Files::ReadBytes(path);
    // The max avoids a division by zero for an empty file, which is then simply deleted.
    const size_t place = random() % std::max<size_t>(bytes.size(), 1);
    const auto chance = random() % 10;
    Files::Delete(path);
    if (chance == 0 || bytes.empty())
        return "deleted";
    // Of ten chances, 0 deletes, 1 empties the file, 2 to 4 cut it at a random place and 5 to 9
    // flip one bit. The place is below the size, so a cut loses at least one byte.
    if (chance < 5)
        bytes.resize(chance == 1 ? 0 : place);
    else
        bytes[place] ^= 1 << random() % 8;
    // The file was deleted above, so appending writes it anew with just these bytes.
    Files::AppendText(path, std::string(bytes.begin(), bytes.end()));
    return chance < 5 ? fmt::format("cut to {} bytes", bytes.size()) : fmt::format("a bit of byte {} flipped", place);
}

using DamagedHome = testing::TestWithParam<int>;

} // namespace

TEST_P(DamagedHome, WhateverBefallsOneFileTheNextStartHasAllThatWasSaved)
{
    BootedGame game;
    game.StartAtLevel(9, 3, 1250);
    game.Inventory()->Add("Magnet", 7, "Test");
    const std::string saved = Owned(game);

    std::mt19937 random(GetParam());
    for (int i = 0; i < DamagesInARound; ++i) {
        Engine::Application::Quit();
        game.host.Step();
        std::vector<std::string> files = Files::List(game.host.Home(), "*", Files::Depth::All);
        // Files with ".damaged" in their path are left alone, so the damage goes to the others.
        std::erase_if(files, [](const std::string& path) { return path.find(".damaged") != std::string::npos; });
        const std::string& file = files[random() % files.size()];
        const std::string damage = Damage(file, random);
        game.KillAndStartAgain();
        ASSERT_EQ(Owned(game), saved) << file << ": " << damage;
    }
    EXPECT_FALSE(Files::List(game.host.Home(), "*.damaged-*").empty());
}

INSTANTIATE_TEST_SUITE_P(Seeds, DamagedHome, testing::Range(0, Rounds));

/*
 * Feeds randomly damaged level bundles to the loader and checks that they are refused with a
 * runtime error or, where the checksums fit, perhaps read. Plain damage hits the finished bytes,
 * while the two forging helpers take the bundle apart by its table, damage one asset or one table
 * entry and write it anew.
 */
#include "engine/resources/AssetBundle.h"
#include "engine/resources/AssetBundleWriter.h"
#include "engine/resources/internal/BundleTable.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "level/databases/LevelDatabaseBundle.h"
#include "tests/support/WrittenLevels.h"

#include <gtest/gtest.h>
#include <random>

namespace {

using Engine::BundleTable;

// The bytes must not be empty, since their size is a divisor. One time in four a cut leaves 0 to
// size - 1 of them. Otherwise up to three are overwritten, about half with digits, which can keep
// a number in a text readable. A byte may be replaced by itself, so the result can equal the
// input.
std::string Damaged(std::string bytes, std::mt19937& random)
{
    if (random() % 4 == 0)
        return bytes.substr(0, random() % bytes.size());
    for (size_t count = 1 + random() % 3; count > 0; --count)
        bytes[random() % bytes.size()] = static_cast<char>(random() % 2 == 0 ? random() : '0' + random() % 10);
    return bytes;
}

BundleTable TableOf(const std::string& bundle)
{
    return BundleTable::Read(bundle.substr(0, BundleTable::LengthOfHead(bundle)));
}

// These two have checksums that fit, so that what lies behind the checksums is reached.
std::string WithForgedAsset(const std::string& bundle, std::mt19937& random)
{
    const BundleTable table = TableOf(bundle);
    const BundleTable::Entry& victim = table.entries[random() % table.entries.size()];
    Engine::AssetBundleWriter writer;
    for (const BundleTable::Entry& entry : table.entries) {
        const std::string bytes = bundle.substr(table.assetsStart + entry.offset, entry.length);
        writer.Add(entry.name, &entry == &victim ? Damaged(bytes, random) : bytes);
    }
    return writer.ToBytes();
}

std::string WithForgedTable(const std::string& bundle, std::mt19937& random)
{
    BundleTable table = TableOf(bundle);
    BundleTable::Entry& victim = table.entries[random() % table.entries.size()];
    if (random() % 2 == 0)
        victim.name = Damaged(victim.name, random);
    else
        (random() % 2 == 0 ? victim.offset : victim.length) ^= uint64_t(1) << (random() % 64);
    // The assets follow the new head directly and offsets count from their start, so a name that
    // changes the length of the head shifts no asset.
    return BundleTable::WriteHead(table.entries) + bundle.substr(table.assetsStart);
}

/// Up to the last level. Only a refusal is caught: the game would end at anything else.
bool CanBeRead(const std::string& file)
try {
    using namespace KorvaneModules::LevelAssetFramework;
    const auto levels =
        LevelDatabaseBundle::OfEmbedded(MainLevelDatabaseInfo(), Engine::AssetBundle::LoadFromFile(file));
    for (int index = 0; index < levels->NumAvailable(); ++index)
        levels->LoadAsset(*levels->GetEntry(index, ""));
    return true;
} catch (const std::runtime_error&) {
    return false;
}

} // namespace

// Each repetition takes other bytes: --gtest_repeat=100 makes it 30,000 bundles.
TEST(DamagedBundles, AreRefusedAndForgedOnesRefusedOrRead)
{
    // Static, so that a repetition in the same process goes on with the sequence instead of
    // starting from the seed again.
    static std::mt19937 random(1);
    Engine::TestHost host;
    host.AllowErrors("");
    const std::string whole = BundleOfLevels({TinyLevel(30), TinyLevel(40)});
    const auto canBeRead = [file = host.Home() + "/levels"](const std::string& bytes) {
        Engine::Files::CreateEmpty(file);
        Engine::Files::AppendText(file, bytes);
        return CanBeRead(file);
    };

    int forgeriesRead = 0;
    for (int round = 0; round < 100; ++round) {
        const std::string damaged = Damaged(whole, random);
        EXPECT_EQ(canBeRead(damaged), damaged == whole) << round;
        // Each round adds 0, 1 or 2, so a run can reach 200, and fewer than half of the forgeries
        // may be readable.
        forgeriesRead += canBeRead(WithForgedAsset(whole, random)) + canBeRead(WithForgedTable(whole, random));
    }
    EXPECT_TRUE(canBeRead(whole));
    EXPECT_LT(forgeriesRead, 100);
}

/*
 * Feeds configuration documents to the report and compares the lines it prints. A helper writes
 * the document to a file, captures standard output and ties the exit code to the closing line, so
 * each test only lists the lines it expects. The tests go from documents without faults, through
 * features switched on but left empty, to one large document with a fault in nearly every entry.
 */
#include "boot/ContentReport.h"
#include "engine/storage/Files.h"
#include "engine/text/Text.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

/// The lines of what `./inspect configuration` prints of a file.
std::vector<std::string> LinesAbout(const std::string& document)
{
    // The same path serves every call, so a document takes the place of the one before it.
    const std::string file = testing::TempDir() + "tuning.json";
    Engine::Files::WriteText(file, document);
    testing::internal::CaptureStdout();
    const int exitCode = ReportOnConfiguration(file);
    const std::string text = testing::internal::GetCapturedStdout();
    // Checks the exit code for every document in passing: 0 if the output closes with "no
    // faults.", otherwise 1. The captured text still has its final newline here, which the
    // comparison needs.
    EXPECT_EQ(exitCode, text.ends_with("no faults.\n") ? 0 : 1);
    // Trimmed before splitting, so that the summary is the last element and no empty line follows
    // it.
    return Engine::Text::Split(Engine::Text::Trim(text), '\n');
}

} // namespace

TEST(ConfigurationReport, PassesWhatIsWrittenAsTheShippedOneAndWhatLeavesMostOfItOut)
{
    // The three forms that must pass are an empty object, a module with nothing in it, and a
    // document wrapped in "kind" and "content" with a comment after its end. The document is added
    // to the failure message because the loop hides which one failed.
    for (const char* const document : {"{}", R"({"Version": 7, "WinStreakConfig": {}})",
             R"({"kind": "text", "content": {"Boosters": {"br": []}}} // A comment)"})
        EXPECT_THAT(LinesAbout(document), ElementsAre("The configuration has no faults.")) << document;
}

// A module is replaced whole, so what only switches one on takes away all else.
TEST(ConfigurationReport, NamesAFeatureThatIsOnWithNothingInIt)
{
    // Unlike the empty module above, which passes, one that is switched on must bring its contents
    // along. Both spellings of the switch occur, "Enabled" and "e".
    EXPECT_THAT(
        LinesAbout(
            R"({"WinStreakConfig": {"Enabled": true}, "CollectionEvent": {"e": true}, "Completionist": {"e": true}})"),
        ElementsAre(HasSubstr("WinStreakConfig: it is on without"), HasSubstr("CollectionEvent: it is on without"),
            HasSubstr("Completionist: it is on without"), "3 faults."));
}

// The order of the lines is left open, but their number isn't: 21 faults and the summary make 22
// matchers, so an extra or missing line fails the test.
TEST(ConfigurationReport, NamesWhateverTheGameWouldMendLeaveOutOrPassOver)
{
    // One entry can give several lines: "Chest" has both an unknown style and an unknown product,
    // and "Moon" is named for its second reward and for its missing element. Positions in brackets
    // count from 0, as in entries[3] for the fourth entry, while steps count from 1. The 500 hours
    // come from "t": 1800000 seconds / 3600 = 500.
    EXPECT_THAT(LinesAbout(R"({
        "Boosters": {"br": [{"id": "Magnet", "ual": 4, "price": 600, "pa": 3}, {"id": "TimeFreeze", "ual": 3, "pp": 600}]},
        "InventoryItems": {"ils": [{"id": "Life", "a": "five"}], "itr": [{"id": "Life", "t": 1800000, "a": 1}]},
        "CollectionEvent": {"br": [
            {"id": "GoldenEgg", "d": 72, "r": [{"a": 3, "i": "Coin", "ra": 50}]},
            {"id": "Moon", "d": 72, "a": 8, "r": [{"a": 3, "i": "Coin", "ra": 50}, {"a": 3, "i": "Coins", "ra": 50}]},
            {"id": "Apple", "d": 72, "a": 8, "r": [{"a": 3, "i": "Coin", "ra": 50}]}
        ]},
        "Completionist": {"cr": [{"a": 1, "i": "Coins", "ra": 50}, {"i": "Coin", "ra": 50}]},
        "WinStreakConfig": {"Tiers": [{"Boosters": [{"Item": "Magnet", "Amount": 1}]}]},
        "AccountTypes": {"AccountTypeConfigurations": "all"},
        "Shop": {"entries": [
            {"Identifier": "Sale", "StyleIdentifier": "Coins", "Purchase": {
                "_type_": "IAPPurchase", "IAPIdentifier": "CoinPack1", "Rewards": {"items": [{"id": "Coin", "amount": 1}]}}},
            {"Identifier": "Chest", "StyleIdentifier": "coins", "Purchase": {
                "_type_": "IAPPurchase", "IAPIdentifier": "Moon", "Rewards": {
                    "items": [{"id": "Inventory|Coin", "amount": 1}]}}},
            {"Identifier": "Gift", "StyleIdentifier": "Coins", "Purchase": {
                "_type_": "FreePurchase", "Rewards": {"items": [{"id": "Inventory|Coin", "amount": 1}]}}},
            {"Identifier": "Present", "StyleIdentifier": "Coins", "Purchase": {
                "_type_": "Free", "Rewards": {"items": [{"id": "Inventory|Coin", "amount": 1}]}}}
        ]},
        "Sale": {}
    })"),
        testing::UnorderedElementsAre("Boosters, br[0]: unknown key \"price\"",
            HasSubstr("Boosters: \"Magnet\" doesn't count: its price"),
            HasSubstr("Boosters: \"TimeFreeze\" doesn't count: its amount"),
            "InventoryItems, ils[0], a: \"five\" is no number", HasSubstr("InventoryItems: \"Life\" doesn't count"),
            "InventoryItems: \"Life\" comes back only every 500 hours",
            HasSubstr("CollectionEvent: \"GoldenEgg\": its items"),
            HasSubstr("CollectionEvent: \"Moon\", step 2: nobody can be given \"Coins\""),
            HasSubstr("CollectionEvent: \"Moon\" doesn't count: no element"),
            HasSubstr("CollectionEvent: \"Apple\" lies in levels anyway"),
            HasSubstr("Completionist: \"Coins\" doesn't count"),
            HasSubstr("Completionist: \"Coin\" doesn't count: its medals"),
            HasSubstr("WinStreakConfig: \"Magnet\" doesn't count"), HasSubstr("AccountTypes: can't be read"),
            HasSubstr("Shop: \"Sale\" doesn't count: nobody can be given \"Coin\""),
            HasSubstr("Shop: \"Chest\" has the unknown style \"coins\""),
            HasSubstr("Shop: \"Chest\" sells the unknown product \"Moon\""), HasSubstr("Shop: \"Gift\" is free"),
            testing::AllOf(
                HasSubstr("Shop, entries[3], Purchase: "), HasSubstr("FreePurchase"), HasSubstr("IAPPurchase")),
            HasSubstr("Shop: \"Present\" doesn't count: it has no purchase"), "the game has no module \"Sale\"",
            "21 faults."));
}

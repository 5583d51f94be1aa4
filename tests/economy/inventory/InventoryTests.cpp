/*
 * Exercises giving, buying and consuming items, passes and free tokens, and how amounts are
 * stored. The fixture listens to the inventory and collects the size of each reported change, so a
 * test can compare what was asked for with what was really added or taken. Tests with a table of
 * cases set the holding first, then clear the list, then act, so that the list holds the act
 * alone.
 */
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "tests/support/InventoryFixture.h"
#include "tests/support/LoggedEvents.h"

#include <gmock/gmock.h>
#include <limits>

using namespace KorvaneModules::InventoryItems;

namespace {

constexpr int32_t Most = std::numeric_limits<int32_t>::max();
constexpr int32_t Least = std::numeric_limits<int32_t>::min();

struct PlayersInventory : InventoryFixture {
    std::vector<int32_t> changes;
    // Must stay below `changes`, which the callback fills: the list is then built before the
    // subscription and destroyed after it.
    Engine::Subscription changed = inventory->InventoryChanged().Subscribe(
        [this](const InventoryChangedData& data) { changes.push_back(data.ChangeAmount); });
};

} // namespace

TEST_F(PlayersInventory, WhatIsGivenArrivesWholeWhateverTheLimitOfWhatComesBackByItself)
{
    configuration->Change<InventoryItemsConfig>().ItemLimits = {{"Life", 5}, {"Life", 9}, {"Banned", -1}};
    // The limit of 5 doesn't stop a gift, so 3 + 4 gives 7, but the range of the number does: 10
    // on top of `Most - 5` adds and reports 5. A negative holding counts as none, so -7 + 10 comes
    // to 10. Adding 0 still reports a change of 0, while a negative amount changes and reports
    // nothing.
    const struct {
        const char* item;
        int32_t held;
        int32_t change;
        int32_t left;
        std::vector<int32_t> reported;
    } cases[] = {
        {"Life", 3, 2, 5, {2}},
        {"Life", 3, 4, 7, {4}},
        {"Life", 5, 5, 10, {5}},
        {"Banned", 0, 1, 1, {1}},
        {"Coin", 0, 0, 0, {0}},
        {"Coin", Most - 5, 10, Most, {5}},
        {"Coin", -7, 10, 10, {10}},
        {"Coin", 4, -3, 4, {}},
    };
    for (const auto& [item, held, change, left, reported] : cases) {
        Hold(item, held);
        changes.clear();
        inventory->Add(item, change, "Test");
        EXPECT_EQ(inventory->GetAmount(item), left) << item << " " << held << " + " << change;
        EXPECT_EQ(changes, reported) << item << " " << held << " + " << change;
    }
}

TEST_F(PlayersInventory, ConsumingTakesAtMostWhatIsThere)
{
    // A negative amount counts by its size, so -4 takes 4 of 10. `Least` has no positive
    // counterpart in 32 bits and must still just empty the holding. Taking 1 from 0 is reported as
    // a change of 0.
    const struct {
        int32_t held;
        int32_t amount;
        int32_t left;
    } cases[] = {{10, 4, 6}, {4, 10, 0}, {0, 1, 0}, {10, -4, 6}, {10, Least, 0}};
    for (const auto& [held, amount, left] : cases) {
        Hold("Coin", held);
        changes.clear();
        inventory->Consume("Coin", amount, "Test");
        EXPECT_EQ(inventory->GetAmount("Coin"), left) << held << " - " << amount;
        EXPECT_EQ(changes, std::vector{left - held}) << held << " - " << amount;
    }
}

TEST_F(PlayersInventory, APurchasedSumStopsAtTheLargestNumberAndTellsWhatWasReallyAdded)
{
    configuration->Change<InventoryItemsConfig>().ItemLimits = {{"Coin", 100}}; // not for the shop
    Hold("Coin", Most - 5);
    economy.purchasing->shop->Give({{"Inventory", "Coin"}, 1000}, {});
    EXPECT_EQ(inventory->GetAmount("Coin"), Most);
    EXPECT_EQ(changes, std::vector{5});
}

TEST_F(PlayersInventory, EveryChangeLeavesATrail)
{
    Hold("Life", 3);
    LoggedEvents events(*economy.analytics);

    inventory->Add("Life", 4, "Gift");
    ASSERT_THAT(events.Names(), testing::ElementsAre("economyChange", "gameItemReceived"));
    EXPECT_EQ(events.Value(0, "SourceCategory"), "Gift");
    EXPECT_EQ(events.Value(1, "Amount"), "4");

    // A refused gift is still logged with the amount that was asked for, though the 3 + 4 = 7
    // lives stay.
    events.Clear();
    inventory->Add("Life", -1, "Gift");
    EXPECT_EQ(events.Value(1, "Amount"), "-1");
    EXPECT_EQ(inventory->GetAmount("Life"), 7);
}

TEST_F(PlayersInventory, AnItemAPassOrAFreeTokenMakesAnItemUsable)
{
    std::string passFor;
    const Engine::Subscription added =
        inventory->UnlimitedItemTimeAdded().Subscribe([&passFor](const std::string& item) { passFor = item; });
    EXPECT_FALSE(inventory->IsEligibleForUse("Life"));

    inventory->AddFreeTokens("Life_FreeToken", 1, "Test");
    EXPECT_TRUE(inventory->IsEligibleForUse("Life"));
    EXPECT_EQ(inventory->GetAmount("Life_FreeToken"), 1);
    inventory->ConsumeFreeTokens("Life", 1, "Test");
    EXPECT_FALSE(inventory->IsEligibleForUse("Life"));

    inventory->AddUnlimitedSeconds("Life", 60, "Test");
    inventory->AddUnlimitedSeconds("Life", 40, "Test");
    EXPECT_EQ(passFor, "Life");
    EXPECT_TRUE(inventory->IsEligibleForUse("Life"));
    EXPECT_EQ(inventory->UnlimitedSecondsLeft("Life"), 100);
    // Consuming takes nothing off a pass: the 60 + 40 seconds still hold after 90 and run out
    // within the next 11.
    inventory->Consume("Life_Unlimited", 100, "Test");
    host.Step(90.0f);
    EXPECT_TRUE(inventory->IsItemCurrentlyUnlimited("Life"));
    host.Step(11.0f);
    EXPECT_FALSE(inventory->IsEligibleForUse("Life"));
    EXPECT_THROW(inventory->AddUnlimitedSeconds("Life", 0, "Test"), std::invalid_argument);
}

TEST_F(PlayersInventory, AmountsAreStoredWithTheSettings)
{
    inventory->Add("Coin", 2000, "Test");
    host.Step();
    EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("UserSettingsManagerLocalPrivateUserSettings_in"),
        R"({"it":{"Coin":2000}})");
}

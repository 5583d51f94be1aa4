/*
 * Plays the whole game to check how lives are lost, awaited, bought and replaced by a pass, also
 * under faulty configurations and with a damaged inventory. The tests with a kill press a buy
 * button or let a timer fall due, run zero to two frames, save, kill the program and look at what
 * the next start finds. Those about purchases gather the outcomes in a set, so the three kills
 * must add up to exactly the state before the deal and the state after it.
 */
#include "analytics/events/IAnalytics.h"
#include "economy/inventory/IInventory.h"
#include "engine/core/Clock.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Button.h"
#include "level/world/ILevelTime.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/PlayedGame.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using Engine::Clock;
using testing::ElementsAre;

namespace {

class LivesInTheGame : public testing::Test, public PlayedGame {
protected:
    // `coins` must not be more than the player has: Consume takes a negative amount by its size
    // and would remove still more.
    void OpenWithoutLives(int coins)
    {
        Open();
        Inventory()->Consume("Life", 5, "Test");
        Inventory()->Consume("Coin", Coins() - coins, "Test");
    }
    void SkipSeconds(int64_t seconds) { host.LetTimePass(static_cast<double>(seconds)); }

    /// Lives, coins, magnets and whether a life is on its way.
    using Owned = std::tuple<int, int, int, bool>;
    Owned WhatIsOwned() const
    {
        return {Lives(), Coins(), Inventory()->GetAmount("Magnet"), Inventory()->IsItemRegenerating("Life")};
    }
    /// Every frame's changes are written, so that a kill falls right behind the frame that was the last.
    Owned KillAfter(int frames)
    {
        for (int frame = 0; frame < frames; ++frame)
            host.Step();
        Engine::Preferences::Save();
        // The restart must not count as time away, so the clock is set to the moment of the kill
        // again; otherwise a life timer could move on in between.
        const int64_t now = Clock::UtcTicks();
        host.KillAndRestart();
        host.SetUtcTicks(now);
        Start();
        return WhatIsOwned();
    }
    /// Between two frames, so that no frame has noticed yet.
    void Touch(std::string_view view, std::string_view buttonName)
    {
        WaitForView(view);
        host.Run(1.0f);
        for (const auto& button : Find(view)->GetSceneObject().FindAllBelow<Engine::Button>()) {
            if (button->GetSceneObject().Name() == buttonName)
                button->Click();
        }
    }
};

} // namespace

TEST_F(LivesInTheGame, APlayerWithNothingWaitsForALifeAndPlays)
{
    OpenWithoutLives(0);
    host.Step();
    EXPECT_TRUE(Shows("00:30:00") || Shows("00:29:59"));

    Choose(View::Main, "Play");
    WaitForView(View::Lives);
    host.Run(2.0f);
    const int secondsLeft = Inventory()->GetSecondsLeftUntilItemRegenerate("Life");
    // With 1795 s left the text ends in 55. No zero is put before a single digit, so this fits
    // waits of 1750 to 1799 s.
    const auto showsWait = [](int seconds) { return Shows("Next life in 00:29:" + std::to_string(seconds % 60)); };
    EXPECT_TRUE(showsWait(secondsLeft) || showsWait(secondsLeft + 1)); // It looks once a second.
    SkipSeconds(secondsLeft);
    Choose(View::Lives, "Done"); // which the offer only has with a life
    EXPECT_EQ(Lives(), 1);
    WaitUntilPlayable();
    EXPECT_EQ(Lives(), 0);
}

TEST_F(LivesInTheGame, ASlipInTheirRulesLeavesTheShippedOnes)
{
    Open();
    Inventory()->Consume("Life", 1, "Test");
    // Each text has one faulty limit and one faulty rule, hence two more warnings per round.
    for (const char* const module : {
             R"({"ils": [{"id": "Life"}], "itr": [{"id": "Life", "t": 1800}]})",
             R"({"ils": [{"id": "Life", "a": "many"}], "itr": [{"id": "Life", "a": 1}]})",
             R"({"ils": [{"a": 7}], "itr": [{"id": "Life", "t": "1800 s", "a": 1}]})",
         }) {
        SCOPED_TRACE(module);
        const size_t warnings = host.Count(Engine::LogKind::Warning);
        Configure(fmt::format(R"({{"InventoryItems": {}}})", module));
        EXPECT_EQ(host.Count(Engine::LogKind::Warning), warnings + 2);
        EXPECT_EQ(Inventory()->GetMaxAllowedAmount("Life"), 5);
        // Reaching the limit of 5 ends the timer and the loss starts a new one, so each round
        // measures a full period of the rule in force.
        Inventory()->Add("Life", 1, "Test");
        Inventory()->Consume("Life", 1, "Test");
        EXPECT_NEAR(Inventory()->GetSecondsLeftUntilItemRegenerate("Life"), 1800, 5);
    }
}

TEST_F(LivesInTheGame, ComeBackAlsoByAConfigurationThatOnlyTellsTheirLimit)
{
    Open();
    // Five lives are below the new limit, so a timer starts at once, with the period of 1800 s
    // that this configuration doesn't mention.
    Configure(R"({"InventoryItems": {"ils": [{"id": "Life", "a": 7}]}})");
    EXPECT_EQ(Inventory()->GetMaxAllowedAmount("Life"), 7);
    EXPECT_NEAR(Inventory()->GetSecondsLeftUntilItemRegenerate("Life"), 1800, 5);
}

TEST_F(LivesInTheGame, APassMakesLevelsFree)
{
    OpenWithoutLives(0);
    // Without a life the first level starts only thanks to the pass, and the life given later
    // survives the second start.
    Inventory()->AddUnlimitedSeconds("Life", 400, "Test");
    Play();
    EXPECT_EQ(Lives(), 0);
    QuitLevel();
    Inventory()->Add("Life", 1, "Test");
    Play();
    EXPECT_EQ(Lives(), 1);
}

TEST_F(LivesInTheGame, ADamagedInventoryHasALifeAfterHalfAnHour)
{
    Open();
    Quit();
    KorvanePlayerPrefs::SetString("UserSettingsManagerLocalPrivateUserSettings_in", "rubbish");
    Start();
    FinishBoot();
    ASSERT_EQ(Lives(), 0);
    SkipSeconds(1800);
    host.Step();
    EXPECT_EQ(Lives(), 1);
}

TEST_F(LivesInTheGame, ARefillIsTwoTransactions)
{
    OpenWithoutLives(1500);
    Choose(View::Main, "Play");
    WaitForView(View::Lives);
    const LoggedEvents events(*Get<KorvaneModules::Analytics::Interfaces::IAnalytics>());
    Choose(View::Lives, "Buy");
    host.Step();

    ASSERT_THAT(events.Names(), ElementsAre("economyChange", "gameItemUsed", "economyChange", "gameItemReceived"));
    // Entries 0 and 1 belong to the payment, 2 and 3 to the delivery; each pair shares one id, and
    // the two ids differ.
    const auto values = [&events](std::string_view name, size_t first, size_t second) {
        return std::vector{events.Value(first, name), events.Value(second, name)};
    };
    EXPECT_THAT(values("TransactionType", 0, 2), ElementsAre("Withdrawal", "Deposit"));
    EXPECT_THAT(values("GameItemId", 1, 3), ElementsAre("Coin", "Life"));
    EXPECT_THAT(values("Amount", 1, 3), ElementsAre("1200", "5"));
    EXPECT_EQ(values("EconomyChangeId", 0, 2), values("EconomyChangeId", 1, 3));
    EXPECT_NE(events.Value(0, "EconomyChangeId"), events.Value(2, "EconomyChangeId"));
}

TEST_F(LivesInTheGame, KilledDuringARefillThePlayerHasTheCoinsOrTheLives)
{
    std::set<Owned> outcomes;
    for (int frames = 0; frames < 3; ++frames) {
        OpenWithoutLives(1500);
        Choose(View::Main, "Play");
        Touch(View::Lives, "Buy");
        outcomes.insert(KillAfter(frames));
        Quit();
    }
    // A set is sorted, so the unpaid state with 0 lives comes first. The refill costs 1200 of 1500
    // coins; a kill that left 0 lives and 300 coins would show up as a third element.
    EXPECT_THAT(outcomes, ElementsAre(Owned{0, 1500, 0, true}, Owned{5, 300, 0, false}));
}

TEST_F(LivesInTheGame, KilledDuringABoosterPurchaseThePlayerHasTheCoinsOrTheBoosters)
{
    std::set<Owned> outcomes;
    for (int frames = 0; frames < 3; ++frames) {
        Open();
        Inventory()->Consume("Magnet", 1000, "Test");
        Play();
        TapHud("Magnet");
        Touch(View::Boosters, "Buy");
        outcomes.insert(KillAfter(frames));
        Quit();
    }
    // Starting the level took one of the five lives, so a timer runs in both outcomes; three
    // magnets cost 600 of 2000 coins.
    EXPECT_THAT(outcomes, ElementsAre(Owned{4, 1400, 3, true}, Owned{4, 2000, 0, true}));
}

TEST_F(LivesInTheGame, KilledDuringAContinueThePlayerHasPaidOnlyIfTheLevelWentOn)
{
    std::set<std::pair<int, int>> continuesAndCoins;
    for (int frames = 0; frames < 3; ++frames) {
        Open();
        Play();
        Level().Time().Clear();
        Touch(View::Continue, "Buy");
        KillAfter(frames);
        // The pair ties the payment to the level: 2000 - 900 = 1100 coins may appear only together
        // with one continue.
        continuesAndCoins.emplace(sessions.back().continues, Coins());
        Quit();
    }
    EXPECT_THAT(continuesAndCoins, ElementsAre(std::pair(0, 2000), std::pair(1, 1100)));
}

TEST_F(LivesInTheGame, KilledAsALifeComesBackThePlayerHasItOnce)
{
    for (int frames = 0; frames < 3; ++frames) {
        OpenWithoutLives(0);
        host.Step();
        SkipSeconds(1800);
        // With zero frames the life is due but no frame has handed it out, so the next start has
        // to; after more frames that start must not give it a second time.
        KillAfter(frames);
        FinishBoot();
        host.Run(1.5f);
        EXPECT_EQ(Lives(), 1) << frames;
        EXPECT_NEAR(Inventory()->GetSecondsLeftUntilItemRegenerate("Life"), 1795, 5) << frames;
        Quit();
    }
}

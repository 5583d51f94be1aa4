/*
 * Checks how collected items turn into a place in the event, written as entry, reward step and
 * amount within that step, and how this place survives restarts, clock changes and new
 * configurations. Most tests download a module, arrive at the main screen, feed items through
 * UpdateProgress and compare Stored with the expected place. The place lives in the player
 * preferences, so later starts within a test build on earlier ones and their order matters. In the
 * usual list the eggs come first with steps of 3, 5 and 10 items, followed by the diamonds with a
 * single step of 4.
 */
#include "meta/features/collectionevent/CollectionEventVisualReminder.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "tests/meta/features/collectionevent/EventGame.h"
#include "tests/support/LoggedEvents.h"

using Client::CollectionEventVisualReminder;
using Client::VisualReminders;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct CollectionEventProgress : EventGame {
    /// Each as "previous place > current place, total: rewards".
    std::vector<std::string> TakeReminders() const
    {
        std::vector<std::string> lines;
        // Claiming takes a reminder off the queue, so a second call returns only what has been
        // added since the first.
        for (Engine::Ref<CollectionEventVisualReminder> one; Get<VisualReminders>()->ClaimNextReminder(one);) {
            lines.push_back(fmt::format("{}.{}.{} > {}.{}.{}, {}:", one->PreviousEventEntryIndex,
                one->PreviousRewardIndex, one->PreviousAmountCollected, one->CurrentEventEntryIndex,
                one->CurrentRewardIndex, one->CurrentAmountCollected, one->TotalAmountCollected));
            for (const Client::VisualReminderReward& reward : one->Rewards())
                lines.back() += fmt::format(" {} {}", reward.Amount, reward.ItemId);
        }
        return lines;
    }
    // Writes a place as if an earlier run had left it; the next Arrive reads it. The key that
    // names the entry, CollectionEvent_CurrentEventEntry, stays as it was, so a test that wants a
    // place without a name must delete it too.
    static void Store(Place place, const std::string& startTicks)
    {
        KorvanePlayerPrefs::SetInt("CollectionEvent_CurrentEventEntryIndex", place[0]);
        KorvanePlayerPrefs::SetInt("CollectionEvent_CurrentRewardIndex", place[1]);
        KorvanePlayerPrefs::SetInt("CollectionEvent_AmountCollected", place[2]);
        KorvanePlayerPrefs::SetString("CollectionEvent_EventEntryTimeStart", startTicks);
    }
};

} // namespace

TEST_F(CollectionEventProgress, ItemsClimbTheStepsAndThoseBeyondTheLastAreDropped)
{
    Arrive();
    Progress().UpdateProgress(7);
    // Of 7 items, 3 fill the first step and pay 50 coins, and 4 remain in the second.
    EXPECT_THAT(TakeReminders(), ElementsAre("0.0.0 > 0.1.4, 7: 50 Coin"));
    EXPECT_EQ(Coins(), 2050);

    Progress().UpdateProgress(30);
    // The second step lacks 1 and the third takes 10, so only 11 of the 30 are used; the other 19
    // don't spill over into the diamonds.
    EXPECT_THAT(TakeReminders(), ElementsAre("0.1.4 > 1.0.0, 11: 2 Magnet 5400 Life_Unlimited"));
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 2);
    EXPECT_NEAR(Inventory()->UnlimitedSecondsLeft("Life"), 5400, 1);
    EXPECT_EQ(Get<Client::ICollectionEventInfo>()->ElementPrefabId(), "Diamond");

    Progress().UpdateProgress(4);
    // After the last entry the list starts again at the first.
    EXPECT_THAT(TakeReminders(), ElementsAre("1.0.0 > 0.0.0, 4: 70 Coin"));
}

TEST_F(CollectionEventProgress, EveryUpdateIsReportedWithTheEntryThatRanBefore)
{
    Arrive();
    // Listens only from here on, so events from the start-up don't mix with those of the updates.
    LoggedEvents events(*Get<KorvaneModules::Analytics::Interfaces::IAnalytics>());
    const auto report = [&](int items) {
        Progress().UpdateProgress(items);
        // Relies on the progress event being the last one logged by UpdateProgress.
        const size_t last = events.all.size() - 1;
        return fmt::format("{} {} {} {}", events.Names().at(last), *events.Value(last, "AmountOfSpecialItemsCollected"),
            *events.Value(last, "AmountOfSpecialItemsSpawned"), *events.Value(last, "RewardTierReached"));
    };
    EXPECT_EQ(report(0), "CollectionEventProgressionChanged 0 7 0");
    EXPECT_THAT(TakeReminders(), IsEmpty());
    // 8 items fill the steps of 3 and 5 exactly, which leaves the place at step 2 with nothing in
    // it.
    EXPECT_EQ(report(8), "CollectionEventProgressionChanged 8 7 2");
    // The tier belongs to the new place, already step 0 of the diamonds, while the 7 spawned items
    // are still those of the eggs; the collected number is the raw 99, not the part that was used.
    EXPECT_EQ(report(99), "CollectionEventProgressionChanged 99 7 0");
}

TEST_F(CollectionEventProgress, ALateWinStillCountsAndAnOnlyEntryBeginsAnew)
{
    Download(Module(Diamonds));
    Arrive();
    Progress().UpdateProgress(4);
    EXPECT_THAT(TakeReminders(), ElementsAre("0.0.0 > 0.0.0, 4: 70 Coin"));

    Progress().UpdateProgress(3);
    // The entry lasts half an hour, so its time is used up when the fourth diamond comes in.
    PassHours(0.5);
    Progress().UpdateProgress(1);
    // Paid twice, 2000 + 70 + 70: the late item completed the step before the entry started over.
    EXPECT_EQ(Coins(), 2140);
    EXPECT_EQ(Progress().CurrentEventStartTime(), Engine::DateTime::UtcNow());
}

TEST_F(CollectionEventProgress, BeyondTheEntrysEndTheNextRunsFromTheFirstMainScreenOn)
{
    Arrive();
    Progress().UpdateProgress(4);
    Close();
    // The eggs run for 27.5 hours, so 27.4 is just inside and the further 27.6 is well beyond.
    PassHours(27.4);
    Arrive();
    EXPECT_EQ(Stored(), (Place{0, 1, 1}));

    Close();
    PassHours(27.6);
    Arrive();
    EXPECT_EQ(Stored(), (Place{1, 0, 0}));
    EXPECT_EQ(Panel().progressLabel->Text(), "0/4");
    // 55 hours have passed, so diamonds counted from the end of the eggs would be over as well.
    // The full half hour shows that their time starts with this screen; the second pattern allows
    // for a few seconds spent on getting there.
    EXPECT_THAT(Panel().timeLeftLabel->Text(), testing::AnyOf("30m 0s", testing::StartsWith("29m 5")));
}

TEST_F(CollectionEventProgress, AWrongClockNeitherEndsNorStretchesIt)
{
    constexpr int64_t Days = 30 * Engine::Clock::TicksPerDay;
    Arrive();
    Progress().UpdateProgress(4);
    // The first turn sets the clock back by thirty days and the second undoes it, so the event
    // meets a jump in each direction; neither may change the place or the time left.
    for (const int64_t turned : {-Days, Days}) {
        Close();
        host.SetUtcTicks(Engine::Clock::UtcTicks() + turned);
        Arrive();
        EXPECT_EQ(Stored(), (Place{0, 1, 1}));
        EXPECT_EQ(Panel().timeLeftLabel->Text(), "1d 3h");
    }
    host.SetUtcTicks(Engine::Clock::UtcTicks() - Days);
    PassHours(27.6);
    // An update without items is enough to move on from an entry whose time is up, here while the
    // clock is thirty days behind.
    Progress().UpdateProgress(0);
    EXPECT_EQ(Stored(), (Place{1, 0, 0}));
    Close();
    Arrive();
    EXPECT_EQ(Stored(), (Place{1, 0, 0})) << "The next one runs by the same clock";
}

TEST_F(CollectionEventProgress, TheAttemptThatSwitchesItOnCountsNothingAndThePanelOpensALevelLater)
{
    // The level holds an egg of its own, so there is one to swallow while the event isn't on yet.
    Arrive(OpenLevel - 2,
        {.things = {{"Apple", {6, 0, 6}}, {"Apple", {6, 0, 8}}, {"Apple", {6, 0, 10}}, {"GoldenEgg", {2, 0, 9}}}});
    EXPECT_TRUE(Shows("Unlocks at level 6"));
    WinWith(1);
    EXPECT_FALSE(IsActive());
    EXPECT_TRUE(Shows("Unlocks at level 6"));

    WinWith(1);
    EXPECT_TRUE(IsActive());
    // The egg of the winning attempt doesn't count, because that attempt began before the event
    // was on.
    EXPECT_EQ(Stored(), (Place{0, 0, 0}));
    EXPECT_TRUE(Shows("0/3") && !Shows("Unlocks at level 6"));
}

TEST_F(CollectionEventProgress, StartsOnlyFromEntryIndexMinusOne)
{
    Arrive();
    Progress().UpdateProgress(4);
    // Switched off by the last argument, with the same entries otherwise.
    Download(Module(BothEntries(), OpenLevel - 1, false));
    Arrive();
    EXPECT_FALSE(IsActive());
    EXPECT_FALSE(Panel().panel->GetSceneObject().IsActive());

    Download(Module(BothEntries()));
    Arrive(OpenLevel - 2);
    Progression()->SetNextLevelToPlay(OpenLevel);
    Play();
    QuitLevel();
    EXPECT_TRUE(IsActive());
    // Switching the event on in this way keeps a place that already exists; only a player without
    // one starts at zero.
    EXPECT_EQ(Stored(), (Place{0, 1, 1}));
}

TEST_F(CollectionEventProgress, WhatIsStoredAndDoesNotFitIsMended)
{
    Arrive();
    const std::string now = std::to_string(Engine::Clock::UtcTicks());
    const std::string inAYear = std::to_string(Engine::Clock::UtcTicks() + 365 * Engine::Clock::TicksPerDay);
    // An entry or step that doesn't exist resets the whole place, while an amount out of range is
    // only brought back into it: step 1 takes 5, so a stored 5 becomes 4 and -5 becomes 0. A start
    // time that can't be read or lies in the future becomes the present one and leaves the place
    // alone.
    const struct {
        Place stored;
        std::string startTicks;
        Place mended;
    } cases[] = {
        {{2, 0, 1}, now, {0, 0, 0}},
        {{1, 1, 1}, now, {0, 0, 0}},
        {{-7, -7, -7}, now, {0, 0, 0}},
        {{0, 1, 5}, now, {0, 1, 4}},
        {{0, 1, -5}, "soon", {0, 1, 0}},
        {{0, 1, 2}, inAYear, {0, 1, 2}},
        {{1, 0, 2}, "9000000000000000000", {1, 0, 2}},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(testing::PrintToString(one.stored));
        Store(one.stored, one.startTicks);
        Close();
        Arrive();
        EXPECT_EQ(Stored(), one.mended);
        // A tolerance of a minute covers the time spent between storing and reading.
        EXPECT_NEAR(Engine::DateTime::UtcNow().SecondsSince(Progress().CurrentEventStartTime()), 0.0, 60.0);
    }
}

TEST_F(CollectionEventProgress, ThePlaceIsThatOfTheEntryWhereverANewConfigurationPutsIt)
{
    const std::string more = R"({"id":"Apple","d":1,"a":1,"r":[{"a":1,"i":"Coin","ra":1},{"a":1,"i":"Coin","ra":1}]})";
    const struct {
        std::string entries;
        Place place;
    } cases[] = {
        {fmt::format("{0},{0},{1},{2}", more, Diamonds, Eggs), {3, 1, 2}}, {Eggs, {0, 1, 2}},
        {fmt::format("{},{},{}", Eggs, Diamonds, Eggs), {0, 1, 2}}, {fmt::format("{},{}", Diamonds, Eggs), {1, 1, 2}},
        {fmt::format("{},{}", Diamonds, more), {0, 0, 0}}, // Its own is gone, and a new hunt begins.
    };
    Arrive();
    // 3 items fill the first step and 2 remain, which gives step 1 with 2; only the entry index
    // should change as the list is rearranged.
    Progress().UpdateProgress(5);
    // Each case starts from what the one before it stored, so the sequence is part of the test.
    // Where the eggs appear twice, the place stays with the first.
    for (const auto& [entries, place] : cases) {
        SCOPED_TRACE(entries);
        Close();
        Download(Module(entries));
        Arrive();
        EXPECT_EQ(Stored(), place);
    }
}

TEST_F(CollectionEventProgress, AnUpdateOfTheGameThatBringsLastWeeksTreasureBackTakesNothingAway)
{
    Download(Module(Eggs));
    Arrive();
    // 3 + 5 + 9 items, one short of finishing the eggs.
    Progress().UpdateProgress(17);
    // Within the 27.5 hours of the eggs, so their place is still valid when they return.
    PassHours(20.0);
    Download(Module(Diamonds));
    Arrive();
    Progress().UpdateProgress(3);

    // The shipped list is there for one start, and after the next update for three.
    for (const int eggsAtLast : {0, 1}) {
        Download(Module(BothEntries()));
        Arrive();
        // The eggs began before the diamonds and have time left, so they go on first while the 3
        // diamonds wait.
        EXPECT_EQ(Stored(), (Place{0, 2, 9}));
        if (eggsAtLast > 0) {
            Close();
            Arrive();
            EXPECT_EQ(Stored(), (Place{0, 2, 9}));
            // The tenth egg finishes the last step, and the next entry resumes at its waiting 3 of
            // 4 instead of at zero.
            WinWith(eggsAtLast);
            host.Run(15.0f);
            EXPECT_EQ(Panel().progressLabel->Text(), "3/4");
            Close();
            Arrive();
            EXPECT_EQ(Stored(), (Place{1, 0, 3}));
        }
        Download(Module(Diamonds));
        Arrive();
        EXPECT_EQ(Stored(), (Place{0, 0, 3}));
    }
}

TEST_F(CollectionEventProgress, AHuntOutlivesAnUpdateWhoseShippedListGivesItFewerHours)
{
    const std::string allWeek = R"({"id":"Diamond","d":168,"a":2,"r":[{"a":10,"i":"Coin","ra":70}]})";
    Download(Module(allWeek));
    Arrive();
    Progress().UpdateProgress(9);
    PassHours(100.0);
    // In the usual list the diamonds have half an hour and would long be over, so the eggs come
    // up. That must not delete the 9 diamonds, which return with the longer entry.
    for (const auto& [entries, place] : {std::pair{BothEntries(), Place{0, 0, 0}}, {allWeek, {0, 0, 9}}}) {
        Download(Module(entries));
        Arrive();
        EXPECT_EQ(Stored(), place);
    }
    PassHours(20.0);
    Download(Module(Eggs));
    Arrive();
    // The eggs were already up 20 hours ago but nobody collected any; counted from then, only 7.5
    // hours would be left.
    EXPECT_EQ(Panel().timeLeftLabel->Text(), "1d 3h") << "What nobody has hunted yet doesn't lose its time";
}

TEST_F(CollectionEventProgress, WhereAWaitingPlaceHasGoneOnItIsOverAndNoStepPaysTwice)
{
    Arrive();
    Progress().UpdateProgress(17);
    const std::string step = R"({"a":20,"i":"Coin","ra":1})";
    // Three steps of 20, so the numbers of the eggs' place, step 2 with 9, would fit here as well
    // and only the id tells them apart.
    Download(Module(fmt::format(R"({{"id":"Apple","d":9,"a":1,"r":[{0},{0},{0}]}})", step)));
    Arrive();
    Download(Module(BothEntries()));
    Arrive();
    EXPECT_EQ(Stored(), (Place{0, 2, 9}));

    Progress().UpdateProgress(1);
    Close();
    Arrive();
    // The finishing egg must also use up the place that had been waiting, or this start would
    // bring back step 2 with 9 and pay its reward again.
    EXPECT_EQ(Stored(), (Place{1, 0, 0}));
}

TEST_F(CollectionEventProgress, EachTreasureHasAPlaceOfItsOwnWhichStaysWhileAnotherOneIsHunted)
{
    // Builds one entry with equal steps; the first is written outside the loop because the others
    // need a comma in front.
    const auto hunt = [](const char* id, int itemsForAStep, int steps) {
        std::string rewards = fmt::format(R"({{"a":{},"i":"Coin","ra":1}})", itemsForAStep);
        for (int step = 1; step < steps; ++step)
            rewards += fmt::format(R"(,{{"a":{},"i":"Coin","ra":1}})", itemsForAStep);
        return fmt::format(R"({{"id":"{}","d":9,"a":1,"r":[{}]}})", id, rewards);
    };
    const std::string eggs = hunt("GoldenEgg", 10, 4);
    const std::string apples = hunt("Apple", 10, 4);
    const std::string diamonds = hunt("Diamond", 10, 4);
    const std::string shortDiamonds = hunt("Diamond", 10, 2);
    // One continuous story: each visit finds what the earlier ones left. For example, 12 eggs at
    // 10 a step give step 1 with 2, and 34 apples give step 3 with 4. The 40 apples of the sixth
    // visit finish that entry, of which they need 6, and the rest is dropped, so the following 25
    // put the diamonds at step 2 with 5.
    const struct {
        const char* story;
        std::string entries;
        Place place;
        std::vector<int> items;
    } visits[] = {
        {"the first hunt", eggs, {0, 0, 0}, {12}},
        {"another one begins while its entry is missing", apples, {0, 0, 0}, {34}},
        {"it is back", eggs, {0, 1, 2}, {}},
        {"and so is the other", apples, {0, 3, 4}, {}},
        {"of two that have time left the one that began first goes on", apples + "," + eggs, {1, 1, 2}, {}},
        {"and the other waits", apples + "," + diamonds, {0, 3, 4}, {40, 25}},
        {"also while a third is hunted", eggs + "," + diamonds, {0, 1, 2}, {}},
        {"a finished hunt begins anew", apples + "," + eggs, {1, 1, 2}, {40, 3}},
        {"the third goes on", diamonds, {0, 2, 5}, {}},
        {"without that step it begins anew", shortDiamonds, {0, 0, 0}, {1}},
        {"another one comes in between", apples, {0, 0, 3}, {}},
        {"both places in the same treasure are kept", shortDiamonds, {0, 0, 1}, {}},
        {"a step that wants less for a while", hunt("Diamond", 5, 4), {0, 2, 4}, {}},
        {"takes nothing away", diamonds, {0, 2, 5}, {}},
        {"who finishes a hunt goes on in the next from where it waits", diamonds + "," + apples, {0, 2, 5}, {40, 1}},
        {"and nobody falls back", diamonds + "," + apples, {1, 0, 4}, {}},
    };
    for (const auto& [story, entries, place, items] : visits) {
        SCOPED_TRACE(story);
        Download(Module(entries));
        Arrive();
        EXPECT_EQ(Stored(), place);
        // The items come after the check, so their effect shows in a later visit.
        for (const int count : items)
            Progress().UpdateProgress(count);
    }
}

TEST_F(CollectionEventProgress, APlaceWaitsNoLongerThanItsOwnTimeWhateverIsFinishedMeanwhile)
{
    Arrive();
    Progress().UpdateProgress(5);
    Download(Module(Diamonds));
    Arrive();
    // Longer than the 27.5 hours of the eggs, whose time runs on while they wait.
    PassHours(28.0);
    // Finishes the diamonds, which must not revive the expired place of the eggs.
    Progress().UpdateProgress(4);
    Download(Module(Eggs));
    Arrive();
    EXPECT_EQ(Stored(), (Place{0, 0, 0}));
}

TEST_F(CollectionEventProgress, APlaceThatAnotherVersionHasStoredIsTakenByItsNumber)
{
    Arrive();
    Progress().UpdateProgress(4);
    const std::string later = std::to_string(Engine::Clock::UtcTicks() - 1);
    // First with the name key left over from the earlier start, which the stored number has to
    // override, then without it.
    for (const bool isNamed : {true, false}) {
        Store({1, 0, 3}, later);
        if (!isNamed)
            KorvanePlayerPrefs::DeleteKey("CollectionEvent_CurrentEventEntry");
        Close();
        Arrive();
        EXPECT_EQ(Stored(), (Place{1, 0, 3}));
    }
    Close();
    Download(Module(Diamonds));
    Arrive();
    // The diamonds have moved from index 1 to 0, so by number alone the place would no longer be
    // found.
    EXPECT_EQ(Stored(), (Place{0, 0, 3})) << "From the first start on it is known by its name";

    Store({1, 1, 2}, later);
    KorvanePlayerPrefs::DeleteKey("CollectionEvent_CurrentEventEntry");
    // Index 1 with step 1 needs a second entry with two steps. The first list has no second entry
    // and in the next it has a single step, so the place is kept aside until the eggs stand
    // second.
    const std::pair<std::string, Place> starts[] = {
        {Eggs, {0, 0, 0}}, {BothEntries(), {0, 0, 0}}, {fmt::format("{},{}", Diamonds, Eggs), {1, 1, 2}}};
    for (const auto& [entries, place] : starts) {
        SCOPED_TRACE(entries);
        Download(Module(entries));
        Arrive();
        EXPECT_EQ(Stored(), place) << "It waits while the list has no such step";
    }
}

TEST_F(CollectionEventProgress, EntriesThatCannotBePlayedDoNotCountAndWithoutAnyItIsOff)
{
    // One fault each, in order: no rewards, a reward without an item, no duration, a huge
    // duration, an id with a path in it, and the id Pond.
    const std::string unplayable = R"({"id":"GoldenEgg","d":1,"a":1},)"
                                   R"({"id":"GoldenEgg","d":1,"a":1,"r":[{"a":1,"i":"Coin","ra":1},{"a":0}]},)"
                                   R"({"id":"GoldenEgg","d":0,"a":1,"r":[{"a":1,"i":"Coin","ra":1}]},)"
                                   R"({"id":"GoldenEgg","d":1e9,"a":1,"r":[{"a":1,"i":"Coin","ra":1}]},)"
                                   R"({"id":"../Moon","d":1,"a":1,"r":[{"a":1,"i":"Coin","ra":1}]},)"
                                   R"({"id":"Pond","d":1,"a":1,"r":[{"a":1,"i":"Coin","ra":1}]})";
    for (const std::string& module : {std::string("{}"), Module(""), Module(unplayable), Module(Eggs, 2147483647)}) {
        SCOPED_TRACE(module);
        Download(module);
        Arrive();
        // A finished level is also a moment at which the event can switch on, so it has to stay
        // off beyond that too.
        WinWith(0);
        EXPECT_FALSE(IsActive());
    }
    // Six unplayable entries in front don't keep the playable one from being found.
    Download(Module(unplayable + "," + Diamonds));
    Arrive();
    EXPECT_EQ(Get<Client::ICollectionEventInfo>()->ElementPrefabId(), "Diamond");
}

TEST_F(CollectionEventProgress, AnEntryThatLacksItsItemsHasTheShippedNumberAndEverybodyKeepsTheirPlace)
{
    Arrive();
    Store({1, 0, 2}, std::to_string(Engine::Clock::UtcTicks()));
    Close();
    Download(Module(R"({"id":"GoldenEgg","d":1,"r":[{"a":1,"i":"Coin","ra":1}]},)"
                    R"({"id":"Diamond","d":1,"r":[{"a":4,"i":"Coin","ra":70}]})"));
    // Without "a" an entry stays playable and gets 8 items. Were it left out instead, the diamonds
    // would move to index 0 and their stored place would no longer fit.
    Arrive();
    EXPECT_EQ(Stored(), (Place{1, 0, 2}));
    EXPECT_EQ(Get<Client::ICollectionEventInfo>()->AmountToSpawn(), 8);
}

TEST_F(CollectionEventProgress, AnEntryMayDropNoItemsButNotLessThanNone)
{
    // Zero is a valid choice and is kept, whereas a negative number is treated like a missing one
    // and gives 8.
    for (const auto& [written, dropped] : {std::pair{0, 0}, {-3, 8}}) {
        Download(
            Module(fmt::format(R"({{"id":"GoldenEgg","d":1,"a":{},"r":[{{"a":1,"i":"Coin","ra":1}}]}})", written)));
        Arrive();
        EXPECT_TRUE(IsActive());
        EXPECT_EQ(Get<Client::ICollectionEventInfo>()->AmountToSpawn(), dropped) << written;
    }
}

TEST_F(CollectionEventProgress, OddAmountsAreHeldToWhatMakesSense)
{
    Download(
        Module(R"({"id":"GoldenEgg","d":1,"a":2000000000,"r":[{"a":1,"i":"Coin","ra":-2147483648},)"
               R"({"a":1,"i":"Life_Unlimited","ra":0},{"a":1,"i":"Moon","ra":1},{"a":1,"i":"Coin","ra":2147483647},)"
               R"({"a":2147483647,"i":"","ra":1}]})",
            -5));
    Arrive();
    // Two billion items are cut down to 200.
    EXPECT_EQ(Get<Client::ICollectionEventInfo>()->AmountToSpawn(), 200);
    WinWith(5);
    host.Run(15.0f);
    // The sum stops at the largest int instead of overflowing. It also shows that the negative
    // reward took nothing: 2000 - 2147483648 + 2147483647 would end at 1999.
    EXPECT_EQ(Coins(), 2147483647);
    // Four steps of one item each use up 4 of the 5, and the last is counted towards the fifth.
    EXPECT_EQ(Panel().progressLabel->Text(), "1/2147483647");
}

TEST_F(CollectionEventProgress, KilledAroundAWinTheNextStartHasRewardAndProgressOrNeither)
{
    std::set<bool> outcomes;
    // The kill comes this many frames after the result, to hit different moments around the saving
    // of the win.
    for (const int frames : {0, 1, 2, 30, 70}) {
        SCOPED_TRACE(frames);
        Arrive();
        const Place before = Stored();
        const int magnets = Inventory()->GetAmount("Magnet");
        Play();
        Swallow("GoldenEgg", 7);
        Swallow("Apple", 3);
        Until([this] { return static_cast<bool>(sessions.back().attempt); }, "the result");
        // Read before the kill: what the running game holds now may or may not have been saved
        // yet.
        const Place after = Stored();
        const int magnetsAfter = Inventory()->GetAmount("Magnet");
        const int coinsAfter = Coins();
        for (int frame = 0; frame < frames; ++frame)
            host.Step();
        Kill();
        Start();
        // The stored place decides which side is expected, and coins and magnets must then agree
        // with it; a mixture means a reward paid twice or lost.
        const bool isKept = Stored() == after;
        outcomes.insert(isKept);
        EXPECT_EQ(Stored(), isKept ? after : before);
        EXPECT_EQ(Coins(), isKept ? coinsAfter : 2000);
        EXPECT_EQ(Inventory()->GetAmount("Magnet"), isKept ? magnetsAfter : magnets);
        FinishBoot();
        Close();
    }
    // At least one of the delays has to let the win through, or the loop would also pass if no win
    // were ever saved.
    EXPECT_TRUE(outcomes.contains(true));
}

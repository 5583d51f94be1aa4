/*
 * Plays small levels to check a feature that records levels swallowed whole, pays tokens for them,
 * and takes tokens in exchange for the rewards of a track that repeats. The fixture opens the
 * game, sets the configuration and the player's stored state, and drives the views. Results are
 * read back from the inventory, the stored state and the texts on screen. Some tests call services
 * or button handlers directly to reach states that a tap would not. The kill tests start the game
 * again and compare what had been written.
 */
#include "economy/inventory/IInventory.h"
#include "engine/scene/Transform.h"
#include "engine/storage/Preferences.h"
#include "engine/testing/ObjectOrders.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/UiRect.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/progression/LevelProgression.h"
#include "level/session/CurrentLevelPlayingContext.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "level/world/PhysicalElement.h"
#include "meta/features/RewardAmountText.h"
#include "meta/features/completionist/CompletionistFeatureButton.h"
#include "meta/features/completionist/CompletionistPersistableState.h"
#include "meta/features/completionist/ICompletionist.h"
#include "meta/features/completionist/internal/CompletionistInfoViewController.h"
#include "meta/features/completionist/internal/CompletionistPreGameView.h"
#include "meta/features/completionist/internal/CompletionistRewardEntry.h"
#include "meta/features/completionist/internal/CompletionistView.h"
#include "meta/features/winstreak/IWinStreak.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/RewardAnimationParts.h"
#include "presentation/screens/Screens.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/RunCommand.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>
#include <numeric>

using namespace Client;
using Completionist::Data::CompletionistPersistableState;
using Completionist::PreAttempt::CompletionistPreGameView;
using Engine::Handle;
using Engine::Ref;
using testing::ElementsAre;

namespace {

constexpr const char* Track = "CompletionistView";
constexpr const char* ReplayPreGame = "CompletionistPreGameView";

/// Three apples win it; the lemon and the bomb needn't go.
const SmallLevel Picnic = {.things = {{"Apple", {6, 0, 6}}, {"Apple", {6, 0, 8}}, {"Apple", {6, 0, 10}},
                               {"Lemon", {3, 0, 12}}, {"Bomb", {10, 0, 12}}}};

/// The preferences are written at most once a second: before, at and after the next write.
constexpr int FramesToAKill[] = {0, 1, 2, 20, 40, 60, 130};

class CompletionistGame : public testing::Test, public PlayedGame {
protected:
    /// At level 13 of 16 with the feature open, for a player who knows how it works.
    void Begin(const SmallLevel& level = Picnic)
    {
        // Unlock works on the services of a running game, so the level has to be opened first.
        Open(level);
        Unlock();
    }
    void Unlock()
    {
        // Three rewards for 1, 2 and 3 tokens; tests below count on these prices. 5400 seconds are
        // an hour and a half, which a row shows as "1h".
        Configure(R"({"Completionist": {"e": true, "ul": 5, "cr": [
            {"a": 1, "i": "Coin", "ra": 50}, {"a": 2, "i": "Magnet", "ra": 1}, {"a": 3, "i": "Life_Unlimited", "ra": 5400}
        ]}})");
        // Without this the explanation would come up first, and OpenTrack would wait for a view
        // that isn't there yet. It is saved as well, since KillAfter starts the game afresh and
        // the track is opened again after that.
        State()->SeenInfoView = true;
        Get<Korvane::IUserSettings>()->SaveLocalSettings();
    }

    Ref<ICompletionist> Feature() const { return Get<ICompletionist>(); }
    Ref<CompletionistPersistableState> State() const
    {
        return Get<Korvane::IUserSettings>()->GetSettings<CompletionistPersistableState>();
    }
    int Tokens() const { return Inventory()->GetAmount("Completionist"); }

    void OpenTrack()
    {
        Choose(View::Main, "Medals");
        WaitForView(Track);
        host.Run(0.5f);
    }
    void StartReplay()
    {
        OpenTrack();
        Choose(Track, "Replay");
        WaitUntilPlayable();
    }
    void SwallowAllButBombs()
    {
        for (const auto& element : Level().World().Elements().IterateElements()) {
            // Whatever loses the level on collection is left lying: of Picnic the apples and the
            // lemon go, and the bomb stays.
            if (element && element->HasElementComponent<KorvaneModules::Quarlow::PhysicalElement>()
                && !element->HasElementComponent<LoseLevelOnCollection>())
                Level().World().CollectElement(*element);
        }
    }
    void ClearLevel()
    {
        SwallowAllButBombs();
        SkipCelebration();
        WaitForView(View::Main);
    }

    /// So that what happens next has to wait for its write.
    void KeepTheDiskBusyUntil(const std::function<bool()>& condition)
    {
        Until(
            [&] {
                // Each poll changes a preference, so there is a fresh value to write and the
                // once-a-second limit is in use when the awaited moment comes. The write that
                // carries that moment then falls some frames later, which is the gap the kills aim
                // at.
                Engine::Preferences::SetInt("Busy", Engine::Preferences::GetInt("Busy") + 1);
                return condition();
            },
            "the moment before the kill");
    }
    void KillAfter(int frames)
    {
        // With 0 frames the game is killed before it takes one more step; the new start sees just
        // what had been stored by then.
        for (int frame = 0; frame < frames; ++frame)
            host.Step();
        Kill();
        Start();
        WaitForView(View::Main);
    }

    static std::vector<Handle<CompletionistRewardEntry>> Rows()
    {
        // Looked up anew at each call, since the rows change after a claim; the front one is the
        // entry to be claimed next.
        return Shown<CompletionistView>()->GetSceneObject().FindAllBelow<CompletionistRewardEntry>();
    }
    /// Amount and price of the first rows.
    static std::vector<std::string> RowTexts(size_t count)
    {
        std::vector<std::string> texts;
        for (const auto& row : Rows())
            texts.push_back(row->label->Text() + " for " + row->progressLabel->Text());
        // Cuts a longer track and fills a shorter one with empty texts, so that a missing row
        // shows up as a mismatch in the comparison.
        texts.resize(count);
        return texts;
    }
};

} // namespace

TEST_F(CompletionistGame, ALevelSwallowedWholeGivesOneTokenOnceWhichFliesAfterTheCoins)
{
    Begin();
    Play();
    WinLevel();
    EXPECT_EQ(Tokens(), 0) << "The lemon was left";

    Play();
    ClearLevel();
    EXPECT_EQ(Tokens(), 1);
    // Stored numbers count from 0. The first win took the player from index 12 to 13, so the level
    // cleared here is 13, which players know as 14.
    EXPECT_THAT(State()->CompletedLevels, ElementsAre(13));
    const auto flyingToken = [] {
        const auto images = Shown<MainFlow::MainView>()->GetSceneObject().FindAllBelow<Engine::TextureImage>();
        const auto found = std::ranges::find_if(images,
            [](const auto& image) { return image->GetSceneObject().Name().starts_with("RewardAnimationImage"); });
        // An empty handle stands for no token yet, so the same lambda serves to wait for it and to
        // fetch it.
        return found == images.end() ? nullptr : *found;
    };
    Until([&] { return static_cast<bool>(flyingToken()); }, "the token");
    // Two wins of 20 coins on top of 2000. The counter has reached its end when the token is first
    // seen, which proves the order.
    EXPECT_TRUE(Shows("2,040"));
    Engine::Vector3 last;
    // The handle turns empty when the flying image is gone, which ends the loop; `last` then holds
    // its final place, to be compared with the button's.
    for (const auto token = flyingToken(); token; host.Step())
        last = token->GetTransform().Position();
    EXPECT_LT(Distance(last, Shown<CompletionistFeatureButton>()->unlockedPivot->GetTransform().Position()), 0.01f);

    // Back to level 14, index 13, which is already in the list, so clearing it again adds no
    // token.
    Progression()->SetNextLevelToPlay(14);
    Play();
    ClearLevel();
    EXPECT_EQ(Tokens(), 1);
}

TEST_F(CompletionistGame, WhileLockedNothingIsRecordedAndTheButtonNamesTheLevelThatOpensIt)
{
    Open(Picnic);
    EXPECT_TRUE(Shows("Unlocks at level 20"));
    // Pressing the locked button must open nothing, as the play that follows starts from the main
    // view.
    Shown<CompletionistFeatureButton>()->OnGoToFeatureButtonClicked();
    Play();
    ClearLevel();
    EXPECT_TRUE(State()->CompletedLevels.empty());

    Progression()->SetNextLevelToPlay(19);
    EXPECT_FALSE(Feature()->IsFeatureUnlocked());
    Progression()->SetNextLevelToPlay(20);
    EXPECT_TRUE(Feature()->IsFeatureUnlocked());

    host.Run(1.0f); // until the session has ended
    // A module with no settings switches the feature off; then neither the lock nor the open
    // button is to be seen.
    Configure(R"({"Completionist": {}})");
    EXPECT_FALSE(Shown<CompletionistFeatureButton>()->lockedPivot->IsActive());
    EXPECT_FALSE(Shown<CompletionistFeatureButton>()->unlockedPivot->IsActive());
}

TEST_F(CompletionistGame, ReplayOffersTheLowestLevelNotClearedAndItsRetryStartsAtOnce)
{
    Begin();
    // Out of order and with a gap: 0, 1 and 3 are done, so the lowest missing index is 2, named
    // "Level 3" on the view.
    State()->CompletedLevels = {0, 3, 1};
    OpenTrack();
    Choose(Track, "Replay");
    EXPECT_EQ(WaitFor<CompletionistPreGameView>()->titleLabel->Text(), "Level 3");
    Choose(ReplayPreGame, "Start");
    LoseLevel();
    Choose(View::Failed, "Retry");
    // Waits for either outcome, a running level or the pre-game view, so that the assertion below
    // tells them apart instead of the wait running out.
    Until([this] { return sessions.size() == 2 && (IsPlayable() || Find(ReplayPreGame)); }, "the retry");
    ASSERT_TRUE(IsPlayable());
    EXPECT_EQ(sessions.back().level->HumanLevelNumber, 3);

    ClearLevel();
    // The win is appended at the end, not sorted in. With 0 to 3 complete, the next index is 4.
    EXPECT_THAT(State()->CompletedLevels, ElementsAre(0, 3, 1, 2));
    EXPECT_EQ(Tokens(), 1);
    EXPECT_EQ(Shown<MainFlow::MainView>()->levelLabel->Text(), "13") << "Before it is uncovered";
    EXPECT_EQ(Feature()->GetNextLevelIndexToComplete(), 4);
}

TEST_F(CompletionistGame, TwoFingersOpenOneViewAndAReplayThatDoesNotStartIsForgotten)
{
    Begin();
    host.Run(1.0f);
    std::vector<Engine::Vector2> buttons;
    for (const auto& button : Engine::Scene::FindAll<Engine::Button>()) {
        const std::string& name = button->GetSceneObject().Name();
        if (name == "Play" || name == "Medals")
            buttons.push_back(Engine::MiddleOnScreen(button->GetSceneObject()).value());
    }
    ASSERT_EQ(buttons.size(), 2u);
    // Both fingers are down before the game takes a step, so it meets the two presses together.
    // The check further down compares two truth values for inequality: exactly one of the two
    // views must be open.
    host.TouchDown(buttons[0], 0);
    host.TouchDown(buttons[1], 1);
    host.Step();
    host.TouchUp(buttons[0], 0);
    host.TouchUp(buttons[1], 1);
    host.Run(1.0f);
    EXPECT_NE(static_cast<bool>(Find(View::PreGame)), static_cast<bool>(Find(Track)));

    // However a second session is asked for, it leaves no forced level behind.
    Shown<MainFlow::MainView>()->ClickPlayButton();
    // Comes after the first click has already asked for a session, so this forced level belongs to
    // a second one, and the next click must drop it.
    Get<Quarlow::INextLevelProxyGetter>()->ForceNextLevel(1, LevelFlowContext::COMPLETIONIST);
    Shown<MainFlow::MainView>()->ClickPlayButton();
    EXPECT_FALSE(Get<Quarlow::INextLevelProxyGetter>()->HasForcedLevel());
}

TEST_F(CompletionistGame, AReplayNeedsALifeAndMayBeLeftBeforeItBegins)
{
    Begin();
    OpenTrack();
    Choose(Track, "Replay");
    Choose(ReplayPreGame, "Back");
    host.Run(1.0f);
    EXPECT_FALSE(Get<Quarlow::INextLevelProxyGetter>()->HasForcedLevel());
    EXPECT_EQ(Lives(), 5);

    // With all five lives gone, Replay leads to the lives view; leaving that must start nothing
    // and keep no forced level.
    Inventory()->Consume("Life", 5, "Test");
    OpenTrack();
    Choose(Track, "Replay");
    Choose(View::Lives, "Exit");
    host.Run(1.0f);
    EXPECT_FALSE(Find(ReplayPreGame));
    EXPECT_FALSE(Get<Quarlow::INextLevelProxyGetter>()->HasForcedLevel());
}

TEST_F(CompletionistGame, ABonusLevelIsOneInAReplayTooAndItsWinRecordsItWithoutAToken)
{
    Begin({.isBonus = true});
    OpenTrack();
    Choose(Track, "Replay");
    Choose(View::BonusPreGame, "Start");
    WaitUntilPlayable();
    // One apple is enough: a bonus level ends with its time and still counts as won. With nothing
    // recorded before, the replay is of index 0.
    Level().World().CollectElement(*Things("Apple").front()->GetSceneObject().Find<KorvaneModules::Quarlow::Element>());
    Level().Time().Clear();
    SkipCelebration();
    EXPECT_THAT(State()->CompletedLevels, ElementsAre(0));
    EXPECT_EQ(Tokens(), 0);
    EXPECT_GT(Coins(), 2000);
}

TEST_F(CompletionistGame, AShippedLevelIsClearedWithoutItsBombsAndPaidByItsOwnKindNotByThatOfTheNextLevel)
{
    StartAtLevel(6);
    WaitForView(View::Main);
    Unlock();
    Get<Quarlow::INextLevelProxyGetter>()->ForceNextLevel(6, "completionist");
    Play();
    // The two assertions hold the setup in place: the context says "Bonus", and there is a bomb to
    // leave. A token must be paid all the same, though a bonus level gives none, so the pay has to
    // go by the level that was played.
    ASSERT_TRUE(Get<ICurrentLevelPlayingContext>()->Current().IsLevelTypeAFullMatch("Bonus"));
    ASSERT_FALSE(Things("Bomb").empty());
    ClearLevel();
    EXPECT_EQ(Tokens(), 1);
}

TEST_F(CompletionistGame, OnlyBeatenLevelsOfTheDatabaseCountAndTheyFollowTheStoredList)
{
    Begin();
    Progression()->SetNextLevelToPlay(7);
    State()->CompletedLevels = {0, 1, 1, -3, 99, 2, 4, 5};
    // At level 7 the beaten indices are 0 to 5. Of the list 0, 1, 2, 4 and 5 count; the second 1,
    // the negative number and 99 don't. Five of 16 levels are 31.25 percent, shown as 31, and the
    // gap is at 3.
    EXPECT_EQ(Feature()->GetOverallCompletionPercent(), 31);
    EXPECT_EQ(Feature()->GetNextLevelIndexToComplete(), 3);

    CompletionistPersistableState cloud;
    cloud.SeenInfoView = true;
    cloud.CompletedLevels = {0, 1, 2, 3, 4, 5, 6, 7, 8};
    // The merge closes the gap at 3, so no beaten level is left to replay. Index 6, the one played
    // next, is in the list too, which is why clearing it pays nothing.
    State()->MergeFromOther(cloud, nullptr);
    EXPECT_FALSE(Feature()->HasReplayableLevels());
    Play();
    ClearLevel();
    EXPECT_EQ(Tokens(), 0);

    Progression()->SetNextLevelToPlay(1'000'000);
    // Four more entries than there are levels, with progress far past the end: the percentage must
    // stop at 100.
    State()->CompletedLevels.resize(LevelCount + 4);
    std::iota(State()->CompletedLevels.begin(), State()->CompletedLevels.end(), 0);
    OpenTrack();
    const auto view = Shown<CompletionistView>();
    EXPECT_EQ(view->progressLabel->Text(), "100%");
    EXPECT_FALSE(view->replayButton->isInteractable);
    // Calls the handler in spite of the disabled button; the view must still be there a second
    // later.
    view->ReplayButtonPressed();
    host.Run(1.0f);
    EXPECT_TRUE(view);
}

TEST_F(CompletionistGame, PatternsAreTranslatedBeforeTheyAreFilledIn)
{
    StartAtLevel(10);
    RunCommand("SetLanguage", {"DE"});
    WaitForView(View::Main);
    EXPECT_TRUE(Shows("Ab Level 20"));
    Unlock();
    OpenTrack();
    EXPECT_THAT(Shown<CompletionistView>()->progressInfoLabel->Text(), testing::StartsWith("Du hast 0 %"));
    EXPECT_EQ(RowTexts(3).back(), "1 h for ???");
}

TEST_F(CompletionistGame, TheTrackGoesRoundAndRoundAndShowsAtMostTenEntries)
{
    // The rows begin after the stored index, taken modulo the number of entries, run to the end of
    // that round, then add one whole round, and are cut at ten. For 3 entries at 7: 7 % 3 = 1, so
    // entry 3 remains, followed by 1, 2, 3. At 2 the round is over and only 1, 2, 3 follow. A
    // negative index counts as nothing claimed, so -50 gives two full rounds.
    const struct {
        int entries;
        int stored;
        std::vector<int> visible;
    } cases[] = {
        {12, -1, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}},
        {12, 5, {7, 8, 9, 10, 11, 12, 1, 2, 3, 4}},
        {3, 2, {1, 2, 3}},
        {3, 3, {2, 3, 1, 2, 3}},
        {3, 7, {3, 1, 2, 3}},
        {3, -50, {1, 2, 3, 1, 2, 3}},
        {3, 2147483647, {3, 1, 2, 3}},
        {0, 4, {}},
    };
    Begin();
    for (const auto& [entries, stored, visible] : cases) {
        // The first five are no rewards, and don't count.
        std::string track = R"({"a": 0, "i": "Coin", "ra": 9}, {"a": -1, "i": "Coin", "ra": 9}, {"a": 1, "ra": 9},
            {"a": 1, "i": "Life_Unlimited", "ra": 0}, {"a": 1, "i": "Life_Unlimited", "ra": 2000000000})";
        // Each real entry pays as many coins as its own number, so the amounts read below tell
        // which entries appear and in what order.
        for (int entry = 1; entry <= entries; ++entry)
            track += fmt::format(R"(, {{"a": 1, "i": "Coin", "ra": {}}})", entry);
        Configure(fmt::format(R"({{"Completionist": {{"e": true, "cr": [{}]}}}})", track));
        State()->LastCompletedLevelIndex = stored;
        std::vector<int> amounts;
        for (const CompletionistEventReward& reward : Feature()->GetVisibleRewards())
            amounts.push_back(reward.RewardAmount);
        EXPECT_EQ(amounts, visible) << entries << " entries, at " << stored;
    }
    // The last case left a track without rewards, so the view has to show its note.
    OpenTrack();
    EXPECT_TRUE(Shown<CompletionistView>()->noRewardsNote->IsActive());
}

TEST_F(CompletionistGame, AClaimTakesItsTokensAndGivesItsRewardOnceAndTheOtherRowsMoveUp)
{
    Begin();
    Inventory()->Add("Completionist", 2, "Test");
    OpenTrack();
    EXPECT_THAT(RowTexts(3), ElementsAre("50 for 1/1", "1 for ???", "1h for ???"));
    const Engine::Vector3 top = Rows().front()->GetTransform().Position();
    // The second row isn't due yet, so its press does nothing. Of the three presses at the front
    // one pays: it takes 1 of 2 tokens, and the next reward costs 2.
    Rows()[1]->OnClaimButtonPressed();
    for (int press = 0; press < 3; ++press)
        Rows().front()->OnClaimButtonPressed();
    EXPECT_EQ(Coins(), 2050);
    EXPECT_EQ(Tokens(), 1);

    host.Run(0.4f);
    EXPECT_TRUE(Shows("+50"));
    EXPECT_THAT(RowTexts(3), ElementsAre("1 for 1/2", "1h for ???", "50 for ???"));
    // The rows have moved up by now: the new first row lies where the claimed one lay, and with 1
    // of 2 tokens its slider is at half.
    EXPECT_LT(Distance(Rows().front()->GetTransform().Position(), top), 0.01f);
    EXPECT_EQ(Rows().front()->progressSlider->Value(), 0.5f);
    EXPECT_FALSE(Rows().front()->claimButton->IsActiveAndEnabled());

    TapNow(Find(Track), "Close");
    host.Run(0.3f);
    EXPECT_TRUE(Shows("+50")) << "The view waits for what flies";
    Until([] { return !Find(Track); }, "the view to close");

    // Through two rounds in one visit, by a finger that never rests.
    Inventory()->Add("Completionist", 10, "Test");
    const int magnets = Inventory()->GetAmount("Magnet");
    OpenTrack();
    const SceneObject& view = Shown<CompletionistView>()->GetSceneObject();
    const size_t pieces = view.Children().size();
    // There are 11 tokens: one left and ten added. From the second entry on the prices are 2, 3,
    // 1, 2 and 3, which makes 11, so the hundred taps give five claims and move the index from 0
    // to 5.
    for (int tap = 0; tap < 100; ++tap)
        host.Tap(Rows().front()->claimButton->GetSceneObject());
    EXPECT_EQ(State()->LastCompletedLevelIndex, 5);
    EXPECT_EQ(Tokens(), 0);
    EXPECT_EQ(Coins(), 2100);
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), magnets + 2);
    // Two claims of 5400 seconds add up; the margin is for the time that passes during the taps.
    EXPECT_NEAR(Inventory()->UnlimitedSecondsLeft("Life"), 2 * 5400, 10);
    host.Run(1.5f);
    EXPECT_EQ(view.Children().size(), pieces) << "Nothing stays of what has flown";
}

TEST_F(CompletionistGame, AnUnknownItemTakesNoMedalsAndHugeNumbersCanBeShownAndClaimed)
{
    Begin();
    Configure(R"({"Completionist": {"e": true, "ul": -2147483648, "cr": [{"a": 1, "i": "Dragon", "ra": 1},
        {"a": 1, "i": "Coin", "ra": 2147483647}, {"a": 2147483647, "i": "Coin", "ra": 1}]}})");
    Inventory()->Add("Completionist", 3, "Test");
    OpenTrack();
    // The unknown item is passed over at no cost: one token of three goes, for the coins of the
    // second entry.
    Choose(Track, "Claim");
    host.Run(1.0f);
    EXPECT_EQ(Tokens(), 2);
    EXPECT_GT(Coins(), 2000);
}

TEST_F(CompletionistGame, TheExplanationComesBeforeTheFirstVisitAndOnRequestAndAllGoesWithTheMainView)
{
    Begin();
    State()->SeenInfoView = false;
    Choose(View::Main, "Medals");
    WaitFor<CompletionistInfoView>();
    EXPECT_FALSE(Find(Track));
    Tap("Understood");
    WaitForView(Track);
    EXPECT_TRUE(State()->SeenInfoView);
    EXPECT_FALSE(Shown<CompletionistInfoView>());

    Choose(Track, "Info");
    WaitFor<CompletionistInfoView>();
    // Takes the main view away while the explanation and the track are open; one step later both
    // must be gone.
    Get<ScreenManagement::Screens>()->Change(nullptr);
    host.Step();
    EXPECT_FALSE(Shown<CompletionistInfoView>());
    EXPECT_FALSE(Find(Track));
}

TEST_F(CompletionistGame, ALessonThatIsDueWaitsUntilThePlayerHasLeftTheMedals)
{
    constexpr const char* lesson = "Win levels in a row to start with gifts!";
    startsViewTutorials = true;
    Open(Picnic, 7);
    Unlock();
    State()->SeenInfoView = false;
    Choose(View::Main, "Medals");
    WaitFor<CompletionistInfoView>();
    // Arrives while the explanation is open, so the lesson falls due with the medals in the way.
    // It must hold back for a second there and come once the track is closed.
    Configure(R"({"WinStreakConfig": {"Enabled": true, "UnlocksAtMainProgression ": 4, "Tiers": [{}]}})");
    Tap("Understood");
    WaitForView(Track);
    host.Run(1.0f);
    EXPECT_FALSE(Shows(lesson));
    Choose(Track, "Close");
    Until([] { return Shows(lesson); }, "the lesson");
}

TEST_F(CompletionistGame, KilledDuringAWinTheNextStartHasTokenStreakAndProgressAllOrNone)
{
    Begin();
    // Seven kills can win at most seven levels, index 6 to 12, which stay within the 16 there are.
    // From level 13 they could run past the end.
    Progression()->SetNextLevelToPlay(7);
    std::set<int> outcomes;
    for (const int frames : FramesToAKill) {
        SCOPED_TRACE(frames);
        const int level = Progression()->MainLevelIndex();
        const int tokens = Tokens();
        const int length = Get<WinStreak::IWinStreak>()->StreakLength();
        Play();
        SwallowAllButBombs();
        KeepTheDiskBusyUntil([&] { return Tokens() > tokens; });
        KillAfter(frames);

        // Either 0 or 1, depending on whether the write came before the kill. Token, list and
        // streak must have moved by the same number.
        const int won = Progression()->MainLevelIndex() - level;
        EXPECT_EQ(Tokens(), tokens + won);
        EXPECT_EQ(std::ranges::count(State()->CompletedLevels, level), won);
        EXPECT_EQ(Get<WinStreak::IWinStreak>()->StreakLength(), length + won);
        outcomes.insert(won);
    }
    // Both outcomes have to occur over the seven delays; if the kills all fell on one side of the
    // write, the checks above would prove little.
    EXPECT_THAT(outcomes, ElementsAre(0, 1));
}

TEST_F(CompletionistGame, KilledDuringAClaimTheNextStartHasRewardAndProgressBothOrNeither)
{
    Begin();
    Configure(R"({"Completionist": {"e": true, "cr": [{"a": 1, "i": "Coin", "ra": 50}]}})");
    Inventory()->Add("Completionist", 20, "Test");
    std::set<int> outcomes;
    for (const int frames : FramesToAKill) {
        SCOPED_TRACE(frames);
        // The index starts at -1, so the index plus one is the number of claims so far.
        const int before = State()->LastCompletedLevelIndex + 1;
        OpenTrack();
        int waited = 0;
        KeepTheDiskBusyUntil([&] { return ++waited > 20; });
        Rows().front()->OnClaimButtonPressed();
        KillAfter(frames);

        const int claims = State()->LastCompletedLevelIndex + 1;
        // The totals follow from the claims alone: after 3 claims, 2150 coins and 17 tokens. A
        // reward stored without its index, or the reverse, breaks these sums.
        EXPECT_EQ(Coins(), 2000 + 50 * claims);
        EXPECT_EQ(Tokens(), 20 - claims);
        outcomes.insert(claims - before);
    }
    EXPECT_THAT(outcomes, ElementsAre(0, 1));
}

TEST(RewardAmountText, DurationsAreCutOnRowsAndRoundedInFlights)
{
    // Rows drop the fraction, so 5400 seconds read "1h". Flights round it and take a half to the
    // even number: 1.5 hours become 2h, 2.5 hours stay 2h, and 29.5 minutes become 30m. The
    // durations get no plus sign.
    const struct {
        const char* item;
        int amount;
        const char* onRow;
        const char* inFlight;
    } cases[] = {
        {"Coin", 50, "50", "+50"},
        {"Life_Unlimited", 1770, "29m", "30m"},
        {"Life_Unlimited", 3600, "1h", "1h"},
        {"Life_Unlimited", 5400, "1h", "2h"},
        {"Life_Unlimited", 9000, "2h", "2h"},
    };
    for (const auto& [item, amount, onRow, inFlight] : cases) {
        EXPECT_EQ(RewardAmountText::OnRow(item, amount), onRow);
        EXPECT_EQ(RewardAmountText::InFlight(item, amount), inFlight);
    }
}

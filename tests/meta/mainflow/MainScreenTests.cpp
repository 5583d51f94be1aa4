/*
 * Follows the main screen from its view through a level session and back, with retries, music,
 * counters and rewards that fly in. Most tests build the screen by hand on top of a booted game
 * and give it a fake session, which leaves for no screen, waits until the test ends the level and
 * then returns. The screen and that session share one retry object, through which a test asks for
 * the level to be played again. The last two tests use the game's own screens and sessions from
 * the first tap to the last.
 */
#include "boot/Boot_DI.h"
#include "economy/inventory/IInventory.h"
#include "engine/audio/Audio.h"
#include "engine/render/Camera.h"
#include "engine/ui/TextLabel.h"
#include "level/databases/ILevelAssetDatabaseBundleLoader.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "meta/features/collectionevent/ICollectionEventVisualReminderHandler.h"
#include "meta/hud/IMainLevelsPreGameView.h"
#include "meta/hud/InventoryLifeWidget.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/levelflow/internal/LivesView.h"
#include "meta/mainflow/MainScreen.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/TimelineAnimationLerper.h"
#include "meta/mainflow/TweenTarget.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/audio/FlowMusicDefinitions.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/screens/EmptyScreenTransition.h"
#include "presentation/screens/Screens.h"
#include "presentation/screens/ViewControllerPresenter.h"
#include "presentation/tutorials/views/ITutorials.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "services/settings/IUserSettings.h"
#include "tests/support/BootedGame.h"
#include "tests/support/HeardSounds.h"

#include <gmock/gmock.h>

using namespace Client::MainFlow;
using namespace Client::Quarlow;
using namespace KorvaneModules::LevelSessionRunner;
using Engine::Handle;
using Engine::MakeRef;
using Engine::Ref;
using Fibers::Routine;
using ScreenManagement::Screens;
using Words = std::vector<std::string>;

namespace {

/// The number on the heart.
std::string LivesShown()
{
    // Several of these widgets can be on the screen, one of them for coins, so the right one is
    // picked by its inventory id.
    for (const auto& widget : Engine::Scene::FindAll<InventoryShopWidget>()) {
        if (widget->InventoryId() == "Life")
            return widget->amountLabel->Text();
    }
    return "";
}

/// All systems of the game, and no screen after the boot's own.
struct IdleBoot final : Boot_DI {
    Routine StartGame(Ref<IDIInstanceLocator>) override { co_return; }
};

/// Goes to no screen and back as a session does, and plays for as long as the test says.
struct Session final : ILevelSessionRunner {
    Routine Run(Ref<ILevelProxy> level, Ref<Fibers::EnumeratorResult<LevelSessionResult>>) override
    {
        played = level;
        // Noted before the screen changes, so a session counts as started even if its transition
        // is still running.
        notes.push_back(fmt::format("{} {}", retry->IsRetryAttempt() ? "retry" : "play", level->HumanNumber()));
        // Has to be read before the change below, after which the current screen is none.
        const auto home = screens->Current();
        co_yield screens->ChangeWithTransition(nullptr, Transition());
        // The flag is raised only once the way out is over. Ending the level earlier would be
        // undone here, and the session would play on.
        for (isPlaying = true; isPlaying;)
            co_yield Fibers::NextFrame;
        co_yield screens->ChangeWithTransition(home, Transition());
        notes.push_back("ended");
    }
    Ref<ScreenManagement::IScreenTransition> Transition() const
    {
        // Asked anew for both ways. After a failure with a retry set, the way home is already
        // without a transition, and so is the retry's way out; null leaves the choice to Screens.
        return retry->ShouldRetry() || retry->IsRetryAttempt() ? MakeRef<EmptyScreenTransition>() : nullptr;
    }

    Screens* screens = nullptr;
    Ref<IRetryLevel> retry = MakeRef<MainRetryLevels>();
    bool isPlaying = false;
    Ref<ILevelProxy> played;
    Words notes;
};

struct Sessions final : ILevelSessionRunnerFactory {
    // Hands out the same session again and again, so its notes run on from a first try into the
    // retry.
    Ref<ILevelSessionRunner> Create() override { return session; }
    Ref<Session> session = MakeRef<Session>();
};

struct MainScreenTest : testing::Test {
    MainScreenTest()
    {
        Engine::Scene::Create("Boot").AddComponent<IdleBoot>();
        game.host.Run(2.0f);
        game.Progression()->SetNextLevelToPlay(4);
        game.Inventory()->Add("Coin", 2000, "Test");
        screens = game.Get<Screens>();
        session.screens = screens.Get();
        // Built by hand so that the fake sessions and their retry object take the place of the
        // game's own; the other parts come from the booted game. Screen and session must get the
        // same retry object, or the session would not see what the screen has begun.
        screen = MainScreenFactory(
            {game.Get<ViewControllers::ViewControllerPresenter>(), screens, sessions, game.Get<INextLevelProxyGetter>(),
                session.retry, game.Get<Client::EOC::EndOfContentLoop>(),
                game.Get<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseBundleLoader>(),
                game.Get<Korvane::IUserSettings>(), game.Get<Client::VisualReminders>(), game.Inventory(),
                game.Get<KorvaneModules::CameraStacking::ICameraStack>(),
                game.Get<Client::ICollectionEventVisualReminderHandler>(),
                game.Get<KorvaneModules::ViewTutorials::ITutorialAutoInvoker>(),
                game.Get<KorvaneModules::Configuration::IConfigurationRepository>()})
                     .Create();
    }
    void Enter(int lives = 3)
    {
        game.Inventory()->Add("Life", lives, "Test");
        screens->Change(screen);
    }
    void Play()
    {
        game.Tap(View(), "Play");
        game.host.Run(1.0f);
    }
    void EndLevel()
    {
        // The session sees the flag on its next frame. The two seconds cover the way home and, if
        // a retry is set, its start as well.
        session.isPlaying = false;
        game.host.Run(2.0f);
    }
    Handle<MainView> View() const { return screen->GetMainView(); }
    // Needs the view to be there, since the handle is followed without a check. The reference is
    // good only until the view goes away, so ask again after a level.
    template <class T> T& Part() const { return *View()->ViewObject().FindBelow<T>(); }
    int CoinsShown() const { return Part<InventoryShopWidget>().AmountDisplayed(); }
    /// Up to the frame in which the view is there again, still covered.
    void ComeBackWith(const std::vector<int>& rewards)
    {
        Play();
        // The coins are owned at once, and the reminder tells the screen how many of them to hold
        // back and show later.
        for (const int coins : rewards) {
            game.Inventory()->Add("Coin", coins, "Test");
            game.Get<Client::VisualReminders>()->AddReminder(MakeRef<LevelCompletedVisualReminder>("Coin", coins));
        }
        session.isPlaying = false;
        // Stops at the first sight of the view, where EndLevel would run on into the playback.
        game.WaitFor<MainView>();
    }

    // The order of these members matters. The game comes first so that it is destroyed last, after
    // the screen that uses its systems, and the session reference needs the factory above it.
    BootedGame game;
    Ref<Sessions> sessions = MakeRef<Sessions>();
    Session& session = *sessions->session;
    Ref<Screens> screens;
    Ref<MainScreen> screen;
};

} // namespace

TEST_F(MainScreenTest, ShowsTheNextLevelAndLeavesNothingBehindWhileItIsPlayed)
{
    Enter();
    EXPECT_EQ(View()->levelLabel->Text(), "4");
    EXPECT_FALSE(View()->levelLoopIcon->IsActive());

    Play();
    EXPECT_FALSE(View());
    EXPECT_FALSE(game.Get<KorvaneModules::CameraStacking::ICameraStack>()->Top());
    EXPECT_FALSE(Engine::Scene::FindAny<Engine::Camera>());

    // Moved on while no view exists, so the 5 below can only come from a fresh look on the way
    // back.
    game.Progression()->SetNextLevelToPlay(5);
    EndLevel();
    EXPECT_EQ(session.notes, (Words{"play 4", "ended"}));
    EXPECT_EQ(View()->levelLabel->Text(), "5");
}

TEST_F(MainScreenTest, ShowsTheLoopInPlaceOfANumberWhenAllLevelsAreBeaten)
{
    game.Progression()->SetNextLevelToPlay(5000);
    Enter();
    EXPECT_TRUE(View()->levelLoopIcon->IsActive());
    EXPECT_FALSE(View()->levelLabel->IsActiveAndEnabled());
}

TEST_F(MainScreenTest, ItsCountersFollowTheInventory)
{
    Enter(5);
    const InventoryLifeWidget& lives = Part<InventoryLifeWidget>();
    // Steps one frame first, because the labels need a frame to take over a change.
    const auto reads = [&] {
        game.host.Step();
        return Words{LivesShown(), lives.timeLabel->Text()};
    };
    EXPECT_EQ(reads(), (Words{"5", "Full"}));
    game.Inventory()->Consume("Life", 2, "Test");
    // Using a life below the full five starts the half hour to the next one. A second may already
    // have ticked away by the time the label is read.
    EXPECT_THAT(reads(), testing::ElementsAre("3", testing::AnyOf("00:30:00", "00:29:59")));

    game.Inventory()->AddUnlimitedSeconds("Life", 3, "Test");
    EXPECT_THAT(reads(), testing::ElementsAre("3", testing::AnyOf("00:00:03", "00:00:02")));
    EXPECT_TRUE(lives.unlimitedLivesImagePivot->IsActive() && !lives.amountLivesImagePivot->IsActive());
    // The unlimited time has run out, and the label is back at the countdown to the next life,
    // which went on underneath: about five seconds of the half hour are gone.
    game.host.Run(5.0f);
    EXPECT_THAT(reads(), testing::ElementsAre("3", testing::StartsWith("00:29:5")));

    game.Inventory()->Consume("Coin", 1200, "Test");
    EXPECT_EQ(Part<InventoryShopWidget>().amountLabel->Text(), "800");
}

TEST_F(MainScreenTest, TheLivesWidgetOpensTheLivesViewOnceAndTakesItAlong)
{
    using Client::ViewControllers::LivesView;
    Enter();
    Part<InventoryLifeWidget>().OnButtonClicked();
    // A second press on the widget while the lives view is already opening must not open another.
    game.Tap("Lives");
    ASSERT_EQ(Engine::Scene::FindAll<LivesView>().size(), 1u);

    const Handle<Engine::TextLabel> countdown = game.Shown<LivesView>()->nextLifeLabels.back();
    const std::string before = countdown->Text();
    game.host.Run(2.1f);
    // Compares text, which works as long as both have the same width, with zeros in front.
    EXPECT_LT(countdown->Text(), before);

    screens->Change(nullptr);
    game.host.Step();
    EXPECT_FALSE(game.Get<KorvaneModules::CameraStacking::ICameraStack>()->Top());
}

TEST_F(MainScreenTest, TwoPressesStartOneSession)
{
    Enter();
    View()->ClickPlayButton();
    // No frame passes between the two clicks, so the second comes while the view is still there to
    // take it.
    View()->ClickPlayButton();
    game.host.Run(1.0f);
    EXPECT_EQ(session.notes, Words{"play 4"});
}

TEST_F(MainScreenTest, ARetryStartsUnseenWhenTheFailedSessionHasEndedAndAForcedLevelLastsThroughIt)
{
    // The forced level is given as an index from zero: 1 is the level that the notes call 2.
    game.Get<INextLevelProxyGetter>()->ForceNextLevel(1, "completionist");
    Enter();
    Play();
    int viewsShown = 0;
    // Subscribed only after Play, so the main view's first showing is not counted. The zero below
    // then means that it did not appear even briefly between the failure and the retry.
    const Engine::Subscription shown =
        game.Get<KorvaneModules::ViewPresentation::IViewPresenter>()->ViewShown().Subscribe(
            [&](auto) { ++viewsShown; });

    // Must be set before the level ends, since the session looks at it when it chooses its
    // transition home.
    session.retry->SetToRetry(session.played);
    EndLevel();
    EXPECT_EQ(session.notes, (Words{"play 2", "ended", "retry 2"}));
    EXPECT_EQ(viewsShown, 0);

    EndLevel();
    EXPECT_EQ(session.notes.size(), 4u);
    EXPECT_FALSE(session.retry->IsRetryAttempt());
    // The forced level has served its turn, retry included, and the player's own level 4 is next
    // again.
    EXPECT_EQ(View()->levelLabel->Text(), "4");
}

TEST_F(MainScreenTest, ARetryPlaysTheSameLevelThoughAMergeHasMovedThePlayerOn)
{
    Enter();
    Play();
    game.Progression()->SetNextLevelToPlay(9);
    // The retry carries the level itself, not the player's progress, so it still plays 4 after the
    // move to 9.
    session.retry->SetToRetry(session.played);
    EndLevel();
    EXPECT_EQ(session.notes, (Words{"play 4", "ended", "retry 4"}));
    EndLevel();
    EXPECT_EQ(View()->levelLabel->Text(), "9");
}

TEST_F(MainScreenTest, TakesARetryThatWasAskedForBeforeItsFirstVisit)
{
    session.retry->SetToRetry(game.Get<INextLevelProxyGetter>()->Get());
    game.Progression()->SetNextLevelToPlay(9);
    Enter();
    // No frame has been run since the change of screen: the retry starts within it, before a main
    // view is made.
    EXPECT_EQ(session.notes, Words{"retry 4"});
    EXPECT_FALSE(View());
}

TEST_F(MainScreenTest, PlaysItsMusicOnEveryVisitButNotOnTheWayToARetry)
{
    const std::string menuMusic =
        KorvaneModules::Audio::MusicAudioAssets().GetFlowMusicDefinitions()->MainFlowMusic->Name();
    const auto ears = MakeRef<HeardSounds>();
    // The listener has to be in place before the screen is entered, or the first start of the
    // music would be missed.
    GameAudio::Initialize(ears);
    Enter();
    const std::string click = View()->soundEffect->Name();
    Play();
    session.retry->SetToRetry(session.played);
    EndLevel();
    // An exact list: had the way to the retry started the menu music, its name would stand a third
    // time, after the click.
    EXPECT_EQ(ears->names, (Words{menuMusic, click}));
    EndLevel();
    EXPECT_EQ(ears->names.back(), menuMusic);
}

TEST_F(MainScreenTest, ComesWithFewerCoinsAndLetsEachRewardFlyInAfterItIsUncovered)
{
    Enter();
    ComeBackWith({20, 30});
    // The player owns 2050 by now, but the 50 still waiting as reminders are taken off until they
    // have flown in.
    EXPECT_EQ(CoinsShown(), 2000);

    std::set<int> shown;
    bool hasCoinFlown = false;
    for (int frame = 0; frame < 4 * 60; ++frame) {
        game.host.Step();
        // The set is sorted, so its last element is the highest count so far, and the counter must
        // never fall below it.
        ASSERT_GE(CoinsShown(), shown.empty() ? 2000 : *shown.rbegin());
        shown.insert(CoinsShown());
        hasCoinFlown |= static_cast<bool>(game.Shown<Client::TimelineAnimationLerper>());
    }
    EXPECT_TRUE(hasCoinFlown);
    // From 2000 to 2050 there are 51 possible values. More than 40 of them seen means that the
    // counter climbs in small steps and does not jump once for each reward.
    EXPECT_GT(shown.size(), 40u);
    EXPECT_EQ(*shown.rbegin(), 2050);
    EXPECT_FALSE(game.Get<Client::VisualReminders>()->HasAny());
}

TEST_F(MainScreenTest, WhenThePlaybackEndsOrIsCutOffTheCountersShowWhatIsOwned)
{
    Enter();
    ComeBackWith({20});
    game.host.Run(1.2f);
    // These coins come from elsewhere, without a reminder, while the reward is being played back.
    // At the end the counter must settle on what is owned, 2000 + 20 + 500, and not on the 2020
    // that the playback was heading for.
    game.Inventory()->Add("Coin", 500, "Test");
    game.host.Run(2.0f);
    EXPECT_EQ(CoinsShown(), 2520);

    ComeBackWith({20, 20});
    // Leaves before the two rewards have been played back. On the return nothing is held back or
    // played again, and the counter shows 2520 + 40 straight away.
    ComeBackWith({}); // Play is pressed in the middle.
    EXPECT_EQ(CoinsShown(), 2560);
    game.host.Run(4.0f);
    EXPECT_EQ(CoinsShown(), 2560);
}

TEST_F(MainScreenTest, AReminderThatNobodyClaimsIsLoggedAndStays)
{
    // A kind of reminder that the screen has no handler for. Its 7 coins are neither added to the
    // inventory nor taken off the counter, which stays at 2000.
    struct Unknown final : Client::IVisualReminder {
        const std::vector<Client::VisualReminderReward>& Rewards() const override { return rewards; }
        std::vector<Client::VisualReminderReward> rewards = {{"Coin", 7}, {"Moon", 1}};
    };
    Enter();
    game.Get<Client::VisualReminders>()->AddReminder(MakeRef<Unknown>());
    // Announced before the frames in which the error is logged.
    game.host.ExpectError("Not all visual reminders were handled!");
    ComeBackWith({});
    game.host.Run(1.0f);
    EXPECT_TRUE(game.Get<Client::VisualReminders>()->HasAnyReminders<Unknown>());
    EXPECT_EQ(CoinsShown(), 2000);
}

TEST_F(MainScreenTest, TheCoinCounterIsExactAboveWhatSinglePrecisionHolds)
{
    Enter();
    Client::TweenTarget& counter = Part<Client::TweenTarget>();
    // 16,777,217 is 2 to the power of 24 plus 1, the first whole number that a float cannot hold.
    // The start and the middle, 16,777,227, are both odd, so counting in floats would miss them by
    // one.
    counter.SetStartAndEndValues(16'777'217, 16'777'237);
    counter.SetLerpValue(0.5f);
    EXPECT_EQ(CoinsShown(), 16'777'227);
    // A lerp value beyond 1 stops at the end value and does not overshoot.
    counter.SetLerpValue(2.0f);
    EXPECT_EQ(CoinsShown(), 16'777'237);
}

TEST(MainScreenInTheGame, AMergeLeavesTheLevelThatIsAboutToStartAsItIsAndShowsWhenThePlayerBacksOut)
{
    BootedGame game;
    game.StartAtLevel(12);
    game.Tap("Play");
    game.WaitFor<IMainLevelsPreGameView>();
    // The progress changes while the window for level 12 is open. That window keeps its level and
    // its difficulty; only the main view behind it takes over level 30.
    game.Progression()->SetNextLevelToPlay(30);
    game.Get<Korvane::IUserSettings>()->SettingsSynced().Raise();
    game.host.Run(1.0f);
    EXPECT_TRUE(game.Shows("Level 12"));
    EXPECT_FALSE(game.Shows("Super hard"));

    game.Tap("Back");
    game.host.Run(1.0f);
    EXPECT_EQ(game.WaitFor<MainView>()->levelLabel->Text(), "30");
    EXPECT_TRUE(game.Shows("Super hard"));
    EXPECT_FALSE(game.Shows("Unlocks at level 15"));

    game.Progression()->SetNextLevelToPlay(29); // A merge whose synchronisation goes on.
    // This time no sync event is raised, so the press itself has to look up the level anew: the
    // window opens with 29, not with the 30 on the main view.
    game.Tap("Play");
    game.WaitFor<IMainLevelsPreGameView>();
    EXPECT_TRUE(game.Shows("Level 29"));
    EXPECT_FALSE(game.Shows("Super hard"));
}

TEST(MainScreenInTheGame, LeadsThroughARefillALossARetryAndAWinBackToItself)
{
    BootedGame game;
    // Starts without lives, so Play leads to the offer to refill them before a level can begin.
    game.StartAtLevel(4, 0);
    int sessionsEnded = 0;
    const Engine::Subscription ended =
        game.Get<KorvaneModules::LevelAbstractions::ILevelSessionEvents>()->SessionEnded().Subscribe(
            [&](const auto&) { ++sessionsEnded; });

    game.Tap("Play");
    game.Tap("Buy");
    game.Tap("Done");
    game.LoseLevel();
    game.Tap("Retry");
    game.WinLevel();
    const Handle<MainView> view = game.WaitFor<MainView>();
    game.host.Run(3.0f);

    EXPECT_EQ(view->levelLabel->Text(), "5");
    // The refill gave five lives and the loss took one; the win costs none.
    EXPECT_EQ(LivesShown(), "4");
    EXPECT_EQ(game.Shown<InventoryShopWidget>()->AmountDisplayed(), 820);
    // The lost try and the retry are two sessions, each with its own end.
    EXPECT_EQ(sessionsEnded, 2);
    EXPECT_EQ(game.Get<KorvaneModules::CameraStacking::ICameraStack>()->Layers().size(), 2u)
        << "The island and the view";
}

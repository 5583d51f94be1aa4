#include "boot/Boot_DI.h"
#include "economy/inventory/IInventory.h"
#include "engine/audio/Audio.h"
#include "engine/render/Camera.h"
#include "engine/ui/TextLabel.h"
#include "fibers/FiberHelper.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "meta/mainflow/MainScreen.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/audio/FlowMusicDefinitions.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/screens/EmptyScreenTransition.h"
#include "presentation/screens/Screens.h"
#include "presentation/screens/ViewControllerPresenter.h"
#include "tests/support/BootedGame.h"
#include "tests/support/HeardSounds.h"

#include <gtest/gtest.h>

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

/// All systems of the game, and no screen after the boot's own.
struct IdleBoot final : Boot_DI {
    Routine StartGame(Ref<IDIInstanceLocator>) override { co_return; }
};

/// Goes to no screen and back as a session does, and plays for as long as the test says.
struct Session final : ILevelSessionRunner {
    Routine Run(Ref<ILevelProxy> level, Ref<Fibers::EnumeratorResult<LevelSessionResult>>) override
    {
        notes.push_back(fmt::format("{} {}", retry->IsRetryAttempt() ? "retry" : "play", level->HumanNumber()));
        const auto home = screens->Current();
        co_yield screens->ChangeWithTransition(nullptr, Transition());
        for (isPlaying = true; isPlaying;)
            co_yield Fibers::NextFrame;
        co_yield screens->ChangeWithTransition(home, Transition());
        notes.push_back("ended");
    }
    Ref<ScreenManagement::IScreenTransition> Transition() const
    {
        return retry->ShouldRetry() || retry->IsRetryAttempt() ? MakeRef<EmptyScreenTransition>() : nullptr;
    }

    Screens* screens = nullptr;
    Ref<IRetryLevel> retry = MakeRef<MainRetryLevels>();
    bool isPlaying = false;
    Words notes;
};

struct Sessions final : ILevelSessionRunnerFactory {
    Ref<ILevelSessionRunner> Create() override { return session; }
    Ref<Session> session = MakeRef<Session>();
};

struct Offer final : Client::ViewControllers::RefillLivesViewController {
    void SetPurchaseSource(std::string refillSource) override { sources.push_back(refillSource); }
    Routine ShowUntilResolved() override { return FiberHelper::Wait(0.5f); }
    bool ResultedInHasLives() const override { return isAccepted; }

    Words sources;
    bool isAccepted = false;
};

struct Offers final : KorvaneModules::ViewControllers::IViewControllerFactory {
    Ref<KorvaneModules::ViewControllers::IViewController> Create(Engine::TypeId) override { return offer; }
    Ref<Offer> offer = MakeRef<Offer>();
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
        screen = MainScreenFactory(
            {game.Get<ViewControllers::ViewControllerPresenter>(), screens, sessions, game.Get<INextLevelProxyGetter>(),
                session.retry, game.Get<Client::EOC::EndOfContentLoop>(), game.Get<Client::VisualReminders>(),
                game.Inventory(), offers, game.Get<KorvaneModules::CameraStacking::ICameraStack>()})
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
        session.isPlaying = false;
        game.host.Run(2.0f);
    }
    Handle<MainView> View() const { return screen->GetMainView(); }

    BootedGame game;
    Ref<Sessions> sessions = MakeRef<Sessions>();
    Session& session = *sessions->session;
    Ref<Offers> offers = MakeRef<Offers>();
    Offer& offer = *offers->offer;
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

    game.Progression()->SetNextLevelToPlay(5);
    EndLevel();
    EXPECT_EQ(session.notes, (Words{"play 4", "ended"}));
    EXPECT_EQ(View()->levelLabel->Text(), "5");
    EXPECT_EQ(offer.sources, Words{});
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
    Enter();
    EXPECT_EQ(View()->livesLabel->Text(), "3");
    game.Inventory()->Consume("Coin", 1200, "Test");
    game.Inventory()->AddUnlimitedSeconds("Life", 2, "Test");
    game.host.Step();
    EXPECT_EQ(View()->coinsLabel->Text(), "800");
    EXPECT_EQ(View()->livesLabel->Text(), "∞");
    game.host.Run(3.0f);
    EXPECT_EQ(View()->livesLabel->Text(), "3");
}

TEST_F(MainScreenTest, WithoutALifeThePlayButtonOffersSomeAndPlaysOnlyIfTheyAreTaken)
{
    Enter(0);
    Play();
    EXPECT_EQ(offer.sources, Words{"TryLevel"});
    EXPECT_EQ(session.notes, Words{});

    offer.isAccepted = true;
    Play();
    EXPECT_EQ(session.notes, Words{"play 4"});
}

TEST_F(MainScreenTest, UnlimitedLivesNeedNoOffer)
{
    game.Inventory()->AddUnlimitedSeconds("Life", 60, "Test");
    Enter(0);
    Play();
    EXPECT_EQ(session.notes, Words{"play 4"});
}

TEST_F(MainScreenTest, TwoPressesStartOneSession)
{
    Enter();
    View()->ClickPlayButton();
    View()->ClickPlayButton();
    game.host.Run(1.0f);
    EXPECT_EQ(session.notes, Words{"play 4"});
}

TEST_F(MainScreenTest, ARetryStartsUnseenWhenTheFailedSessionHasEndedAndAForcedLevelLastsThroughIt)
{
    game.Get<INextLevelProxyGetter>()->ForceNextLevel(1, "completionist");
    Enter();
    Play();
    int viewsShown = 0;
    const Engine::Subscription shown =
        game.Get<KorvaneModules::ViewPresentation::IViewPresenter>()->ViewShown().Subscribe(
            [&](auto) { ++viewsShown; });

    session.retry->SetToRetry();
    EndLevel();
    EXPECT_EQ(session.notes, (Words{"play 2", "ended", "retry 2"}));
    EXPECT_EQ(viewsShown, 0);

    EndLevel();
    EXPECT_EQ(session.notes.size(), 4u);
    EXPECT_FALSE(session.retry->IsRetryAttempt());
    EXPECT_EQ(View()->levelLabel->Text(), "4");
}

TEST_F(MainScreenTest, TakesARetryThatWasAskedForBeforeItsFirstVisit)
{
    session.retry->SetToRetry();
    Enter();
    EXPECT_EQ(session.notes, Words{"retry 4"});
    EXPECT_FALSE(View());
}

TEST_F(MainScreenTest, PlaysItsMusicOnEveryVisitButNotOnTheWayToARetry)
{
    const std::string menuMusic =
        KorvaneModules::Audio::MusicAudioAssets().GetFlowMusicDefinitions()->MainFlowMusic->Name();
    const auto ears = MakeRef<HeardSounds>();
    GameAudio::Initialize(ears);
    Enter();
    const std::string click = View()->soundEffect->Name();
    Play();
    session.retry->SetToRetry();
    EndLevel();
    EXPECT_EQ(ears->names, (Words{menuMusic, click}));
    EndLevel();
    EXPECT_EQ(ears->names.back(), menuMusic);
}

TEST_F(MainScreenTest, CountsUpWonCoinsOnceAfterItIsUncovered)
{
    const auto reminders = game.Get<Client::VisualReminders>();
    Enter();
    Play();
    for (const int coins : {20, 30}) {
        game.Inventory()->Add("Coin", coins, "Test");
        reminders->AddReminder(MakeRef<LevelCompletedVisualReminder>("Coin", coins));
    }
    session.isPlaying = false;
    ASSERT_TRUE(game.host.RunUntil([&] { return static_cast<bool>(View()); }, 2.0f));
    game.host.Run(0.1f);
    EXPECT_EQ(View()->coinsLabel->Text(), "2000");
    ASSERT_TRUE(game.host.RunUntil([&] { return session.notes.back() == "ended"; }, 2.0f));
    game.host.Run(0.45f);
    EXPECT_NEAR(std::stoi(View()->coinsLabel->Text()), 2025, 3);
    game.host.Run(1.0f);
    EXPECT_EQ(View()->coinsLabel->Text(), "2050");
    EXPECT_TRUE(reminders->IterateReminders().empty());
}

TEST(MainScreenInTheGame, LeadsThroughARefillALossARetryAndAWinBackToItself)
{
    BootedGame game;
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
    game.host.Run(2.0f);

    EXPECT_EQ(view->levelLabel->Text(), "5");
    EXPECT_EQ(view->livesLabel->Text(), "4");
    EXPECT_EQ(view->coinsLabel->Text(), "820");
    EXPECT_EQ(sessionsEnded, 2);
    EXPECT_EQ(game.Get<KorvaneModules::CameraStacking::ICameraStack>()->Layers().size(), 2u)
        << "The island and the view";
}

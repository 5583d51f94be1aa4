/*
 * Follows the player from the boot through the first levels to the main screen, and checks which
 * levels begin and what the player owns on the way. The fixture holds one game and a list of the
 * level numbers that its session events report. Watch needs a started game and has to be called
 * again after a restart, because it listens to the services of the run at hand. The table test at
 * the end boots a game of its own for each case.
 */
#include "boot/loading/IBootView.h"
#include "economy/inventory/IInventory.h"
#include "economy/purchasing/IShop.h"
#include "fibers/FiberHelper.h"
#include "level/progression/LevelProgression.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelEventsSystem.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/screens/IPlayerConsent.h"
#include "tests/support/BootedGame.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::LevelAbstractions;
using Client::MainFlow::MainView;
using Engine::Ref;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class GameStart : public testing::Test {
protected:
    /// Notes the number of each level that is begun from now on.
    void Watch()
    {
        // Assigning replaces the subscription to the run before.
        sessionStarted =
            game.Get<ILevelSessionEvents>()->SessionStarted().Subscribe([this](const Ref<ILevelSessionData>& session) {
                begun.push_back(session->GetCustomData<Client::Quarlow::LevelInfo>()->HumanLevelNumber);
            });
    }
    /// It comes, and doesn't start a level by itself.
    void ExpectMainScreen()
    {
        game.WaitFor<MainView>();
        // Taken before the five seconds, so a session that begins during them shows, however many
        // came earlier.
        const size_t sessions = begun.size();
        game.host.Run(5.0f);
        EXPECT_TRUE(game.Shown<MainView>());
        EXPECT_FALSE(game.Shown<BootFlow::IBootView>());
        EXPECT_EQ(begun.size(), sessions);
    }

    BootedGame game;
    std::vector<int> begun;
    // Declared last and so destroyed first, before the list and the game that its handler uses.
    Engine::Subscription sessionStarted;
};

} // namespace

// An attempt takes a life and a win gives it back, so the three wins leave 5 lives; their 3 times
// 20 coins make 2060 of 2000. Quitting level 4 costs a life that nothing refills, hence 4, also
// after the restart.
TEST_F(GameStart, ANewPlayerPlaysThreeLevelsAndThenMeetsTheMainScreenWhereEveryLaterStartLeads)
{
    game.Start();
    Watch();
    game.FinishBoot();
    EXPECT_EQ(game.Lives(), 5);
    EXPECT_EQ(game.Coins(), 2000);

    for (int level = 1; level <= 3; ++level)
        game.WinLevel();
    EXPECT_EQ(game.Get<Client::IVisualReminders>()->IterateReminders().size(), 1u) << "Only the last coins fly in";
    ExpectMainScreen();
    EXPECT_THAT(begun, ElementsAre(1, 2, 3));
    EXPECT_EQ(game.Lives(), 5);
    EXPECT_EQ(game.Coins(), 2060);

    game.Tap("Play");
    game.QuitLevel();
    ExpectMainScreen();
    EXPECT_THAT(begun, ElementsAre(1, 2, 3, 4));
    EXPECT_EQ(game.Lives(), 4);

    game.QuitAndStartAgain();
    // The list belongs to the fixture and outlasts the restart.
    begun.clear();
    Watch();
    ExpectMainScreen();
    EXPECT_THAT(begun, IsEmpty());
    EXPECT_EQ(game.Progression()->MainLevelNumber(), 4);
    EXPECT_EQ(game.Lives(), 4);
    EXPECT_EQ(game.Coins(), 2060);
}

TEST_F(GameStart, ReadsAndClearsTheWishToRetryBeforeEachSession)
{
    game.Start();
    Watch();
    game.LoseLevel();
    game.Tap("Retry");
    game.WinLevel();
    game.WinLevel();
    ExpectMainScreen();
    // The boot leads through three sessions, not through three levels: the retry is one of them,
    // so the main screen comes before level 3. A wish left standing after the retry would bring
    // level 1 again in place of level 2.
    EXPECT_THAT(begun, ElementsAre(1, 1, 2));
    EXPECT_EQ(game.Lives(), 5);
}

TEST_F(GameStart, ARetryPlaysTheLostLevelAlsoWhenAMergeLeadsOnToTheMainScreen)
{
    game.Start();
    Watch();
    game.LoseLevel();
    // Moves the progression on while the lost level still waits for its retry.
    game.Progression()->SetNextLevelToPlay(6); // a bonus level, with a view before it
    game.Tap("Retry");
    game.WinLevel();
    ExpectMainScreen();
    EXPECT_THAT(begun, ElementsAre(1, 1));
    // Winning the old level 1 leaves the progression at 6.
    EXPECT_EQ(game.Progression()->MainLevelNumber(), 6);
}

TEST_F(GameStart, ThreeLostSessionsLeadToTheMainScreenTooWhichAnswersARetryOfTheLast)
{
    game.Start();
    Watch();
    game.QuitLevel();
    game.LoseLevel();
    game.Tap("Exit");
    game.LoseLevel();
    game.Tap("Retry");
    game.QuitLevel();
    ExpectMainScreen();
    // Three sessions from the boot and a fourth from the main screen. None was won, so all play
    // level 1.
    EXPECT_THAT(begun, ElementsAre(1, 1, 1, 1));
    EXPECT_EQ(game.Lives(), 5);
}

TEST_F(GameStart, ARetryRefillsTheLivesForFreeAsLongAsEachStartDoes)
{
    game.Start();
    for (int loss = 1; loss <= 2; ++loss) {
        game.LoseLevel();
        game.Tap("Retry");
        game.WaitForLevel();
        // The refill brings 5 and the attempt in play holds one of them. Without it the count
        // would be 3 after the first loss and 2 after the second.
        EXPECT_EQ(game.Lives(), 4) << loss;
    }
    EXPECT_EQ(game.Coins(), 2000);

    game.QuitLevel();
    const auto mainView = game.WaitFor<MainView>();
    // Empties the stock, so that the lives view has something to fill up; the coins below show
    // that it takes no payment.
    game.Inventory()->Consume("Life", 5, "Test");
    game.Tap(mainView, "Lives");
    EXPECT_TRUE(game.Shows("You are ready to play!"));
    game.Tap("Done");
    EXPECT_EQ(game.Lives(), 5);
    EXPECT_EQ(game.Coins(), 2000);
}

TEST_F(GameStart, WaitsForTheAnswersToConsentsBeforeAnythingIsGivenOrPlayed)
{
    struct SlowConsent final : KorvaneModules::PlayerConsent::IPlayerConsent {
        int32_t GetPriority() const override { return 0; }
        bool ShouldShow() override { return true; }
        Fibers::Routine Show() override { return FiberHelper::Wait(2.0f); }
    };
    game.Start();
    Watch();
    // Has to come after the start, which creates the registry, and before the boot is finished,
    // which leads on to the consents.
    game.Get<KorvaneModules::PlayerConsent::IPlayerConsentRegistry>()->AddConsent(Engine::MakeRef<SlowConsent>());
    game.FinishBoot();
    // The consent takes 2 seconds. After 1.9 there are neither coins nor a level; 0.2 more pass
    // its end, and level 1 begins.
    game.host.Run(1.9f);
    EXPECT_EQ(game.Coins(), 0);
    EXPECT_THAT(begun, IsEmpty());
    game.host.Run(0.2f);
    EXPECT_THAT(begun, ElementsAre(1));
}

TEST(StartingStock, LivesAreFilledUpWhileThePlayerIsNewAndCoinsGivenOnlyOnTheFirstLevel)
{
    // The first row is filled up from 4 to 5 lives and gets the coins. In the second, 7 lives
    // aren't cut down to 5, and a single coin is enough to get no gift. Level 3 still fills up the
    // lives but gives no coins, and level 4 gives nothing.
    const struct {
        int level, lives, coins;
        int livesAfter, coinsAfter;
    } cases[] = {
        {1, 4, 0, 5, 2000},
        {1, 7, 1, 7, 1},
        {3, 0, 0, 5, 0},
        {4, 0, 0, 0, 0},
    };
    for (const auto& [level, lives, coins, livesAfter, coinsAfter] : cases) {
        SCOPED_TRACE(fmt::format("level {} with {} lives and {} coins", level, lives, coins));
        BootedGame game;
        game.StartAtLevel(level, 0, coins);
        // Comes between the start and the end of the boot, since the stock is filled up by then.
        game.Get<KorvaneModules::Purchasing::IShop>()->Give({{"Inventory", "Life"}, lives}, {}); // past the limit
        game.FinishBoot();
        EXPECT_EQ(game.Lives(), livesAfter);
        EXPECT_EQ(game.Coins(), coinsAfter);
    }
}

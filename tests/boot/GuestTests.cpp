#include "boot/GuestBoot.h"
#include "level/databases/LevelFiles.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelEventsSystem.h"
#include "tests/support/BootedGame.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::LevelAbstractions;
using KorvaneModules::Quarlow::LevelFiles;

TEST(Guest, PlaysTheNamedLevelUntilItIsWonAndThenTheNextWithoutRunningOutOfLives)
{
    BootedGame game;
    game.StartAsGuest(LevelFiles::Names().at(3));
    std::vector<int> played;
    const Engine::Subscription ended =
        game.Get<ILevelSessionEvents>()->FinalResult().Subscribe([&](const Engine::Ref<ILevelSessionData>& session) {
            played.push_back(session->GetCustomData<Client::Quarlow::LevelInfo>()->HumanLevelNumber);
        });

    game.LoseLevel();
    game.Tap("Retry");
    game.QuitLevel();
    game.WinLevel();
    game.QuitLevel();
    game.WaitForLevel();
    EXPECT_THAT(played, testing::ElementsAre(4, 4, 4, 5));
    EXPECT_EQ(game.Lives(), 4) << "Full but for the one in play";
    EXPECT_EQ(game.Coins(), 2020);
}

TEST(Guest, IsToldTheNamesOfTheLevelsInOneLine)
{
    const BootedGame game;
    EXPECT_THAT([] { GuestBoot::StartAt("Moon"); },
        testing::ThrowsMessage<std::invalid_argument>(testing::MatchesRegex(
            "There is no level \"Moon\"; the levels are " + LevelFiles::Names().front() + ", [^\n]+")));
}

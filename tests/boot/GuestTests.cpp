/*
 * Starts the game past its usual way, as a guest at a named level or with a scene built from a
 * recipe, and checks which level is played. Wrong names have to be answered with an exception
 * whose message helps the caller.
 */
#include "boot/GuestBoot.h"
#include "boot/SceneGuest.h"
#include "engine/scene/Scene.h"
#include "level/databases/LevelFiles.h"
#include "level/progression/LevelProgression.h"
#include "level/progression/LevelProgressionCommandHandler.h"
#include "level/session/CurrentLevelPlayingContext.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelEventsSystem.h"
#include "level/world/IWorld.h"
#include "tests/support/BootedGame.h"
#include "tests/support/RunCommand.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::LevelAbstractions;
using KorvaneModules::Quarlow::LevelFiles;

TEST(Guest, PlaysTheNamedLevelUntilItIsWonAndThenTheNextWithoutRunningOutOfLives)
{
    BootedGame game;
    // The index counts from 0, so this is level 4.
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
    // The event comes for lost and quit attempts as well as for won ones: level 4 is lost, quit
    // and won, then level 5 is quit.
    EXPECT_THAT(played, testing::ElementsAre(4, 4, 4, 5));
    EXPECT_EQ(game.Lives(), 4) << "Full but for the one in play";
    // The 2000 of the start and 20 for the one win.
    EXPECT_EQ(game.Coins(), 2020);
}

TEST(Guest, IsToldTheNamesOfTheLevelsInOneLine)
{
    const BootedGame game;
    // The pattern has to match the whole message, and its end admits no line break, so the list of
    // names stays in one line.
    EXPECT_THAT([] { GuestBoot::StartAt("Moon"); },
        testing::ThrowsMessage<std::invalid_argument>(testing::MatchesRegex(
            "There is no level \"Moon\"; the levels are " + LevelFiles::Names().front() + ", [^\n]+")));
}

TEST(Guest, CanBeSentToAnotherLevelByACommandWhileItHasAHandler)
{
    using namespace KorvaneModules::Quarlow;
    BootedGame game;
    game.StartAsGuest(LevelFiles::Names().front());
    // No handler exists yet, so the command has nobody to turn to.
    EXPECT_THROW(LevelProgressionCommandHandler::GotoLevel(3), std::logic_error);

    const auto progression = game.Get<ILevelProgressionGetter>();
    // Has to live until the command has run, as the command works only while a handler exists.
    const LevelProgressionCommandHandler handler(progression);
    // Kept in one variable, so that both iterators below belong to the same list.
    const auto names = LevelFiles::Names();
    // The distance counts from 0 and level numbers from 1.
    const auto bonusNumber = std::ranges::find(names, "14-Gumballs") - names.begin() + 1;
    RunCommand("Level", {std::to_string(bonusNumber)});
    EXPECT_EQ(progression->Get()->MainLevelNumber(), bonusNumber);
    EXPECT_EQ(::Client::LevelPlayingContextService::CurrentContext()->Current().LevelType(), "bonus");
}

TEST(Guest, PlaysARecipeThatWasNeverBaked)
{
    BootedGame game;
    SceneGuest::Play("Samples/Hole/Meadow");
    // Looked up anew at each use, as the world doesn't exist in the first frames; a width above 0
    // tells that it has been filled.
    const auto findWorld = &Engine::Scene::FindAny<KorvaneModules::Quarlow::IWorld>;
    ASSERT_TRUE(game.host.RunUntil([&] { return findWorld() && findWorld()->Width() > 0; }, 10.0f));
    EXPECT_EQ(findWorld()->Width(), 24);
    EXPECT_FALSE(Engine::Scene::FindAny<SceneGuest>());
    EXPECT_THAT([] { SceneGuest::Play("Moon"); },
        testing::ThrowsMessage<std::invalid_argument>("data/LevelRecipes/Moon.json: there is no such file"));
}

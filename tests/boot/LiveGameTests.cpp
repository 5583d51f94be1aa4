/*
 * Observes the running game from outside: which clips sound, which version of the configuration
 * applies and how the physics is set up. Two of the tests restart the same game to see what a
 * player's setting or a downloaded configuration does to the next run.
 */
#include "engine/physics/Physics.h"
#include "presentation/audio/IClientAudioSettings.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/json/JsonText.h"
#include "tests/support/BootedGame.h"

#include <algorithm>
#include <gmock/gmock.h>

using namespace KorvaneModules;
using Engine::Physics;

namespace {

int32_t VersionOf(const BootedGame& game)
{
    return game.Get<Configuration::IConfigurationRepository>()->GetVersion();
}

/// Whether a clip whose name begins like this plays within the time.
bool Hears(BootedGame& game, std::string_view beginning, float seconds)
{
    const auto fits = [beginning](const std::string& name) { return name.starts_with(beginning); };
    // The clips are fetched again for each check, since they change while the host steps.
    return game.host.RunUntil([&] { return std::ranges::any_of(game.Sounding(), fits); }, seconds);
}

} // namespace

TEST(LiveGame, ALevelHasItsMusicAndWhatIsSwallowedIsHeard)
{
    BootedGame game;
    game.Start();
    ASSERT_TRUE(Hears(game, "Level", 10.0f));

    game.host.Run(2.0f);
    game.host.TouchDown({270.0f, 350.0f});
    // Lets the touch begin in one frame and move in the next. The finger then stays down, 120
    // above where it began, and steers the hole until it swallows something.
    game.host.Step();
    game.host.TouchMove({270.0f, 470.0f});
    EXPECT_TRUE(Hears(game, "Pluck", 10.0f));
}

TEST(LiveGame, TheMainScreenHasItsMusicUnlessThePlayerSwitchedItOffInAnEarlierRun)
{
    BootedGame game;
    game.StartAtLevel(4);
    ASSERT_TRUE(Hears(game, "Menu", 10.0f));
    game.Get<AudioSystem::IClientAudioSettings>()->SetIsAllowedToPlayMusic(false);
    // No step lies between, so the switch has to silence the music at once.
    EXPECT_THAT(game.Sounding(), testing::IsEmpty());

    game.QuitAndStartAgain();
    EXPECT_FALSE(Hears(game, "Menu", 6.0f));
    game.Get<AudioSystem::IClientAudioSettings>()->SetIsAllowedToPlayMusic(true);
    // Switching it on again needs no restart.
    EXPECT_TRUE(Hears(game, "Menu", 0.1f));
}

TEST(LiveGame, ADownloadTunesTheNextStartUntilAStartIsKilledDuringItsBoot)
{
    BootedGame game;
    game.Start();
    const int32_t shipped = VersionOf(game);
    EXPECT_EQ(std::pair(Physics::StepLength(), Physics::SolverIterations()), std::pair(1.0f / 60.0f, 4));
    // Completes the first run's boot. The second run never gets that far, so its kill drops the
    // download.
    game.FinishBoot();
    game.Get<Configuration::IConfigurationUpdateController>()->Update(
        *hashtableFromJson(R"({"Version": 900, "tieredPerformanceConfig": {"defaultTierAndroid": 1}})"));

    game.QuitAndStartAgain();
    EXPECT_EQ(VersionOf(game), 900);
    // The tier from the download replaces the shipped step of 1/60 second and 4 solver iterations.
    EXPECT_EQ(std::pair(Physics::StepLength(), Physics::SolverIterations()), std::pair(0.02f, 2));

    game.KillAndStartAgain();
    EXPECT_EQ(VersionOf(game), shipped);
    EXPECT_EQ(Physics::SolverIterations(), 4);
}

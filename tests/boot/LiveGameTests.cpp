#include "engine/audio/Audio.h"
#include "engine/audio/AudioSource.h"
#include "engine/physics/Physics.h"
#include "presentation/audio/IClientAudioSettings.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/json/JsonText.h"
#include "tests/boot/BootedGame.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using Engine::Physics;

namespace {

int32_t VersionOf(const BootedGame& game)
{
    return game.Get<Configuration::IConfigurationRepository>()->GetVersion();
}

} // namespace

TEST(LiveGame, ADownloadTunesTheNextStartUntilAStartIsKilledDuringItsBoot)
{
    BootedGame game;
    game.Start();
    const int32_t shipped = VersionOf(game);
    EXPECT_EQ(std::pair(Physics::StepLength(), Physics::SolverIterations()), std::pair(1.0f / 60.0f, 4));
    game.FinishBoot();
    game.Get<Configuration::IConfigurationUpdateController>()->Update(
        *hashtableFromJson(R"({"Version": 900, "tieredPerformanceConfig": {"defaultTierAndroid": 1}})"));

    game.QuitAndStartAgain();
    EXPECT_EQ(VersionOf(game), 900);
    EXPECT_EQ(std::pair(Physics::StepLength(), Physics::SolverIterations()), std::pair(0.02f, 2));

    game.KillAndStartAgain();
    EXPECT_EQ(VersionOf(game), shipped);
    EXPECT_EQ(Physics::SolverIterations(), 4);
}

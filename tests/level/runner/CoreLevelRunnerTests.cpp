/*
 * Runs shipped levels frame by frame with simulated input and checks the outcome: a bot wins one,
 * untouched things stay put while the clock stands, equal touches give equal results, and steering
 * in one direction runs out of time. The positions of all elements serve as a fingerprint of the
 * simulation and are compared bit by bit.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/databases/LevelFiles.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "tests/level/runner/LevelBot.h"

#include <cstring>
#include <gtest/gtest.h>

using namespace KorvaneModules::Quarlow;
using Client::Quarlow::CoreLevelRunnerState;
using Engine::Handle;
using Engine::Key;
using Engine::Scene;
using Engine::Vector3;

namespace {

std::vector<Vector3> Positions()
{
    std::vector<Vector3> positions;
    for (const Handle<Element>& element : Scene::FindAll<Element>())
        positions.push_back(element->GetTransform().Position());
    return positions;
}

bool AreSame(const std::vector<Vector3>& a, const std::vector<Vector3>& b)
{
    // Bytes are compared, not values, so even a drift in the last digit shows. The sizes come
    // first, since memcmp would otherwise read past the end of a shorter list.
    return a.size() == b.size() && std::memcmp(a.data(), b.data(), a.size() * sizeof(Vector3)) == 0;
}

} // namespace

TEST(CoreLevelRunner, ALevelIsWonByTouchesAloneAndTheNextOneFollows)
{
    Engine::TestHost host;
    LevelBot player(host, "01-Picnic");
    const float total = player.Game().Runner().LevelPlayServices()->Time().TotalTimeInSeconds();
    // A second more than the level's own time, because the clock waits for the first move.
    EXPECT_EQ(player.Play(total + 1.0f), CoreLevelRunnerState::Won);
    EXPECT_GT(player.Game().Runner().LevelPlayServices()->HoleSizeProgression().SizeLevel(), 1);
    EXPECT_TRUE(host.RunUntil([&] { return player.Game().LevelName() == "02-Orchard"; }, 5.0f));
}

TEST(CoreLevelRunner, UntouchedThingsKeepTheirPlacesAndTheClockWaitsForTheFirstMove)
{
    Engine::TestHost host;
    const LevelGame& game = StartLevelGame("09-Town");
    host.Run(0.1f);
    const std::vector<Vector3> before = Positions();
    // Two empty lists would be equal too, so the level has to be there before anything is
    // compared.
    ASSERT_GE(before.size(), 300u);
    host.Run(30.0f);
    EXPECT_TRUE(AreSame(before, Positions()));

    ILevelTime& time = game.Runner().LevelPlayServices()->Time();
    EXPECT_EQ(time.TimeLeftInSeconds(), time.TotalTimeInSeconds());
    host.Press(Key::Right);
    host.Run(1.0f);
    EXPECT_NEAR(time.TotalTimeInSeconds() - time.TimeLeftInSeconds(), 1.0f, 0.05f);
}

TEST(CoreLevelRunner, TheSameTouchesEndWithTheSamePositions)
{
    const auto play = [] {
        // Each run has a host of its own, and the positions are copied out before that goes.
        Engine::TestHost host;
        LevelBot player(host, "06-Playground");
        player.Play(12.0f);
        return Positions();
    };
    const std::vector<Vector3> first = play();
    EXPECT_TRUE(AreSame(first, play()));
}

TEST(CoreLevelRunner, EveryLevelEndsOutOfTimeForThoseWhoOnlyDawdle)
{
    Engine::TestHost host;
    const LevelGame& game = StartLevelGame("02-Orchard");
    host.Run(0.1f);
    // The key stays down, since without a move the clock wouldn't start and the time couldn't run
    // out.
    host.Press(Key::Down);
    EXPECT_TRUE(host.RunUntil([&] { return game.Runner().State() != CoreLevelRunnerState::Undefined; }, 102.0f));
    EXPECT_EQ(game.Runner().State(), CoreLevelRunnerState::OutOfTime);
}

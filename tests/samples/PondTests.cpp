/*
 * Drives the pond sample in a TestHost and counts its fish: fed, they grow in number and outlast a
 * kill; unfed, they are gone within 20 seconds.
 */
#include "samples/pond/Pond.h"

#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

using namespace Engine;
using PondSample::Pond;

TEST(PondSample, FeedsItsFishSoThatTheyMultiplyAndKeepsThemWhenItIsKilled)
{
    TestHost host;
    PondSample::StartPond();
    host.Step();
    const int first = Pond::CountFish();
    EXPECT_TRUE(host.RunUntil([first] { return Pond::CountFish() > first; }, 120.0f));
    host.Run(1.1f);
    const int fish = Pond::CountFish();

    // The test asks for no save, so the count can match only if the pond stores it by itself.
    host.KillAndRestart();
    PondSample::StartPond();
    host.Step();
    EXPECT_EQ(Pond::CountFish(), fish);
    const std::string picture = Pond::Picture();
    EXPECT_NE(picture.find('<'), std::string::npos);
}

TEST(PondSample, LetsThemStarveWithoutFood)
{
    TestHost host;
    PondSample::StartPond();
    Scene::FindAny<Pond>()->isFed = false;
    host.Run(20.0f);
    EXPECT_EQ(Pond::CountFish(), 0);
    EXPECT_TRUE(Scene::FindAny<Pond>()->GetSceneObject().Children().empty());
}

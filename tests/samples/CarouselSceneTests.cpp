/*
 * Starts the carousel sample, checks that it has its six horses and lets it run for a second.
 */
#include "samples/carousel/CarouselScene.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(CarouselScene, HorsesFromTheTemplateRideRound)
{
    TestHost host;
    StartCarouselScene();
    const Handle<SceneObject> carousel = Scene::Current().Roots().front()->FindDescendant("Carousel");
    ASSERT_TRUE(carousel);
    ASSERT_EQ(carousel->Children().size(), 6u);

    Transform& horse = carousel->Children().front()->GetTransform();
    // A copy of the place, to measure from once the horse has moved on.
    const Vector3 before = horse.Position();
    host.Run(1.0f);
    EXPECT_GT(Distance(before, horse.Position()), 0.5f);
    EXPECT_EQ(host.Count(LogKind::Error), 0u);
}

/*
 * Runs the skeleton scene and inspects robots by name while their animations play. The helpers
 * look a robot up in the current scene, so they work only after StartSkeletonScene.
 */
#include "samples/skeleton/SkeletonScene.h"

#include "engine/animation/AnimatedSkeleton.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/MeshImage.h"
#include "presentation/elements/ObjectQueries.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Takes the first match among the scene's roots. It throws when there is none, so a wrong name
// shows up in the failure.
SceneObject& Robot(std::string_view name)
{
    for (const auto& root : Scene::Current().Roots()) {
        if (const Handle<SceneObject> found = Client::SceneObjectQueryExtensions::Q(*root, name))
            return *found;
    }
    throw std::runtime_error("There is no " + std::string(name));
}

AnimatedSkeleton& SkeletonOf(std::string_view name)
{
    return *Robot(name).Find<AnimatedSkeleton>();
}

} // namespace

TEST(SkeletonScene, RobotsWavePulseAndFollowTheTimeline)
{
    TestHost host({.withPictures = true, .width = 108, .height = 234});
    StartSkeletonScene();
    host.Run(0.25f);
    EXPECT_NEAR(SkeletonOf("Pulser").GetSkeleton()->FindSlot("Head")->color.r, 0.44f, 0.02f);
    EXPECT_EQ(SkeletonOf("Dancer").AnimationName(), "Jump");

    // The scene is now 1.1 seconds old, and the Dancer has gone from its first animation to the
    // next.
    host.Run(0.85f);
    EXPECT_EQ(SkeletonOf("Dancer").AnimationName(), "Wave");
    EXPECT_GT(SkeletonOf("Jumper").LastMesh()->Bounds().Min().y, 80.0f) << "At half speed it is at its highest now";
    EXPECT_EQ(Robot("Dancer").Find<MeshImage>()->Geometry().vertices.size(), 7u * 4u);

    // Ten looks, 0.2 seconds apart, cover two seconds of waving, so a single lucky pose can't
    // pass.
    for (int look = 0; look < 10; ++look) {
        host.Run(0.2f);
        EXPECT_GT(SkeletonOf("Waver").GetSkeleton()->FindBone("RightArm")->turn, 90.0f) << "The arm stays up";
    }
}

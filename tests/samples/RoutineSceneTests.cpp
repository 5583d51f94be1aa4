/*
 * Plays the routine scene up to fixed moments, at 0.5, 1.5 and 2.3 seconds, and compares the
 * duck's transform and the label with the step due then. A touch at last cuts the routine short.
 */
#include "samples/routines/RoutineScene.h"

#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/TextLabel.h"
#include "samples/routines/Performance.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::HasSubstr;

TEST(RoutineScene, TheDuckMovesScalesAndShakesWithItsStepsBesideIt)
{
    TestHost host;
    StartRoutineScene();
    const Handle<Performance> performance = Scene::FindAny<Performance>();
    const Transform& duck = performance->GetTransform();
    host.Run(0.5f);
    EXPECT_NEAR(duck.Position().x, 0.0f, 0.2f);
    host.Run(1.0f);
    EXPECT_GT(duck.LocalScale().x, 2.0f);
    host.Run(0.8f);
    // Bound by reference: the last expectation reads it again after the touch and relies on it
    // following the label.
    const std::string& shown = Scene::FindAny<TextLabel>()->Text();
    EXPECT_THAT(shown, HasSubstr(": shakes\n"));
    EXPECT_THAT(shown, HasSubstr("FiberAnimation::ShakeLocalPosition (FiberAnimation.cpp:"));

    Input::Current().PostFingerDown(0, {100.0f, 100.0f});
    host.Run(0.1f);
    EXPECT_LT(duck.Position().x, -0.9f);
    EXPECT_THAT(shown, HasSubstr("ended by a touch"));
}

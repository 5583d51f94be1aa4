/*
 * Runs the ready-made animation routines in frames of a fixed length and compares the factors they
 * hand to a setter, or the place a shape ends up at. Play drives a routine to its end through the
 * host, while Record collects each factor in the order of the calls. Frame lengths are chosen so
 * that the factors come out exact. Other tests hold the fiber themselves, to cut it short or to
 * destroy its shape meanwhile.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"
#include "fibers/FiberAnimation.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <vector>

using namespace Fibers;
using Engine::Curve;
using Engine::Vector3;
using testing::ElementsAre;

namespace {

struct FiberAnimationTest : testing::Test {
    // Stands before shape, since members are made in this order and the scene object needs the
    // running host.
    Engine::TestHost host;
    Engine::Transform& shape = Engine::Scene::Create("Shape").GetTransform();
    std::vector<float> factors;

    std::function<void(float)> Record()
    {
        return [this](float factor) { factors.push_back(factor); };
    }
    /// Runs it to its end in frames of that length.
    void Play(Routine routine, float frame)
    {
        // A fiber takes its first step as it is made, so a frame of the wanted length has to lie
        // behind it already.
        host.Step(frame);
        const Fiber fiber(std::move(routine));
        // The limit keeps a routine that doesn't end from hanging the test; the check below then
        // reports it.
        for (int i = 0; i < 100 && !fiber.IsTerminated(); ++i)
            host.Step(frame);
        EXPECT_TRUE(fiber.IsTerminated());
    }
};

} // namespace

TEST_F(FiberAnimationTest, TheSetterIsCalledOnceAStepAndTheFullTimeComesTwice)
{
    Play(FiberAnimation::Animate(1.0f, Record()), 0.25f);
    // Five factors lead up to 1, and a last call repeats the full time, so a setter must bear
    // being called twice with the end value.
    EXPECT_THAT(factors, ElementsAre(0.0f, 0.25f, 0.5f, 0.75f, 1.0f, 1.0f));
}

TEST_F(FiberAnimationTest, WithoutADurationTheCurveOrAQuarterSecondDecides)
{
    Play(FiberAnimation::Animate(0.0f, Record()), 0.125f);
    EXPECT_THAT(factors, ElementsAre(0.0f, 0.5f, 1.0f, 1.0f));
    factors.clear();
    // The curve's last key lies at 2 s and sets the duration. The setter gets the curve's values,
    // not the time: 1 at 0 s, 3 at 1 s and 5 at 2 s.
    Play(FiberAnimation::Animate(0.0f, Curve::Linear(0.0f, 1.0f, 2.0f, 5.0f), Record()), 1.0f);
    EXPECT_THAT(factors, ElementsAre(1.0f, 3.0f, 5.0f, 5.0f));
}

TEST_F(FiberAnimationTest, LongFramesCountForAThirtiethOfASecondIfWanted)
{
    // Each frame of 0.1 s counts for 0.0333 s, just half of the duration, so the factors are the
    // same as for short frames.
    Play(FiberAnimation::Animate(0.0666f, {}, Record(), true), 0.1f);
    EXPECT_THAT(factors, ElementsAre(0.0f, 0.5f, 1.0f, 1.0f));
}

TEST_F(FiberAnimationTest, OnlyTheNextAnimationIsFastForwarded)
{
    host.Step(0.25f);
    FiberAnimation::FastForwardNextAnimation = true;
    EXPECT_TRUE(Fiber(FiberAnimation::Animate(1.0f, Record())).IsTerminated());
    // The same six calls as in four real frames of 0.25 s, made at once. The flag is used up by
    // them, so the next animation runs normally.
    EXPECT_EQ(factors.size(), 6u);
    EXPECT_FALSE(Fiber(FiberAnimation::Animate(1.0f, Record())).IsTerminated());
}

TEST_F(FiberAnimationTest, ShapesMoveScaleAndTurnAndMayBeDestroyedMeanwhile)
{
    Play(FiberAnimation::MoveTransform(shape, {}, {2.0f, 0.0f, 0.0f}, {}, 0.5f), 0.25f);
    EXPECT_EQ(shape.Position(), Vector3(2.0f, 0.0f, 0.0f));
    const Curve overshooting = Curve::Linear(0.0f, 0.0f, 1.0f, 1.5f);
    Play(FiberAnimation::ScaleTransform(shape, Vector3::One, Vector3::One * 3.0f, overshooting, 0.5f), 0.25f);
    // The curve ends at 1.5 and is not cut off at 1: 1 + (3 - 1) * 1.5 = 4.
    EXPECT_EQ(shape.LocalScale(), Vector3::One * 4.0f);
    Play(FiberAnimation::RotateTransform(shape, Vector3(), {0.0f, 90.0f, 0.0f}, {}, 0.5f), 0.25f);
    EXPECT_EQ(shape.Forward(), Vector3::Right);

    const Fiber fiber(FiberAnimation::MoveLocalTransform(shape, {}, Vector3::One, {}, 0.5f));
    Engine::Scene::Destroy(shape.GetSceneObject());
    host.Run(1.0f);
    EXPECT_TRUE(fiber.IsTerminated());
}

TEST_F(FiberAnimationTest, AShakenShapeComesBackToItsPlaceWhenTheFiberEnds)
{
    shape.SetLocalPosition({1.0f, 2.0f, 3.0f});
    Fiber fiber(FiberAnimation::ShakeDecreasingLocalPosition(shape, 1.0f, 0.5f, 40.0f, 1.0f));
    host.Step(0.25f);
    EXPECT_NE(shape.LocalPosition(), Vector3(1.0f, 2.0f, 3.0f));
    // Ending the fiber early puts the shape back at once, with no further step.
    fiber.Terminate();
    EXPECT_EQ(shape.LocalPosition(), Vector3(1.0f, 2.0f, 3.0f));
}

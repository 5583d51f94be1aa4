/*
 * Tries four small physics and motion components one at a time on bare scene objects. Hits are
 * made by hand: Hit describes a contact with the wall, the test passes it to ContactBegan, and
 * after a short run the speed of the body shows what the component added. The rotation and the
 * catcher are instead watched through frames that the host runs.
 */
#include "content/props/Catcher.h"
#include "content/props/ConstantRotation.h"
#include "content/props/CustomGravity.h"
#include "content/props/ExtraBounce.h"
#include "engine/core/Clock.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <cmath>
#include <gtest/gtest.h>

using Engine::Scene;
using Engine::SceneObject;
using Engine::Vector3;

namespace {

struct SmallBehaviours : testing::Test {
    SmallBehaviours()
        : wall(Scene::Create("Wall"))
    {
        wall.AddComponent<Engine::BoxCollider>();
        // Far below the objects under test, so the physics engine adds no contacts of its own to
        // those made by Hit.
        wall.GetTransform().SetPosition({0.0f, -50.0f, 0.0f});
    }
    /// The object hits the wall with this velocity.
    Engine::Contact Hit(Vector3 normal, Vector3 velocity)
    {
        return {wall, *wall.Find<Engine::BoxCollider>(), {}, normal, velocity};
    }
    static SceneObject& WithBody()
    {
        SceneObject& object = Scene::Create("Ball");
        // Without gravity the body stays at rest, so any speed it has later comes from the
        // component.
        object.AddComponent<Engine::Body>().SetUsesGravity(false);
        object.AddComponent<Engine::BoxCollider>();
        return object;
    }

    Engine::TestHost host;
    SceneObject& wall;
};

} // namespace

TEST_F(SmallBehaviours, HardHitsBounceBackHarder)
{
    struct Row {
        float speed;
        float added;
    };
    // Half the speed into the wall comes back, up to 8: 4 gives 2, but 20 gives 8 and not 10. A
    // touch at 0.4 adds nothing, and neither does -4, which leads away from the wall.
    for (const Row& row : {Row{4.0f, 2.0f}, Row{20.0f, 8.0f}, Row{0.4f, 0.0f}, Row{-4.0f, 0.0f}}) {
        SCOPED_TRACE(row.speed);
        SceneObject& ball = WithBody();
        // The sideways 3 must not count. With it the speed would be 5 and the bounce 2.5 instead
        // of 2. The speed is only in the contact; the ball itself is at rest.
        ball.AddComponent<ExtraBounce>().ContactBegan(Hit(Vector3::Up, {3.0f, -row.speed, 0.0f}));
        host.Run(0.05f);
        EXPECT_NEAR(ball.Find<Engine::Body>()->Velocity().y, row.added, 0.01f);
        // The next ball is created in the same place and would collide with this one.
        Scene::Destroy(ball);
    }
    SceneObject& ball = WithBody();
    auto& bounce = ball.AddComponent<ExtraBounce>();
    // A layer mask which leaves out the wall's layer, so the same hit as in the first row adds
    // nothing.
    bounce.boostAgainst = 1u << 5;
    bounce.ContactBegan(Hit(Vector3::Up, {0.0f, -4.0f, 0.0f}));
    host.Run(0.05f);
    EXPECT_EQ(ball.Find<Engine::Body>()->Velocity().y, 0.0f);
}

TEST_F(SmallBehaviours, OnlyDominoesTipEachOtherOver)
{
    SceneObject& domino = WithBody();
    auto& gravity = domino.AddComponent<CustomGravity>();
    const auto turning = [&] {
        host.Run(0.05f);
        return domino.Find<Engine::Body>()->AngularVelocity().Length();
    };
    // The same hit comes three times, and before each repeat the wall gains one thing it lacked:
    // first a body, then the tag. The order matters, as the domino would keep turning after a hit
    // that worked.
    gravity.ContactBegan(Hit(Vector3::Right, {}));
    EXPECT_EQ(turning(), 0.0f); // no body
    wall.AddComponent<Engine::Body>().SetKinematic(true);
    gravity.ContactBegan(Hit(Vector3::Right, {}));
    EXPECT_EQ(turning(), 0.0f); // no domino
    wall.SetTag("Domino");
    gravity.ContactBegan(Hit(Vector3::Right, {}));
    EXPECT_GT(turning(), 1.0f);
    EXPECT_GT(domino.Find<Engine::Body>()->AngularVelocity().z, 1.0f); // the upper side goes away from the wall
}

TEST_F(SmallBehaviours, ConstantRotationFollowsRealTimeAtAnyFrameRate)
{
    SceneObject& star = Scene::Create("Star");
    star.AddComponent<ConstantRotation>().rotation = {0.0f, 90.0f, 0.0f};
    for (const float frame : {0.1f, 0.3f, 0.016f}) {
        host.Step(frame);
        // 90 degrees per second in radians, so one second turns forward from +z to +x. The
        // expected direction comes from the clock's total and not from a sum of frames, so an
        // error that builds up with uneven frames would show.
        const double angle = Engine::Clock::RealTime() * 3.14159265 * 0.5;
        EXPECT_EQ(star.GetTransform().Forward(),
            (Vector3{static_cast<float>(std::sin(angle)), 0.0f, static_cast<float>(std::cos(angle))}));
    }
}

TEST_F(SmallBehaviours, WhatFallsIntoTheCatcherComesBackOverThePlayArea)
{
    SceneObject& net = Scene::Create("Net");
    auto& trigger = net.AddComponent<Engine::BoxCollider>();
    trigger.SetTrigger(true);
    trigger.SetSize({100.0f, 1.0f, 100.0f});
    net.GetTransform().SetPosition({0.0f, -10.0f, 0.0f});
    net.AddComponent<_Quarlow::Code::Controllers::Catcher>();
    SceneObject& ball = Scene::Create("Ball");
    ball.SetLayer(Engine::Layers::ByName("CollectableObjects"));
    ball.AddComponent<Engine::Body>();
    ball.AddComponent<Engine::BoxCollider>();
    // Above the net but far outside the play area: the ball has to fall, be lifted above 1 and
    // also be brought from x = 30 to within 10 of the middle.
    ball.GetTransform().SetPosition({30.0f, -8.0f, 30.0f});
    EXPECT_TRUE(host.RunUntil([&] { return ball.GetTransform().Position().y > 1.0f; }, 3.0f));
    EXPECT_LE(std::abs(ball.GetTransform().Position().x), 10.0f);
}

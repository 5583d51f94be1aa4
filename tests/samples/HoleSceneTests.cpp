#include "samples/hole/HoleScene.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "samples/hole/GroundBoxes.h"
#include "samples/hole/Hole.h"
#include "samples/hole/Prop.h"

#include <cstring>
#include <gtest/gtest.h>
#include <vector>

using namespace Engine;

namespace {

std::vector<Vector3> Positions()
{
    std::vector<Vector3> positions;
    for (const Handle<HoleSample::Prop>& prop : Scene::FindAll<HoleSample::Prop>())
        positions.push_back(prop->GetTransform().Position());
    return positions;
}

void SteerAround(TestHost& host)
{
    for (const Key key : {Key::Right, Key::Up, Key::Left, Key::Left, Key::Down, Key::Right}) {
        host.Press(key);
        host.Run(1.3f);
        host.Release(key);
    }
    host.Run(1.0f);
}

} // namespace

TEST(HoleScene, RestingThingsKeepTheirPlaces)
{
    TestHost host;
    StartHoleScene();
    const std::vector<Vector3> before = Positions();
    ASSERT_EQ(before.size(), 300u);
    host.Run(30.0f);
    const std::vector<Vector3> after = Positions();
    EXPECT_EQ(std::memcmp(before.data(), after.data(), before.size() * sizeof(Vector3)), 0);
}

TEST(HoleScene, SmallThingsFallFastLargerOnesSlowerAndWideOnesStayUp)
{
    struct Case {
        const char* prop;
        float offset; // from the middle, in radii of the hole
        float longest; // seconds from waking to being below the ground; 0: never
    };
    for (const Case& one : {Case{"Lemon", 0.0f, 0.3f}, Case{"Apple", 0.7f, 0.4f}, Case{"Cone", 0.5f, 0.7f},
             Case{"Crate", 0.3f, 1.2f}, Case{"Tree", 0.0f, 0.0f}, Case{"Car", 0.0f, 0.0f}}) {
        SCOPED_TRACE(testing::Message() << one.prop << " at " << one.offset);
        TestHost host;
        auto& ground = Scene::Create("Ground").AddComponent<HoleSample::GroundBoxes>();
        ground.Build({20.0f, 20.0f}, 3.3f);
        auto& hole = Scene::Create("Hole").AddComponent<HoleSample::Hole>();
        hole.Build(ground, {20.0f, 20.0f});
        SceneObject& object = Scene::Copy(Resources::Load<SceneObject>(std::string("Props/") + one.prop));
        const Vector3 place = {3.0f, 0.0f, one.offset * hole.Diameter() * 0.5f};
        object.GetTransform().SetLocalPosition(place);
        const auto& prop = object.AddComponent<HoleSample::Prop>();
        host.Run(1.1f);

        hole.GetTransform().SetPosition({3.0f, 0.0f, 0.0f});
        const bool fell = host.RunUntil([&] { return prop.IsBelowGround(); }, one.longest > 0.0f ? one.longest : 3.0f);
        EXPECT_EQ(fell, one.longest > 0.0f);
        if (!fell)
            EXPECT_LT(Distance(object.GetTransform().Position(), place), 0.2f);
    }
}

TEST(HoleScene, ADragSteersTheHole)
{
    TestHost host;
    StartHoleScene();
    const Transform& hole = Scene::FindAny<HoleSample::Hole>()->GetTransform();
    host.TouchDown({200.0f, 300.0f});
    host.Step();
    host.TouchMove({200.0f, 500.0f});
    host.Run(1.0f);
    EXPECT_NEAR(hole.Position().z, 4.0f, 0.5f);
    EXPECT_EQ(hole.Position().x, 0.0f);
    const float stop = hole.Position().z;
    host.TouchUp({200.0f, 500.0f});
    host.Run(0.5f);
    EXPECT_NEAR(hole.Position().z, stop, 0.1f);
}

TEST(HoleScene, ThingsFallInAndTheHoleGrowsTheSameWayEachTime)
{
    const auto play = [] {
        TestHost host;
        StartHoleScene();
        SteerAround(host);
        const Handle<HoleSample::Hole> hole = Scene::FindAny<HoleSample::Hole>();
        EXPECT_GT(hole->SwallowedCount(), 10u);
        EXPECT_GT(hole->Level(), 0);
        return Positions();
    };
    const std::vector<Vector3> first = play();
    const std::vector<Vector3> second = play();
    ASSERT_EQ(first.size(), second.size());
    EXPECT_EQ(std::memcmp(first.data(), second.data(), first.size() * sizeof(Vector3)), 0);
}

/*
 * Probes three kinds of ground by dropping a small box at a point and judging from its height one
 * second later whether it fell through. The fixture owns the host that advances the scene; a test
 * builds its ground, opens or moves the hole and asks about points inside and beside it. Two more
 * tests cover a trigger that reports sunken things through two events and a renderer that shows
 * growth towards the next size as a material value.
 */
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/collection/GoalTrigger.h"
#include "level/hole/GroundFloorColliderSystem.h"
#include "level/hole/HolePlaneRenderer.h"
#include "level/hole/HoleSizeProgression.h"
#include "level/hole/MeshWithHole.h"
#include "level/hole/QuadHolePlaneCollider.h"
#include "level/hole/RingMesh.h"
#include "level/world/Element.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace KorvaneModules::Quarlow;

namespace {

struct OtherGrounds : testing::Test {
    SceneObject& Drop(Vector2 place)
    {
        SceneObject& thing = Scene::Create("Thing");
        thing.SetLayer(Layers::ByName("CollectableObjects"));
        // The box is 0.4 high with its centre at 0.25, so it starts 0.05 above a ground at height
        // zero and settles at 0.2, clear of the 0.15 below which FallsAt calls it fallen.
        thing.GetTransform().SetPosition({place.x, 0.25f, place.y});
        thing.AddComponent<Element>().bounds.extents = Vector3::One * 0.2f;
        thing.AddComponent<Body>();
        thing.AddComponent<BoxCollider>().SetSize(Vector3::One * 0.4f);
        return thing;
    }
    bool FallsAt(Vector2 place)
    {
        SceneObject& thing = Drop(place);
        host.Run(1.0f);
        const float height = thing.GetTransform().Position().y;
        // A probe left lying would get in the way of the next one and be counted among the box
        // colliders.
        Scene::Destroy(thing);
        return height < 0.15f;
    }

    TestHost host;
};

} // namespace

TEST_F(OtherGrounds, TilesLieRoundTheHoleAndComeFromAPoolThatGrows)
{
    std::vector<Coord> cells;
    for (int i = 0; i < 100; ++i)
        cells.push_back({i % 10, i / 10});
    auto& ground = Scene::Create("Ground").AddComponent<GroundFloorColliderSystem>();
    ground.disableDistance = 3.0f;
    ground.Initialize(cells, 4);
    ground.UpdateColliders({4.5f, 4.5f}, 0.7f);
    EXPECT_TRUE(FallsAt({4.5f, 4.5f}));
    EXPECT_FALSE(FallsAt({5.5f, 4.5f}));
    // This cell belongs to the ground, but it lies 3.0 from the hole's centre, which is the
    // disableDistance, so no tile carries there.
    EXPECT_TRUE(FallsAt({7.5f, 4.5f}));

    const size_t tiles = Scene::FindAll<BoxCollider>().size();
    ground.UpdateColliders({5.5f, 4.5f}, 0.7f);
    EXPECT_EQ(Scene::FindAll<BoxCollider>().size(), tiles);
    EXPECT_FALSE(FallsAt({4.5f, 4.5f}));
    EXPECT_TRUE(FallsAt({5.5f, 4.5f}));
}

TEST_F(OtherGrounds, APlaneHasASquareOpeningThatMoves)
{
    SceneObject& object = Scene::Create("Plane");
    auto& plane = object.AddComponent<QuadHolePlaneCollider>();
    plane.meshCollider = object.AddComponent<MeshCollider>();
    EXPECT_THROW(plane.GenerateMeshCollider({}, 1.0f), std::logic_error);
    plane.Initialize(Box::FromMinMax({0, -1, 0}, {10, 0, 10}), {4.0f, 4.0f}, 1.5f);
    EXPECT_TRUE(FallsAt({4.0f, 4.0f}));
    // The 1.5 can't be half a side: such an opening would reach to 5.5 and swallow the box at 5.2,
    // which covers 5.0 to 5.4.
    for (const Vector2 beside : {Vector2{5.2f, 4}, Vector2{2.8f, 4}, Vector2{4, 5.2f}, Vector2{4, 2.8f}})
        EXPECT_FALSE(FallsAt(beside));
    plane.GenerateMeshCollider({5.2f, 4.0f}, 1.5f);
    EXPECT_FALSE(FallsAt({4.0f, 4.0f}));
    EXPECT_TRUE(FallsAt({5.2f, 4.0f}));
}

TEST_F(OtherGrounds, OneMeshIsRimAndShaft)
{
    Scene::Create("Hole").AddComponent<MeshWithHole>().Generate(1.4f);
    EXPECT_TRUE(FallsAt({}));
    EXPECT_FALSE(FallsAt({2.0f, 0.0f}));
}

TEST_F(OtherGrounds, AGoalTriggerTellsOfWhatHasSunkAndAgainAfterItsTimeUnlessThatHasLeft)
{
    auto& trigger = Scene::Create("Trigger").AddComponent<Client::Quarlow::GoalTrigger>();
    BoxCollider& box = *trigger.GetSceneObject().Find<BoxCollider>();
    trigger.AdjustSize({{0, 0}, {3, 1}}, 2);
    EXPECT_TRUE(trigger.GetTransform().Position() == (Vector3{4, 0, 2}));
    EXPECT_TRUE(box.Size() == (Vector3{16, 1, 8}));
    std::string told;
    const Subscription ready = trigger.ObjectReadyToBeCollected().Subscribe([&](Element&) { told += "ready "; });
    const Subscription passed = trigger.TimePassedAfterCollection().Subscribe([&](Element&) { told += "passed "; });

    Drop({1.0f, 1.0f});
    host.Run(0.2f);
    EXPECT_EQ(told, "");
    host.Run(2.0f);
    EXPECT_EQ(told, "ready ");
    // The first thing got its ready but no passed, because it had left the low box before its time
    // was up. In a box 40 high the second is still inside at that moment.
    box.SetSize({16, 40, 8});
    Drop({1.0f, 1.0f});
    host.Run(1.6f);
    EXPECT_EQ(told, "ready ready passed ");
}

TEST_F(OtherGrounds, APlaneCanShowTheProgressAndFinishesItAtEachNewSize)
{
    Client::Quarlow::HoleSizeProgression growth(1, MakeRef<Client::Quarlow::HoleSizesSetup>());
    SceneObject& object = Scene::Create("Plane");
    auto& ring = object.AddComponent<RingMesh>();
    auto& plane = object.AddComponent<HolePlaneRenderer>();
    plane.meshRenderer = object.Find<MeshDrawer>();
    plane.meshRenderer->SetSharedMaterial(MakeRef<Material>());
    ring.UpdateSize(1.0f, 0.1f, 0.0f);
    const Ref<Mesh> first = plane.meshRenderer->mesh;
    ring.UpdateSize(2.0f, 0.5f, 0.0f);
    EXPECT_EQ(plane.meshRenderer->mesh, first);
    EXPECT_FLOAT_EQ(ring.Thickness(), 0.51f);
    // Half of 2.0 plus the thickness of 0.5; the extra 0.01 that Thickness reports isn't in these
    // bounds.
    EXPECT_NEAR(plane.GetWorldBounds().extents.x, 1.5f, 0.001f);

    plane.SetHoleSizeProgression(&growth);
    const auto progressAfter = [&](float seconds) {
        host.Run(seconds);
        return plane.meshRenderer->OwnMaterial().GetFloat("_Progress");
    };
    growth.AddProgression(6);
    EXPECT_NEAR(progressAfter(0.5f), 0.25f, 0.01f);
    EXPECT_NEAR(progressAfter(1.0f), 0.6f, 0.001f);
    growth.AddProgression(4);
    // Up to 0.6 the value climbed by 0.5 a second. The last stretch from 0.6 to 1.0 takes half a
    // second, so it stands halfway at 0.8 after a quarter, and then starts again at zero.
    EXPECT_NEAR(progressAfter(0.25f), 0.8f, 0.01f);
    EXPECT_EQ(progressAfter(0.5f), 0.0f);
    // growth dies with this test body, before the fixture's host, so the renderer has to let go of
    // it first.
    plane.SetHoleSizeProgression(nullptr);
}

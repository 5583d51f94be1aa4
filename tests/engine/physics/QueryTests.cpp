/*
 * Asks the physics for overlaps, rays and bounds and compares the answers with simple geometry.
 * Queries are made right after objects are created, moved or destroyed, often without a step
 * between, because the answers have to match the scene as it is at that moment.
 */
#include "tests/engine/physics/PhysicsFixture.h"

#include <array>
#include <cmath>

using namespace Engine;

namespace {

struct Queries : PhysicsTest {
    // Joins the names in the order given, so a comparison checks the sorting as well.
    static std::string Names(const std::vector<Handle<Collider>>& colliders)
    {
        std::string names;
        for (const Handle<Collider>& collider : colliders)
            names += collider->GetSceneObject().Name() + " ";
        return names;
    }
};

} // namespace

TEST_F(Queries, OverlapsAreExactNearestFirstAndSeeThisFrame)
{
    MakeBox("Far", {2.0f, 0.0f, 0.0f});
    BoxCollider& near = MakeBox("Near", {1.0f, 0.0f, 0.0f});
    MakeBox("Trigger", {0.0f, 1.5f, 0.0f}).SetTrigger(true);
    BoxCollider& corner = MakeBox("Corner", {1.7f, 0.0f, -1.7f}); // 1.7 away
    // The surfaces are 0.5, 1 and 1.5 away. The corner is at 1.697, just out of reach, though the
    // bounding box of the sphere touches it.
    EXPECT_EQ(Names(Physics::OverlapSphere({}, 1.6f)), "Near Trigger Far ");

    // Now the box contains the origin, so its distance is zero and it comes first.
    corner.GetTransform().SetPosition({-0.2f, 0.0f, 0.0f});
    near.GetSceneObject().SetLayer(3);
    // The mask lets only layer 0 through, which leaves out the near box in layer 3.
    EXPECT_EQ(Names(Physics::OverlapSphere({}, 1.6f, 1u)), "Corner Trigger Far ");

    std::array<Handle<Collider>, 2> buffer;
    // Four are in reach, but the result counts only what fits into the buffer, nearest first.
    EXPECT_EQ(Physics::OverlapSphere({}, 1.6f, buffer), 2u);
    EXPECT_EQ(buffer[1], Handle<Collider>(near));

    Scene::Destroy(near.GetSceneObject());
    EXPECT_EQ(Names(Physics::OverlapSphere({}, 1.6f)), "Corner Trigger Far ");
}

TEST_F(Queries, RaysGiveTheNearestSolidHitAtAnyLength)
{
    MakeGround(400.0f);
    MakeBox("Trigger", {0.0f, 3.0f, 0.0f}).SetTrigger(true);
    MakeBox("Other layer", {0.0f, 2.0f, 0.0f}).GetSceneObject().SetLayer(4);
    auto& ball = Make("Ball", {3.0f, 1.0f, 0.0f}).AddComponent<SphereCollider>();

    // The direction has length 2, yet the distance below is 5 in world units. The trigger is
    // passed over although the mask allows its layer.
    const auto down = Physics::RayCast({0.0f, 5.0f, 0.0f}, {0.0f, -2.0f, 0.0f}, 1e6f, 1u);
    ASSERT_TRUE(down);
    EXPECT_EQ(down->collider->GetSceneObject().Name(), "Ground");
    EXPECT_NEAR(down->distance, 5.0f, 1e-4f);
    EXPECT_NEAR(down->normal.y, 1.0f, 1e-4f);

    EXPECT_TRUE(Physics::RayCast({1.0f, 1.0f, 0.0f}, {0.0f, -1.0f, 0.0f}, 2.0f, 1u)) << "from close by";

    // Without a mask or a length; the ball's side is at 3 - 0.5 = 2.5.
    const auto side = Physics::RayCast({-100.0f, 1.0f, 0.0f}, {1.0f, 0.0f, 0.0f});
    ASSERT_TRUE(side);
    EXPECT_EQ(side->collider, Handle<Collider>(ball));
    EXPECT_NEAR(side->point.x, 2.5f, 1e-3f);
    EXPECT_NEAR(side->normal.x, -1.0f, 1e-3f);

    // The ray ends at y = 3, inside the trigger but above the solid box, so nothing is hit.
    EXPECT_FALSE(Physics::RayCast({0.0f, 5.0f, 0.0f}, {0.0f, -1.0f, 0.0f}, 2.0f));
    EXPECT_FALSE(Physics::RayCast({0.0f, 5.0f, 0.0f}, {0.0f, 1.0f, 0.0f}));
}

TEST_F(Queries, BoxesFollowScaleAndPlaceAtOnce)
{
    SceneObject& parent = Make("Parent", {1.0f, 0.0f, 0.0f});
    auto& capsule = Make("Child", {0.0f, 1.0f, 0.0f}, &parent).AddComponent<CapsuleCollider>();
    host.Step();
    // After the step the capsule is already known to the physics, so the bounds must not come from
    // an older state.
    parent.GetTransform().SetLocalScale({3.0f, 2.0f, 1.0f});
    const Box box = capsule.WorldBox();
    EXPECT_EQ(box.center, Vector3(1.0f, 2.0f, 0.0f));
    // The radius takes the larger of the scales across, 0.5 times 3, and half the height of 1
    // takes the 2 along it.
    EXPECT_EQ(box.extents, Vector3(1.5f, 2.0f, 1.5f));
    // The collider's own radius stays as it was set, without the scale.
    EXPECT_EQ(capsule.Radius(), 0.5f);
    EXPECT_EQ(capsule.NearestPointOfBox({10.0f, 2.0f, 0.0f}), Vector3(2.5f, 2.0f, 0.0f));
}

/*
 * Checks how the hole moves, slides along walls, stays on the map, changes size, swallows bodies
 * and shows its progress. The fixture tests steer a real hole and let the host run, while the
 * WallSliding tests call SlideAlongWalls directly with a position, a wanted way and contact
 * points. Distances rest on a top speed of about 4 units a second. Size is the diameter of the
 * hole, so half of it is the radius.
 */
#include "tests/level/hole/HoleFixture.h"

#include "content/ground/LevelGroundColliders.h"
#include "engine/math/Numbers.h"
#include "engine/render/MeshDrawer.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/RingMesh.h"
#include "level/hole/WallSliding.h"
#include "level/records/MapData.h"

#include <cmath>
#include <unordered_set>

using namespace Engine;
using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;

TEST_F(HoleFixture, TwoSecondsOfSteeringMoveItByAlmostEightUnitsAndItStopsAtOnce)
{
    EXPECT_FALSE(hole->HasMoved());
    Steer({1.0f, 0.0f}, 2.0f);
    const Vector3 stop = hole->WorldPosition();
    EXPECT_NEAR(stop.x, 7.8f, 0.05f);
    EXPECT_EQ(stop.z, 0.0f);

    Steer({}, 1.0f / 60.0f);
    // Compared exactly: without a direction the hole doesn't coast even for one step. HasMoved()
    // stays true all the same, since it remembers any earlier movement.
    EXPECT_EQ(hole->WorldPosition().x, stop.x);
    EXPECT_FALSE(hole->IsMoving());
    EXPECT_TRUE(hole->HasMoved());

    // Steered again at once it still has most of its speed.
    Steer({0.0f, 1.0f}, 1.0f / 60.0f);
    // At full speed a step covers 4 / 60, so more than 3 / 60 means that over three quarters of
    // the speed is there in the first step.
    EXPECT_GT(hole->WorldPosition().z, 3.0f / 60.0f);
}

TEST_F(HoleFixture, CreepsAlongAWallThatItIsSteeredInto)
{
    AddWall({5.0f, 0.0f, 0.0f}, {1.0f, 1.0f, 30.0f});
    Steer({1.0f, 0.0f}, 2.0f);
    const Vector3 atWall = hole->WorldPosition();
    // The near face of the wall is at 5 - 0.5 = 4.5. A hole of size 1.4 stops at about 4.5 - 0.53
    // = 3.97, closer than its radius of 0.7.
    EXPECT_NEAR(atWall.x, 4.5f - hole->Size() * 0.38f, 0.1f); // Its edge slips a little under the wall.
    Steer({1.0f, 0.0f}, 1.0f);
    EXPECT_NEAR(hole->WorldPosition().x, atWall.x, 0.001f);
    // Straight against the wall it creeps sideways at a fifth of its speed, 0.8 units in the
    // second. Either side will do, hence the absolute value.
    EXPECT_NEAR(std::abs(hole->WorldPosition().z - atWall.z), 0.2f * 4.0f, 0.02f);
    Steer({-1.0f, 0.0f}, 0.5f);
    EXPECT_LT(hole->WorldPosition().x, atWall.x - 1.5f);
}

TEST_F(HoleFixture, StaysInsideEveryLevelHoweverLongAKeyIsHeld)
{
    const auto world = Resources::Load<SceneObject>("Levels/Main/MainQuarlowWorld");
    for (const std::string& name : LevelFiles::Names()) {
        const auto map = LevelFiles::Load(name)->GetLevelData()->GetData<MapData>();
        const std::vector<Coord> ground = map->Cells();
        const std::unordered_set<Coord> cells(ground.begin(), ground.end());
        // Only the middle counts. It is rounded down to its cell, also for negative places: -0.5
        // belongs to cell -1.
        const auto isOutside = [&] {
            const Vector3 place = hole->WorldPosition();
            return !cells.contains({FloorToInt(place.x), FloorToInt(place.z)});
        };
        SceneObject& fence = Scene::Copy(*world->FindDescendant("GroundColliders"));
        fence.Find<Client::Meshes::LevelGroundColliders>()->BuildGroundColliders(ground, MapData::TileSize);
        for (const float size : {1.4f, 3.3f}) {
            hole->SetScale(size);
            // Set once for each size and not for each key, so every further direction starts where
            // the last one ended, often pressed against the edge.
            hole->GetTransform().SetPosition(map->HolePosition.ToVector3());
            for (const Vector2 key : {Vector2{1, 0}, Vector2{-1, 0}, Vector2{0, 1}, Vector2{0, -1}}) {
                steering->direction = key;
                // RunUntil() is false when the time runs out first, which here means that the hole
                // never left the ground.
                EXPECT_FALSE(host.RunUntil(isOutside, 10.0f))
                    << name << ", size " << size << ", steered by " << key.x << ", " << key.y;
            }
        }
        // Removed at once, so the colliders of this level can't hold the hole back in the next.
        Scene::DestroyNow(fence);
    }
}

TEST(WallSliding, KeepsTheWayAlongStraightWalls)
{
    // The hole stands at the origin, so a contact is also the direction to its wall: {1, 0, 0} is
    // a wall on the positive x side.
    struct Case {
        const char* what;
        Vector3 way;
        std::vector<Vector3> contacts;
        Vector3 left;
    };
    const float diagonal = std::sqrt(0.5f);
    // Going aslant at (0.71, 0.71) into a wall on x leaves (0, 1) and not (0, 0.71): the blocked
    // part is dropped but the length is kept. Straight into a wall a fifth is left, sideways, and
    // in a corner nothing.
    const Case cases[] = {
        {"free", {1, 0, 0}, {}, {1, 0, 0}},
        {"behind", {1, 0, 0}, {{-1, 0, 0}}, {1, 0, 0}},
        {"aslant", {diagonal, 0, diagonal}, {{1, 0, 0}}, {0, 0, 1}},
        {"straight into it", {0, 0, 1}, {{0, 0, 1}}, {-0.2f, 0, 0}},
        {"two boxes of one wall", {diagonal, 0, diagonal}, {{1, 0, 0}, {1, 0, 0.05f}}, {0, 0, 1}},
        {"a corner", {diagonal, 0, diagonal}, {{1, 0, 0}, {0, 0, 1}}, {0, 0, 0}},
        {"out of a corner", {-diagonal, 0, -diagonal}, {{1, 0, 0}, {0, 0, 1}}, {-diagonal, 0, -diagonal}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.what);
        const Vector3 left = SlideAlongWalls({}, one.way, one.contacts);
        // The tolerance leaves room for contacts slightly off the axis, such as the one at z =
        // 0.05.
        EXPECT_NEAR(left.x, one.left.x, 0.03f);
        EXPECT_NEAR(left.z, one.left.z, 0.03f);
    }
}

TEST(WallSliding, BoxesThatMeetAreLikeOneWall)
{
    constexpr float seam = 4.0f;
    const Vector3 ways[] = {{0.07f, 0.0f, 0.0f}, {0.05f, 0.0f, 0.05f}, {0.05f, 0.0f, -0.05f}, {0.01f, 0.0f, 0.07f},
        {0.01f, 0.0f, -0.07f}, {-0.01f, 0.0f, 0.07f}, {-0.01f, 0.0f, -0.07f}};
    // Places on both sides of the seam, on it, and a hair before it, where the two contacts nearly
    // coincide.
    for (const float place : {3.6f, 3.95f, 3.999998f, seam, 4.02f, 4.5f}) {
        // The nearest point of each box: the lower one ends at the seam and the upper one begins
        // there. At 3.6 they are 3.6 and 4, while a single wall would give just 3.6.
        const Vector3 below = {0.0f, 0.0f, std::min(place, seam)};
        const Vector3 above = {0.0f, 0.0f, std::max(place, seam)};
        const Vector3 position = {-0.5f, 0.0f, place};
        for (const Vector3 way : ways) {
            SCOPED_TRACE(testing::Message() << "at " << place << " by " << way.x << ", " << way.z);
            const Vector3 left = SlideAlongWalls(position, way, {{0.0f, 0.0f, place}});
            // Exactly equal and in either order, so neither the seam nor the order in which
            // contacts are reported may change the way.
            EXPECT_EQ(SlideAlongWalls(position, way, {below, above}), left);
            EXPECT_EQ(SlideAlongWalls(position, way, {above, below}), left);
        }
    }
}

TEST(WallSliding, NothingSlowsTheHoleDownBetweenTwoWalls)
{
    const Vector3 way = {0.0f, 0.0f, 0.07f};
    // The contact at z = 0.2 lies a little ahead, so the way points slightly towards it. Even so
    // the result has to be the full way.
    const std::vector<Vector3> boxes = {{-0.5f, 0, 0}, {-0.5f, 0, 0.2f}, {0.5f, 0, -0.1f}, {0.5f, 0, 0}};
    EXPECT_EQ(SlideAlongWalls({}, way, boxes), way);
}

TEST(WallSliding, TheMiddleNeverGetsIntoABlock)
{
    // Right before a gate, pressed against one of its posts: the other post pushes it over the first one's corner.
    const Vector3 position = {0.994f, 0.0f, 0.00001f};
    // The step would carry the middle from 0.994 to 1.07, past both contacts at x = 1, so nothing
    // of it may remain.
    EXPECT_EQ(SlideAlongWalls(position, {0.076f, 0.0f, -0.00026f}, {{1, 0, 0}, {1, 0, 1}}), Vector3::Zero);
}

TEST(WallSliding, IgnoresContactsWithoutDirection)
{
    // The contact differs from the position only in height. In the plane its distance is 0, and
    // dividing by that would spoil the result.
    EXPECT_EQ(SlideAlongWalls({2, 0, 3}, {1, 0, 0}, {{2, 0.5f, 3}}), (Vector3{1, 0, 0}));
}

TEST_F(HoleFixture, GrowsWithTheCurveAndShrinksByOneUnitASecond)
{
    // With a straight curve the size halfway through is known: 1.65 lies in the middle between 1.4
    // and 1.9.
    hole->sizeAnimationCurve = Engine::Curve::Linear(0.0f, 0.0f, 1.0f, 1.0f);
    hole->SetScale(1.9f);
    host.Run(0.25f);
    EXPECT_NEAR(hole->Size(), 1.65f, 0.01f);
    host.Run(0.3f);
    EXPECT_EQ(hole->Size(), 1.9f);
    hole->SetScale(1.4f);
    host.Run(0.25f);
    EXPECT_NEAR(hole->Size(), 1.65f, 0.01f);
    host.Run(0.3f);
    // Shrinking by 0.5 takes half a second, so after 0.55 s the size must be exactly the target
    // and not just near it.
    EXPECT_EQ(hole->Size(), 1.4f);
    EXPECT_EQ(hole->GetTransform().LocalScale(), (Vector3{1.4f, 1.0f, 1.4f}));
}

TEST_F(HoleFixture, SmallThingsFallFastLargerOnesSlowerAndWideOnesStayUp)
{
    struct Case {
        const char* element;
        float offset; // from the middle, in radii of the hole
        float longest; // seconds until nothing of it is above the ground; 0: never
    };
    for (const Case& one : {Case{"Lemon", 0.0f, 0.3f}, Case{"Apple", 0.7f, 0.4f}, Case{"Cone", 0.5f, 0.7f},
             Case{"Crate", 0.3f, 1.2f}, Case{"Tree", 0.0f, 0.0f}, Case{"Car", 0.0f, 0.0f}}) {
        SCOPED_TRACE(testing::Message() << one.element << " at " << one.offset);
        const Vector3 middle = hole->WorldPosition() + Vector3{3.0f, 0.0f, 0.0f};
        SceneObject& object = Scene::Copy(Resources::Load<SceneObject>(std::string("Elements/") + one.element));
        // For the apple at 0.7 and a hole of 1.4 this is 0.7 * 1.4 / 2 = 0.49 units from the
        // middle.
        const Vector3 place = middle + Vector3::Forward * (one.offset * hole->Size() * 0.5f);
        object.GetTransform().SetPosition(place);
        object.Find<PhysicalElement>()->Initialize();
        // The thing gets time to settle before the hole is put under it.
        host.Run(1.1f);

        hole->GetTransform().SetPosition(middle);
        const Box& bounds = object.Find<Element>()->bounds;
        // The bounds are turned along with the object, so a tilted thing is gone only when its
        // highest corner is below the ground.
        const auto isGone = [&] { return bounds.Transformed(object.GetTransform().LocalToWorld()).Max().y <= 0.0f; };
        // Things that must stay up are watched for 3 s, and then the wait has to fail.
        EXPECT_EQ(host.RunUntil(isGone, one.longest > 0.0f ? one.longest : 3.0f), one.longest > 0.0f);
        if (one.longest == 0.0f)
            EXPECT_LT(Distance(object.GetTransform().Position(), place), 0.2f);
        Scene::Destroy(object);
    }
}

TEST_F(HoleFixture, PullsABodyAsLongAsOneOfItsCollidersIsInside)
{
    BodiesInside inside;
    PhysicalElement& element = AddElement({5.0f, 0.0f, 0.0f}, Vector3::One);
    SceneObject& object = element.GetSceneObject();
    Engine::Collider& first = *object.Find<Engine::Collider>();
    Engine::Collider& second = object.AddComponent<Engine::BoxCollider>();
    EXPECT_FALSE(inside.Enter(first)) << "It still rests.";
    element.WakeUp();
    inside.Enter(first);
    inside.Enter(second);
    inside.Enter(second); // Reported anew.
    inside.Leave(second);
    // The second collider was entered twice but left once, and only the first keeps the body
    // inside. Repeated reports must not add up.
    EXPECT_EQ(inside.Current().size(), 1u);
    inside.Leave(first);
    EXPECT_TRUE(inside.Current().empty());

    // What vanishes is never reported.
    inside.Enter(first);
    inside.Enter(second);
    // No Leave() follows, so Current() itself has to drop colliders that are destroyed or
    // inactive.
    Engine::Scene::Destroy(first);
    EXPECT_EQ(inside.Current().size(), 1u);
    object.SetActive(false);
    EXPECT_TRUE(inside.Current().empty());
}

TEST_F(HoleFixture, TheRingFillsUpForAGainedLevelAndThenShowsTheNext)
{
    const auto shown = [&] {
        return hole->aroundHoleProgressMesh->GetSceneObject().Find<Engine::MeshDrawer>()->OwnMaterial().GetFloat(
            "_Progress");
    };
    growth.AddProgression(5);
    host.Run(1.0f);
    EXPECT_FLOAT_EQ(shown(), 0.5f);
    growth.AddProgression(5);
    growth.AddProgression(2);
    // The first level takes 10 points and the second 20. The ring stays full for a while after the
    // gain and then shows the 2 new points as 2 / 20 = 0.1.
    host.Run(0.25f);
    EXPECT_EQ(shown(), 1.0f);
    host.Run(0.5f);
    EXPECT_FLOAT_EQ(shown(), 0.1f);
    growth.InstantGrowth(20);
    host.Step();
    // At the last level there is no next one to fill up for, so the ring stays full.
    EXPECT_EQ(shown(), 1.0f);
}

TEST_F(HoleFixture, TellsWhenItHasChangedAndLeansIntoItsMovement)
{
    Steer({1.0f, 0.0f}, 2.0f);
    EXPECT_TRUE(hole->HoleChanged());
    EXPECT_NEAR(hole->CurrentNormal().x / hole->CurrentNormal().y, hole->waterVisualScale, 0.001f);

    hole->SetScale(2.0f);
    Steer({}, 0.1f);
    // The hole stands still here, so it is the resizing that makes it count as changed.
    EXPECT_TRUE(hole->IsResizing() && hole->HoleChanged());
    Steer({}, 2.0f);
    EXPECT_FALSE(hole->HoleChanged());
    EXPECT_NEAR(hole->CurrentNormal().x, 0.0f, 0.001f);
}

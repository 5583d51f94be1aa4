/*
 * Runs small physics scenes and compares where bodies end up with values worked out by hand. A
 * test builds its objects with the fixture's makers, lets the host advance the simulation in steps
 * of 1/60 second, and then reads heights, velocities, sleep or contacts. Changes made between
 * steps, through a transform, a collider or a body, are expected to count from the next step on.
 * Tests that loop over cases destroy their objects at the end of each round, so that the next
 * round does not meet them.
 */
#include "tests/engine/physics/PhysicsFixture.h"

#include "engine/math/Random.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/Mesh.h"

#include <cmath>
#include <cstring>

using namespace Engine;

namespace {

struct Bodies : PhysicsTest { };

} // namespace

TEST_F(Bodies, FallAndComeToRestOnTheGroundAndSleep)
{
    MakeGround();
    Body& box = MakeBody("Box", {0.0f, 3.0f, 0.0f});
    host.Run(0.5f);
    // The formula gives 1.774 after half a second. Steps that change the velocity first and then
    // the place fall about 0.04 further, which the tolerance allows for.
    EXPECT_NEAR(HeightOf(box), 3.0f - 0.5f * 9.81f * 0.25f, 0.05f);
    EXPECT_NEAR(box.Velocity().y, -0.5f * 9.81f, 0.01f);

    EXPECT_TRUE(host.RunUntil([&] { return box.IsSleeping(); }, 5.0f));
    // Half the edge length, as the position is the middle of the box.
    EXPECT_NEAR(HeightOf(box), 0.5f, 0.01f);
}

TEST_F(Bodies, StandAtTheirTrueSurfaceWhateverTheirForm)
{
    MakeGround();
    struct Case {
        const char* name;
        // Differs from half the size wherever the collider's middle is not the object's origin.
        float expectedHeight; // of the object when it lies on the ground
        Collider& (*make)(SceneObject& object);
    };
    const Case cases[] = {
        {"box with a raised middle", 0.0f,
            [](SceneObject& object) -> Collider& {
                auto& box = object.AddComponent<BoxCollider>();
                // Raised by half its height, the box has its underside at the object's origin, so
                // the object rests at 0.
                box.SetCenter({0.0f, 0.3f, 0.0f});
                box.SetSize({0.6f, 0.6f, 0.6f});
                return box;
            }},
        {"sphere, scaled", 0.5f,
            [](SceneObject& object) -> Collider& {
                // A sphere stays a sphere under uneven scale and takes the largest axis: 0.25
                // times 2 gives a radius of 0.5.
                object.GetTransform().SetLocalScale({1.0f, 2.0f, 1.0f});
                auto& sphere = object.AddComponent<SphereCollider>();
                sphere.SetRadius(0.25f);
                return sphere;
            }},
        {"hull of a mesh", 0.5f,
            [](SceneObject& object) -> Collider& {
                auto& mesh = object.AddComponent<MeshCollider>();
                auto cube = MakeRef<Mesh>();
                std::vector<Vector3> corners;
                // The three low bits of i choose the sides: i = 5 gives x = 0.5, y = -0.5, z =
                // 0.5.
                for (int i = 0; i < 8; ++i)
                    corners.push_back({i & 1 ? 0.5f : -0.5f, i & 2 ? 0.5f : -0.5f, i & 4 ? 0.5f : -0.5f});
                // Only points are set and no triangles, so the hull has to come from the vertices
                // alone.
                cube->SetVertices(corners);
                mesh.SetMesh(cube);
                return mesh;
            }},
        {"two boxes on children", 0.0f,
            [](SceneObject& object) -> Collider& {
                // Each leg is 0.5 high with its middle at 0.25, so both end at the parent's
                // origin.
                for (const float side : {-0.4f, 0.4f}) {
                    auto& leg = Make("Leg", {side, 0.25f, 0.0f}, &object).AddComponent<BoxCollider>();
                    leg.SetSize({0.2f, 0.5f, 0.5f});
                }
                // Either leg will do, as each has to find the body on the parent.
                return *object.FindBelow<BoxCollider>();
            }},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        SceneObject& object = Make("Object", {0.0f, one.expectedHeight + 0.1f, 0.0f});
        Collider& collider = one.make(object);
        Body& body = object.AddComponent<Body>();
        // The colliders were there before the body, and the link has to exist already, before any
        // step.
        EXPECT_EQ(collider.AttachedBody(), Handle<Body>(body));
        host.Run(1.0f);
        EXPECT_NEAR(HeightOf(body), one.expectedHeight, 0.01f);
        // The underside has to touch the ground, which also catches a wrong offset between object
        // and collider.
        EXPECT_NEAR(collider.WorldBox().Min().y, 0.0f, 0.01f);
        Scene::Destroy(object);
    }
}

TEST_F(Bodies, FallThoughAllTheirPartsAreFlat)
{
    MakeGround();
    SceneObject& cards = Make("Cards", {0.0f, 2.0f, 0.0f});
    for (const float x : {-0.5f, 0.5f})
        Make("Card", {x, 0.0f, 0.0f}, &cards).AddComponent<MeshCollider>().SetMesh(Mesh::Of(Primitive::Quad));
    const Body& body = cards.AddComponent<Body>();
    host.Run(3.0f);
    // The range from -0.05 to 0.55 covers both endings, while three seconds without any contact
    // would end more than 40 below.
    EXPECT_NEAR(HeightOf(body), 0.25f, 0.3f); // On their edge, or tipped over.
}

TEST_F(Bodies, ComeToLieOnTheGroundThoughTheyAreScaledToAPlaneALineOrAPoint)
{
    MakeGround();
    struct Case {
        const char* name;
        void (*addForm)(SceneObject& object);
    };
    const Case cases[] = {
        {"box", [](SceneObject& object) { object.AddComponent<BoxCollider>(); }},
        {"sphere", [](SceneObject& object) { object.AddComponent<SphereCollider>(); }},
        {"capsule", [](SceneObject& object) { object.AddComponent<CapsuleCollider>(); }},
        {"mesh", [](SceneObject& object) { object.AddComponent<MeshCollider>().SetMesh(Mesh::Of(Primitive::Cube)); }},
    };
    for (const Case& one : cases) {
        // A scale of zero on one, two or three axes leaves no volume, from which a mass or inertia
        // of zero could follow.
        for (const Vector3 scale : {Vector3(1.0f, 0.0f, 1.0f), Vector3::Up, Vector3::Zero}) {
            SCOPED_TRACE(testing::Message() << one.name << ", " << scale.x << " " << scale.y << " " << scale.z);
            SceneObject& object = Make("Object", {0.0f, 1.5f, 0.0f});
            object.GetTransform().SetLocalScale(scale);
            one.addForm(object);
            const Body& body = object.AddComponent<Body>();
            host.Run(2.0f);
            // Allows -0.05 to 1.05; the upper end is for a capsule that stands upright, whose
            // middle is 1 above the ground.
            EXPECT_NEAR(HeightOf(body), 0.5f, 0.55f); // Some stand, some tip over.
            Scene::Destroy(object);
        }
    }
}

TEST_F(Bodies, StayWhereTheyAreWhileKinematicAndStartWithoutVelocityWhenReleased)
{
    Body& box = MakeResting("Box", {0.0f, 5.0f, 0.0f});
    // Pushed while kinematic, the body must neither move now nor remember the push for its
    // release.
    box.Add({0.0f, 100.0f, 0.0f});
    host.Run(1.0f);
    EXPECT_EQ(HeightOf(box), 5.0f);

    box.SetKinematic(false);
    host.Step();
    // Exactly one step of gravity, -0.1635; anything left of the push would show as a difference.
    EXPECT_NEAR(box.Velocity().y, -9.81f / 60.0f, 1e-4f);

    // Going through kinematic drops the velocity gathered so far. If it were kept, the next step
    // would show -0.327.
    box.SetKinematic(true);
    box.SetKinematic(false);
    host.Step();
    EXPECT_NEAR(box.Velocity().y, -9.81f / 60.0f, 1e-4f);
    box.SetKinematic(true);
    box.SetKinematic(false);
    // Only what was there before the release is dropped; a velocity set afterwards counts.
    box.SetVelocity({3.0f, 0.0f, 0.0f});
    host.Step();
    EXPECT_NEAR(box.Velocity().x, 3.0f, 1e-4f);
}

TEST_F(Bodies, AreMovedByTheFourKindsOfForce)
{
    struct Case {
        Force kind;
        float expected; // speed after one step, for a mass of 2
    };
    // The two calls below add up to 6. For a mass of 2 this gives 0.05 as a push, 0.1 as an
    // acceleration, 3 as an impulse and 6 as a change of velocity: only the first and third divide
    // by the mass, only the first two by the 60 steps.
    for (const Case& one : {Case{Force::Push, 6.0f / 2.0f / 60.0f}, Case{Force::Acceleration, 6.0f / 60.0f},
             Case{Force::Impulse, 6.0f / 2.0f}, Case{Force::VelocityChange, 6.0f}}) {
        SCOPED_TRACE(static_cast<int>(one.kind));
        Body& box = MakeBody("Box", {});
        box.SetMass(2.0f);
        box.SetUsesGravity(false);
        box.Add({4.0f, 0.0f, 0.0f}, one.kind);
        box.Add({2.0f, 0.0f, 0.0f}, one.kind);
        host.Step();
        EXPECT_NEAR(box.Velocity().x, one.expected, 1e-4f);
        // A force that was not cleared after its step would raise the speed again here.
        host.Step();
        EXPECT_NEAR(box.Velocity().x, one.expected, 1e-4f) << "It lasts for one step only";
        Scene::Destroy(box.GetSceneObject());
        host.Step();
    }
}

TEST_F(Bodies, AreNotDraggedAlongByWhatIsMovedByItsTransform)
{
    BoxCollider& ground = MakeGround();
    Body& box = MakeBody("Box", {0.0f, 0.5f, 0.0f});
    for (int i = 0; i < 120; ++i) {
        // The ground slides by 0.05 a step, 3 units a second, and jumps back from 2.95 to 0 after
        // 60 steps. It stays under the box throughout, so only friction with a supposed surface
        // speed could move the box.
        ground.GetTransform().SetPosition({0.05f * static_cast<float>(i % 60), -0.5f, 0.0f});
        host.Step();
    }
    EXPECT_NEAR(box.GetTransform().Position().x, 0.0f, 0.002f);
    EXPECT_NEAR(HeightOf(box), 0.5f, 0.005f);
}

TEST_F(Bodies, GoOnFromWhereCodePutsThem)
{
    Body& box = MakeBody("Box", {0.0f, 10.0f, 0.0f});
    host.Run(0.5f);
    const Vector3 velocity = box.Velocity();
    // Placing the object by its transform moves the body too but leaves its velocity alone.
    box.GetTransform().SetPosition({5.0f, 10.0f, 0.0f});
    host.Step();
    EXPECT_NEAR(box.GetTransform().Position().x, 5.0f, 1e-4f);
    // The step starts from the new height and moves by the velocity as it is after the step, so
    // gravity is applied before the move.
    EXPECT_NEAR(HeightOf(box), 10.0f + box.Velocity().y / 60.0f, 1e-4f);
    EXPECT_NEAR(box.Velocity().y, velocity.y - 9.81f / 60.0f, 1e-3f);
}

TEST_F(Bodies, WakeWhenWhatCarriesThemGoesAway)
{
    struct Case {
        const char* name;
        // Each way changes the floor behind the sleeping box's back; none of them touches the box.
        void (*takeAway)(BoxCollider& floor);
        bool falls;
    };
    const Case cases[] = {
        {"moved", [](BoxCollider& floor) { floor.GetTransform().SetPosition({10.0f, -0.5f, 0.0f}); }, true},
        {"made smaller", [](BoxCollider& floor) { floor.SetSize({0.1f, 0.1f, 0.1f}); }, true},
        {"switched off", [](BoxCollider& floor) { floor.GetSceneObject().SetActive(false); }, true},
        {"destroyed", [](BoxCollider& floor) { Scene::Destroy(floor.GetSceneObject()); }, true},
        {"made a trigger", [](BoxCollider& floor) { floor.SetTrigger(true); }, true},
        {"moved, but still there", [](BoxCollider& floor) { floor.GetTransform().SetPosition({0.5f, -0.5f, 0.0f}); },
            false},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        // A handle rather than a reference, because one case destroys the floor and the cleanup
        // below has to notice.
        const Handle<BoxCollider> floor = MakeBox("Floor", {0.0f, -0.5f, 0.0f}, {4.0f, 1.0f, 4.0f});
        Body& box = MakeBody("Box", {0.0f, 0.5f, 0.0f});
        // The box has to be asleep, or the round would not show that the change wakes it.
        ASSERT_TRUE(host.RunUntil([&] { return box.IsSleeping(); }, 5.0f));
        one.takeAway(*floor);
        host.Run(0.5f);
        // Free fall for half a second takes the box below 0. On the floor made smaller it can land
        // with its middle at 0.05, which still counts as fallen.
        EXPECT_EQ(HeightOf(box) < 0.4f, one.falls);
        // Only a floor that still carries the box may leave it asleep: moved by 0.5, it reaches
        // from -1.5 to 2.5.
        EXPECT_EQ(box.IsSleeping(), !one.falls);
        Scene::Destroy(box.GetSceneObject());
        if (floor)
            Scene::Destroy(floor->GetSceneObject());
        host.Step();
    }
}

TEST_F(Bodies, MeetNobodyWhoHasDiedInThisFrame)
{
    class Ender final : public Component {
    public:
        // Destroys the floor from inside a frame, before that frame's physics steps are over.
        void Step() override { Scene::Destroy(floor); }
        Handle<SceneObject> floor;
    };
    SceneObject& floor = MakeGround().GetSceneObject();
    Body& box = MakeBody("Box", {0.0f, 0.5f, 0.0f});
    host.Step();
    Scene::Create("Ender").AddComponent<Ender>().floor = floor;
    // One long frame. If the floor still counted until its end, the box would stay at 0.5; 30
    // steps of free fall take it to about -0.77.
    host.Step(0.5f); // 30 steps
    EXPECT_LT(HeightOf(box), -0.5f);
}

TEST_F(Bodies, ThatAreRemovedBeforeTheirFirstStepNeverMoveTheirObject)
{
    SceneObject& preview = Make("Preview", {0.0f, 2.0f, 0.0f});
    preview.AddComponent<MeshCollider>().SetMesh(Mesh::Of(Primitive::Sphere));
    // The body goes before the physics has stepped once, so nothing of it may write to the
    // transform later. The position is therefore compared exactly.
    Scene::Destroy(preview.AddComponent<Body>());
    host.Step();
    EXPECT_EQ(preview.GetTransform().Position(), (Vector3{0.0f, 2.0f, 0.0f}));
}

TEST_F(Bodies, MeetOnlyWhomTheTableAndBothMasksAllow)
{
    Layers::SetName(1, "Things");
    Layers::SetName(2, "Floors");
    struct Case {
        bool tableSaysYes;
        uint32_t included;
        uint32_t excluded;
        bool meets;
    };
    // The masks hold one bit for each layer, so layer 2 is the value 4.
    const uint32_t floors = 1u << 2;
    // An included layer overrules a no in the table, and an excluded one overrules both the table
    // and the included layers.
    for (const Case& one : {Case{true, 0, 0, true}, Case{false, 0, 0, false}, Case{false, floors, 0, true},
             Case{true, 0, floors, false}, Case{true, floors, floors, false}}) {
        SCOPED_TRACE(testing::Message() << one.tableSaysYes << one.included << one.excluded);
        Layers::SetMeeting(1, 2, one.tableSaysYes);
        BoxCollider& ground = MakeGround();
        ground.GetSceneObject().SetLayer(2);
        // Starts 0.1 above its resting height, so within the first 0.2 seconds it either lands or
        // has begun to sink into the ground.
        Body& box = MakeBody("Box", {0.0f, 0.6f, 0.0f});
        box.GetSceneObject().SetLayer(1);
        host.Run(0.2f); // The masks also count for pairs that have met before.
        box.SetIncludedLayers(one.included);
        box.SetExcludedLayers(one.excluded);
        host.Run(1.0f);
        // A box that meets the ground ends near 0.5, even if it first has to be pushed out; one
        // that does not is several units below by now.
        EXPECT_EQ(HeightOf(box) > 0.0f, one.meets);
        Scene::Destroy(box.GetSceneObject());
        Scene::Destroy(ground.GetSceneObject());
        host.Step();
    }
}

TEST_F(Bodies, TellOfAContactWithTheVelocityFromBeforeIt)
{
    MakeGround();
    // The underside is 2 above the ground, which gives the fall of 2 in the expected speed.
    Body& box = MakeBody("Box", {0.0f, 2.5f, 0.0f});
    auto& listener = box.GetSceneObject().AddComponent<Listener>();
    // The ground was made first and is expected at the front; the names checked below would show a
    // mix-up.
    auto& ground = Scene::FindAll<BoxCollider>().front()->GetSceneObject().AddComponent<Listener>();
    host.Run(1.0f);

    ASSERT_TRUE(listener.firstContact);
    EXPECT_EQ(listener.firstContact->other, "Ground");
    // About -6.26, the speed on arrival. Read after the collision was solved, it would be near
    // zero.
    EXPECT_NEAR(listener.firstContact->relativeVelocity.y, -std::sqrt(2.0f * 9.81f * 2.0f), 0.3f);
    EXPECT_NEAR(listener.firstContact->normal.y, 1.0f, 1e-3f);
    EXPECT_NEAR(listener.firstContact->point.y, 0.0f, 0.15f);
    ASSERT_TRUE(ground.firstContact);
    EXPECT_EQ(ground.firstContact->other, "Box");
    // Each side hears of the same contact from its own view, so velocity and normal change their
    // sign.
    EXPECT_NEAR(ground.firstContact->relativeVelocity.y, -listener.firstContact->relativeVelocity.y, 1e-5f);
    EXPECT_NEAR(ground.firstContact->normal.y, -1.0f, 1e-3f);
}

TEST_F(Bodies, TouchRestingOnesAndTellThem)
{
    MakeGround();
    // Kinematic and asleep, it is the side that physics has the least reason to look at, yet its
    // listener has to be told.
    Body& resting = MakeResting("Resting", {0.0f, 0.5f, 0.0f});
    auto& listener = resting.GetSceneObject().AddComponent<Listener>();
    MakeBody("Falling", {0.2f, 2.0f, 0.0f});
    host.Run(1.0f);
    ASSERT_TRUE(listener.firstContact);
    EXPECT_EQ(listener.firstContact->other, "Falling");
    // Compared exactly, because a kinematic body must not yield to the hit at all.
    EXPECT_EQ(HeightOf(resting), 0.5f);
}

TEST_F(Bodies, RepeatToTheLastBitAlsoInASecondLevel)
{
    const auto play = [this] {
        SceneObject& level = Scene::Create("Level");
        // Seeded in each round, so both use the same random numbers. Braces evaluate their values
        // from left to right, which also fixes which number becomes x and which z.
        Random::Seed(5);
        BoxCollider& ground = MakeGround(8.0f);
        ground.GetSceneObject().SetParent(&level);
        std::vector<Handle<Body>> bodies;
        for (int i = 0; i < 60; ++i) {
            Body& body = MakeBody("Box",
                {Random::Range(-2.0f, 2.0f), 1.0f + 0.3f * static_cast<float>(i), Random::Range(-2.0f, 2.0f)},
                {0.5f, 0.4f, 0.6f});
            body.GetSceneObject().SetParent(&level);
            bodies.push_back(body);
        }
        host.Run(4.0f);
        std::vector<float> positions;
        for (const Handle<Body>& body : bodies) {
            const Vector3 position = body->GetTransform().Position();
            positions.insert(positions.end(), {position.x, position.y, position.z});
        }
        // The ground and the boxes are children of the level and go with it.
        Scene::Destroy(level);
        host.Step();
        return positions;
    };
    const std::vector<float> first = play();
    // Lets the second round start at another time than the first, so that leftovers from either
    // would show.
    host.Run(0.3f);
    const std::vector<float> second = play();
    // Has to stop the test on a difference, since the comparison below reads as many bytes from
    // both.
    ASSERT_EQ(first.size(), second.size());
    // Compares bits, not values, so even a zero with another sign counts as a difference.
    EXPECT_EQ(std::memcmp(first.data(), second.data(), first.size() * sizeof(float)), 0);
}

TEST_F(Bodies, StandOnAPartThatIsMovedInsideThem)
{
    MakeGround();
    Body& body = Make("Stilts", {0.0f, 0.5f, 0.0f}).AddComponent<Body>();
    SceneObject& foot = Make("Foot", {}, &body.GetSceneObject());
    foot.AddComponent<BoxCollider>();
    host.Run(1.0f);
    // The foot's underside is now 1.5 above the body's origin, so the body has to sink until its
    // origin is at -1.5. A shape kept from the start would leave it at 0.5.
    foot.GetTransform().SetLocalPosition({0.0f, 2.0f, 0.0f});
    host.Run(2.0f);
    EXPECT_NEAR(HeightOf(body), -1.5f, 0.05f);
}

TEST_F(Bodies, ForgetAPushWhenTheyAreHeldBeforeItActs)
{
    Body& body = MakeBody("Box", {});
    // The push is only stored until the next step, and becoming kinematic has to discard it.
    // Otherwise it would act on release.
    body.Add({600.0f, 0.0f, 0.0f});
    body.SetKinematic(true);
    host.Step();
    body.SetKinematic(false);
    host.Step();
    EXPECT_EQ(body.Velocity().x, 0.0f);
}

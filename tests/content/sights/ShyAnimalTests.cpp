/*
 * Runs the butterfly and the hare in a small level and follows them by position, flap speed and
 * state. The butterfly tests read the resting state from the material of its mesh, while the hare
 * tests either let the hole come near or push the hare into its search directly and read the
 * chosen spot. A level has to be built before any element is looked up, and the hare's handles are
 * taken from that level.
 */
#include "content/sights/Butterfly.h"
#include "content/sights/FleeEntity.h"
#include "engine/math/Random.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "tests/content/sights/SightsFixture.h"

#include <algorithm>

using Engine::Handle;
using Engine::Vector3;

namespace {

struct Butterflies : SightsFixture {
    /// One in the middle of a ring of crates, so that it finds one whichever way it looks.
    void BuildAmongCrates()
    {
        std::string objects = Shipped("Butterfly", 10.0f, 10.0f);
        for (int i = 0; i < 8; ++i) {
            // Eight crates at radius 4, one each 45 degrees. For i = 0 the crate stands at (10,
            // 14); neighbours are about 3.1 units apart.
            const Vector3 way = Engine::Quaternion::Euler(0, 45.0f * static_cast<float>(i), 0) * Vector3{0, 0, 4};
            objects += "," + Object("Crate", 10.0f + way.x, 10.0f + way.z);
        }
        Build(MakeLevel(40, objects));
        host.Run(0.1f);
    }
    bool IsResting()
    {
        const Engine::SceneObject& object = Elements("Butterfly").front()->GetSceneObject();
        // The wings tell the state: up to 20 percent above the resting flap speed counts as rest,
        // so a speed that is still settling is accepted.
        return object.Find<Engine::MeshDrawer>()->OwnMaterial().GetFloat("_FlapSpeed")
            <= 1.2f * object.Find<Butterfly>()->flutterSpeedRest;
    }
};

struct Hare : SightsFixture {
    void BuildAt(float x, float z)
    {
        Build(MakeLevel(30, Shipped("Hare", x, z)));
        hare = Elements("Hare").front()->GetSceneObject().Find<FleeEntity>();
        figure = hare->GetSceneObject().FindDescendant("Figure")->GetTransform();
        host.Step();
    }

    Handle<FleeEntity> hare;
    Handle<Engine::Transform> figure;
};

} // namespace

TEST_F(Butterflies, FlyInAnArcOntoAThingRestThereAndFlyOn)
{
    BuildAmongCrates();
    float highest = 0.0f;
    ASSERT_TRUE(host.RunUntil(
        [&] {
            // The peak is gathered inside the condition, because the height of the flight is gone
            // once the butterfly has landed.
            highest = std::max(highest, PlaceOf("Butterfly").y);
            return IsResting();
        },
        5.0f));
    EXPECT_GT(highest, 1.8f);
    const Vector3 perch = PlaceOf("Butterfly");
    EXPECT_NEAR(perch.y, 0.75f, 0.1f);
    // The flight over the ground, measured from the start at (10, 10). Its length must be the
    // ring's radius, so the perch is over the middle of a crate.
    const Vector3 flight = Vector3{perch.x - 10.0f, 0.0f, perch.z - 10.0f};
    EXPECT_NEAR(flight.Length(), 4.0f, 0.1f);
    // Above 0.5 the butterfly looks less than 60 degrees away from the way it flew.
    EXPECT_GT(Dot(Elements("Butterfly").front()->GetTransform().Forward(), flight.Normalized()), 0.5f);

    // It sits still for 2.9 seconds and must be off within 4.3 more, so at the latest 7.2 seconds
    // after it was seen resting.
    host.Run(2.9f);
    EXPECT_EQ(PlaceOf("Butterfly"), perch);
    EXPECT_TRUE(host.RunUntil([&] { return !IsResting(); }, 4.3f));
}

TEST_F(Butterflies, TakeOffWhenTheirThingMovesAndOutliveIt)
{
    BuildAmongCrates();
    ASSERT_TRUE(host.RunUntil([&] { return IsResting(); }, 5.0f));
    // All crates sink a little, since the test doesn't know which one the butterfly has chosen.
    for (const Handle<Element>& crate : Elements("Crate"))
        crate->GetTransform().SetPosition(crate->GetTransform().Position() - Vector3::Up * 0.06f);
    EXPECT_TRUE(host.RunUntil([&] { return !IsResting(); }, 0.05f));

    // No expectation follows: the second of running is itself the check that a butterfly copes
    // with the loss of its crate.
    for (const Handle<Element>& crate : Elements("Crate"))
        Engine::Scene::Destroy(crate->GetSceneObject());
    host.Run(1.0f);
}

TEST_F(Butterflies, NeverRestWhereThereIsNothing)
{
    Build(MakeLevel(40, Shipped("Butterfly", 10.0f, 10.0f)));
    // The first 3.5 seconds are left out; in the 8 after them it may neither rest nor sink below
    // 0.9.
    host.Run(3.5f);
    EXPECT_FALSE(host.RunUntil([&] { return IsResting() || PlaceOf("Butterfly").y < 0.9f; }, 8.0f));
}

TEST_F(Hare, HopsWhileTheHoleIsNearAndItsFigureNeverDipsIntoTheGround)
{
    BuildAt(15.0f, 22.0f);
    EXPECT_EQ(hare->CurrentState(), FleeEntity::State::Idle);
    PutHole(15.0f, 19.0f);
    EXPECT_TRUE(host.RunUntil([&] { return PlaceOf("Hare").y > 0.25f; }, 1.0f));
    // The hare's own transform goes below the ground in its hop, and the figure has to make up for
    // it by staying above.
    EXPECT_TRUE(host.RunUntil([&] { return PlaceOf("Hare").y < -0.25f; }, 1.0f));
    EXPECT_GT(figure->Position().y, 0.25f);

    // Now the hole is 7 units away instead of 3, and a single step must bring the hare back to its
    // exact place.
    PutHole(15.0f, 15.0f);
    host.Step();
    EXPECT_EQ(PlaceOf("Hare"), (Vector3{15, 0, 22}));
}

TEST_F(Hare, LeapsOnEveryHalfSecondWhileTheHoleIsVeryNearAndItsFigureAfterIt)
{
    BuildAt(15.0f, 22.0f);
    hare->distanceA = hare->distanceB = 100.0f; // Wherever it lands, it is still too near.
    PutHole(15.0f, 21.9f);
    host.Step();
    Vector3 before = {15, 0, 22};
    for (int leap = 0; leap < 3; ++leap) {
        const Vector3 spot = PlaceOf("Hare");
        // The first leap comes from the step before the loop. In each round the hare has already
        // moved, stays put for 0.25 seconds while its figure is in the air, and moves again within
        // 0.3 more.
        EXPECT_GT(Distance(spot, before), 0.0f);
        EXPECT_LE(Distance(spot, before), hare->searchRadius);
        before = spot;
        host.Run(0.25f);
        EXPECT_EQ(PlaceOf("Hare"), spot);
        EXPECT_GT(figure->Position().y, 1.0f);
        EXPECT_TRUE(host.RunUntil([&] { return PlaceOf("Hare") != spot; }, 0.3f));
    }
    // With the hole far off the leaping ends, and a second is enough for the figure to catch up
    // with the hare.
    PutHole(15.0f, 222.0f);
    host.Run(1.0f);
    EXPECT_LT(Distance(figure->Position(), PlaceOf("Hare")), 0.001f);
}

TEST_F(Hare, TakesTheFarthestSpotWhenNoneIsSafe)
{
    BuildAt(15.0f, 15.0f);
    // No spot within reach is 100 away from the hole, so the search has to fall back on the best
    // it has found.
    hare->distanceB = 100.0f;
    PutHole(15.0f, 15.0f);
    Engine::Random::Seed(1);
    for (int i = 0; i < 20; ++i) {
        // Put back each time, so that the distance is measured from the same place, which is also
        // that of the hole.
        hare->GetTransform().SetPosition({15.0f, 0.0f, 15.0f});
        hare->ChangeState(FleeEntity::State::Searching);
        EXPECT_GT(Distance(hare->Spot(), {15, 0, 15}), hare->searchRadius * 0.6f);
    }
}

TEST_F(Hare, LandsNeitherNearTheHoleNorInAThing)
{
    std::string objects = Shipped("Hare", 15.0f, 22.0f);
    // A row of crates from x 12.5 to 17.5, three units beyond the hare.
    for (int i = 0; i < 6; ++i)
        objects += "," + Object("Crate", 12.5f + static_cast<float>(i), 25.0f);
    Build(MakeLevel(30, objects));
    hare = Elements("Hare").front()->GetSceneObject().Find<FleeEntity>();
    PutHole(15.0f, 22.0f);
    host.Step();

    Engine::Random::Seed(1);
    for (int i = 0; i < 100; ++i) {
        hare->GetTransform().SetPosition({15.0f, 0.0f, 22.0f});
        hare->ChangeState(FleeEntity::State::Searching);
        ASSERT_GT(Distance(hare->Spot(), {15, 0, 22}), hare->distanceB);
        for (const Handle<Element>& crate : Elements("Crate"))
            ASSERT_GT(Distance(hare->Spot(), crate->GetTransform().Position()), 0.6f);
    }
}

TEST_F(Hare, StaysWhereItIsWithoutGroundAndSaysSoOnce)
{
    BuildAt(15.0f, 22.0f);
    // An empty mask matches no layer, so no search can find ground. Three seconds leave time for
    // repeated tries, yet one warning is allowed.
    hare->groundMask = 0;
    PutHole(15.0f, 22.0f);
    host.Run(3.0f);
    EXPECT_EQ(PlaceOf("Hare"), (Vector3{15, 0, 22}));
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 1);
}

TEST_F(Hare, NeverLandsInABayOfTheLevel)
{
    // Two arms of cells, along x and along z, with water between them.
    std::string cells = R"({"x": 0, "y": 0})";
    for (int i = 1; i < 6; ++i)
        cells += fmt::format(R"(, {{"x": {0}, "y": 0}}, {{"x": 0, "y": {0}}})", i);
    const auto level = MakeLevel(6, Shipped("Hare", 0.5f, 0.5f));
    Change(*level, R"("s": true)", R"("s": false)");
    Change(*level, R"("t": [])", R"("t": [)" + cells + "]");
    Build(level);
    host.Step();
    // The hare isn't put back here, so each leap starts where the last one ended and it can wander
    // along both arms.
    for (int i = 0; i < 30; ++i) {
        Elements("Hare").front()->GetSceneObject().Find<FleeEntity>()->ChangeState(FleeEntity::State::Searching);
        // A place on an arm has one coordinate below 1: (0.5, 4) passes, whereas (2, 2) would be
        // in the bay.
        ASSERT_LT(std::min(PlaceOf("Hare").x, PlaceOf("Hare").z), 1.0f);
    }
    EXPECT_NE(PlaceOf("Hare"), (Vector3{0.5f, 0, 0.5f}));
}

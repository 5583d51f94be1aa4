/*
 * Tests the magnet booster on the hole with real physics: what it pulls, how far and how hard, and
 * that it lets go at its end. Tests put elements round the hole or load a level by name, run the
 * booster, step the host and watch heights, distances and collected elements. Whether an element
 * was reached is read from its having woken up or from the surface material that the magnet swaps
 * while it holds it.
 */
#include "tests/level/boosters/BoosterFixture.h"

#include "content/props/ExtraBounce.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Particles.h"
#include "engine/scene/Scene.h"
#include "level/boosters/AffectedByMagnet.h"
#include "level/boosters/MagnetBoosterRunner.h"
#include "level/databases/LevelFiles.h"
#include "level/world/HoleObjectsDatabase.h"
#include "level/world/IElements.h"
#include "level/world/PhysicalElement.h"

#include <cmath>

using namespace Client::Quarlow;
using namespace Engine;
using KorvaneModules::Quarlow::PhysicalElement;

namespace {

struct Magnet : BoosterFixture {
    Magnet() { StartLevel(); }

    static PhysicalElement& PhysicsOf(const Element& element) { return element.GetElementComponent<PhysicalElement>(); }
    // A reference to the current surface; tests copy it before the magnet acts, to compare later.
    static const Ref<SurfaceMaterial>& SurfaceOf(const Element& element)
    {
        return element.GetSceneObject().Find<Collider>()->Surface();
    }
};

} // namespace

TEST_F(Magnet, ClearsAllThatFitsWithinItsReachAndThrowsNothingAway)
{
    const char* const kinds[] = {"Apple", "Lemon", "Cone", "Mushroom", "Flower"};
    std::vector<Handle<Element>> things;
    for (int i = 0; i < 120; ++i) {
        // A spiral from 1.5 to about 5.8 units, since 119 * 0.036 is 4.3. Turning 2.4 radians each
        // time, about 137 degrees, spreads the things evenly on all sides.
        const float radius = 1.5f + static_cast<float>(i) * 0.036f;
        const float angle = static_cast<float>(i) * 2.4f;
        things.emplace_back(Put(kinds[i % 5], radius * std::cos(angle), radius * std::sin(angle)));
    }
    int collected = 0;
    const Subscription counting = World().ElementCollected().Subscribe([&collected](Element&) { ++collected; });

    Run("Magnet");
    float farthest = 0.0f;
    float highest = 0.0f;
    for (int frame = 0; frame < 12 * 60; ++frame) {
        host.Step();
        for (const Handle<Element>& thing : things) {
            const Vector3 place = thing->GetTransform().Position() - Middle;
            // Things already sunk in the hole don't count for the distance.
            if (place.y > -0.5f)
                farthest = std::max(farthest, std::hypot(place.x, place.z));
            highest = std::max(highest, place.y);
        }
        if (frame == 90)
            EXPECT_GE(collected, 15) << "It has to be felt at once";
    }
    EXPECT_EQ(collected, 120);
    EXPECT_LT(farthest, 7.0f);
    EXPECT_LT(highest, 3.0f);
}

TEST_F(Magnet, PullsOnlyWhatFitsTheSmallestHoleSoThatNothingPlugsIt)
{
    for (const Ref<Element>& element :
        Resources::Load<KorvaneModules::Quarlow::HoleObjectsDatabase>("HoleObjectsDatabase")->prefabs) {
        // The component marks what is pulled, and a hole that hasn't grown yet has its starting
        // size.
        if (element->GetSceneObject().Find<Client::AffectedByMagnet>())
            EXPECT_LE(element->SmallestHole(), Growth().CurrentSize()) << element->id;
    }
}

TEST_F(Magnet, ThrowsNothingOutOfALevelWhenItIsDraggedThroughIt)
{
    for (const char* name : {"01-Picnic", "07-Park"}) {
        SCOPED_TRACE(name);
        EndLevel();
        StartLevel(KorvaneModules::Quarlow::LevelFiles::Load(name));
        const Vector3 size = {static_cast<float>(World().Width()), 0.0f, static_cast<float>(World().Height())};
        const size_t before = World().Elements().IterateElements().size();
        Run("Magnet");
        for (int frame = 0; frame < 12 * 60; ++frame) {
            // 720 steps of 0.012 make 8.6 radians, more than one full round. The target moves on
            // an ellipse from 0.17 to 0.83 of the level's width and height.
            const float angle = static_cast<float>(frame) * 0.012f;
            const Vector3 way = size * Vector3{0.5f + 0.33f * std::cos(angle), 0.0f, 0.5f + 0.33f * std::sin(angle)}
                - services->Hole().WorldPosition();
            services->Hole().UpdateMovement(Vector2{way.x, way.z}.Normalized());
            host.Step();
        }
        const std::vector<Handle<Element>> left = World().Elements().IterateElements();
        // More than 80 have to be gone. The 80 is added on the left because a difference of
        // unsigned sizes could wrap round.
        EXPECT_LT(left.size() + 80, before);
        for (const Handle<Element>& element : left) {
            const Vector3 place = element->GetTransform().ToWorld(element->bounds.center);
            EXPECT_TRUE(place.x > 0.0f && place.x < size.x && place.z > 0.0f && place.z < size.z) << element->id;
        }
    }
}

TEST_F(Magnet, NeitherDrownsWhatFloatsNorTossesBallsSkyHigh)
{
    const std::pair<const char*, Vector3> places[] = {
        {"05-Garden", {19.4f, 0.0f, 4.6f}}, {"08-Beach", {10.0f, 0.0f, 11.8f}}, {"07-Park", {12.6f, 0.0f, 18.0f}}};
    for (const auto& [name, middle] : places) {
        SCOPED_TRACE(name);
        EndLevel();
        StartLevel(KorvaneModules::Quarlow::LevelFiles::Load(name));
        int drowned = 0;
        const Subscription counting = World().ElementCollected().Subscribe([&](Element& element) {
            const Vector3 way =
                element.GetTransform().ToWorld(element.bounds.center) - services->Hole().WorldPosition();
            // Collected with its centre farther from the hole than the hole's size, so something
            // other than the hole took it.
            drowned += std::hypot(way.x, way.z) > services->Hole().Size() ? 1 : 0;
        });
        float highest = 0.0f;
        for (int frame = 0; frame < 12 * 60; ++frame) {
            if (frame == 2 * 60)
                Run("Magnet");
            const float angle = static_cast<float>(frame) * 0.02f;
            const Vector3 way =
                middle + Vector3{std::cos(angle), 0.0f, std::sin(angle)} * 2.0f - services->Hole().WorldPosition();
            services->Hole().UpdateMovement(Vector2{way.x, way.z}.Normalized());
            host.Step();
            for (const Handle<ExtraBounce>& ball : Scene::FindAll<ExtraBounce>())
                highest = std::max(highest, ball->GetTransform().Position().y);
        }
        EXPECT_EQ(drowned, 0);
        EXPECT_LT(highest, 5.0f) << "The walls end at 15";
    }
}

TEST_F(Magnet, ItsReachGrowsToSevenAndLeavesBombsAlone)
{
    // One inside the final reach of 7, one outside, and a bomb well inside it. After 3 seconds the
    // reach hasn't come to 6.3, after 10.5 it has.
    const Element& far = Put("Apple", 6.3f, 0.0f);
    const Element& beyond = Put("Apple", 0.0f, 7.5f);
    const Element& bomb = Put("Bomb", -2.0f, 0.0f);
    Run("Magnet");
    host.Run(3.0f);
    EXPECT_FALSE(PhysicsOf(far).HasWokenUp());
    host.Run(7.5f);
    EXPECT_TRUE(PhysicsOf(far).HasWokenUp());
    EXPECT_FALSE(PhysicsOf(beyond).HasWokenUp());
    EXPECT_FALSE(PhysicsOf(bomb).HasWokenUp());
}

TEST_F(Magnet, PullsNotAtAllFromItsVeryCentreAndNoHarderThanFromATenth)
{
    // Steps the magnet and the physics once by hand, so that the speed gained, divided by the
    // length of the step, is the acceleration of the pull alone. A changed surface proves that the
    // magnet found the apple; otherwise a pull of 0 would say nothing.
    const auto pullOn = [this](float offset) {
        Element& apple = Put("Apple", offset, 0.0f);
        const Ref<SurfaceMaterial> before = SurfaceOf(apple);
        OnHole<MagnetBoosterRunner>()->Step();
        EXPECT_NE(SurfaceOf(apple), before) << "It was never found";
        Body& body = PhysicsOf(apple).Rigidbody();
        body.SetUsesGravity(false);
        body.SetExcludedLayers(Physics::AllLayers); // the hole itself pulls too
        Physics::Current().Step();
        const float acceleration = body.Velocity().Length() / Physics::StepLength();
        apple.GetSceneObject().SetActive(false);
        return acceleration;
    };
    Run("Magnet");
    EXPECT_EQ(pullOn(0.0f), 0.0f);
    // The values fit a pull of 60 divided by the distance, 200 at 0.3, with distances below 0.1
    // counted as 0.1, which gives 600.
    EXPECT_NEAR(pullOn(0.001f), 600.0f, 6.0f);
    EXPECT_NEAR(pullOn(0.3f), 200.0f, 2.0f);
}

TEST_F(Magnet, LetsGoOnEveryWayOutAndGripsAgainInTheNextRun)
{
    const Element& crate = Put("Crate", 3.0f, 0.0f);
    PhysicsOf(crate).Rigidbody().SetDamping(1000.0f); // so it never arrives
    const Ref<SurfaceMaterial> ownSurface = SurfaceOf(crate);
    const Handle<MagnetBoosterRunner> magnet = OnHole<MagnetBoosterRunner>();
    // The second round also shows that the magnet grips again after it was stopped.
    for (const bool isStopped : {true, false}) {
        SCOPED_TRACE(isStopped ? "stopped" : "run out");
        ASSERT_TRUE(Run("Magnet"));
        host.Run(2.0f);
        EXPECT_EQ(SurfaceOf(crate), magnet->physicsMaterialToApply);
        EXPECT_TRUE(magnet->magnetEffect->IsPlaying());
        // Without a stop, 2 and 8.1 seconds go just past the ten of a run.
        if (isStopped)
            boosters->StopAllBoosters();
        else
            host.Run(8.1f);

        // Put down after the end, so if it wakes the magnet is still pulling.
        const Element& apple = Put("Apple", 0.0f, -3.0f);
        host.Run(1.5f);
        EXPECT_EQ(SurfaceOf(crate), ownSurface);
        EXPECT_FALSE(magnet->magnetEffect->IsPlaying());
        EXPECT_FALSE(PhysicsOf(apple).HasWokenUp());
    }
}

TEST_F(Magnet, EndsQuietlyWhenTheLevelGoesUnderIt)
{
    Put("Apple", 2.0f, 0.0f);
    Run("Magnet");
    host.Run(0.5f);
    // The loop would otherwise go on stepping a world that is torn down.
    isPaused = true;
    // The pointer stays set, so EndLevel tears the same services down a second time after the
    // test.
    services->TearDown();
    int finished = 0;
    // Counting begins after the teardown, so the one finish has to come from the frames that
    // follow.
    const Subscription counting = boosters->BoosterFinished().Subscribe([&finished](auto&) { ++finished; });
    host.Run(0.1f);
    EXPECT_EQ(finished, 1);
}

/*
 * Checks the life of particle effects by counting particles over stepped time, and once by looking
 * at the picture. The tests cover a copied effect that removes itself, emission by time and by
 * distance, single particles emitted by hand, and placing an effect before its first step. Fixed
 * lifetimes and rates make the expected counts simple to work out.
 */
#include "engine/render/Particles.h"
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;

namespace {

Ref<SceneObject> BurstTemplate()
{
    const Ref<SceneObject> source = Scene::CreateTemplate("Burst");
    auto& burst = source->AddComponent<Particles>();
    burst.burst = 5;
    burst.duration = 0.1f;
    // Equal limits leave no spread: the five particles end together after 0.5 seconds, well after
    // the effect's duration of 0.1.
    burst.lifetimeMin = burst.lifetimeMax = 0.5f;
    return source;
}

} // namespace

TEST(Particles, AnEffectThatIsTheRootOfACopyRemovesItselfWhenItsLastParticleIsGone)
{
    TestHost host;
    const Ref<SceneObject> source = BurstTemplate();
    const Handle<SceneObject> copy = Scene::Copy(source);
    const Ref<SceneObject> holder = Scene::CreateTemplate("Holder");
    Scene::CreateInTemplate("Effect", *holder).AddComponent<Particles>().duration = 0.1f;
    // This effect sits below the root of its copy. Its duration runs out as well, but it must
    // stay, since removing itself is for an effect at the root.
    const Handle<SceneObject> below = Scene::Copy(holder).Children().front()->Find<Particles>()->GetSceneObject();

    host.Step();
    EXPECT_EQ(copy->Find<Particles>()->ParticleCount(), 5);
    // After 0.4 seconds the particles still live and hold the copy; 0.2 more takes them past 0.5.
    // The handle turns false with the object, so it can still be asked then.
    host.Run(0.4f);
    EXPECT_TRUE(copy);
    host.Run(0.2f);
    EXPECT_FALSE(copy);
    EXPECT_TRUE(below);
}

TEST(Particles, EmitOverTimeAndOverTheWay)
{
    TestHost host;
    auto& trail = Scene::Create("Trail").AddComponent<Particles>();
    trail.loops = true;
    // Lifetimes far beyond the test keep the count from falling, so it equals what was emitted.
    trail.lifetimeMin = trail.lifetimeMax = 100.0f;
    trail.ratePerSecond = 10.0f;
    host.Run(1.0f);
    EXPECT_NEAR(trail.ParticleCount(), 10, 1);

    trail.ratePerSecond = 0.0f;
    trail.ratePerUnit = 4.0f;
    const int before = trail.ParticleCount();
    trail.GetTransform().SetPosition({5, 0, 0});
    host.Run(0.5f);
    // Five units at four per unit make 20. The count is exact because emission over time is
    // switched off.
    EXPECT_EQ(trail.ParticleCount() - before, 20);

    trail.Stop();
    EXPECT_TRUE(trail.IsPlaying()); // They fly on.
}

TEST(Particles, AreDrawnWhereTheyAre)
{
    TestHost host({.withPictures = true, .width = 200, .height = 200});
    const Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    auto& sparks = Scene::Create("Sparks").AddComponent<Particles>();
    sparks.playOnStart = false;
    sparks.Emit({1, 0, 0}, {}, 0.5f, Red);
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {1, 0, 0}), Red));
    EXPECT_TRUE(Looks(SeenAt(camera, {-1, 0, 0}), Color::Black));
}

TEST(Particles, LeaveNoTrailOnTheWayToWhereTheirMakerPutsThem)
{
    TestHost host;
    auto& trail = Scene::Create("Trail").AddComponent<Particles>();
    trail.ratePerUnit = 4.0f;
    // Moved before the first step, the effect has no earlier place to measure from. Otherwise the
    // five units would give 20 particles.
    trail.GetTransform().SetPosition({5, 0, 0});
    host.Step();
    EXPECT_EQ(trail.ParticleCount(), 0);
}

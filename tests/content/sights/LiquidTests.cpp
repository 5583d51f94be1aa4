/*
 * Checks whirlpools and jars of liquid, partly through the forces on bodies and partly through the
 * values that the components write into their materials. The Whirlpool tests build whole levels,
 * while the Liquid tests use bare jars which start out with the same settings and the same
 * material. Since the materials are updated as frames run, a test changes a transform, steps the
 * host and then reads the material back.
 */
#include "content/sights/LiquidContainer.h"
#include "content/sights/LiquidSettings.h"
#include "content/sights/Vortex.h"
#include "content/sights/VortexSuction.h"
#include "content/sights/WorldEffects.h"
#include "engine/physics/Body.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "level/collection/PhysicalElementEater.h"
#include "tests/content/sights/SightsFixture.h"

#include <cmath>

using Engine::Handle;
using Engine::Scene;
using Engine::Vector3;

namespace {

const Engine::Material& MaterialOf(const Engine::Component& component)
{
    return *component.GetSceneObject().Find<Engine::MeshDrawer>()->SharedMaterials().front();
}

Vector3 TipOf(const Vortex& vortex)
{
    const Engine::Vector4 tip = MaterialOf(vortex).GetVector("_EndPoint");
    return {tip.x, tip.y, tip.z};
}

struct Whirlpool : SightsFixture { };

struct Liquid : testing::Test {
    LiquidContainer& AddJar()
    {
        auto& jar = Scene::Create("Jar").AddComponent<LiquidContainer>();
        jar.settings = settings;
        // The jars are handed one common material, so different waves on two jars prove that each
        // has got a material of its own.
        jar.GetSceneObject().Find<Engine::MeshDrawer>()->SetSharedMaterial(material);
        return jar;
    }
    static float Waves(const LiquidContainer& jar) { return MaterialOf(jar).GetFloat("_WaveAmplitude"); }

    Engine::TestHost host;
    Engine::Ref<LiquidSettings> settings = Engine::MakeRef<LiquidSettings>();
    Engine::Ref<Engine::Material> material = Engine::MakeRef<Engine::Material>("Liquid");
};

} // namespace

TEST(VortexSuction, PushesClockwiseInwardsAndNearItsMiddleDown)
{
    const struct {
        Vector3 place;
        // The pull at 2.5 is 20 inwards and 10 sideways, whether the body is on the x or the z
        // axis. The downward part is 15 in the middle but only a sixteenth of that, 0.0625, at
        // 2.5. At 5.2 the body is out of reach.
        Vector3 acceleration;
    } cases[] = {{{0, 0, 0}, {0, -15, 0}}, {{2.5f, 0, 0}, {-20, -15 * 0.0625f, -10}},
        {{0, 1, 2.5f}, {10, -15 * 0.0625f, -20}}, {{5.2f, 0, 0}, {0, 0, 0}}};
    for (const auto& [place, acceleration] : cases) {
        SCOPED_TRACE(testing::Message() << place.x << ", " << place.z);
        // A new host for each case, so no vortex or ball of the case before can take part.
        Engine::TestHost host;
        Scene::Create("Vortex").AddComponent<VortexSuction>();
        auto& body = Scene::Create("Ball").AddComponent<Engine::Body>();
        // The downward speed has to come from the vortex alone.
        body.SetUsesGravity(false);
        body.GetSceneObject().AddComponent<Engine::SphereCollider>();
        body.GetTransform().SetPosition(place);
        host.Step();
        // One step lasts a sixtieth of a second, so the speed gained in it times 60 is the
        // acceleration.
        EXPECT_LT(Distance(body.Velocity() * 60.0f, acceleration), 0.01f);
        // The body spins exactly in those cases in which it is also pushed.
        EXPECT_EQ(body.AngularVelocity().y > 0.0f, acceleration != Vector3::Zero);
    }
}

TEST_F(Whirlpool, EachHasItsOwnMaterialAndTheEndPointGoesWithItsVortex)
{
    Build(MakeLevel(30, Shipped("Whirlpool", 5.0f, 5.0f, 3.6f) + "," + Shipped("Whirlpool", 24.0f, 5.0f, 3.6f)));
    host.Step();
    const std::vector<Handle<Vortex>> vortices = Scene::FindAll<Vortex>();
    const Vector3 offset = vortices.at(0)->funnelOffset;
    EXPECT_EQ(TipOf(*vortices.at(0)), (Vector3{5, 0, 5} - offset));
    EXPECT_EQ(TipOf(*vortices.at(1)), (Vector3{24, 0, 5} - offset));

    vortices[0]->GetTransform().SetPosition({6, 0, 5});
    host.Run(1.0f);
    // The gap to the vortex shrinks by the factor e each second. It starts at 1, as the vortex
    // went from 5 to 6, and after one second 0.37 is left: the tip is at about 5.63.
    EXPECT_NEAR(TipOf(*vortices[0]).x, 6.0f - std::exp(-1.0f), 0.02f) << "It trails behind.";

    // The handle is taken before the level goes, and turns false once the end point has been
    // destroyed along with it.
    const Handle<Engine::Transform> endPoint = vortices[0]->endPoint;
    std::exchange(services, nullptr)->TearDown();
    host.Step();
    EXPECT_FALSE(endPoint);
}

TEST_F(Whirlpool, KeepsItsBoatsCirclingAndSwallowsNothing)
{
    Build(MakeLevel(24,
        Shipped("Whirlpool", 6.0f, 6.0f, 3.6f) + "," + Shipped("PaperBoat", 8.5f, 6.0f) + ","
            + Shipped("Buoy", 6.0f, 6.0f) + "," + Shipped("Apple", 5.0f, 6.0f)));
    World().AddSystem(std::make_unique<Client::PhysicalElementEater>(World()));
    // Twenty seconds at 60 frames each. The systems are ticked by hand, so that the eater gets its
    // chance to swallow something in each frame.
    for (int frame = 0; frame < 20 * 60; ++frame) {
        host.Step();
        World().TickSystems();
    }
    // The whirlpool, the boat, the buoy and the apple are still there, though the buoy began right
    // in the middle, where the downward push is strongest.
    EXPECT_EQ(World().Elements().IterateElements().size(), 4u);
    // The boat began 2.5 from the middle and may drift between 1.8 and 3.2. The speed check below
    // rules out that it has merely come to rest there.
    EXPECT_NEAR(Distance(PlaceOf("PaperBoat"), {6, 0, 6}), 2.5f, 0.7f);
    EXPECT_GT(Elements("PaperBoat").front()->GetSceneObject().Find<Engine::Body>()->Velocity().Length(), 1.0f);
}

TEST_F(Liquid, OnlyTheJarThatIsTurnedOrMovedSloshesAndThenCalmsDown)
{
    settings->surfaceTilt = 0.3f;
    const LiquidContainer& turned = AddJar();
    const LiquidContainer& moved = AddJar();
    const LiquidContainer& still = AddJar();
    // The first frame lets the jars take note of where they stand; what is changed afterwards
    // counts as movement.
    host.Step();
    EXPECT_EQ(MaterialOf(still).GetFloat("_LiquidLevel"), 0.7f);
    EXPECT_EQ(MaterialOf(still).GetFloat("_WaveTilt"), 0.3f);
    EXPECT_EQ(MaterialOf(still).GetFloat("_WaveSpeed"), 1.0f);

    turned.GetTransform().SetEulerAngles({10, 0, 0});
    moved.GetTransform().SetPosition({0.1f, 0, 0});
    host.Step();
    EXPECT_EQ(Waves(turned), 1.0f);
    // Moving by 0.1 raises the waves to 0.5, and the calming of the same frame already takes a
    // sixtieth of that, which leaves about 0.492.
    EXPECT_NEAR(Waves(moved), 0.5f * 59.0f / 60.0f, 1e-4f);
    EXPECT_EQ(Waves(still), 0.1f);
    host.Run(3.0f);
    // After three seconds the waves are back at 0.1, the height that a jar at rest keeps, and not
    // at zero.
    EXPECT_EQ(Waves(turned), 0.1f);
}

TEST_F(Liquid, AFrameOfLengthZeroIsSkipped)
{
    const LiquidContainer& jar = AddJar();
    host.Step();
    jar.GetTransform().SetPosition({1, 0, 0});
    host.Step(0.0f);
    EXPECT_EQ(Waves(jar), 0.1f);
    // The move was made before the skipped frame, but it must not be lost: the next real frame
    // still sees it. Moving ten times as far as in the test above gives 1.0, as the waves go no
    // higher.
    host.Step();
    EXPECT_EQ(Waves(jar), 1.0f);
}

TEST_F(Liquid, AllShadersAreToldWhereTheGleamComesFrom)
{
    EXPECT_EQ(WorldEffects::GetDirection(0, 0), Vector3::Right);
    EXPECT_EQ(WorldEffects::GetDirection(0, 90), Vector3::Up);
    settings->specularAngle = 90.0f;
    Scene::Create("World").AddComponent<WorldEffects>().settings = settings;
    host.Step();
    // With specularAngle at 90 the direction has turned from +x to +z. It is a global shader
    // value, so it is read without any material.
    EXPECT_FLOAT_EQ(Engine::ShaderGlobals::GetVector("_QuarlowCustomSpecularDirection").z, 1.0f);
}

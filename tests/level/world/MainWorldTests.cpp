/*
 * Builds small levels from JSON and checks the world that results: its ground, its elements, the
 * water and the services that own it all. A test first adds components to element templates if it
 * needs to, then calls Build, lets the host run and looks at the scene. Prepare stops before the
 * world is built, which lets the tests of the services look at the state in between. TearDown has
 * to clear everything away again, even in the middle of a routine or after a set-up that failed.
 */
#include "content/ground/CircularPatch.h"
#include "content/ground/VisualLevelEdge.h"
#include "content/props/BouyancySettings.h"
#include "content/props/ElementSpawnerAtCollection.h"
#include "content/props/WaterArea.h"
#include "content/props/WaterAreaFloater.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/Material.h"
#include "engine/render/Particles.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/hole/QuarlowShaderConstants.h"
#include "level/world/Element.h"
#include "level/world/ILevelTime.h"
#include "level/world/PhysicalElement.h"
#include "tests/support/MainWorldFixture.h"

#include <algorithm>

using namespace KorvaneModules::Quarlow;
using Engine::Scene;
using Engine::Vector3;

namespace {

struct MainWorldTest : MainWorldFixture { };

struct MainLevelServices : MainWorldFixture { };

} // namespace

TEST_F(MainWorldTest, ShapesItsTemplateForTheLevel)
{
    Build(MakeLevel(10, Object("Apple", 2.0f, 3.0f) + "," + Object("Crate", 7.0f, 7.0f)));
    const auto bottom = World().GetSceneObject().FindDescendant("GroundColliders/Collider_Bottom");
    // Lies outside the level by half its depth of 10, so that it borders on the edge at z 0. The
    // width of 30 is the level's 10 with another 10 on either side.
    EXPECT_EQ(bottom->GetTransform().Position(), (Vector3{5.0f, 0.0f, -5.0f}));
    EXPECT_EQ(bottom->Find<Engine::BoxCollider>()->Size(), (Vector3{30.0f, 30.0f, 10.0f}));
    // One coordinate for each cell of 10 by 10. The hole starts in the middle.
    EXPECT_EQ(World().WorldCoords().size(), 100u);
    EXPECT_EQ(services->Hole().WorldPosition(), (Vector3{5.0f, 0.0f, 5.0f}));
    EXPECT_EQ(services->Hole().Size(), services->HoleSizeProgression().CurrentSize());
    EXPECT_GT(World().visualLevelEdge->GetSceneObject().Children().size(), 16u);

    ASSERT_EQ(Elements("Apple").size(), 1u);
    const Element& apple = *Elements("Apple").front();
    EXPECT_EQ(apple.GetTransform().Position(), (Vector3{2.0f, 0.0f, 3.0f}));
    EXPECT_EQ(apple.GetSceneObject().Layer(), Engine::Layers::ByName("CollectableObjects"));
    EXPECT_EQ(apple.GetSceneObject().Find<WaterAreaFloater>()->settings, World().buoyancySettings);
}

TEST_F(MainWorldTest, AnUnknownElementIsLoggedAndLeftOut)
{
    // Has to be announced before the build, because an error that isn't expected fails the test.
    host.ExpectError("Dragon");
    Build(MakeLevel(10, Object("Dragon", 2.0f, 3.0f) + "," + Object("Apple", 7.0f, 7.0f)));
    EXPECT_EQ(World().Elements().IterateElements().size(), 1u);
    ASSERT_EQ(host.Count(Engine::LogKind::Error), 1u);
    // An element that was left out doesn't mark its cell either.
    EXPECT_FALSE(World().WasObjectOnCoordAtStart({2, 3}));
}

TEST_F(MainWorldTest, RemembersTheCellsOnWhichObjectsStood)
{
    // Halves belong to the even cell.
    Build(MakeLevel(
        10, Object("Apple", 2.5f, 3.5f) + "," + Object("Apple", 3.5f, 6.5f) + "," + Object("Apple", 12.0f, 4.0f)));
    // 2.5 goes to 2 and 3.5 to 4, so the first apple stood on cell 2, 4. For the second, 3.5 goes
    // to 4 and 6.5 to 6. The third lies outside the 10 cells and isn't remembered.
    EXPECT_TRUE(World().WasObjectOnCoordAtStart({2, 4}));
    EXPECT_TRUE(World().WasObjectOnCoordAtStart({4, 6}));
    EXPECT_FALSE(World().WasObjectOnCoordAtStart({3, 4}));
    EXPECT_FALSE(World().WasObjectOnCoordAtStart({12, 4}));
}

TEST_F(MainWorldTest, GroundAndShadersFollowTheRestingHoleToItsLastSize)
{
    Build(MakeLevel(16));
    host.Run(0.2f);
    const float before = services->Hole().Size();
    // The hole grows but never moves in this test, so the ground and the shaders must follow its
    // size alone.
    services->HoleSizeProgression().InstantGrowth(2);
    host.Run(1.5f);
    const float size = services->Hole().Size();
    EXPECT_GT(size, before + 0.5f);
    // Compared exactly: the last value written must belong to the final size and not to a step of
    // the growth just before it. The fourth component is the radius.
    EXPECT_EQ(Engine::ShaderGlobals::GetVector("GLOBAL_HoleCenterAndRadius").w, size * 0.5f);
    EXPECT_TRUE(
        Engine::ShaderGlobals::Find(Code::Client::Quarlow::Shaders::QuarlowShaderConstants::HoleCenterAndRadius()));
    const auto left = World().GetSceneObject().FindDescendant("HoleGround/HoleBoxCollider_left");
    // The hole rests at x 8, the middle of 16, and the ground to its left has to end at the rim,
    // one radius before that.
    EXPECT_NEAR(left->Find<Engine::BoxCollider>()->WorldBox().Max().x, 8.0f - size * 0.5f, 1e-3f);
}

TEST_F(MainWorldTest, AnElementBurstsIntoOthersUntilTheLevelEnds)
{
    auto& spawner = AddElement("Basket").AddComponent<ElementSpawnerAtCollection>();
    spawner.elementId = ElementId("Apple");
    const std::string objects = Object("Basket", 2.0f, 2.0f) + "," + Object("Crate", 7.0f, 7.0f);
    Build(MakeLevel(10, objects));
    // Another element is collected first, to show that the basket bursts only when it is collected
    // itself.
    World().CollectElement(*Elements("Crate").front());
    host.Run(0.5f);
    EXPECT_EQ(Elements("Apple").size(), 0u);

    World().CollectElement(*Elements("Basket").front());
    host.Run(0.12f);
    // The apples come one after another: three are there after 0.12 seconds and all five after a
    // second more.
    EXPECT_EQ(Elements("Apple").size(), 3u);
    EXPECT_TRUE(Elements("Apple").front()->GetElementComponent<PhysicalElement>().HasWokenUp());
    host.Run(1.0f);
    EXPECT_EQ(Elements("Apple").size(), 5u);

    services->TearDown();
    Build(MakeLevel(10, objects));
    World().CollectElement(*Elements("Basket").front());
    // Short enough for the burst to be still going on when the level is torn down.
    host.Run(0.05f);
    services->TearDown();
    host.Run(0.5f); // An error in the routine would fail the test.
    EXPECT_FALSE(Scene::FindAny<Element>());
}

TEST_F(MainWorldTest, ElementsFloatInWaterAndStandOnTheGroundBesideIt)
{
    auto& pond = AddElement("Pond");
    pond.AddComponent<::Code::Client::Quarlow::CircularPatch>();
    // A trigger, so that things can sink into the pond instead of lying on a solid ball.
    pond.AddComponent<Engine::SphereCollider>().SetTrigger(true);
    pond.AddComponent<WaterArea>().settings = Engine::Resources::Load<BouyancySettings>("Settings/BouyancySettings");
    Build(MakeLevel(16,
        Object("Pond", 4.0f, 4.0f, R"({"_type_": "CirclePatch", "cr": 2})") + "," + Object("Apple", 4.0f, 4.0f) + ","
            + Object("Apple", 12.0f, 12.0f)));
    const auto splashes = [] {
        const auto all = Scene::FindAll<Engine::Particles>();
        // The result of the search is used unchecked, so the pond's splash must exist before this
        // is called.
        return *std::ranges::find_if(
            all, [](const auto& one) { return one->GetSceneObject().Name() == "Splash(Clone)"; });
    };
    host.Step();
    host.Step();
    EXPECT_EQ(splashes()->ParticleCount(), 0) << "Nothing has moved yet.";
    host.Run(6.0f);
    // The first apple of the level lies in the pond and the last one beside it.
    const Element& floating = *Elements("Apple").front();
    const auto floater = floating.GetSceneObject().Find<WaterAreaFloater>();
    ASSERT_TRUE(floater->GetWaterArea());
    EXPECT_TRUE(floating.GetElementComponent<PhysicalElement>().HasWokenUp());
    EXPECT_NEAR(floating.GetTransform().Position().y, 0.0f, 0.1f); // The ground doesn't hold it any more.
    // The one on dry ground must still be asleep, since no water has reached it.
    EXPECT_FALSE(Elements("Apple").back()->GetElementComponent<PhysicalElement>().HasWokenUp());

    // A push sideways makes splashes and carries the apple out of the pond, after which it must
    // stand on the ground again.
    floating.GetElementComponent<PhysicalElement>().Rigidbody().SetVelocity({4.0f, 0.0f, 0.0f});
    host.Run(0.1f);
    EXPECT_GT(splashes()->ParticleCount(), 0);
    EXPECT_TRUE(host.RunUntil([&] { return !floater->GetWaterArea(); }, 3.0f));
    host.Run(1.0f);
    EXPECT_NEAR(floating.GetTransform().Position().y, 0.0f, 0.1f);
}

TEST_F(MainLevelServices, HandTheHoleToThePartsOfTheWorldBeforeItIsBuilt)
{
    Prepare(MakeLevel(10));
    EXPECT_EQ(services->Time().TimeLeftInSeconds(), 90.0f);
    EXPECT_EQ(&services->Hole(), &World().Hole());
    EXPECT_EQ(services->GetLevelType(), LevelType::Normal);
    // The hole and the clock are ready although no cell exists yet. The build that follows relies
    // on this order.
    EXPECT_EQ(World().WorldCoords().size(), 0u);
    World().BuildWorld(MakeLevel(10), services);
    host.Run(0.1f); // Parts without the hole would report errors.
}

TEST_F(MainLevelServices, LeaveNothingBehind)
{
    Build(MakeLevel(10, Object("Apple", 2.0f, 3.0f)));
    host.Run(0.1f);
    services->TearDown();
    // Called twice on purpose: a second call finds nothing left and must do no harm.
    services->TearDown();
    host.Step();
    EXPECT_FALSE(Scene::FindAny<MainWorld>());

    // A set-up that fails half-way.
    const auto level = MakeLevel(10);
    std::string& json = level->levelDataJSON;
    const std::string goal = R"({"id": "Apple", "ga": 1})";
    // The same goal now stands in the list twice, which makes the set-up throw. What it had
    // created by then must be gone as well.
    json.replace(json.find(goal), goal.size(), goal + "," + goal);
    EXPECT_ANY_THROW(Prepare(level));
    EXPECT_FALSE(Scene::FindAny<MainWorld>());
}

TEST_F(MainLevelServices, NameWhatALevelLacks)
{
    const auto level = MakeLevel(10);
    // Names no time data. The message has to say which level it is and which data it lacks.
    level->levelDataJSON = R"({"sd": {"meta": {"_type_": "meta"}}, "s": -1})";
    try {
        Prepare(level);
        FAIL();
    } catch (const std::exception& error) {
        EXPECT_STREQ(error.what(), "Level Test has no KorvaneModules.Quarlow.TimeData");
    }
}

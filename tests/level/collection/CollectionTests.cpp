/*
 * Exercises the systems that react when an element is collected: points and growth, lost levels,
 * completion and boosters. The Collection fixture wires the scoring ones to one world, where the
 * eater finds what has sunk below the ground and the others turn a collected element into points
 * for the shared growth. Tests create elements from templates, then tick the world or call
 * CollectElement directly, and read the outcome off the counter, the growth, a percentage or a
 * subscribed event.
 */
#include "tests/level/world/WorldFixture.h"

#include "content/props/WaterAreaFloater.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "level/boosters/BoosterItem.h"
#include "level/boosters/IBoosters.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/collection/BoosterCollectionHandlingSystem.h"
#include "level/collection/CompletionistWorldSystem.h"
#include "level/collection/CustomCollectableHandlingSystem.h"
#include "level/collection/EatenElementsCounter.h"
#include "level/collection/EatenElementsDeathAnimator.h"
#include "level/collection/PhysicalElementEater.h"
#include "level/collection/SizeBasedHoleSizeIncreaser.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/hole/HoleSizeProgression.h"
#include "level/world/ICollectableForHole.h"
#include "level/world/PhysicalElement.h"
#include "tests/support/EmptyLevelServices.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace KorvaneModules::Quarlow;
using namespace Client;
using testing::ElementsAre;

namespace {

/// Worth 4 points and collected by its own logic.
class Frog final : public ::Code::Client::Quarlow::ElementComponent,
                   public ::Code::Client::Quarlow::ICollectableForHole {
public:
    int SizePoints() const override { return 4; }
    static void Describe(TypeDescription<Frog>& type)
    {
        type.Is<::Code::Client::Quarlow::ElementComponent, ::Code::Client::Quarlow::ICollectableForHole>();
    }
};

struct Collection : WorldFixture {
    Collection()
    {
        // The type registry outlives the fixture, and a new fixture is built for each test, so
        // Frog is registered once and merely found afterwards.
        if (!Engine::Types::Find(typeid(Frog)))
            Engine::Types::AddModule("com.vudaradidave.collection-tests").Add<Frog>();
        scores->rules = {{1.0f, 3, ""}, {2.0f, 10, ""}};
        AddPhysicalTemplate("Apple", 1.0f);
        AddPhysicalTemplate("Melon", 2.0f);
        counter = &world->AddSystem(std::make_unique<EatenElementsCounter>(*world));
        world->BuildWorld(nullptr, nullptr);
        // The eater and the increaser have to exist before the systems that take them as
        // arguments. The world owns the systems, and the raw pointers kept here are borrowed.
        eater = &world->AddSystem(std::make_unique<PhysicalElementEater>(*world));
        world->AddSystem(std::make_unique<EatenElementsDeathAnimator>(*eater));
        increaser = &world->AddSystem(std::make_unique<CollectionHoleSizeIncreaser>(growth));
        world->AddSystem(std::make_unique<SizeBasedHoleSizeIncreaser>(*world, scores, *increaser));
        world->AddSystem(std::make_unique<CustomCollectableHandlingSystem>(*world, *increaser));
    }
    /// A cube that stands on its place.
    void AddPhysicalTemplate(const std::string& id, float size)
    {
        const Ref<SceneObject> object = AddTemplate(id);
        Element& element = *object->Find<Element>();
        // The cube stands on the element's origin, so an Apple reaches from 0 to 1 and a Melon
        // from 0 to 2. Upright, an element is wholly below the ground once its y is at or under
        // minus its size.
        element.bounds = Engine::Box::FromSize({0.0f, size * 0.5f, 0.0f}, Vector3::One * size);
        element.sizeMagnitude = size;
        object->AddComponent<PhysicalElement>().physicsBody = object->Find<Engine::Body>();
        object->AddComponent<SizeBasedHoleSizeIncreaserComponent>();
    }

    // Starts at level 1. With the default setup the way to level 2 takes 10 points, since 9 of
    // them fill 0.9 of it.
    Client::Quarlow::HoleSizeProgression growth{1, MakeRef<Client::Quarlow::HoleSizesSetup>()};
    Ref<Client::Quarlow::SizeBasedScoreSettings> scores = MakeRef<Client::Quarlow::SizeBasedScoreSettings>();
    EatenElementsCounter* counter = nullptr;
    PhysicalElementEater* eater = nullptr;
    CollectionHoleSizeIncreaser* increaser = nullptr;
};

} // namespace

TEST_F(Collection, TakesWhatIsWhollyBelowTheGroundAndScoresItInTheSameTick)
{
    // Its top lies at -2 + 2 = 0, and touching the ground from below already counts as being below
    // it.
    Element& melon = world->CreateElement("Melon", {0.0f, -2.0f, 0.0f}, {});
    const Handle<WaterAreaFloater> floater = melon.GetSceneObject().AddComponent<WaterAreaFloater>();
    Element& apple = world->CreateElement("Apple", {0.0f, -0.99f, 0.0f}, {});
    // Turned by 45 degrees, the cube has its highest corner about 1.06 above its origin, so it
    // still shows by 0.03. Upright it would be below the ground at this height, so the test fails
    // if the rotation is ignored.
    Element& tilted = world->CreateElement("Apple", {3.0f, -1.03f, 0.0f}, {0.0f, 0.0f, 45.0f});
    std::vector<int> added;
    const auto scoreAdded = increaser->ScoreAdded().Subscribe([&](int score) { added.push_back(score); });

    world->TickSystems();
    EXPECT_THAT(counter->EatenElementIds(), ElementsAre("Melon"));
    EXPECT_THAT(added, ElementsAre(10));
    EXPECT_EQ(growth.SizeLevel(), 2);
    // The floater is gone from the Melon once that is eaten, though the Melon's own object lives
    // on for a while.
    EXPECT_FALSE(floater);

    apple.GetTransform().SetPosition({0.0f, -1.0f, 0.0f});
    tilted.GetTransform().SetPosition({3.0f, -1.5f, 0.0f});
    world->TickSystems();
    EXPECT_THAT(counter->EatenElementIds(), ElementsAre("Melon", "Apple", "Apple"));
    EXPECT_THAT(added, ElementsAre(10, 3, 3));

    EXPECT_TRUE(melon.GetSceneObject().IsActive()) << "It is still seen falling.";
    // The eaten Melon is switched off with a delay, at some point within these 70 steps.
    for (int i = 0; i < 70; ++i) {
        host.Step();
        world->TickSystems();
    }
    EXPECT_FALSE(melon.GetSceneObject().IsActive());
}

TEST_F(Collection, CreaturesAndCustomPointsCountWithTheNextTick)
{
    AddTemplate("Frog")->AddComponent<Frog>();
    Element& apple = world->CreateElement("Apple", {}, {});
    apple.useCustomSizePoints = true;
    apple.customSizePoints = 5;
    world->CollectElement(world->CreateElement("Frog", {}, {}));
    world->CollectElement(apple);
    EXPECT_EQ(growth.NormalizedProgressionTowardsNextLevel(), 0.0f);
    world->TickSystems();
    // 4 for the Frog and 5 for the Apple make 9 of 10. With the 3 points of its size, the Apple
    // would have brought it to 0.7.
    EXPECT_FLOAT_EQ(growth.NormalizedProgressionTowardsNextLevel(), 0.9f);
}

TEST_F(Collection, TellsOfBombs)
{
    AddTemplate("Bomb")->AddComponent<LoseLevelOnCollection>();
    auto& bombs = world->AddSystem(std::make_unique<BombCollectionHandlingSystem>(*world));
    int lost = 0;
    const auto collected = bombs.LoseLevelObjectCollected().Subscribe([&] { ++lost; });
    world->CollectElement(world->CreateElement("Apple", {}, {}));
    EXPECT_EQ(lost, 0);
    world->CollectElement(world->CreateElement("Bomb", {}, {}));
    EXPECT_EQ(lost, 1);
}

TEST_F(Collection, CountsForCompletionWhatCanFallOrCollectsItself)
{
    auto& completion = world->AddSystem(
        std::make_unique<::Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem>(*world));
    AddTemplate("Patch");
    AddTemplate("Frog")->AddComponent<Frog>();
    world->CreateElement("Patch", {}, {});
    // A Patch has neither a physical part nor collecting logic, so the total is still empty, and
    // an empty total has to give 0.
    EXPECT_EQ(completion.CompletionPercentage(), 0);
    Element& frog = world->CreateElement("Frog", {}, {});
    Element& apple = world->CreateElement("Apple", {}, {});
    world->CreateElement("Apple", {}, {});
    world->CollectElement(frog);
    EXPECT_EQ(completion.CompletionPercentage(), 33);
    // A removed element counts as done and stays in the total: 2 of 3 gives 66, cut down, where
    // dropping it would give 1 of 2 and thus 50.
    world->RemoveElement(apple);
    EXPECT_EQ(completion.CompletionPercentage(), 66);
}

namespace {

struct TestBoosters final : IBoosters {
    Engine::Event<IBooster&> raised;
    std::vector<std::string> ran;

    Engine::Event<IBooster&>& BoosterStarted() override { return raised; }
    Engine::Event<IBooster&>& BoosterFinished() override { return raised; }
    bool CanRunBooster(std::string_view, ILevelPlayServices&) const override { return true; }
    bool TryRunBooster(std::string_view id, const Ref<ILevelPlayServices>&) override
    {
        ran.emplace_back(id);
        return true;
    }
    IBooster& GetBooster(std::string_view) override { throw std::invalid_argument("none"); }
    std::vector<Ref<IBooster>> GetAllBoostersOfType(BoosterType) const override { return {}; }
    void StopAllBoosters() override { }
    void Pause() override { }
    void Resume() override { }
    bool IsPaused() const override { return false; }
};

struct TestServices final : EmptyLevelServices {
    TestBoosters boosters;

    IBoosters& Boosters() override { return boosters; }
};

} // namespace

TEST_F(Collection, ABoosterItemStartsItsBoosterAndGoesBackToThePool)
{
    const auto services = MakeRef<TestServices>();
    world->AddSystem(std::make_unique<BoosterCollectionHandlingSystem>(services, *world));
    AddTemplate("Star", true)->AddComponent<Client::Quarlow::BoosterItem>().id = "Magnet";
    Element& star = world->CreateElement("Star", {}, {});
    world->CollectElement(star);
    EXPECT_THAT(services->boosters.ran, ElementsAre("Magnet"));
    // The same address shows that the collected Star was kept and handed out again.
    EXPECT_EQ(&world->CreateElement("Star", {}, {}), &star);
}

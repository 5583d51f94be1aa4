/*
 * Checks the rules of the level's world and the services around it: how elements are created,
 * collected and pooled, how components and systems are looked up by type, how pauses add up, and
 * which template or creator wins when several fit. The World tests fill the database through
 * AddTemplate and then work on the BaseWorld; the others build the class they test directly.
 */
#include "level/world/LevelSystems.h"
#include "tests/level/world/WorldFixture.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "level/databases/QuarlowLevel.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "level/world/LevelTime.h"

using namespace KorvaneModules::Quarlow;
using Engine::MakeRef;
using Engine::Ref;
using Engine::SceneObject;
using Engine::TypeDescription;

namespace {

class IEdible {
public:
    virtual ~IEdible() = default;
};

// Shares IEdible with Smell, so that an element carrying both has two components for one
// interface.
class Taste final : public ::Code::Client::Quarlow::ElementComponent, public IEdible {
public:
    int initialized = 0;
    void Initialize() override { ++initialized; }
    static void Describe(TypeDescription<Taste>& type)
    {
        type.Is<::Code::Client::Quarlow::ElementComponent, IEdible>();
    }
};

class Smell final : public ::Code::Client::Quarlow::ElementComponent, public IEdible {
public:
    static void Describe(TypeDescription<Smell>& type)
    {
        type.Is<::Code::Client::Quarlow::ElementComponent, IEdible>();
    }
};

struct World : WorldFixture {
    World()
    {
        // The type registry outlives a fixture, and a new fixture is made for each test, so the
        // module may be added only the first time.
        if (!Engine::Types::Find(typeid(Taste)))
            Engine::Types::AddModule("com.vudaradidave.world-tests").Add<Taste, Smell>();
    }
};

} // namespace

TEST_F(World, ElementsAreKnownByIdUntilTheyAreCollected)
{
    AddTemplate("Apple");
    Element& apple = world->CreateElement("Apple", {1.0f, 0.0f, 2.0f}, {0.0f, 90.0f, 0.0f});
    EXPECT_EQ(apple.CleanName(), "Apple");
    EXPECT_EQ(apple.GetTransform().Position(), (Engine::Vector3{1.0f, 0.0f, 2.0f}));

    // Collected elements are still registered while the handlers run: the count is 1 inside the
    // event, and the list is empty once CollectElement has returned.
    size_t countInHandler = 0;
    const auto collected = world->ElementCollected().Subscribe(
        [&](Element& element) { countInHandler = world->Elements().ActiveElementsById().At(element.Id()).Count(); });
    world->CollectElement(apple);
    EXPECT_EQ(countInHandler, 1u);
    EXPECT_TRUE(world->Elements().IterateElements().empty());
    EXPECT_THROW(world->CreateElement("Pear", {}, {}), std::invalid_argument);
}

TEST_F(World, ComponentsAreFoundByClassAndInterfaceAndNoInterfaceTwice)
{
    const Ref<SceneObject> apple = AddTemplate("Apple");
    apple->AddComponent<Taste>();
    const IElement& element = world->CreateElement("Apple", {}, {});
    EXPECT_TRUE(element.HasElementComponent<Taste>());
    EXPECT_EQ(element.TryGetElementComponent<IEdible>(), element.TryGetElementComponent<Taste>());
    EXPECT_FALSE(element.TryGetElementComponent<Smell>());
    EXPECT_THROW(element.GetElementComponent<Smell>(), std::out_of_range);

    AddTemplate("Onion")->AddComponent<Taste>();
    // Puts the second IEdible on the Onion, which is the template added last.
    database->prefabs.back()->GetSceneObject().AddComponent<Smell>();
    // Caught by hand because the message is checked too; FAIL() covers the case that nothing is
    // thrown.
    try {
        world->CreateElement(database->prefabs.back(), {}, {});
        FAIL();
    } catch (const std::logic_error& error) {
        EXPECT_STREQ(
            error.what(), "Element QL__Onion(Clone) already have an interface of type IEdible on a ElementComponent");
    }
}

TEST_F(World, PooledElementsComeBackAsTheyWere)
{
    AddTemplate("Star", true);
    Element& star = world->CreateElement("Star", {1.0f, 0.0f, 0.0f}, {});
    world->CollectElement(star);
    // Collecting alone does not put the object back into the pool; the release is a step of its
    // own.
    world->WorldPool().Release(star.GetSceneObject());
    Element& again = world->CreateElement("Star", {2.0f, 0.0f, 0.0f}, {});
    EXPECT_EQ(&again, &star);
    EXPECT_TRUE(again.GetSceneObject().IsActiveInScene());
    EXPECT_EQ(again.GetTransform().Position().x, 2.0f);
    // The star is in use again at this point, so the pool has to supply another object.
    EXPECT_NE(&world->CreateElement("Star", {}, {}), &star);
}

TEST_F(World, KeepsOneSystemOfEachClassAndTicksInTheOrderOfAdding)
{
    // Local classes cannot reach the test's automatic variables, so the log is static. It is
    // cleared because it would survive into a repeated run.
    static std::string calls;
    calls.clear();
    struct First final : TickableWorldSystem {
        explicit First(std::string name)
            : name(std::move(name))
        {
        }
        void Tick() override { calls += name; }
        std::string name;
    };
    struct Second final : TickableWorldSystem {
        void Start() override { calls += "start"; }
        void Tick() override { calls += "b"; }
    };
    // Added through the base type on purpose: the world files a system under its actual class, so
    // GetSystem<Second> still finds it.
    world->AddSystem<WorldSystem>(std::make_unique<First>("a"));
    world->AddSystem<WorldSystem>(std::make_unique<Second>());
    EXPECT_NE(world->GetSystem<Second>(), nullptr);
    // A second system of the same class is not taken in; the caller gets the first one back.
    EXPECT_EQ(world->AddSystem(std::make_unique<First>("again")).name, "a");
    world->StartSystems();
    world->TickSystems();
    EXPECT_EQ(calls, "startab");
    // Lookup goes by the exact class, so a common base finds nothing although both systems derive
    // from it.
    EXPECT_EQ(world->GetSystem<TickableWorldSystem>(), nullptr);
}

TEST(LevelTime, RunsAgainOnlyWhenTheLastRequesterLetsGo)
{
    LevelTime time(false, 10.0f);
    int resumed = 0;
    const auto subscription = time.TimeWasResumed().Subscribe([&] { ++resumed; });
    // Requesters are told apart by address; the equal values do not matter.
    const int first = 0;
    const int second = 0;
    time.RequestPause(&first);
    // A repeated request does not count twice: a single resume releases the first requester, and
    // only the second still holds the clock.
    time.RequestPause(&first);
    time.RequestPause(&second);
    time.RequestResume(&first);
    time.Step(1.0f);
    EXPECT_EQ(time.TimeLeftInSeconds(), 10.0f);
    time.RequestResume(&second);
    EXPECT_EQ(resumed, 1);
    time.Step(10.5f);
    EXPECT_TRUE(time.IsOutOfTime());
    time.Add(60.0f);
    // The overrun is kept as a debt: 10 - 10.5 = -0.5, and 60 more give 59.5.
    EXPECT_FLOAT_EQ(time.TimeLeftInSeconds(), 59.5f);
}

TEST_F(World, OfTwoTemplatesWithOneIdTheFirstCounts)
{
    host.ExpectError("Duplicate prefab ID found: Apple");
    const Ref<SceneObject> first = AddTemplate("Apple");
    AddTemplate("Apple");
    EXPECT_EQ(&database->GetPrefab("Apple")->GetSceneObject(), first.Get());
    // Ids are compared with regard to case.
    EXPECT_FALSE(database->GetPrefab("apple"));
    // The duplicate is reported once, although two lookups were made.
    EXPECT_EQ(host.Count(Engine::LogKind::Error), 1u);
}

TEST_F(World, OnlyTemplatesFromBeforeTheFirstQuestionCountAlsoWhenThereWereNone)
{
    // The first lookup fixes the index, even an empty one, so the template added next remains
    // unknown.
    EXPECT_FALSE(database->GetPrefab("Apple"));
    AddTemplate("Apple");
    EXPECT_FALSE(database->GetPrefab("Apple"));
}

TEST(LevelPlayServicesFactory, AsksItsCreatorsInOrderUntilOneCan)
{
    using KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache;
    struct Creator final : ILevelPlayServicesCreator {
        Engine::Event<const Ref<ILevelPlayServices>&>& LevelPlayServicesCreated() override { return created; }
        bool CanCreate(const Ref<QuarlowLevel>&) override { return can; }
        Ref<ILevelPlayServices> Create(const Ref<QuarlowLevel>&, const std::string&,
            const Ref<IPersistentObjectPoolsCache>&, const Ref<IElementsDatabaseLoader>&) override
        {
            // Counts the calls and returns null, which the factory must accept as an answer
            // without turning to the next creator.
            ++made;
            return nullptr;
        }

        Engine::Event<const Ref<ILevelPlayServices>&> created;
        bool can = false;
        int made = 0;
    };
    LevelPlayServicesFactory factory(nullptr, nullptr);
    const std::vector creators = {MakeRef<Creator>(), MakeRef<Creator>(), MakeRef<Creator>()};
    for (const Ref<Creator>& creator : creators)
        factory.Register(creator);
    EXPECT_THROW(factory.Create(MakeRef<QuarlowLevel>(), "normal"), std::runtime_error);

    // Both the second and the third could create now; the one registered earlier must win and the
    // third must not be used.
    creators[1]->can = creators[2]->can = true;
    factory.Create(MakeRef<QuarlowLevel>(), "normal");
    EXPECT_EQ(creators[1]->made, 1);
    EXPECT_EQ(creators[0]->made + creators[2]->made, 0);
}

TEST(LevelSystems, KnowsEachSystemByTheOneTypeThatItWasAddedAs)
{
    KorvaneModules::Quarlow::LevelSystems systems;
    const auto first = Engine::MakeRef<KorvaneModules::Quarlow::Elements>();
    // Unlike BaseWorld, LevelSystems files a system under the type named in the call: this one is
    // found as IElements, but not as Elements, its actual class. Adding a second under the same
    // type throws.
    systems.AddSystem<KorvaneModules::Quarlow::IElements>(first);
    EXPECT_EQ(systems.GetSystem<KorvaneModules::Quarlow::IElements>().Get(), first.Get());
    EXPECT_THROW(systems.AddSystem<KorvaneModules::Quarlow::IElements>(first), std::logic_error);
    EXPECT_THROW(systems.GetSystem<KorvaneModules::Quarlow::Elements>(), std::out_of_range);
}

/*
 * Tests the dependency injection container: whom it chooses as provider, how bindings change that,
 * what it reports when it fails, and what it keeps. The classes up front are small actors that
 * describe their bases, constructor parameters and outputs, and the fixture registers them once
 * for the whole suite. A test hands some of them to a new container, binds before it resolves, and
 * then looks at the objects or the errors. Lamps are told apart by their watts: 1 is a candle, 60
 * a bulb that the container made, 40 the lamp of LampSystem. The candidate cache switch and
 * MeddlingSystem::resolver are static and outlive a test.
 */
#include "composition/DIContainer.h"
#include "composition/Errors.h"
#include "composition/Exceptions.h"
#include "composition/ISystemBuilder.h"
#include "composition/TypeEnumerators.h"
#include "composition/internal/Producers.h"
#include "composition/internal/RecursiveResolver.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "tests/composition/Composer.h"

#include <functional>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace KorvaneModules::DI;
using Engine::MakeRef;
using Engine::Ref;
using Engine::TypeDescription;
using KorvaneModules::Foundation::ISystem;
using KorvaneModules::Foundation::ISystemBuilder;
using KorvaneModules::SystemComposition::ISystemComposer;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

namespace Ns {
// No class here implements it, so whoever needs it runs into a missing candidate. It isn't
// registered either, which the last test relies on.
struct IBar {
    virtual ~IBar() = default;
    virtual int Answer() const = 0;
};
} // namespace Ns

class FooSystem final : public ISystem {
public:
    static void Describe(TypeDescription<FooSystem>& type) { type.Is<ISystem>(); }
};

// The parameter's name and the namespace of its type both show up in the message that the first
// test compares word for word.
class FooSystemBuilder final : public ISystemBuilder {
public:
    explicit FooSystemBuilder(const Ref<Ns::IBar>&) { }
    Ref<ISystem> Build() override { return MakeRef<FooSystem>(); }
    TypeId GetSystemType() const override { return typeid(FooSystem); }

    static void Describe(TypeDescription<FooSystemBuilder>& type) { type.Is<ISystemBuilder>().Built<Ns::IBar>("bar"); }
};

namespace {

struct ILamp {
    virtual ~ILamp() = default;
    virtual int Watts() const = 0;
};

// Describes no constructor parameters, so the container makes it with the default of 60 watts. Any
// other number shows a bulb that was made by hand.
class Bulb : public ILamp {
public:
    explicit Bulb(int watts = 60)
        : watts(watts)
    {
    }
    int Watts() const override { return watts; }
    static void Describe(TypeDescription<Bulb>& type) { type.Is<ILamp>(); }

private:
    int watts;
};

class Candle final : public ILamp {
public:
    int Watts() const override { return 1; }
    static void Describe(TypeDescription<Candle>& type) { type.Is<ILamp>(); }
};

/// Gives lamps in two ways, the accessor named first.
class LampSystem final : public ISystemComposer {
public:
    // A new bulb at each call, with 25 watts to tell it from the field's 40. The tests expect 40
    // from this system, so the field wins although the accessor is described first.
    Ref<ILamp> Spare() const { return MakeRef<Bulb>(25); }
    Ref<ILamp> lamp = MakeRef<Bulb>(40);

    static void Describe(TypeDescription<LampSystem>& type)
    {
        type.Is<ISystemComposer>().Built<>().Gives<&LampSystem::Spare>("Spare").Gives<&LampSystem::lamp>("lamp");
    }
};

/// Has its lamp only after it was built, which is too late.
class LateLampSystem final : public ISystemComposer {
public:
    // Null until a test fills it in.
    Ref<ILamp> lamp;

    static void Describe(TypeDescription<LateLampSystem>& type)
    {
        type.Is<ISystemComposer>().Built<>().Gives<&LateLampSystem::lamp>("lamp");
    }
};

/// Two rooms that want a lamp, one for the ceiling, one for the wall.
class Hall final : public Composer<Hall, ILamp> {
public:
    using Composer::Composer;
    // Hides the description in Composer, which would have named the parameter after its type. Only
    // by this name can a binding reach the hall and not the attic.
    static void Describe(TypeDescription<Hall>& type) { type.Is<ISystemComposer>().Built<ILamp>("ceiling"); }
};
class Attic final : public Composer<Attic, ILamp> {
public:
    using Composer::Composer;
    static void Describe(TypeDescription<Attic>& type) { type.Is<ISystemComposer>().Built<ILamp>("wall"); }
};

using Lamps = std::vector<Ref<ILamp>>;

class Shop final : public ISystemComposer {
public:
    // Takes the whole list as one service, so bindings for it speak of `Lamps` and not of `ILamp`.
    explicit Shop(Lamps lamps)
        : lamps(std::move(lamps))
    {
    }
    static void Describe(TypeDescription<Shop>& type) { type.Is<ISystemComposer>().Built<Lamps>("lamps"); }

    Lamps lamps;
};

class LampShop final : public ISystemComposer {
public:
    // A list of one, with 5 watts, so that a shop supplied from here is easy to recognise.
    Lamps lamps = {MakeRef<Bulb>(5)};
    static void Describe(TypeDescription<LampShop>& type)
    {
        type.Is<ISystemComposer>().Built<>().Gives<&LampShop::lamps>("lamps");
    }
};

// Wants both rooms, so resolving it alone builds the hall and the attic in one container.
class House final : public Composer<House, Hall, Attic> {
public:
    using Composer::Composer;
};

class Hen;
// Egg and Hen need each other, which no order of building can satisfy.
class Egg final : public ISystemComposer {
public:
    explicit Egg(const Ref<Hen>&) { }
    static void Describe(TypeDescription<Egg>& type);
};
class Hen final : public Composer<Hen, Egg> {
public:
    using Composer::Composer;
};
// Stands below Hen, because only here is Hen a complete type.
void Egg::Describe(TypeDescription<Egg>& type)
{
    type.Is<ISystemComposer>().Built<Hen>("hen");
}

/// Each needs the next; `Link<102>` needs nothing.
template <int Number> class Link final : public ISystemComposer {
public:
    explicit Link(const Ref<Link<Number + 1>>&) { }
    static void Describe(TypeDescription<Link>& type)
    {
        type.template Is<ISystemComposer>().template Built<Link<Number + 1>>("next");
    }
};
// Ends the chain. Without it each link would call for the template of the next one without end.
template <> class Link<102> final : public ISystemComposer {
public:
    static void Describe(TypeDescription<Link>& type) { type.Is<ISystemComposer>(); }
};

/// Uses its service at once, as most do.
class EagerSystem final : public ISystemComposer {
public:
    // A missing service is noticed right here: the call on the empty reference throws, and the
    // container reports that as an error of construction.
    explicit EagerSystem(const Ref<Ns::IBar>& bar)
        : answer(bar->Answer())
    {
    }
    static void Describe(TypeDescription<EagerSystem>& type) { type.Is<ISystemComposer>().Built<Ns::IBar>("bar"); }

    int answer;
};

class BrokenSystem final : public ISystemComposer {
public:
    BrokenSystem() { throw std::runtime_error("The fuse has blown"); }
    static void Describe(TypeDescription<BrokenSystem>& type) { type.Is<ISystemComposer>().Built<>(); }
};

// The order of the needs matters, since the test of collected errors expects them in just this
// order.
class Town final : public Composer<Town, Ns::IBar, Hall, EagerSystem, BrokenSystem> {
public:
    using Composer::Composer;
};
// Asks for BrokenSystem a second time, after Town has already met its failure.
class Neighbour final : public Composer<Neighbour, BrokenSystem> {
public:
    using Composer::Composer;
};

/// Its system has no name of its own, so that only the builder can tell it.
class NestSystemBuilder final : public ISystemBuilder {
public:
    class System final : public ISystem {
    public:
        // Gives a candle, so 1 watt shows that the lamp came from this system and not from the
        // bulb its builder takes.
        Ref<ILamp> Lamp() const { return MakeRef<Candle>(); }
        static void Describe(TypeDescription<System>& type) { type.Is<ISystem>().Gives<&System::Lamp>("Lamp"); }
    };

    explicit NestSystemBuilder(const Ref<Bulb>&) { }
    Ref<ISystem> Build() override { return MakeRef<System>(); }
    TypeId GetSystemType() const override { return typeid(System); }
    static void Describe(TypeDescription<NestSystemBuilder>& type) { type.Is<ISystemBuilder>().Built<Bulb>("bulb"); }
};

// Doesn't derive from ISystemBuilder: what makes it a builder is a static function that returns a
// system. `Other` is described first, so taking simply the first function would fail.
class StaticSystemBuilder final {
public:
    static int Other() { return 0; }
    static Ref<LampSystem> Build(const Ref<Bulb>& bulb)
    {
        const Ref<LampSystem> system = MakeRef<LampSystem>();
        // Replaces the lamp of 40 watts by the bulb that was passed in, so the tests can see that
        // the parameter arrived.
        system->lamp = bulb;
        return system;
    }
    static void Describe(TypeDescription<StaticSystemBuilder>& type)
    {
        type.Static().Function<&StaticSystemBuilder::Other>("Other").Function<&StaticSystemBuilder::Build>(
            "Build", "bulb");
    }
};

/// Has a static function, but none that gives a system.
struct IdleSystemBuilder {
    void Wait() { }
    static void Rest() { }
    static void Describe(TypeDescription<IdleSystemBuilder>& type)
    {
        type.Function<&IdleSystemBuilder::Wait>("Wait").Function<&IdleSystemBuilder::Rest>("Rest");
    }
};

// Changes nothing about a bulb; it is there to compete with its own base.
struct Spotlight final : Bulb {
    static void Describe(TypeDescription<Spotlight>& type) { type.Is<Bulb>(); }
};

// Both the int and the float form are registered, yet the test gives the container only the int
// one and asks for the other.
template <class T> struct IBox {
    virtual ~IBox() = default;
    virtual T Content() const = 0;
    static void Describe(TypeDescription<IBox>&) { }
};
template <class T> class Box final : public IBox<T> {
public:
    T Content() const override { return T(); }
    static void Describe(TypeDescription<Box>& type) { type.template Is<IBox<T>>(); }
};

/// Asks the container from inside a constructor.
class MeddlingSystem final : public ISystemComposer {
public:
    MeddlingSystem() { resolver->Resolve<Candle>(); }
    static void Describe(TypeDescription<MeddlingSystem>& type) { type.Is<ISystemComposer>().Built<>(); }

    // Static, since the container builds the class without arguments. A test has to set it before
    // it resolves, because the constructor uses it at once.
    static inline IDIResolver* resolver = nullptr;
};

// The sequence counts from 0, so 102 numbers register Link<1> to Link<102>.
template <int... Numbers> void AddChain(Engine::TypeModule& module, std::integer_sequence<int, Numbers...>)
{
    module.Add<Link<Numbers + 1>...>();
}

template <int... Numbers> std::vector<TypeId> Chain(std::integer_sequence<int, Numbers...>)
{
    return {typeid(Link<Numbers + 1>)...};
}

class Container : public testing::Test {
protected:
    // Runs once before the first test of the suite, so the types are registered a single time
    // however many containers are made.
    static void SetUpTestSuite()
    {
        Engine::TypeModule& module = Types::AddModule("com.vudaradidave.container.tests");
        module.Add<FooSystem, FooSystemBuilder, Bulb, Candle, LampSystem, LateLampSystem, Hall, Attic, Shop, LampShop,
            House, Egg, Hen, EagerSystem, BrokenSystem, Town, Neighbour, NestSystemBuilder::System, NestSystemBuilder,
            StaticSystemBuilder, IBox<int>, IBox<float>, Box<int>, Box<float>, MeddlingSystem, IdleSystemBuilder,
            Spotlight>();
        AddChain(module, std::make_integer_sequence<int, 102>());
    }

    /// What `resolve` throws at its end, each error with its kind and the first line of its message.
    static std::vector<std::string> ErrorsOf(const std::function<void()>& resolve)
    {
        // Stays empty when nothing is thrown. Only a ResolveException is turned into a list; any
        // other exception goes on to the test and fails it.
        std::vector<std::string> errors;
        try {
            resolve();
        } catch (const ResolveException& exception) {
            for (const Ref<const Error>& error : exception.Errors()) {
                const Error& one = *error;
                // For a message of one line, find returns npos and substr keeps the whole text.
                errors.push_back(
                    SimpleTypeName(typeid(one)) + ": " + one.Message().substr(0, one.Message().find('\n')));
            }
        }
        return errors;
    }
    template <class T> static std::vector<std::string> ErrorsOfResolving(DIContainer& container)
    {
        return ErrorsOf([&container] { container.Resolver().Resolve<T>(); });
    }
};

} // namespace

TEST_F(Container, PrintsWhatIsMissingAndWhoWantsIt)
{
    DIContainer container({typeid(FooSystemBuilder)});
    try {
        container.Resolver().Resolve<FooSystemBuilder>();
        FAIL() << "Nothing was thrown";
    } catch (const ResolveException& error) {
        // The first line uses the short name IBar, the stack the full Ns.IBar with the parameter
        // it was meant for.
        EXPECT_STREQ(error.what(),
            "1 Error in resolver:\n"
            "MissingCandidatesError: No candidates for IBar\n"
            "--Resolve Stack--:\n"
            "FooSystemBuilder [Ns.IBar bar] <-- <unresolved>\n"
            "Resolving FooSystemBuilder\n"
            "\n");
    }
}

TEST_F(Container, WithoutCachedCandidatesDerivedClassesCompeteToo)
{
    // Both classes could serve as a Bulb, but with the cache a request for Bulb finds just the
    // class itself.
    DIContainer cached({typeid(Bulb), typeid(Spotlight)});
    EXPECT_THAT(ErrorsOfResolving<Bulb>(cached), testing::IsEmpty());

    // The switch belongs to all containers and is set before the next one is made, which then
    // finds Spotlight as well.
    Producers::SetUseCachedCandidates(false);
    DIContainer searching({typeid(Bulb), typeid(Spotlight)});
    EXPECT_THAT(ErrorsOfResolving<Bulb>(searching), ElementsAre(StartsWith("AmbiguityError")));
    // Set back for the tests that follow. The check above is an EXPECT, which doesn't return on
    // failure, so this line is still reached.
    Producers::SetUseCachedCandidates(true);
}

TEST_F(Container, RefusesAStaticBuilderThatBuildsNothing)
{
    // Already the constructor throws, before anything is resolved.
    EXPECT_THROW(DIContainer({typeid(IdleSystemBuilder)}), ReflectionGatheringException);
}

TEST_F(Container, AMatchTellsWhichBindingLedToIt)
{
    DIContainer container({typeid(Hall), typeid(Bulb), typeid(Candle)});
    container.Configuration().For<Hall>().WhenInjecting<ILamp>("ceiling").Use<Candle>();
    std::vector<Binding<TypeSpecification>> bindings;
    // The subscription has to be held in a variable for as long as the steps are to be heard.
    // Steps that no binding led to, such as the one for Hall itself, are passed over.
    const auto watching = container.GetRecursiveResolver().PostResolveStep.Subscribe([&](const Ref<ResolveStep>& step) {
        if (step->Match->Configuration)
            bindings.push_back(*step->Match->Configuration);
    });
    container.Resolver().Resolve<Hall>();

    // ASSERT and not EXPECT, as the lines below read the first element.
    ASSERT_EQ(bindings.size(), 1u);
    EXPECT_EQ(bindings[0].forTarget.Label, "ceiling");
    EXPECT_EQ(bindings[0].forType, TypeId(typeid(Hall)));
}

TEST_F(Container, NamesTheChainOfACycle)
{
    DIContainer container({typeid(Hen), typeid(Egg)});
    try {
        container.Resolver().Resolve<Hen>();
        FAIL() << "Nothing was thrown";
    } catch (const CyclicDependencyException& error) {
        // The chain starts and ends with the type that was asked for, while the stack begins with
        // Egg, whose need closed the circle.
        EXPECT_THAT(error.what(), StartsWith("Hen --> Egg --> Hen\n--Resolve Stack--:\nEgg ["));
    }
}

TEST_F(Container, BuildsAChainOf101ButNotOf102)
{
    const std::vector<TypeId> types = Chain(std::make_integer_sequence<int, 102>());
    // Link<2> to Link<102> are 101 objects with 100 steps between them, which is just allowed.
    EXPECT_TRUE(DIContainer(types).Resolver().Resolve<Link<2>>());
    try {
        // One link more makes 101 steps. This ends in an overflow_error and not in a
        // ResolveException.
        DIContainer(types).Resolver().Resolve<Link<1>>();
        FAIL() << "Nothing was thrown";
    } catch (const std::overflow_error& error) {
        EXPECT_STREQ(error.what(), "Dependency depth exceeded 100. Suspicious behavior.");
    }
}

TEST_F(Container, CollectsEveryErrorInTheOrderMetAndNeverCrashes)
{
    DIContainer container({typeid(Town), typeid(Hall), typeid(Candle), typeid(Bulb), typeid(EagerSystem),
        typeid(BrokenSystem), typeid(Neighbour)});
    IDIResolver& resolver = container.Resolver();
    // In a batch, errors are gathered instead of thrown, so both calls below return and everything
    // comes out at the end.
    resolver.BeginResolveBatch();
    EXPECT_TRUE(resolver.Resolve<Town>()) << "It doesn't use what is missing";
    // The neighbour itself is built, with an empty reference in place of the system that failed.
    EXPECT_FALSE(resolver.Resolve<Neighbour>()->Got<BrokenSystem>());

    // In the order of Town's needs: its own IBar is missing, Hall can't choose between Candle and
    // Bulb, EagerSystem lacks its IBar and then fails over it in its constructor, and BrokenSystem
    // throws. Neighbour adds no sixth error, since the failure of BrokenSystem was already
    // reported.
    const auto expected = ElementsAre("MissingCandidatesError: No candidates for IBar",
        "AmbiguityError: Multiple providers of ILamp wanted by Hall: Possible candidates are:",
        "MissingCandidatesError: No candidates for IBar", "ConstructionError: Caught exception in EagerSystem :",
        "ConstructionError: Caught exception in BrokenSystem :");
    EXPECT_THAT(ErrorsOf([&] { resolver.EndResolveBatch(); }), expected);
    EXPECT_THAT(ErrorsOf([&] { resolver.EndResolveBatch(); }), expected) << "A batch that failed stays open";
    EXPECT_THROW(resolver.BeginResolveBatch(), std::logic_error);
}

TEST_F(Container, ChecksItsReferencesAndCollectsWhatConstructorsThrow)
{
    // Each type gets its own container and is resolved outside a batch, where the call itself
    // throws. The first text shows how a standard exception is quoted, the second what an empty
    // reference says.
    for (const auto& [type, text] : std::initializer_list<std::pair<TypeId, std::string>>{
             {typeid(BrokenSystem), "Caught exception in BrokenSystem :\n std.runtime_error: The fuse has blown\n"},
             {typeid(EagerSystem), "Engine.NoneError: There is no object of type Ns.IBar"}}) {
        try {
            DIContainer({type}).Resolver().Resolve(type);
            FAIL() << "Nothing was thrown";
        } catch (const ResolveException& error) {
            EXPECT_THAT(error.what(), HasSubstr(text));
        }
    }
}

TEST_F(Container, RefusesBatchesWithinBatches)
{
    DIContainer container({typeid(Candle)});
    // Ending is refused as well when no batch is open.
    EXPECT_THROW(container.Resolver().EndResolveBatch(), std::logic_error);
    container.Resolver().BeginResolveBatch();
    EXPECT_THROW(container.Resolver().BeginResolveBatch(), std::logic_error);
    // An empty batch ends without an exception, and only then may the next one begin.
    container.Resolver().EndResolveBatch();
    container.Resolver().BeginResolveBatch();
}

TEST_F(Container, BuildsEachSystemOnce)
{
    DIContainer container({typeid(House), typeid(Hall), typeid(Attic), typeid(LampSystem)});
    const Ref<House> house = container.Resolver().Resolve<House>();
    EXPECT_EQ(container.Resolver().Resolve<House>(), house);
    // Hall and Attic share one lamp because both get it from the same LampSystem.
    EXPECT_EQ(house->Got<Hall>()->Got<ILamp>(), house->Got<Attic>()->Got<ILamp>());
    // The house, two rooms and the lamp system. The lamp is an output of a system and isn't
    // counted.
    EXPECT_EQ(container.InstanceLocator()->Count(), 4u);
}

TEST_F(Container, PrefersTheMostPreciseBinding)
{
    const auto lamp = [](int watts) { return MakeRef<Bulb>(watts); };
    const struct {
        const char* rule;
        std::function<void(IDIConfiguration&)> bind;
        int wattsInHall; // 0: no lamp
        int wattsInAttic;
    } cases[] = {
        {"without a binding, the system that offers one", [](IDIConfiguration&) {}, 40, 40},
        {"a binding for one consumer beats the one for all",
            [&](IDIConfiguration& configuration) {
                // Hall matches both bindings and takes its own 20; Attic matches only the general
                // one and gets 10.
                configuration.ForAll().WhenInjecting<ILamp>().UseObject(lamp(10));
                configuration.For<Hall>().WhenInjecting<ILamp>().UseObject(lamp(20));
            },
            20, 10},
        {"a parameter's name beats its type",
            [&](IDIConfiguration& configuration) {
                // Only Hall has a parameter called "ceiling". The name wins although the binding
                // by type is made after it.
                configuration.ForAll().WhenInjecting<ILamp>("ceiling").UseObject(lamp(20));
                configuration.ForAll().WhenInjecting<ILamp>().UseObject(lamp(10));
            },
            20, 10},
        {"an object for all beats a consumer's own substitute type",
            [&](IDIConfiguration& configuration) {
                // Here the kind of binding counts for more than whom it is for: Hall gets the
                // general object of 10 watts, not its own candle.
                configuration.For<Hall>().WhenInjecting<ILamp>().Use<Candle>();
                configuration.ForAll().WhenInjecting<ILamp>().UseObject(lamp(10));
            },
            10, 10},
        {"a substitute under the name hides the object for the type",
            [&](IDIConfiguration& configuration) {
                // The counterpart to the case before: once the name matches, the object bound to
                // the type is no longer looked at. Attic has no binding and keeps the 40 of the
                // system.
                configuration.For<Hall>().WhenInjecting<ILamp>("ceiling").Use<Candle>();
                configuration.For<Hall>().WhenInjecting<ILamp>().UseObject(lamp(20));
            },
            1, 40},
        {"the last binding replaces the others",
            [&](IDIConfiguration& configuration) {
                // Both have the same consumer and the same target, so the candle takes the place
                // of the object. An object beats a substitute only when the two bindings stand
                // side by side.
                configuration.ForAll().WhenInjecting<ILamp>().UseObject(lamp(10));
                configuration.ForAll().WhenInjecting<ILamp>().Use<Candle>();
            },
            1, 1},
        {"none can be bound on purpose",
            [&](IDIConfiguration& configuration) {
                // A bound null is an answer, not a gap: Hall is built without a lamp and no error
                // is thrown.
                configuration.For<Hall>().WhenInjecting<ILamp>().UseObject(nullptr);
            },
            0, 40},
        {"a related type is another type",
            [&](IDIConfiguration& configuration) { configuration.ForAll().WhenInjecting<Bulb>().UseObject(lamp(10)); },
            40, 40},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.rule);
        // A new container for each case, so no binding reaches the next one. Candle is listed so
        // that it can be a substitute; without a binding the composer goes before it.
        DIContainer container({typeid(House), typeid(Hall), typeid(Attic), typeid(LampSystem), typeid(Candle)});
        one.bind(container.Configuration());
        const Ref<House> house = container.Resolver().Resolve<House>();
        const auto watts = [](const Ref<ILamp>& lamp) { return lamp ? lamp->Watts() : 0; };
        EXPECT_EQ(watts(house->Got<Hall>()->Got<ILamp>()), one.wattsInHall);
        EXPECT_EQ(watts(house->Got<Attic>()->Got<ILamp>()), one.wattsInAttic);
    }
}

TEST_F(Container, PrefersAnObjectToAListAndAListToASubstituteType)
{
    const auto resolve = [](const std::function<void(IDIConfiguration&)>& bind) {
        DIContainer container({typeid(Shop), typeid(LampShop), typeid(Bulb), typeid(Candle)});
        bind(container.Configuration());
        std::vector<int> watts;
        // The shop's list is read in its own order, which the expectations below rely on.
        for (const Ref<ILamp>& lamp : container.Resolver().Resolve<Shop>()->lamps)
            watts.push_back(lamp->Watts());
        return watts;
    };
    const auto substitute = [](IDIConfiguration& configuration) {
        configuration.For<Shop>().WhenInjecting<Lamps>().Use<LampShop>();
    };
    const auto list = [](IDIConfiguration& configuration) {
        configuration.ForAll().WhenInjecting<Lamps>().UseInstancesOfTypes({typeid(Candle), typeid(Bulb)});
    };
    // With the substitute alone, the list comes from LampShop, whose one bulb has 5 watts.
    EXPECT_THAT(resolve(substitute), ElementsAre(5));
    EXPECT_THAT(resolve([&](IDIConfiguration& configuration) {
        // The substitute is for Shop itself and the list for all, yet the list wins. Its lamps
        // come in the order of the types as bound, so the candle's 1 stands before the bulb's 60.
        substitute(configuration);
        list(configuration);
    }),
        ElementsAre(1, 60));
    EXPECT_THAT(resolve([&](IDIConfiguration& configuration) {
        configuration.For<Shop>().WhenInjecting<Lamps>().UseInstancesOfTypes({typeid(Candle)});
        // Two references to one bulb. This object for all wins over the shop's own list of types,
        // which would have given a single 1.
        configuration.ForAll().WhenInjecting<Lamps>().UseObject(MakeRef<Lamps>(2, MakeRef<Bulb>(7)));
    }),
        ElementsAre(7, 7));
}

TEST_F(Container, LeavesAGapInAListForWhatIsMissing)
{
    DIContainer container({typeid(Shop), typeid(Candle)});
    const auto shops = container.Configuration().ForAll().WhenInjecting<Lamps>();
    // Bulb is asked for but isn't among the container's types.
    shops.UseInstancesOfTypes({typeid(Bulb), typeid(Candle)});
    EXPECT_THAT(ErrorsOfResolving<Shop>(container), ElementsAre("MissingCandidatesError: No candidates for Bulb"));
    // The shop was built although resolving it threw, and it can still be fetched.
    const Ref<Shop> shop = container.InstanceLocator()->Get<Shop>();
    // The gap keeps its place, so the candle stays at index 1 as in the binding.
    EXPECT_FALSE(shop->lamps.at(0));
    EXPECT_EQ(shop->lamps.at(1)->Watts(), 1);

    // A list of types makes sense only where a list is injected, so this is refused already when
    // it is bound.
    EXPECT_THROW(container.Configuration().ForAll().WhenInjecting<ILamp>().UseInstancesOfTypes({typeid(Candle)}),
        std::invalid_argument);
}

TEST_F(Container, ChoosesAmongThoseWhoOfferTheSame)
{
    // The watts tell who was chosen. With the nested builder, 1 can only be the candle of its
    // system, since the bulb has 60. Listing one type twice is as ambiguous as listing two that
    // offer the same.
    const struct {
        const char* rule;
        std::vector<TypeId> types;
        int watts; // 0: ambiguous
    } cases[] = {
        {"the composer before classes", {typeid(Candle), typeid(Bulb), typeid(LampSystem)}, 40},
        {"the only class", {typeid(Candle)}, 1},
        {"not between classes", {typeid(Candle), typeid(Bulb)}, 0},
        {"not between composers", {typeid(LampSystem), typeid(LateLampSystem)}, 0},
        {"not between a type and itself", {typeid(LampSystem), typeid(LampSystem)}, 0},
        {"a builder that tells its system itself", {typeid(Bulb), typeid(NestSystemBuilder)}, 1},
        {"a static builder", {typeid(Bulb), typeid(StaticSystemBuilder)}, 60},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.rule);
        DIContainer container(one.types);
        // Nobody in particular wants this lamp, hence the empty place after "wanted by" in the
        // message.
        if (one.watts == 0)
            EXPECT_THAT(ErrorsOfResolving<ILamp>(container),
                ElementsAre("AmbiguityError: Multiple providers of ILamp wanted by : Possible candidates are:"));
        else
            EXPECT_EQ(container.Resolver().Resolve<ILamp>()->Watts(), one.watts);
    }
}

TEST_F(Container, ReportsWhatASystemShouldOfferButHasNot)
{
    DIContainer container({typeid(Hall), typeid(LateLampSystem)});
    EXPECT_THAT(ErrorsOfResolving<Hall>(container),
        ElementsAre("ProductHavingNullError: LateLampSystem is returning NULL when asked for ILamp. Check that it is "
                    "initialized when constructed or built."));

    // The system is still in the container although its output was refused. Filling the lamp in
    // now comes too late for a request by interface.
    container.InstanceLocator()->Get<LateLampSystem>()->lamp = MakeRef<Bulb>();
    EXPECT_THROW(container.InstanceLocator()->Get<ILamp>(), std::runtime_error) << "Outputs are read once";
}

TEST_F(Container, MakesTheFormOfAGenericClassThatIsAskedFor)
{
    DIContainer container({typeid(Box<int>)});
    const Ref<IBox<float>> box = container.Resolver().Resolve<IBox<float>>();
    EXPECT_TRUE(box);
    // Asking by class gives the same object as asking by interface, so the form that was made is
    // also remembered.
    EXPECT_EQ(container.Resolver().Resolve<Box<float>>(), box);
}

TEST_F(Container, BuildsWhoeverTakesAServiceAsSoonAsItIsThere)
{
    DIContainer container({typeid(LampSystem), typeid(Hall), typeid(Attic), typeid(Shop)});
    // Without this rule, the next line would build the LampSystem and nothing else.
    container.Configuration().ResolveDependantSystemsWhenResolving<ILamp>();
    container.Resolver().Resolve<LampSystem>();
    EXPECT_TRUE(container.InstanceLocator()->Get<Hall>());
    EXPECT_TRUE(container.InstanceLocator()->Get<Attic>());
    // The lamp system and the two rooms. Shop takes a list of lamps, not a lamp, and so isn't
    // built.
    EXPECT_EQ(container.InstanceLocator()->Count(), 3u);
}

TEST_F(Container, AppliesAConsumersBindingsToRequestsInItsName)
{
    DIContainer container({typeid(Hall), typeid(Candle)});
    container.Configuration().For<Hall>().WhenInjecting<ILamp>().UseObject(MakeRef<Bulb>(20));
    // Without a consumer's name the candle would be the only candidate, with 1 watt. In the name
    // of Hall its binding applies and gives 20.
    EXPECT_EQ(container.Resolver().ResolveIntoDependantType(typeid(ILamp), typeid(Hall)).As<ILamp>()->Watts(), 20);
    // Attic is registered but wasn't given to this container, so nothing can be asked in its name.
    EXPECT_THROW(container.Resolver().ResolveIntoDependantType(typeid(ILamp), typeid(Attic)), std::out_of_range);
}

TEST_F(Container, FindsWhatWasBuiltFirstButNothingThatWasBound)
{
    DIContainer container({typeid(LampSystem), typeid(Candle), typeid(Hall)});
    const Ref<IDIInstanceLocator> locator = container.InstanceLocator();
    container.Configuration().ForAll().WhenInjecting<IDIInstanceLocator>().UseObject(locator);
    EXPECT_EQ(locator->Count(), 0u);
    // The order decides the result: the candle is built first, and only then does Hall bring in
    // the LampSystem with its lamp of 40 watts. Both are an ILamp, and the locator returns the
    // candle.
    container.Resolver().Resolve<Candle>();
    container.Resolver().Resolve<Hall>();
    EXPECT_EQ(locator->Get<ILamp>()->Watts(), 1);
    try {
        // The locator was bound as an object and not built, so it doesn't find itself.
        locator->Get<IDIInstanceLocator>();
        FAIL() << "Nothing was thrown";
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "No instance in DI cache for type KorvaneModules.DI.IDIInstanceLocator");
    }
}

TEST_F(Container, ReportsAConstructorThatAsksTheResolver)
{
    DIContainer container({typeid(MeddlingSystem), typeid(Candle)});
    MeddlingSystem::resolver = &container.Resolver();
    try {
        container.Resolver().Resolve<MeddlingSystem>();
        FAIL() << "Nothing was thrown";
    } catch (const ResolveException& error) {
        // Candle is in the container, so the call isn't refused for want of a candidate. Asking
        // while a constructor runs counts as a cycle, and that exception is then reported like any
        // other from a constructor.
        EXPECT_THAT(error.what(),
            HasSubstr("Caught exception in MeddlingSystem :\n KorvaneModules.DI.CyclicDependencyException"));
    }
}

TEST_F(Container, ServesTheGameAndItsPackagesButNotTheEngine)
{
    const std::vector<TypeId> types = DefaultKorvaneTypeEnumerator().Enumerate();
    // Hall stands for the types that the fixture registered, so a newly added module is found
    // without being named here.
    EXPECT_THAT(types, testing::Contains(TypeId(typeid(Hall))));
    for (const TypeId type : types)
        EXPECT_NE(Types::Find(type)->nameSpace, "Engine");
    EXPECT_THROW(DIContainer({typeid(Ns::IBar)}), std::invalid_argument) << "Not registered";
}

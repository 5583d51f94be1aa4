/*
 * Boots small sets of builders and composers and checks which object reaches which constructor, in
 * what order, and what is said when the boot cannot go on. The main chain runs from Seed through
 * FieldSystemBuilder, whose system gives Grain, to Mill, which gives Flour. Pump stands beside it
 * and takes numbers and an IPower, to try out configured values and the choice among
 * implementations. Types are registered with the engine before their ids are listed as composers,
 * and each test then boots a bootstrapper created for it.
 */
#include "composition/ISystemBuilder.h"
#include "composition/ISystemComposer.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/bootstrapping/AutomaticBootstrapperFactory.h"
#include "runtime/bootstrapping/BootstrapException.h"
#include "runtime/constants/ConstantsProvider.h"

#include <gmock/gmock.h>

namespace Farm {

using namespace KorvaneModules;
using namespace KorvaneModules::Bootstrapping;
using Engine::AnyRef;
using Engine::TypeId;
using Engine::TypeInfo;
using SystemComposition::ISystemComposer;
using testing::ElementsAre;
using testing::ThrowsMessage;

struct Seed { };
struct Grain { };
struct Flour { };

struct IPower {
    virtual ~IPower() = default;
    virtual std::string Name() const = 0;
};
struct Wind final : IPower {
    std::string Name() const override { return "wind"; }
    static void Describe(TypeDescription<Wind>& type) { type.Is<IPower>(); }
};
struct Water final : IPower {
    std::string Name() const override { return "water"; }
    static void Describe(TypeDescription<Water>& type) { type.Is<IPower>(); }
};

struct FieldSystem final : Foundation::ISystem {
    Ref<Grain> grain = MakeRef<Grain>();
    static void Describe(TypeDescription<FieldSystem>& type) { type.Is<ISystem>().Gives<&FieldSystem::grain>("grain"); }
};
struct FieldSystemBuilder final : Foundation::ISystemBuilder {
    // Runs inside Boot, so a null seed fails the test that is booting.
    explicit FieldSystemBuilder(const Ref<Seed>& seed) { EXPECT_TRUE(seed); }
    Ref<Foundation::ISystem> Build() override { return MakeRef<FieldSystem>(); }
    TypeId GetSystemType() const override { return typeid(FieldSystem); }
    static void Describe(TypeDescription<FieldSystemBuilder>& type) { type.Is<ISystemBuilder>().Built<Seed>("seed"); }
};

struct Mill final : ISystemComposer {
    Ref<Flour> flour = MakeRef<Flour>();
    // The grain stays unused: asking for it is enough to make Mill wait for FieldSystemBuilder.
    explicit Mill(const Ref<Grain>&) { }
    static void Describe(TypeDescription<Mill>& type)
    {
        type.Is<ISystemComposer>().Built<Grain>("grain").Gives<&Mill::flour>("flour");
    }
};

/// Gives a text that tells what it got.
struct Pump final : ISystemComposer {
    std::string plate;
    // The numbers stand on both sides of power, so the text shows which value reached which
    // parameter: 3, Wind and 8 give "3 to 8 by wind". power must not be null.
    Pump(int32_t from, const Ref<IPower>& power, int32_t to)
        : plate(std::to_string(from) + " to " + std::to_string(to) + " by " + power->Name())
    {
    }
    static void Describe(TypeDescription<Pump>& type)
    {
        // Types and names follow the order of the constructor's parameters, with int32_t listed
        // twice because it is taken twice.
        type.Is<ISystemComposer>().Built<int32_t, IPower, int32_t>("from", "power", "to").Gives<&Pump::plate>("plate");
    }
};

struct Ruin final : ISystemComposer {
    explicit Ruin(int) { }
    // Leaves out Built, so the engine knows of no constructor although C++ has one; booting a Ruin
    // fails for that reason.
    static void Describe(TypeDescription<Ruin>& type) { type.Is<ISystemComposer>(); }
};

template <size_t N> struct Token { };

AnyRef SomeObjectOf(TypeId type)
{
    // The reference owns an int but is labelled with the given type. Nothing may read it as that
    // type; the chain test only asks whether the label is present.
    return {std::make_shared<int>(), type};
}

// Keeps the address of taken, which must therefore outlive info. make and give are plain function
// pointers, so the lambdas passed for them can capture nothing.
void DescribeLink(TypeInfo& info, const Engine::ValueType& taken, AnyRef (*make)(std::span<const AnyRef>), TypeId given,
    AnyRef (*give)(void*))
{
    info.bases.push_back({typeid(ISystemComposer), [](void* object) { return object; }, true});
    info.constructor = TypeInfo::Constructor{{{"taken", &taken}}, make};
    info.outputs.push_back({"given", given, give, true});
}

/// Takes token N and gives the next. Described by hand: two hundred real composers are too slow to compile.
template <size_t N> struct Link {
    // No Link ever exists; the constructor lambda below returns an int labelled as one.
    Link() = delete;
    static void Describe(TypeDescription<Link>&) { }
    template <class> static void DescribeClass(TypeInfo& info)
    {
        // Static because DescribeLink stores its address; an ordinary local would be gone when the
        // boot looks at the parameter.
        static const Engine::ValueType taken{typeid(Token<N>), Engine::ValueKind::Record, typeid(Token<N>)};
        // Link means the instance at hand: Link<4> takes Token<4>, is labelled Link<4> and gives
        // Token<5>.
        DescribeLink(
            info, taken, [](std::span<const AnyRef>) { return SomeObjectOf(typeid(Link)); }, typeid(Token<N + 1>),
            [](void*) { return SomeObjectOf(typeid(Token<N + 1>)); });
    }
};

class Bootstrapper : public testing::Test {
protected:
    static void SetUpTestSuite()
    {
        Engine::Types::AddModule("com.vudaradidave.farm.tests")
            .Add<Wind, Water, FieldSystem, FieldSystemBuilder, Mill, Pump, Ruin>();
    }
    // Passes all ids in one call and in the order written, which some tests depend on.
    template <class... Composers> void List() { objects.composerRepository->AddComposerTypes({typeid(Composers)...}); }
    auto ForPump() { return objects.injectionConfiguration->ForComposer<Pump>(); }
    std::string BootForPlate() { return *bootstrapper.Boot().At(typeid(std::string)).As<std::string>(); }
    // Returns the message of whatever standard exception Boot throws, or an empty text if the boot
    // succeeds. The exception's type is not checked.
    std::string Complaint()
    {
        try {
            bootstrapper.Boot();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    }

    // Must be declared before bootstrapper, which is bound to an object reached through it.
    const BootstrapperObjects objects = AutomaticBootstrapperFactory::Create();
    Foundation::IAutomaticBootstrapper& bootstrapper = *objects.automaticBootstrapper;
};

TEST_F(Bootstrapper, BeginsWithTheConstantsAlone)
{
    const auto& results = bootstrapper.Boot([](float) { ADD_FAILURE(); });
    EXPECT_EQ(results.Count(), 1u);
    // The result is filed under the concrete class, yet can be read through its interface.
    const AnyRef constants = results.At(typeid(Foundation::ConstantsProvider));
    EXPECT_EQ(constants.As<Foundation::IConstantsProvider>()->GetConstantValue("GAME_ID"), "quar-low");
}

TEST_F(Bootstrapper, BuildsEachAsSoonAsItCanAndKeepsOnlyWhatItGives)
{
    // Mill comes first although it needs Grain, so the order checked below can only come from what
    // was available.
    List<Mill, FieldSystemBuilder>();
    bootstrapper.AddBuildResult(MakeRef<Seed>());
    std::vector<float> progress;
    const auto& results = bootstrapper.Boot([&](float share) { progress.push_back(share); });

    // Three attempts for two composers: Mill lacks Grain at 0 of 2 built, FieldSystemBuilder is
    // tried at 0 of 2, and Mill again at 1 of 2. No closing 1.0 is reported.
    EXPECT_THAT(progress, ElementsAre(0.0f, 0.0f, 0.5f));
    EXPECT_THAT(
        bootstrapper.GetOrderAfterBuild(), ElementsAre(TypeId(typeid(FieldSystemBuilder)), TypeId(typeid(Mill))));
    EXPECT_TRUE(results.At(typeid(Flour)).As<Flour>());
    // The constants, Seed, Grain and Flour; neither the system nor the composers count as results.
    EXPECT_EQ(results.Count(), 4u);
    // Results outlive a boot: the second one finds Grain already there, and building Mill again
    // collides with the first Flour.
    EXPECT_EQ(Complaint(), "Farm.Flour is already created!");
}

TEST_F(Bootstrapper, AttemptsCountFromTheLastComposerThatWasBuilt)
{
    constexpr size_t Length = 200;
    [&]<size_t... N>(std::index_sequence<N...>) {
        Engine::Types::AddModule("com.vudaradidave.chain.tests").Add<Link<N>...>();
        // Listed from Link<199> down to Link<0>, so at first only the last can be built. If each
        // failure goes behind the rest, failures add up to 199 + 198 + ... + 1 = 19,900, but never
        // exceed 199 between two builds.
        List<Link<Length - 1 - N>...>();
    }(std::make_index_sequence<Length>());
    bootstrapper.AddBuildResult(MakeRef<Token<0>>());

    // Token<200> comes from Link<199> alone, so its presence proves that the whole chain was
    // built.
    EXPECT_TRUE(bootstrapper.Boot().Contains(typeid(Token<Length>)));
}

TEST_F(Bootstrapper, TheReportNamesRootCausesOnly)
{
    // Mill fails too, but its Grain would come from FieldSystemBuilder, so the report leaves both
    // out and names only Seed, which no listed composer gives.
    List<Mill, FieldSystemBuilder>();
    EXPECT_THAT([&] { bootstrapper.Boot(); },
        ThrowsMessage<BootstrapException>(
            "Failed booting. The following objects was not provided by any booted composer, nor provided as "
            "initialization objects:\n"
            "\tFarm.Seed\n"
            "The following composers failed booting due to these missing objects:\n"
            "\tFarm.FieldSystemBuilder, missing parameters:\n"
            "\t\tFarm.Seed\n"));
}

TEST_F(Bootstrapper, ValuesServeParametersInTurnAndAnInterfaceFindsItsOneResult)
{
    List<Pump>();
    ForPump().GivenType<int32_t>().UseValue(3, 8);
    // A null value does not reach the constructor; the Wind added below is used instead.
    ForPump().GivenType<IPower>().UseValue(nullptr);
    bootstrapper.AddBuildResult(MakeRef<Wind>());
    EXPECT_EQ(BootForPlate(), "3 to 8 by wind");
}

TEST_F(Bootstrapper, SeveralImplementationsNeedAChoice)
{
    List<Pump>();
    // A single int32_t result serves both number parameters, hence "1 to 1" below, whereas
    // configured values are handed out one after the other.
    bootstrapper.AddBuildResults({MakeRef<int32_t>(1), MakeRef<Wind>(), MakeRef<Water>()});
    EXPECT_EQ(Complaint(),
        "Found more than one build result implementing from type Farm.IPower for usage as parameter for a Farm.Pump. "
        "Use InjectionConfiguration to specify the type to use.");

    // The choice is made after a failed boot, and the same bootstrapper then succeeds with it.
    ForPump().GivenAbstraction<IPower>().UseImplementor<Water>();
    EXPECT_EQ(BootForPlate(), "1 to 1 by water");
}

TEST_F(Bootstrapper, AChosenImplementationIsNotReplacedByAnother)
{
    List<Pump>();
    // Without the choice below, Wind would be taken as the only IPower. With it the boot fails,
    // and the report names the interface, not Water.
    bootstrapper.AddBuildResults({MakeRef<int32_t>(1), MakeRef<Wind>()});
    ForPump().GivenAbstraction<IPower>().UseImplementor<Water>();
    EXPECT_THAT(Complaint(), testing::EndsWith("\tFarm.Pump, missing parameters:\n\t\tFarm.IPower\n"));
}

TEST_F(Bootstrapper, RefusesWhatItCantBuild)
{
    const auto listWind = [&] { List<Ruin, Wind, Mill>(); };
    EXPECT_THAT(listWind,
        ThrowsMessage<std::invalid_argument>("Type Wind does not implement ISystemBuilder or ISystemComposer!"));
    // Types are accepted one by one until Wind is refused: Ruin before it stays listed, Mill after
    // it never gets in.
    EXPECT_THAT(objects.composerRepository->ToList(), ElementsAre(TypeId(typeid(Ruin))));
    EXPECT_EQ(Complaint(), "Composers must have a constructor: Farm.Ruin");

    EXPECT_THROW(ForPump().GivenAbstraction<Wind>(), std::invalid_argument);
    EXPECT_THROW(ForPump().GivenAbstraction<IPower>().UseImplementor<IPower>(), std::invalid_argument);
    // A refused call must leave no half-made configuration behind.
    EXPECT_TRUE(objects.configurationRepository->GetImplementationConfigurations().empty());
}

} // namespace Farm

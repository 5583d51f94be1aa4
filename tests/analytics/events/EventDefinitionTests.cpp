/*
 * Derives event definitions from small event classes and checks the names, errors and values that
 * come out. The classes describe themselves through EventSchema, a scanner hands chosen ones to
 * the generator, and the resulting repository serves the value reader and the default parameters.
 * The classes have to be registered with the type system before the scanner can find them, which
 * the suite does once at its start. One test uses the game's real classes instead and compares
 * them with the definitions written by the build.
 */
#include "analytics/events/DefaultParameterFactory.h"
#include "analytics/events/DefaultParameterValidator.h"
#include "analytics/events/EventDefinitionGenerator.h"
#include "analytics/events/EventSchema.h"
#include "analytics/events/ParameterValueRepository.h"
#include "analytics/events/ValidParameters.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonSerializer.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace KorvaneModules::KorvaneAnalyticsModule;
using namespace KorvaneModules::ReflectionUtilities;
using Engine::MakeRef;
using Engine::Ref;
using Engine::TypeDescription;
using KorvaneAnalytics::EventSchema;
using KorvaneAnalytics::OptionalParam;
using KorvaneAnalytics::RequiredParam;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;
using testing::ThrowsMessage;

namespace {

// Has parameters and a category but no event name, so it serves as a base and is refused as an
// event of its own.
struct Visit {
    RequiredParam<std::string> Place = "Park";
    // Left without a value, to show what an empty optional parameter reads as.
    OptionalParam<int32_t> Guests;

    static void Describe(TypeDescription<Visit>& type)
    {
        EventSchema(type)
            .Category("Trips")
            .PersonalParameter<&Visit::Place>("Place", "Where")
            .Parameter<&Visit::Guests>("Guests");
    }
};

struct Picnic : Visit {
    // 2 to the power of 40 is 1099511627776, too large for 32 bits, so a narrowed value would
    // show.
    RequiredParam<int64_t> Ants = int64_t{1} << 40;
    OptionalParam<bool> IsSunny = true;
    OptionalParam<double> Degrees = 21.5;
    RequiredParam<Engine::DateTime> Start = Engine::DateTime(2026, 5, 1);
    // Described as a stored field but not as a parameter, so it must appear neither in the
    // definition nor among the values.
    int32_t NoParameter = 0;

    static void Describe(TypeDescription<Picnic>& type)
    {
        EventSchema(type.Is<Visit>().Stored<&Picnic::NoParameter>("NoParameter"))
            .Named("picnic", false)
            .ChangeReason("More ants", "Ann", "Bob")
            .UnregisteredDevice()
            .Parameter<&Picnic::Ants>("Ants")
            .Parameter<&Picnic::IsSunny>("IsSunny")
            .Parameter<&Picnic::Degrees>("Degrees")
            .Parameter<&Picnic::Start>("Start");
    }
};

struct PlainPicnic {
    static void Describe(TypeDescription<PlainPicnic>& type) { EventSchema(type).Named("picnic"); }
};

// Takes over the name of its base and adds another, which makes two.
struct TwiceNamed : PlainPicnic {
    static void Describe(TypeDescription<TwiceNamed>& type) { EventSchema(type.Is<PlainPicnic>()).Named("feast"); }
};

struct TwoPlaces : Visit {
    // Described under the name "Place", which Visit has already taken; the name of the field plays
    // no part.
    RequiredParam<std::string> Other;

    static void Describe(TypeDescription<TwoPlaces>& type)
    {
        EventSchema(type.Is<Visit>()).Named("hike").Parameter<&TwoPlaces::Other>("Place");
    }
};

/// Finds these classes and no others.
template <class... Events> struct Only final : IAssembliesScanner {
    std::vector<Type> GetTypes(const TypeQueryObject&) const override
    {
        // Find must know each class, as its result is used without a check. The query is ignored.
        return {Type(*Engine::Types::Find(typeid(Events)))...};
    }
    std::vector<Method> GetMethods(const QueryObject&) const override { return {}; }
    std::vector<Property> GetProperties(const QueryObject&) const override { return {}; }
    std::vector<Field> GetFields(const QueryObject&) const override { return {}; }
    std::vector<Assembly> GetAssemblies(const AssemblyQueryObject&, bool) const override { return {}; }
};

// Copies the entries in the order of the dictionary, so that a test can compare the order as well.
auto Entries(const EventDefinition::Texts& texts)
{
    return std::vector(texts.begin(), texts.end());
}

struct EventDefinitions : testing::Test {
    static void SetUpTestSuite()
    {
        // The suite may be set up more than once in a process, as with repeated runs, and the
        // module must be added just once.
        if (!Engine::Types::Find(typeid(Visit))) {
            Engine::Types::AddModule("com.vudaradidave.events.tests")
                .Add<Visit, Picnic, PlainPicnic, TwiceNamed, TwoPlaces>();
        }
    }

    template <class... Events> static Ref<EventDefinitionRepository> Generate()
    {
        return EventDefinitionGenerator::Generate(Only<Events...>());
    }
};

} // namespace

TEST_F(EventDefinitions, FollowFromTheClassWithItsOwnParametersFirst)
{
    const Ref<EventDefinition> picnic = Generate<Picnic>()->GetEventDefinition("picnic");
    // Numbers count up separately for each prefix: Ants is i_param1 and the inherited Guests
    // i_param2. Place is s_param1, so the four texts that none of these classes declares go on
    // from s_param2 to s_param5.
    EXPECT_THAT(Entries(picnic->GetParameterDictionary()),
        ElementsAre(Pair("i_param1", "Ants"), Pair("b_param1", "IsSunny"), Pair("f_param1", "Degrees"),
            Pair("ts_param1", "Start"), Pair("s_param1", "Place"), Pair("i_param2", "Guests"),
            Pair("s_param2", "userId"), Pair("s_param3", "platform"), Pair("s_param4", "versionName"),
            Pair("s_param5", "versionCode")));
    EXPECT_EQ(JsonSerializer::Encode(*picnic->GetParameter("Place")),
        R"({"encodedName":"s_param1","parameterName":"Place","parameterType":"System.String","description":"Where",)"
        R"("isPersonal":true,"required":true})");
    EXPECT_THAT(Entries(picnic->GetPersonalParameters()), ElementsAre(Pair("s_param1", "Place")));
    EXPECT_EQ(picnic->EventCategory, "Trips");
    EXPECT_EQ(picnic->ChangeReason->Stakeholder, "Bob");
    EXPECT_TRUE(picnic->UnregisteredDeviceEvent);
    EXPECT_FALSE(picnic->ValidationRequired);
    // Both events are called "picnic", so the hash must depend on more than the name.
    EXPECT_NE(picnic->Hash, Generate<PlainPicnic>()->GetEventDefinition("picnic")->Hash);
}

TEST_F(EventDefinitions, AreRefusedByNameForClassesThatCannotBeSent)
{
    // Two classes claim one name, and the message has to name both for the clash to be found.
    EXPECT_THAT((Generate<Picnic, PlainPicnic>),
        ThrowsMessage<std::exception>(AllOf(HasSubstr(".Picnic"), HasSubstr(".PlainPicnic"))));
    EXPECT_THAT(
        Generate<Visit>, ThrowsMessage<std::exception>("Missing EventAttribute on event object. EventType=Visit"));
    EXPECT_THAT(Generate<TwiceNamed>,
        ThrowsMessage<std::exception>("More than 1 EventAttribute on event object. EventType=TwiceNamed"));
    EXPECT_THAT(Generate<TwoPlaces>, ThrowsMessage<std::exception>("TwoPlaces has two parameters called Place"));
    // A developer of nothing but a blank counts as empty. The empty stakeholder is not what the
    // message complains about.
    EXPECT_THAT([] { EventChangeReasonAttribute("Why", " ", ""); },
        ThrowsMessage<std::invalid_argument>(testing::StartsWith("Developer cannot be null or empty.")));
}

TEST_F(EventDefinitions, ThatTheBuildWroteAreThoseOfTheGamesClasses)
{
    const Engine::TestHost host;
    const auto written = EventDefinitionRepository::Create()->GetAll();
    // Derives the definitions afresh from the classes. A class that changes without the written
    // definitions following it makes this test fail.
    const auto derived = EventDefinitionGenerator::Generate(
        *RuntimeAssembliesScannerFactory::Create(), *GlobalStateBucketRepository::LoadFromDisk())
                             ->GetAll();
    // Without this, two empty lists would pass as equal.
    ASSERT_FALSE(written.empty());
    EXPECT_EQ(JsonSerializer::Encode(written), JsonSerializer::Encode(derived));
}

TEST_F(EventDefinitions, GiveTheValuesOfAnEventObject)
{
    const auto definitions = Generate<Picnic>();
    const ParameterValueRepository values(Only<Picnic>(), *definitions);
    std::vector<std::string> read;
    // Turns each parameter into one text, with "!" for a required one and "none" for a missing
    // value, so that order, type and value are compared together.
    for (const EventDefinitionParameter& parameter : values.GetParameters(MakeRef<Picnic>())) {
        read.push_back(fmt::format("{}{} {} {}", parameter.Name, parameter.Required ? "!" : "",
            TypeNameOf(*parameter.ValueType), HasValue(parameter.Value) ? ToText(parameter.Value) : "none"));
    }
    EXPECT_THAT(read,
        ElementsAre("Ants! System.Int64 1099511627776", "IsSunny System.Boolean True", "Degrees System.Double 21.5",
            "Start! System.DateTime 05/01/2026 00:00:00", "Place! System.String Park", "Guests System.Int32 none"));
    // An object of a class the scanner did not give yields an empty list and no exception.
    EXPECT_THAT(values.GetParameters(MakeRef<Visit>()), testing::IsEmpty());

    // A reference into the definition that the repository of values works with, so each change
    // below takes effect at the next call.
    ParameterInfo& ants = definitions->GetEventDefinition("picnic")->Parameters.front();
    ants.ParameterTypeString = "System.Ant";
    // An unknown type name is tolerated and leaves the type empty, whereas a missing one throws,
    // as the next step shows.
    EXPECT_EQ(values.GetParameters(MakeRef<Picnic>()).front().ValueType, std::nullopt);
    ants.ParameterTypeString.reset();
    EXPECT_THROW(values.GetParameters(MakeRef<Picnic>()), std::invalid_argument);
    // Now the field Ants has no parameter of its name, and the message must say which field it is.
    ants.ParameterName = "Bees";
    EXPECT_THAT([&] { values.GetParameters(MakeRef<Picnic>()); }, ThrowsMessage<std::exception>(HasSubstr("Ants")));
    // A class without a definition is noticed on construction, before any values are asked for.
    EXPECT_THAT([] { ParameterValueRepository(Only<Picnic>(), EventDefinitionRepository()); },
        ThrowsMessage<std::exception>("No event definition for picnic"));
}

TEST_F(EventDefinitions, NameAParameterBeforeABucketOfTheSameName)
{
    // "Level" is both a bucket and a parameter: i_param1 must win over i_param8. "Device" is just
    // a bucket and is still found, and "level" shows that case counts.
    EventDefinition definition{.GlobalStateParams = {{"i_param8", "Level"}, {"i_param9", "Device"}}};
    definition.AddParameter({"i_param1", "Level"});
    EXPECT_EQ(definition.GetEncodedName("Level"), "i_param1");
    EXPECT_EQ(definition.GetEncodedName("Device"), "i_param9");
    EXPECT_EQ(definition.GetEncodedName("level"), std::nullopt);

    const std::vector<std::string>& names = ValidEncodedParameterRepository::GetValidEncodedNames();
    // The names are a fixed list, so its size and both ends are pinned here.
    EXPECT_EQ(names.size(), 350u);
    EXPECT_EQ(names.front() + " " + names.back(), "i_param1 s_param100");
}

TEST_F(EventDefinitions, DefaultParametersAreCheckedByNameAndNumber)
{
    const auto definitions = Generate<PlainPicnic>();
    const DefaultParameterValidator validator;
    Event event{.Name = "picnic",
        .DefaultParameters =
            DefaultParameterFactory(definitions, nullptr).GetDefaultParametersForNormalEvent("picnic", 1.5, -7)};
    // The third default parameter carries the hash of the definition, which ties the event to the
    // schema it was made from.
    EXPECT_EQ(event.DefaultParameters[2].ToString(), "eventSchemaHash=" + definitions->GetAll().front()->Hash);
    // The same four parameters pass for a normal event and for one of an unregistered device, but
    // a global state event does not accept the sessionId, here -7.
    validator.ValidateNormalEvent(event);
    validator.ValidateUnregisteredDeviceEvent(event);
    EXPECT_THAT([&] { validator.ValidateGlobalStateEvent(event); },
        ThrowsMessage<std::exception>(
            "Unexpected default event parameter name for event picnic. Parameter=sessionId=-7"));

    // Leaves three of the four. The names that remain are still right, so it is the number that
    // gives the event away.
    event.DefaultParameters.pop_back();
    EXPECT_THAT([&] { validator.ValidateNormalEvent(event); },
        ThrowsMessage<std::exception>(
            "Unexpected number of default event parameter names for event picnic. Expected=4, Found=3"));
}

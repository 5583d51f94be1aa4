/*
 * Runs console commands by name with text arguments and checks which functions they reach. Tower
 * and Bell describe themselves to the type registry, which is filled once for the suite; commands
 * are then looked up there, their arguments converted and the function called. The functions
 * append to the shared list calls, which the tests compare with what they expect. A second Tower
 * in the namespace Ruins makes type names ambiguous on purpose.
 */
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/console/AutoCompleteAttribute.h"
#include "tests/support/RunCommand.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneModules::RuntimeConsole;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace ConsoleTests {

using Texts = std::vector<std::string>;
// Shared by the static functions of both towers, so it must be emptied before each test.
Texts calls;

enum class Bell { Small, Big };
// These names serve both ways: they are matched against arguments without regard to case, and they
// are what a returned Bell is logged as.
void Describe(TypeDescription<Bell>& type)
{
    type.Value(Bell::Small, "Small").Value(Bell::Big, "Big");
}

class Tower {
public:
    static void Ring(Bell bell, int32_t times, float pause, bool isLoud)
    {
        calls.push_back(fmt::format("{} {} {} {}", static_cast<int>(bell), times, pause, isLoud));
    }
    static void Say() { calls.emplace_back("nothing"); }
    static void Say(const std::string& words) { calls.push_back(words); }
    static Bell Loudest() { return Bell::Big; }
    static Texts Greetings() { return {"Hello", "Good night"}; }
    // Returns the right type for computed options but takes a parameter, which makes it unfit as
    // their source.
    static Texts Repeat(int32_t) { return {}; }
    void Climb() { calls.push_back(fmt::format("{} steps", steps)); }

    // The initial value shows up in the output of Climb, which proves that the object was really
    // constructed.
    int steps = 99;

    static void Describe(TypeDescription<Tower>& type)
    {
        // Tests address functions by index, so the order counts: 0 is Ring and 2 is the Say that
        // takes words. The casts pick one overload of Say each. A mark belongs to the function
        // before it, or to the named parameter. Marking the silent Say as Watch.Ring makes the
        // short name Ring ambiguous.
        type.Function<&Tower::Ring>("Ring", "bell", "times", "pause", "isLoud")
            .Marked(ConsoleCommand{"Tower", "Ring", "Rings"})
            .Marked("times", AutoCompleteAttribute({"1", "12"}))
            .Function<static_cast<void (*)()>(&Tower::Say)>("Say")
            .Marked(ConsoleCommand{"Watch", "Ring", "Says nothing"})
            .Function<static_cast<void (*)(const std::string&)>(&Tower::Say)>("Say", "words")
            .Marked(ConsoleCommand{"Tower", "Say", "Says something"})
            .Marked("words", AutoCompleteAttribute(typeid(Tower), "Greetings"))
            .Function<&Tower::Loudest>("Loudest")
            .Marked(ConsoleCommand{"Tower", "Loudest", "Tells the loudest bell"})
            .Function<&Tower::Greetings>("Greetings")
            .Function<&Tower::Repeat>("Repeat", "times")
            .Function<&Tower::Climb>("Climb")
            .Marked(ConsoleCommand{"Tower", "Climb", "Needs an object"});
    }
};

namespace Ruins {
struct Tower {
    // Taking an int leaves the class without a parameterless constructor, so ExecuteMethod can't
    // create an object for Climb here.
    explicit Tower(int) { }
    void Climb() { }
    static void Crumble() { calls.emplace_back("crumbled"); }
    static void Describe(TypeDescription<Tower>& type)
    {
        type.Function<&Tower::Climb>("Climb").Function<&Tower::Crumble>("Crumble");
    }
};
} // namespace Ruins

class Console : public testing::Test {
protected:
    static void SetUpTestSuite()
    {
        Engine::Types::AddModule("com.vudaradidave.consoletests").Add<Bell, Tower, Ruins::Tower>();
    }
    Console() { calls.clear(); }

    Engine::TestHost host;
};

TEST_F(Console, RunsMarkedFunctionsWithTheirArgumentsAndLogsWhatTheyReturn)
{
    // "big" becomes the value 1 and "True" becomes true, so case doesn't matter for either; the
    // recorded line is "1 -3 0.5 true".
    RunCommand("Tower.Ring", {"big", "-3", "0.5", "True"});
    RunCommand("Watch.Ring");
    // The short name will do because one command alone is called Say. Its single text parameter
    // takes the three arguments joined by spaces.
    RunCommand("Say", {"all", "is", "well"});
    EXPECT_THAT(calls, ElementsAre("1 -3 0.5 true", "nothing", "all is well"));

    RunCommand("Loudest");
    EXPECT_EQ(host.Lines().back().text, "Loudest: Big");
}

TEST_F(Console, ExecuteMethodRunsStaticFunctionsAndOthersOnANewObject)
{
    RunCommand("ExecuteMethod", {"ConsoleTests.Ruins", "Tower", "Crumble"});
    RunCommand("ExecuteMethod", {"ConsoleTests", "Tower", "Climb"});
    EXPECT_THAT(calls, ElementsAre("crumbled", "99 steps"));
}

TEST_F(Console, SaysWhatIsWrongWithACommandAndRunsNothing)
{
    // Messages are compared by substring. Climb is marked as a command but isn't static, so it is
    // reported as unknown. The namespace "null" matches both towers, and Crumble isn't found in
    // the Tower that lacks it.
    const struct {
        const char* name;
        Texts arguments;
        const char* message;
    } cases[] = {
        {"Jump", {}, "there is no command \"Jump\"; there are "},
        {"Climb", {}, "there is no command"},
        {"Ring", {}, "Ring may be Tower.Ring or Watch.Ring"},
        {"Tower.Ring", {"Big"}, "Ring <bell> <times> <pause> <isLoud>"},
        {"Tower.Ring", {"Huge", "1", "1", "true"}, "\"Huge\" is no bell"},
        {"Tower.Ring", {"Big", "1.5", "1", "true"}, "\"1.5\" is no times"},
        {"Tower.Ring", {"Big", "1", "1", "yes"}, "\"yes\" is no isLoud"},
        {"ExecuteMethod", {"Elsewhere", "Tower", "Climb"}, "Found no matching types"},
        {"ExecuteMethod", {"null", "Tower", "Climb"}, "Found more than one matching type"},
        {"ExecuteMethod", {"ConsoleTests", "Tower", "Crumble"}, "Found no matching method"},
        {"ExecuteMethod", {"ConsoleTests", "Tower", "Say"}, "Found ore than one matching method"},
        {"ExecuteMethod", {"ConsoleTests", "Tower", "Ring"}, "Method takes parameters, this is not supported"},
        {"ExecuteMethod", {"ConsoleTests.Ruins", "Tower", "Climb"}, "Found no parameterless constructor"},
    };
    for (const auto& c : cases)
        EXPECT_THAT([&] { RunCommand(c.name, c.arguments); }, ThrowsMessage<std::exception>(HasSubstr(c.message)));
    // A command that fails must do so before it calls its function, even when just its last
    // argument is wrong.
    EXPECT_THAT(calls, testing::IsEmpty());
}

TEST_F(Console, ParametersOfferFixedOrComputedOptions)
{
    const auto& functions = Engine::Types::Find(typeid(Tower))->functions;
    EXPECT_THAT(functions[0].parameters[1].Attribute<AutoCompleteAttribute>()->GetOptions(), ElementsAre("1", "12"));
    EXPECT_EQ(functions[2].parameters[0].Attribute<AutoCompleteAttribute>()->GetOptions(), Tower::Greetings());

    // Climb exists but counts as not found because it isn't static. Loudest has the wrong return
    // type, and Repeat has a parameter.
    const std::pair<const char*, const char*> faults[] = {
        {"Climb", "Method Climb not found in type ConsoleTests.Tower"},
        {"Loudest", "Method Loudest in type ConsoleTests.Tower does not return IEnumerable<string>"},
        {"Repeat", "Method Repeat in type ConsoleTests.Tower must have no parameters"},
    };
    for (const auto& [method, message] : faults) {
        EXPECT_THAT([&] { AutoCompleteAttribute(typeid(Tower), method).GetOptions(); },
            ThrowsMessage<std::runtime_error>(message));
    }
}

} // namespace ConsoleTests

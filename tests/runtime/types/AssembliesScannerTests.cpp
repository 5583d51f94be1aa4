#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/types/AssembliesScanner.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::ReflectionUtilities;
using Engine::TypeDescription;
using Engine::Types;
using testing::ElementsAre;
using testing::IsEmpty;

namespace ScannerTests {

struct Marker {
    int number;
};
struct OtherMarker { };

class ICommand {
public:
    virtual ~ICommand() = default;
    virtual void Run(const std::string& text) = 0;
    static void Describe(TypeDescription<ICommand>&) { }
};
class Command : public ICommand {
public:
    int field = 3;
    void Run(const std::string& text) override { last = text; }
    std::string last;
    static void Describe(TypeDescription<Command>& type)
    {
        type.Is<ICommand>()
            .Attribute(Marker{1})
            .Stored<&Command::field>("field")
            .Json<&Command::field>("json", Marker{5})
            .Function<&Command::Run>("Run", "text")
            .Marked(OtherMarker());
    }
};
class LoudCommand final : public Command {
public:
    static void Describe(TypeDescription<LoudCommand>& type)
    {
        type.Is<Command>().Attribute(Marker{2}).Attribute(OtherMarker());
    }
};
class EditorCommand final : public Command {
public:
    static void Describe(TypeDescription<EditorCommand>& type) { type.Is<Command>(); }
};

} // namespace ScannerTests

using namespace ScannerTests;

class Scanner : public testing::Test {
protected:
    static void SetUpTestSuite()
    {
        Types::AddModule("com.vudaradidave.scannertests").Add<ICommand, Command, LoudCommand>();
        Types::AddModule("com.vudaradidave.scannertests.editor").Add<EditorCommand>();
    }

    static std::vector<std::string> Names(const TypeQueryObject& query)
    {
        std::vector<std::string> names;
        for (const Type& type : RuntimeAssembliesScannerFactory::Create()->GetTypes(query))
            names.push_back(type.Name());
        return names;
    }
};

TEST_F(Scanner, FindsTypesByAttributeBaseAndInterface)
{
    TypeQueryObject query;
    query.HasAttributes = {typeid(Marker)}; // Inherited ones count.
    EXPECT_THAT(Names(query), ElementsAre("Command", "LoudCommand", "EditorCommand"));
    query.AssemblyFilter = AssemblyFilter::Runtime;
    EXPECT_THAT(Names(query), ElementsAre("Command", "LoudCommand"));
    query.InheritsFrom = typeid(Command);
    EXPECT_THAT(Names(query), ElementsAre("LoudCommand"));

    query = {};
    query.ImplementsInterfaces = {typeid(ICommand)};
    EXPECT_THAT(Names(query), ElementsAre("Command", "LoudCommand", "EditorCommand"));
    query.HasAttributes = {typeid(Marker), typeid(OtherMarker)};
    EXPECT_THAT(Names(query), ElementsAre("LoudCommand"));
    query.AssemblyFilter = AssemblyFilter::Tests;
    EXPECT_THAT(Names(query), IsEmpty());
}

TEST_F(Scanner, ShowsWhatATypeIsMadeOf)
{
    const Type loud(*Types::Find(typeid(LoudCommand)));
    EXPECT_EQ(loud.Parent(), Type(*Types::Find(typeid(Command))));
    EXPECT_FALSE(loud.Parent()->Parent());
    EXPECT_EQ(loud.ImplementedInterfaces().size(), 1u);
    EXPECT_EQ(loud.GetAssembly().Name(), "com.vudaradidave.scannertests");
    const std::vector<const Marker*> markers = loud.GetAttributes<Marker>();
    ASSERT_EQ(markers.size(), 2u);
    EXPECT_EQ(markers[0]->number, 2);

    Command command;
    const Type type(*Types::Find(typeid(Command)));
    EXPECT_FALSE(type.GetMethod("Walk"));
    type.GetMethod("Run")->Invoke(&command, {Engine::MakeRef<std::string>("fast")});
    EXPECT_EQ(command.last, "fast");
    *type.GetField("field")->Value<int>(&command) = 4;
    EXPECT_EQ(command.field, 4);
    EXPECT_EQ(type.GetField("field")->Value<float>(&command), nullptr);

    const auto scanner = RuntimeAssembliesScannerFactory::Create();
    QueryObject query;
    query.HasAttributes = {typeid(Marker)};
    EXPECT_EQ(scanner->GetProperties(query).at(0).GetAttribute<Marker>()->number, 5);
    EXPECT_THAT(scanner->GetFields(query), IsEmpty());
    query.HasAttributes = {typeid(OtherMarker)};
    EXPECT_EQ(scanner->GetMethods(query).at(0).Name(), "Run");
}

TEST_F(Scanner, KnowsTheKindOfAModuleByItsName)
{
    using enum AssemblyFilter;
    const struct {
        const char* name;
        std::vector<AssemblyFilter> acceptedBy;
    } cases[] = {
        {"com.vudaradidave.json", {Runtime, Production, All}},
        {"com.vudaradidave.json, Version=1.0", {Runtime, Production, All}},
        {"com.vudaradidave.json.editor", {Editor, Production, All}},
        {"com.vudaradidave.json.tests", {RuntimeTests, Tests, All}},
        {"com.vudaradidave.json.editor.tests", {EditorTests, Tests, All}},
        {"com.vudaradidave.json.other", {}},
        {"Game", {Runtime, Production, All}},
        {"Engine", {}},
        {"", {}},
    };
    for (const auto& [name, acceptedBy] : cases) {
        for (const AssemblyFilter filter : {Runtime, Editor, Production, RuntimeTests, EditorTests, Tests, All}) {
            const bool isAccepted = std::find(acceptedBy.begin(), acceptedBy.end(), filter) != acceptedBy.end();
            EXPECT_EQ(AssemblyTypeDeterminer::MatchesMultiFilter(name, {filter}), isAccepted)
                << name << " by " << static_cast<int>(filter);
        }
    }
    EXPECT_TRUE(AssemblyTypeDeterminer::MatchesMultiFilter("Engine", {RuntimeTests, true}));
    EXPECT_THROW(AssemblyTypeDeterminer::MatchesMultiFilter("com.vudaradidave.a.b.c.d", {Runtime}), std::runtime_error);
}

TEST_F(Scanner, AWronglyNamedModuleIsRefusedWhenItRegisters)
{
    for (const char* name : {"com.vudaradidave.", "com.vudaradidave.a.b.c.d", "com.korvane.json", "Other", "Game"}) {
        try {
            Types::AddModule(name);
            ADD_FAILURE() << name;
        } catch (const std::invalid_argument& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(name));
        }
    }
}

/*
 * Registers a few small described types in two modules and checks how scanners find types,
 * methods, fields and properties by attribute, base, interface, binding flags and kind of module.
 * Queries run through the factory's scanner, through one that can answer only from an index, and
 * through the older AssemblyScanner. Where ElementsAre is used, the order of the results counts as
 * well as their content. Module names decide which filter lets a type through, so further tests
 * check how names are sorted into kinds and which ones are refused. The registration must come
 * before any scan, so the suite does it once at its start.
 */
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "foundation/assets/OptionalSerializedField.h"
#include "runtime/tools/AssemblyScanner.h"
#include "runtime/types/AssembliesRetriever.h"
#include "runtime/types/AssembliesScanner.h"
#include "runtime/types/AssemblyTypeDeterminer.h"
#include "runtime/types/ITypeCache.h"

#include <deque>
#include <gmock/gmock.h>

using namespace KorvaneModules::ReflectionUtilities;
using Engine::MakeRef;
using Engine::Ref;
using Engine::TypeDescription;
using Engine::TypeId;
using Engine::Types;
using testing::ElementsAre;
using testing::IsEmpty;

namespace ScannerTests {

// The number tells which declaration an attribute came from: 1 is on Command, 2 on LoudCommand, 3
// on Sums and 5 on the property "json".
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
    Ref<Command> next;
    void Run(const std::string& text) override { last = text; }
    std::string last;
    // One member is described twice, as the field "field" and as the property "json", and only the
    // property has a Marker. That lets tests tell a search of fields from one of properties, and
    // see a write through one name when reading by the other.
    static void Describe(TypeDescription<Command>& type)
    {
        type.Is<ICommand>()
            .Attribute(Marker{1})
            .Stored<&Command::field>("field")
            .Stored<&Command::next>("next", Engine::Optional)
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
// It declares no attribute, so a search for Marker finds it only through its base.
class EditorCommand final : public Command {
public:
    static void Describe(TypeDescription<EditorCommand>& type) { type.Is<Command>(); }
};
struct Sums {
    static int32_t Add(int32_t a, int32_t b) { return a + b; }
    static void Describe(TypeDescription<Sums>& type)
    {
        type.Static().Attribute(Marker{3}).Function<&Sums::Add>("Add", "a", "b").Marked(OtherMarker());
    }
};

// Replaces the registered modules by a list that the test fills, which may stay empty.
struct ChosenModules final : IAssembliesRetriever {
    std::vector<Assembly> assemblies;
    std::vector<Assembly> GetAllAssemblies() const override { return assemblies; }
};

/// Answers every question with all that there is, which an index may.
struct LooseIndex final : ITypeCache {
    std::vector<Type> all;

    // The types are gathered once here, so modules registered later would be missing from the
    // answers.
    LooseIndex()
    {
        for (const Assembly& assembly : AssembliesRetriever().GetAllAssemblies())
            std::ranges::copy(assembly.Types(), std::back_inserter(all));
    }
    std::vector<Type> GetTypesDerivedFrom(TypeId) const override { return all; }
    std::vector<Type> GetTypesWithAttribute(TypeId) const override { return all; }
    std::vector<Method> GetMethodsWithAttribute(TypeId) const override
    {
        std::vector<Method> methods;
        for (const Type& type : all)
            std::ranges::copy(type.Methods(), std::back_inserter(methods));
        return methods;
    }
};

// Cuts each name at its first comma, so "Game, Version=1" becomes "Game". Without a comma, find
// gives npos and substr keeps the whole name.
template <class View> std::vector<std::string> NamesOf(const std::vector<View>& views)
{
    std::vector<std::string> names;
    for (const View& view : views)
        names.push_back(view.Name().substr(0, view.Name().find(',')));
    return names;
}

} // namespace ScannerTests

using namespace ScannerTests;

class Scanner : public testing::Test {
protected:
    // Runs once for the whole suite. EditorCommand sits in a module of its own because the kind of
    // a type is taken from its module's name.
    static void SetUpTestSuite()
    {
        Types::AddModule("com.vudaradidave.scannertests").Add<ICommand, Command, LoudCommand, Sums>();
        Types::AddModule("com.vudaradidave.scannertests.editor").Add<EditorCommand>();
    }

    static std::vector<std::string> Names(const TypeQueryObject& query)
    {
        return NamesOf(RuntimeAssembliesScannerFactory::Create()->GetTypes(query));
    }
};

TEST_F(Scanner, FindsTypesByAttributeBaseAndInterface)
{
    TypeQueryObject query;
    query.HasAttributes = {typeid(Marker)}; // Inherited ones count.
    // The order is that of the modules and, within them, of registration. ICommand has no Marker
    // and is left out.
    EXPECT_THAT(Names(query), ElementsAre("Command", "LoudCommand", "Sums", "EditorCommand"));
    query.BindingFlags = Binding::Static;
    EXPECT_THAT(Names(query), ElementsAre("Sums"));
    query.BindingFlags = Binding::NonPublic;
    EXPECT_THAT(Names(query), IsEmpty());
    // Sums drops out as a static type, and EditorCommand because of its module.
    query.BindingFlags = Binding::Instance | Binding::Public;
    query.AssemblyFilter = AssemblyFilter::Runtime;
    EXPECT_THAT(Names(query), ElementsAre("Command", "LoudCommand"));
    query.InheritsFrom = typeid(Command);
    // A type does not count as inheriting from itself, so Command is missing.
    EXPECT_THAT(Names(query), ElementsAre("LoudCommand"));

    query = {};
    query.ImplementsInterfaces = {typeid(ICommand)};
    EXPECT_THAT(Names(query), ElementsAre("Command", "LoudCommand", "EditorCommand"));
    // A type must have all the listed attributes. Command has OtherMarker on its function only,
    // which does not count for the type.
    query.HasAttributes = {typeid(Marker), typeid(OtherMarker)};
    EXPECT_THAT(Names(query), ElementsAre("LoudCommand"));
    // "scannertests" is not a segment "tests" of its own, so neither module counts as a test
    // module.
    query.AssemblyFilter = AssemblyFilter::Tests;
    EXPECT_THAT(Names(query), IsEmpty());
}

TEST_F(Scanner, ShowsWhatATypeIsMadeOf)
{
    const Type loud(*Types::Find(typeid(LoudCommand)));
    EXPECT_EQ(loud.Parent(), Type(*Types::Find(typeid(Command))));
    // The only base of Command is an interface, and interfaces are not given as a parent.
    EXPECT_FALSE(loud.Parent()->Parent());
    // The interface comes from Command; LoudCommand does not name it itself.
    EXPECT_EQ(loud.ImplementedInterfaces().size(), 1u);
    EXPECT_THAT(loud.GetAssembly().Name(), testing::StartsWith("com.vudaradidave.scannertests, Version="));
    // Its own attributes come first, in the order of their declaration, followed by those of the
    // base. Marker therefore appears twice, and the first one has the number 2.
    EXPECT_THAT(loud.AttributeTypes(),
        ElementsAre(TypeId(typeid(Marker)), TypeId(typeid(OtherMarker)), TypeId(typeid(Marker))));
    EXPECT_EQ(loud.ToString(), "ScannerTests.LoudCommand");
    const std::vector<const Marker*> markers = loud.GetAttributes<Marker>();
    ASSERT_EQ(markers.size(), 2u);
    EXPECT_EQ(markers[0]->number, 2);

    const auto scanner = RuntimeAssembliesScannerFactory::Create();
    QueryObject query;
    query.HasAttributes = {typeid(Marker)};
    EXPECT_EQ(scanner->GetProperties(query).at(0).GetAttribute<Marker>()->number, 5);
    // The Marker belongs to "json", so the field behind the same member is not found.
    EXPECT_THAT(scanner->GetFields(query), IsEmpty());
    query.HasAttributes = {typeid(OtherMarker)};
    EXPECT_EQ(scanner->GetMethods(query).at(0).Name(), "Run");
}

TEST_F(Scanner, CallsMethodsAndReadsAndWritesMembersOfAnyObjectThatHasThem)
{
    // The object is of the derived type while the description is that of Command, so every access
    // below also shows that members work on derived objects.
    const Ref<Command> command = MakeRef<LoudCommand>();
    const Type type(*Types::Find(typeid(Command)));
    EXPECT_FALSE(type.GetMethod("Walk"));
    // The name exists, but the flags ask for a static function and Run needs an object.
    EXPECT_FALSE(type.GetMethod("Run", Binding::Static | Binding::Public));
    const Method run = *type.GetMethod("Run");
    EXPECT_TRUE(run.GetType().IsEqual(type));
    // A function that returns void gives an empty reference.
    EXPECT_FALSE(run.Invoke(command, {MakeRef<std::string>("fast")}));
    EXPECT_EQ(command->last, "fast");
    // An object is required here and the argument types must fit; both mistakes throw before Run
    // could change anything.
    EXPECT_THROW(run.Invoke(nullptr, {MakeRef<std::string>("fast")}), std::invalid_argument);
    EXPECT_THROW(run.Invoke(command, {MakeRef<int32_t>(1)}), std::invalid_argument);

    const Method add = *Type(*Types::Find(typeid(Sums))).GetMethod("Add");
    // A static function takes no object, so null is right here.
    EXPECT_EQ(*add.Invoke(nullptr, {MakeRef<int32_t>(2), MakeRef<int32_t>(3)}).As<int32_t>(), 5);
    EXPECT_EQ(add.ToString(), "int Add(int, int)");

    type.GetField("field")->SetValue(command, MakeRef<int32_t>(4));
    // The float is refused rather than converted, so the member keeps the 4 that the property
    // reads next.
    EXPECT_THROW(type.GetField("field")->SetValue(command, MakeRef<float>(5.0f)), std::invalid_argument);
    EXPECT_EQ(*type.GetProperty("json")->GetValue(command).As<int32_t>(), 4);

    const Field next = *type.GetField("next");
    // Engine::Optional in the description shows up as this attribute on the field.
    EXPECT_TRUE(next.HasAttribute(typeid(KorvaneModules::Validation::OptionalSerializedField)));
    // A reference to a derived object fits a field of the base type, and null empties the field.
    next.SetValue(command, MakeRef<LoudCommand>());
    EXPECT_EQ(next.GetValue(command).As<LoudCommand>().Get(), command->next.Get());
    EXPECT_TRUE(command->next);
    next.SetValue(command, nullptr);
    EXPECT_FALSE(command->next);
}

TEST_F(Scanner, BindingFlags56GiveStaticFunctionsOnly)
{
    QueryObject query;
    query.HasAttributes = {typeid(OtherMarker)};
    const auto scanner = RuntimeAssembliesScannerFactory::Create();
    // The default flags let through the member function as well as the static one, so the next
    // search shows what 56 takes away.
    EXPECT_THAT(NamesOf(scanner->GetMethods(query)), ElementsAre("Run", "Add"));
    query.BindingFlags = 56;
    EXPECT_THAT(NamesOf(scanner->GetMethods(query)), ElementsAre("Add"));
}

TEST_F(Scanner, GivesTheSameWithAndWithoutAnIndex)
{
    const auto direct = RuntimeAssembliesScannerFactory::Create();
    // Without modules of its own, it can only answer from the index.
    const AssembliesScanner indexed(MakeRef<LooseIndex>(), MakeRef<AssemblyTypeDeterminer>(), MakeRef<ChosenModules>());
    for (const AssemblyFilter filter : {AssemblyFilter::Runtime, AssemblyFilter::Editor, AssemblyFilter::All}) {
        // Each set of flags meets each filter, first for methods, then for types by attribute
        // alone, then with base and interface added. The index hands out everything, so a
        // condition that the scanner left to it would show up as extra names.
        for (const int32_t flags : {60, 56, 20}) {
            SCOPED_TRACE(testing::Message() << "filter " << static_cast<int>(filter) << ", flags " << flags);
            TypeQueryObject query;
            query.AssemblyFilter = filter;
            query.BindingFlags = flags;
            query.HasAttributes = {typeid(OtherMarker)};
            EXPECT_EQ(NamesOf(indexed.GetMethods(query)), NamesOf(direct->GetMethods(query)));
            query.HasAttributes = {typeid(Marker)};
            EXPECT_EQ(NamesOf(indexed.GetTypes(query)), NamesOf(direct->GetTypes(query)));
            query.ImplementsInterfaces = {typeid(ICommand)};
            query.InheritsFrom = typeid(Command);
            EXPECT_EQ(NamesOf(indexed.GetTypes(query)), NamesOf(direct->GetTypes(query)));
        }
    }
}

TEST_F(Scanner, TheOlderScannerPicksModulesByWhatTheirNamesHold)
{
    using KorvaneModules::RuntimeTools::AssemblyScanner;
    // A deque leaves its elements in place as it grows, so whatever an Assembly keeps of its
    // module stays valid. In a vector, adding the next module could move the earlier ones.
    std::deque<Engine::TypeModule> modules;
    const auto chosen = MakeRef<ChosenModules>();
    for (const char* name : {"Engine", "com.vudaradidave.json", "com.vudaradidave.json.tests",
             "com.vudaradidave.editor-tools", "com.vudaradidave.json.other", "Game-Editor", "Game"})
        chosen->assemblies.emplace_back(modules.emplace_back(name));

    // The older scanner drops a name that holds "editor" or "tests" anywhere and does not mind an
    // unknown ending such as ".other". Game comes first although it was added last.
    EXPECT_THAT(NamesOf(AssemblyScanner(chosen).IterateProjectAssemblies()),
        ElementsAre("Game", "com.vudaradidave.json", "com.vudaradidave.json.other"));
    // The newer one goes by whole segments between the dots: "editor-tools" is an ordinary name to
    // it, while ".other" is no kind it knows. Game passes the Runtime filter elsewhere, so it is
    // the second argument that keeps it out here.
    const AssembliesScanner newer(nullptr, MakeRef<AssemblyTypeDeterminer>(), chosen);
    EXPECT_THAT(NamesOf(newer.GetAssemblies(AssemblyFilter::Runtime, true)),
        ElementsAre("com.vudaradidave.json", "com.vudaradidave.editor-tools"));
    // Game was added last, so this removes the one module that could be the answer.
    chosen->assemblies.pop_back();
    EXPECT_FALSE(AssemblyScanner(chosen).GetRuntimeAssembly());
}

TEST_F(Scanner, TheOlderScannerSearchesAllRuntimeModulesWhateverItIsHanded)
{
    using namespace KorvaneModules::RuntimeTools;
    const AssemblyScanner scanner;
    // Only this module is handed over, yet the types expected below live in the test's own module.
    // That is the behaviour callers get and the reason for the test's name.
    const std::vector<Assembly> game = {AssemblyUtilities::GetPlayAssembly().value()};
    EXPECT_THAT(NamesOf(scanner.IterateTypesInAssemblies(game)), testing::Contains("Boot_DI"));
    EXPECT_THAT(NamesOf(scanner.IterateRuntimeTypes()),
        testing::AllOf(testing::Contains("ICommand"), testing::Not(testing::Contains("EditorCommand"))));
    EXPECT_THAT(NamesOf(scanner.GetTypesDerivedFrom<ICommand>(game)), ElementsAre("Command", "LoudCommand"));
    EXPECT_THAT(NamesOf(scanner.GetTypesDerivedFrom<Command>()), ElementsAre("LoudCommand"));
    EXPECT_THAT(NamesOf(scanner.GetPropertiesWithAttribute<Marker>(game)), ElementsAre("json"));
    // Other runtime modules may have optional fields too, so only the presence of "next" is
    // checked.
    EXPECT_THAT(NamesOf(scanner.GetFieldsWithAttribute<Engine::OptionalField>(game)), testing::Contains("next"));
}

TEST_F(Scanner, KnowsTheKindOfAModuleByItsName)
{
    using enum AssemblyFilter;
    // The part before the comma decides. After the module's own name may come "editor", "tests" or
    // both: "json.editor.tests" is accepted by EditorTests, Tests and All, but not by Editor or
    // Production. An unknown ending is accepted by no filter, not even All.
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
        {"Game-Editor, Version=1", {Editor, Production, All}},
        {"Engine", {}},
        {"", {}},
    };
    for (const auto& [name, acceptedBy] : cases) {
        // Going through all the filters also checks the refusals, which the table leaves implicit.
        for (const AssemblyFilter filter : {Runtime, Editor, Production, RuntimeTests, EditorTests, Tests, All}) {
            const bool isAccepted = std::find(acceptedBy.begin(), acceptedBy.end(), filter) != acceptedBy.end();
            EXPECT_EQ(AssemblyTypeDeterminer().MatchesMultiFilter(name, {filter}), isAccepted)
                << name << " by " << static_cast<int>(filter);
        }
    }
    // The second value lets a name through that the filter alone would refuse.
    EXPECT_TRUE(AssemblyTypeDeterminer().MatchesMultiFilter("Engine", {RuntimeTests, true}));
    // A name with too many segments throws instead of counting as no match, so a caller can't
    // mistake it for a foreign module.
    EXPECT_THROW(
        AssemblyTypeDeterminer().MatchesMultiFilter("com.vudaradidave.a.b.c.d", {Runtime}), std::runtime_error);
}

TEST_F(Scanner, AWronglyNamedModuleIsRefusedWhenItRegisters)
{
    for (const char* name : {"com.vudaradidave.", "com.vudaradidave.a.b.c.d", "com.korvane.json", "Other", "Game"}) {
        try {
            Types::AddModule(name);
            // Reached only if the registration did not throw. The name goes into the message
            // because several are tried in one test.
            ADD_FAILURE() << name;
        } catch (const std::invalid_argument& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(name));
        }
    }
}

/*
 * Finds the game's modules and the types, properties and fields in them. Lists of modules come
 * from the retriever and are narrowed by name, and lists of types are gathered from those modules.
 * Searches by attribute or base take another way: they build a runtime query and give it to
 * assembliesScanner, which works on the same retriever.
 */
#include "runtime/tools/AssemblyScanner.h"

#include "runtime/types/AssemblyTypeDeterminer.h"

#include <string>

namespace KorvaneModules::RuntimeTools {

using ReflectionUtilities::Assembly;
using ReflectionUtilities::TypeQueryObject;

namespace {

// Matches anywhere in the name and minds capitals: "a.editor.b" holds ".editor", "a.Editor"
// doesn't.
bool NameHolds(const Assembly& assembly, std::string_view part)
{
    return assembly.Name().find(part) != std::string::npos;
}

// Common start of the searches by attribute and base. GetTypesDerivedFrom leaves the attributes
// empty and adds its own condition.
TypeQueryObject RuntimeQuery(std::vector<Engine::TypeId> attributes = {})
{
    TypeQueryObject query;
    query.AssemblyFilter = ReflectionUtilities::AssemblyFilter::Runtime;
    query.HasAttributes = std::move(attributes);
    return query;
}

} // namespace

AssemblyScanner::AssemblyScanner()
    : AssemblyScanner(Engine::MakeRef<ReflectionUtilities::AssembliesRetriever>())
{
}

// The retriever is copied into the field before it is moved into the scanner, because members are
// initialised in the order of their declaration. Swapping the two declarations would leave the
// field with a moved-from Ref.
AssemblyScanner::AssemblyScanner(Engine::Ref<ReflectionUtilities::IAssembliesRetriever> assembliesRetriever)
    : assembliesRetriever(assembliesRetriever)
    , assembliesScanner(
          nullptr, Engine::MakeRef<ReflectionUtilities::AssemblyTypeDeterminer>(), std::move(assembliesRetriever))
{
}

std::optional<Assembly> AssemblyScanner::GetRuntimeAssembly() const
{
    for (const Assembly& assembly : assembliesRetriever->GetAllAssemblies()) {
        // The comma marks the end of the module's name: a search for "Game," finds "Game, x" but
        // passes over "Game.Tools, x".
        if (NameHolds(assembly, std::string(Engine::Types::GameModule) + ","))
            return assembly;
    }
    return std::nullopt;
}

AssemblyScanner::Assemblies AssemblyScanner::IterateProjectAssemblies() const
{
    Assemblies assemblies = IterateKorvaneRuntimeAssemblies();
    // Inserted at the front to keep the game ahead of the packages; without a game module the list
    // holds the packages alone.
    if (const std::optional<Assembly> game = GetRuntimeAssembly())
        assemblies.insert(assemblies.begin(), *game);
    return assemblies;
}

AssemblyScanner::Assemblies AssemblyScanner::IterateKorvaneRuntimeAssemblies() const
{
    Assemblies assemblies = assembliesRetriever->GetAllAssemblies();
    std::erase_if(assemblies, [](const Assembly& assembly) {
        return !NameHolds(assembly, KORVANE_ASSEMBLY_NAMESPACE) || NameHolds(assembly, ".editor")
            || NameHolds(assembly, ".tests");
    });
    return assemblies;
}

AssemblyScanner::TypeList AssemblyScanner::IterateRuntimeTypes() const
{
    return IterateTypesInAssemblies(IterateProjectAssemblies());
}

AssemblyScanner::TypeList AssemblyScanner::IterateTypesInAssemblies(const Assemblies& assemblies) const
{
    TypeList all;
    for (const Assembly& assembly : assemblies) {
        const TypeList types = assembly.Types();
        // Nothing is filtered out, so a module that is passed twice gives its types twice.
        all.insert(all.end(), types.begin(), types.end());
    }
    return all;
}

AssemblyScanner::Properties AssemblyScanner::GetPropertiesWithAttribute(
    Engine::TypeId attributeType, const Assemblies&) const
{
    return assembliesScanner.GetProperties(RuntimeQuery({attributeType}));
}

AssemblyScanner::Fields AssemblyScanner::GetFieldsWithAttribute(Engine::TypeId attributeType, const Assemblies&) const
{
    return assembliesScanner.GetFields(RuntimeQuery({attributeType}));
}

AssemblyScanner::TypeList AssemblyScanner::GetTypesDerivedFrom(Engine::TypeId type, const Assemblies&) const
{
    TypeQueryObject query = RuntimeQuery();
    const Engine::TypeInfo* const info = Engine::Types::Find(type);
    // The query has separate conditions for interfaces and base classes. A type that the registry
    // doesn't know gives a null info and is searched for as a base class.
    if (info && info->kind == Engine::TypeKind::Interface)
        query.ImplementsInterfaces = {type};
    else
        query.InheritsFrom = type;
    return assembliesScanner.GetTypes(query);
}

std::optional<Assembly> AssemblyUtilities::GetPlayAssembly()
{
    // Made on the first call and shared by later ones; the search for the module still runs each
    // time.
    static const AssemblyScanner assemblyScanner;
    return assemblyScanner.GetRuntimeAssembly();
}

} // namespace KorvaneModules::RuntimeTools

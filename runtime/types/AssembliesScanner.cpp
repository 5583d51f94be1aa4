/*
 * Answers queries for types, members and modules by gathering candidates and dropping what doesn't
 * fit. Candidates come from the index when there is one and the query can use it, otherwise from a
 * walk through the modules that the determiner accepts; properties and fields always take the
 * walk. The index may offer too much, so its answers are checked again, by the same rule for
 * modules.
 */
#include "runtime/types/AssembliesScanner.h"

#include "runtime/types/AssembliesRetriever.h"
#include "runtime/types/AssemblyTypeDeterminer.h"
#include "runtime/types/ITypeCache.h"

#include <algorithm>
#include <unordered_set>

namespace KorvaneModules::ReflectionUtilities {

using Engine::Ref;
using Engine::TypeId;

namespace {

// An empty list is met by anything. For a type, attributes of its registered bases count too; for
// a member, only its own.
template <class View> bool HasAll(const View& view, const std::vector<TypeId>& attributes)
{
    return std::ranges::all_of(attributes, [&view](TypeId attribute) { return view.HasAttribute(attribute); });
}

template <class View> void Append(std::vector<View>& views, const std::vector<View>& more)
{
    views.insert(views.end(), more.begin(), more.end());
}

// The first of each stays, so the order is kept. Two views are the same when they show the same
// registry entry, whose address is the key.
template <class View> void RemoveRepeats(std::vector<View>& views)
{
    std::unordered_set<const void*> seen;
    std::erase_if(views, [&seen](const View& view) { return !seen.insert(&view.Info()).second; });
}

bool IsOfWantedKind(const Engine::TypeInfo& info, const TypeQueryObject& query)
{
    // Flags keep a type out only when they name one side: 8 (Static) drops a type that isn't
    // static, 12 or 0 drops neither.
    if (!Binding::Keeps(query.BindingFlags, info.isStatic))
        return false;
    if (info.kind == Engine::TypeKind::Interface)
        return query.CanBeInterface;
    // Binding::All has the Static bit, so the default flags find static classes even while
    // CanBeAbstract is false.
    if (info.isStatic) // As abstract as a class can be.
        return query.CanBeAbstract || (query.BindingFlags & Binding::Static) != 0;
    return query.CanBeAbstract || !info.isAbstract;
}

bool Matches(const Type& type, const TypeQueryObject& query)
{
    const Engine::TypeInfo& info = type.Info();
    // The ids are compared first, so that the base itself is left out whatever IsA says of it.
    const auto isBelow = [&info](TypeId base) { return info.id != base && info.IsA(base); };
    return IsOfWantedKind(info, query) && HasAll(type, query.HasAttributes)
        && (!query.InheritsFrom || isBelow(*query.InheritsFrom))
        && std::ranges::all_of(query.ImplementsInterfaces, isBelow);
}

template <class View>
std::vector<View> MembersOf(
    const std::vector<Type>& types, std::vector<View> (Type::*members)(int32_t) const, const QueryObject& query)
{
    std::vector<View> found;
    for (const Type& type : types) {
        for (const View& member : (type.*members)(query.BindingFlags)) {
            if (HasAll(member, query.HasAttributes))
                found.push_back(member);
        }
    }
    return found;
}

} // namespace

AssembliesScanner::AssembliesScanner(Ref<ITypeCache> typeCache, Ref<IAssemblyTypeDeterminer> assemblyTypeDeterminer,
    Ref<IAssembliesRetriever> assembliesRetriever)
    : typeCache(std::move(typeCache))
    , assemblyTypeDeterminer(std::move(assemblyTypeDeterminer))
    , assembliesRetriever(std::move(assembliesRetriever))
{
}

std::vector<Type> AssembliesScanner::GetTypes(const TypeQueryObject& query) const
{
    // A query by module, kind or flags alone has no key for the index, and would get nothing from
    // it.
    const bool canBeLookedUp =
        query.InheritsFrom || !query.ImplementsInterfaces.empty() || !query.HasAttributes.empty();
    std::vector<Type> types = typeCache && canBeLookedUp ? IndexedTypes(query) : AllTypes(query);
    std::erase_if(types, [&query](const Type& type) { return !Matches(type, query); });
    return types;
}

std::vector<Method> AssembliesScanner::GetMethods(const QueryObject& query) const
{
    return typeCache ? IndexedMethods(query) : MembersOf(AllTypes(query), &Type::Methods, query);
}

std::vector<Property> AssembliesScanner::GetProperties(const QueryObject& query) const
{
    return MembersOf(AllTypes(query), &Type::Properties, query);
}

std::vector<Field> AssembliesScanner::GetFields(const QueryObject& query) const
{
    return MembersOf(AllTypes(query), &Type::Fields, query);
}

std::vector<Assembly> AssembliesScanner::GetAssemblies(
    const AssemblyQueryObject& query, bool packageAssembliesOnly) const
{
    std::vector<Assembly> assemblies =
        assemblyTypeDeterminer->GetAssemblies(query, assembliesRetriever->GetAllAssemblies());
    // Comes on top of the filter: what IncludeNonKorvaneAssemblies let in goes again, as it lacks
    // the package prefix.
    std::erase_if(assemblies, [&](const Assembly& assembly) {
        return packageAssembliesOnly && !assemblyTypeDeterminer->IsKorvanePackageAssembly(assembly.Name());
    });
    return assemblies;
}

std::vector<Type> AssembliesScanner::AllTypes(const AssemblyQueryObject& query) const
{
    std::vector<Type> types;
    for (const Assembly& assembly : GetAssemblies(query))
        Append(types, assembly.Types());
    return types;
}

std::vector<Type> AssembliesScanner::IndexedTypes(const TypeQueryObject& query) const
{
    std::vector<Type> types;
    // This gathers a union, though the query wants all conditions met. A type found under two keys
    // comes twice until RemoveRepeats, and one that meets a single condition stays until Matches
    // in GetTypes drops it.
    for (const TypeId attribute : query.HasAttributes)
        Append(types, typeCache->GetTypesWithAttribute(attribute));
    for (const TypeId interface : query.ImplementsInterfaces)
        Append(types, typeCache->GetTypesDerivedFrom(interface));
    if (query.InheritsFrom)
        Append(types, typeCache->GetTypesDerivedFrom(*query.InheritsFrom));
    RemoveRepeats(types);
    std::erase_if(types, [&](const Type& type) { return !IsInAcceptedModule(type, query); });
    return types;
}

std::vector<Method> AssembliesScanner::IndexedMethods(const QueryObject& query) const
{
    std::vector<Method> methods;
    for (const TypeId attribute : query.HasAttributes)
        Append(methods, typeCache->GetMethodsWithAttribute(attribute));
    RemoveRepeats(methods);
    // With two attributes, a method that has just one of them was gathered too, and no later step
    // would drop it.
    std::erase_if(methods, [&](const Method& method) {
        return !IsInAcceptedModule(method.GetType(), query) || !HasAll(method, query.HasAttributes)
            || !Binding::Keeps(query.BindingFlags, method.IsStatic());
    });
    return methods;
}

bool AssembliesScanner::IsInAcceptedModule(const Type& type, const AssemblyQueryObject& query) const
{
    return assemblyTypeDeterminer->MatchesMultiFilter(type.GetAssembly().Name(), query);
}

Ref<IAssembliesScanner> RuntimeAssembliesScannerFactory::Create()
{
    return Engine::MakeRef<AssembliesScanner>(
        nullptr, Engine::MakeRef<AssemblyTypeDeterminer>(), Engine::MakeRef<AssembliesRetriever>());
}

} // namespace KorvaneModules::ReflectionUtilities

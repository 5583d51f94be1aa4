/*
 * Keeps the process's registry of described types. A module is added under a checked name, then
 * types are begun in it: each gets its names from its type id, is entered in the three indexes and
 * is owned by the module. Lookups and casts read these indexes and give null for what isn't
 * registered.
 */
#include "engine/core/Types.h"

#include "engine/core/TypeModule.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

namespace Engine {

namespace {

struct Registry {
    std::vector<std::unique_ptr<TypeModule>> modules;
    std::unordered_map<TypeId, const TypeInfo*> byId;
    // The keys of both name maps are views into the strings of the `TypeInfo`, so an info must
    // neither move nor change its names once it is added.
    std::unordered_map<std::string_view, const TypeInfo*> byFullName;
    std::unordered_map<std::string_view, const TypeInfo*> bySimpleName; // null where several classes share a name
};

Registry& TheRegistry()
{
    static Registry* const registry = new Registry; // Asked until the last destructor of the process.
    return *registry;
}

template <class Map, class Key> const TypeInfo* FindIn(const Map& map, const Key& key)
{
    const auto found = map.find(key);
    return found == map.end() ? nullptr : found->second;
}

} // namespace

TypeModule::TypeModule(std::string name)
    : name(std::move(name))
{
}

TypeInfo& TypeModule::Begin(TypeId id, TypeKind kind, bool isAbstract)
{
    auto info = std::make_unique<TypeInfo>();
    info->id = id;
    info->fullName = TypeName(id);
    // Template arguments may hold dots of their own.
    const size_t dot = info->fullName.rfind('.', info->fullName.find('<'));
    // "A.B.C<D.E>" gives the name "C<D.E>" and the namespace "A.B"; without a dot the namespace is
    // empty.
    info->name = info->fullName.substr(dot == std::string::npos ? 0 : dot + 1);
    info->nameSpace = info->fullName.substr(0, dot == std::string::npos ? 0 : dot);
    info->kind = kind;
    info->isAbstract = isAbstract;
    info->module = this;
    // Comes after the names are set, because the indexes refer to them from here on.
    Types::Add(*info);
    return *types.emplace_back(std::move(info));
}

TypeModule& Types::AddModule(std::string name)
{
    // "com.vudaradidave.json", with ".editor", ".tests" or both behind it.
    const auto dots = std::count(name.begin(), name.end(), '.');
    // The bare package name above has two dots and each ending adds one, hence two to four.
    const bool isPackage =
        name.starts_with(PackagePrefix) && name.size() > PackagePrefix.size() && dots >= 2 && dots <= 4;
    if (name != "Engine" && name != "Game" && !isPackage)
        throw std::invalid_argument("Module name is neither \"Engine\" nor \"Game\" nor a package's: " + name);
    for (const auto& module : Modules()) {
        if (module->Name() == name)
            throw std::invalid_argument("Module is registered twice: " + name);
    }
    return *TheRegistry().modules.emplace_back(std::make_unique<TypeModule>(std::move(name)));
}

const std::vector<std::unique_ptr<TypeModule>>& Types::Modules()
{
    return TheRegistry().modules;
}

void Types::Add(const TypeInfo& info)
{
    Registry& registry = TheRegistry();
    if (!registry.byId.emplace(info.id, &info).second || !registry.byFullName.emplace(info.fullName, &info).second)
        throw std::invalid_argument("Type is registered twice: " + info.fullName);
    // A second class of the same simple name turns the entry to null instead of removing it, so a
    // third one can't claim the name either.
    const auto [place, isFirst] = registry.bySimpleName.emplace(info.name, &info);
    if (!isFirst)
        place->second = nullptr;
}

const TypeInfo* Types::Find(TypeId type)
{
    return FindIn(TheRegistry().byId, type);
}

const TypeInfo* Types::Find(std::string_view fullName)
{
    return FindIn(TheRegistry().byFullName, fullName);
}

// A full name wins over a simple one. A simple name that several classes share gives null, just
// like an unknown one.
const TypeInfo* Types::FindForContent(std::string_view name)
{
    const TypeInfo* const byFullName = Find(name);
    return byFullName ? byFullName : FindIn(TheRegistry().bySimpleName, name);
}

void* Types::Cast(void* object, TypeId from, TypeId to)
{
    // The same type needs no registration; for any other target the source type must be
    // registered, or the result is null.
    if (from == to)
        return object;
    const TypeInfo* const info = Find(from);
    return info ? info->Cast(object, to) : nullptr;
}

} // namespace Engine

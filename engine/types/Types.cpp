/*
 * Keeps the process-wide registry of modules and types, and answers lookups by id, full name,
 * simple name and list type. A type is entered in the maps by `Begin`, filled by its description,
 * and then checked by `End`, which also collects the list types of its parameters. The modules own
 * the descriptions and the maps only point to them. Nothing is locked, so registration has to be
 * over before other threads read.
 */
#include "engine/types/Types.h"

#include "engine/types/TypeModule.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

namespace Engine {

namespace {

struct Registry {
    std::vector<std::unique_ptr<TypeModule>> modules;
    std::unordered_map<TypeId, const TypeInfo*> byId;
    // The keys are views of strings inside each `TypeInfo`, so a name must not change once it is
    // registered.
    std::unordered_map<std::string_view, const TypeInfo*> byFullName;
    std::unordered_map<std::string_view, const TypeInfo*> bySimpleName; // null where several classes share a name
    std::unordered_map<TypeId, const ValueType*> lists;
};

Registry& TheRegistry()
{
    static Registry* const registry = new Registry; // Asked until the last destructor of the process.
    return *registry;
}

// An absent key and a stored null give the same answer, so a simple name that several classes
// share looks like an unknown one.
template <class Map, class Key> typename Map::mapped_type FindIn(const Map& map, const Key& key)
{
    const auto found = map.find(key);
    return found == map.end() ? nullptr : found->second;
}

/// Under the id of its base a class is read back as that base, and what it stored of its own is lost.
void CheckJsonTypeId(const TypeInfo& info)
{
    // An abstract class is let through because no object is ever of exactly that class.
    if (info.json.empty() || info.jsonTypeId || info.isAbstract)
        return;
    for (const TypeId base : info.AllBases()) {
        // A base that is not registered yet is passed over, so bases have to be registered before
        // the classes that inherit them.
        if (const TypeInfo* const baseInfo = Types::Find(base); baseInfo && baseInfo->jsonTypeId) {
            throw std::invalid_argument(info.fullName + " stores more than its base " + baseInfo->name
                + " and needs a JSON type id of its own");
        }
    }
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
    info->name = SimpleTypeName(id);
    // A full name of 11 characters with a simple name of 4 leaves 11 - 4 - 1 = 6 for the
    // namespace, the 1 being the separator. Equal lengths mean that there is none.
    if (info->name.size() < info->fullName.size())
        info->nameSpace = info->fullName.substr(0, info->fullName.size() - info->name.size() - 1);
    info->kind = kind;
    info->isAbstract = isAbstract;
    info->module = this;
    // Needs the id and names set above. Moving the pointer into `types` afterwards leaves the
    // object where it is, so the maps stay valid.
    Types::Add(*info);
    return *types.emplace_back(std::move(info));
}

void TypeModule::End(const TypeInfo& info)
{
    // Has to wait until the description has filled in the bases, the JSON members and the id.
    CheckJsonTypeId(info);
    if (info.constructor)
        Types::AddLists(info.constructor->parameters);
    for (const TypeInfo::Function& function : info.functions)
        Types::AddLists(function.parameters);
}

TypeModule& Types::AddModule(std::string name)
{
    // "com.vudaradidave.json", with ".editor", ".tests" or both behind it.
    const auto dots = std::count(name.begin(), name.end(), '.');
    // The prefix alone has two dots, which leaves room for two more: one suffix gives 3, both give
    // 4.
    const bool isPackage =
        name.starts_with(PackagePrefix) && name.size() > PackagePrefix.size() && dots >= 2 && dots <= 4;
    if (name != "Engine" && name != GameModule && name != GameEditorModule && !isPackage)
        throw std::invalid_argument("Module name is neither \"Engine\" nor the game's nor a package's: " + name);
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
    const auto [place, isFirst] = registry.bySimpleName.emplace(info.name, &info);
    // The key stays with a null, so a third class of that name finds it taken and cannot become
    // the answer.
    if (!isFirst)
        place->second = nullptr;
}

void Types::AddLists(const std::vector<TypeInfo::Parameter>& parameters)
{
    for (const TypeInfo::Parameter& parameter : parameters) {
        if (parameter.type->kind == ValueKind::List)
            TheRegistry().lists.emplace(parameter.type->id, parameter.type);
    }
}

const ValueType* Types::FindList(TypeId type)
{
    return FindIn(TheRegistry().lists, type);
}

const TypeInfo* Types::Find(TypeId type)
{
    return FindIn(TheRegistry().byId, type);
}

const TypeInfo* Types::Find(std::string_view fullName)
{
    return FindIn(TheRegistry().byFullName, fullName);
}

const TypeInfo* Types::FindForContent(std::string_view name)
{
    // The full name goes first, so a class without a namespace is found even when others share its
    // simple name.
    const TypeInfo* const byFullName = Find(name);
    return byFullName ? byFullName : FindIn(TheRegistry().bySimpleName, name);
}

void* Types::Cast(void* object, TypeId from, TypeId to)
{
    // Needs no lookup, so it also works for a type that is not registered.
    if (from == to)
        return object;
    const TypeInfo* const info = Find(from);
    return info ? info->Cast(object, to) : nullptr;
}

} // namespace Engine

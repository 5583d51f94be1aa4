/*
 * Indexes classes by their JSON type id and collects the bases of those that have one. Both
 * questions take the mutex and first read in the modules registered since the last question, so
 * late modules count too.
 */
#include "runtime/json/internal/TypeInfoCache.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

namespace KorvaneModules::JSON {

using Engine::TypeInfo;

namespace {

void AddBases(const TypeInfo& type, std::unordered_set<Engine::TypeId>& bases)
{
    for (const TypeInfo::Base& base : type.bases) {
        // A base without type information is still noted; only the bases above it stay unknown.
        bases.insert(base.type);
        if (const TypeInfo* info = Engine::Types::Find(base.type))
            AddBases(*info, bases);
    }
}

} // namespace

void TypeInfoCache::ReadNewModules() const
{
    const auto& modules = Engine::Types::Modules();
    // The position moves on before a module is read, so the list may only grow at its end: with 3
    // of 5 read, indices 3 and 4 follow.
    while (modulesRead < modules.size()) {
        const auto& module = modules[modulesRead++];
        if (module->Name() == "Engine")
            continue;
        for (const auto& type : module->Classes()) {
            if (const std::string* id = GetTypeIdFromType(*type)) {
                typesById[*id].push_back(type.get());
                AddBases(*type, baseClasses);
            }
        }
    }
}

const std::string* TypeInfoCache::GetTypeIdFromType(const TypeInfo& type)
{
    if (type.jsonTypeId)
        return &*type.jsonTypeId;
    for (const TypeInfo::Base& base : type.bases) {
        if (const TypeInfo* info = Engine::Types::Find(base.type)) {
            if (const std::string* id = GetTypeIdFromType(*info))
                return id;
        }
    }
    return nullptr;
}

const TypeInfo* TypeInfoCache::GetType(const std::string& id, Engine::TypeId baseType) const
{
    const Engine::Lock lock(mutex);
    ReadNewModules();
    const auto found = typesById.find(id);
    if (found == typesById.end())
        return nullptr;
    // Derived classes inherit ids, so one id can lead to several classes, kept in order of
    // registration.
    for (const TypeInfo* type : found->second) {
        if (type->IsA(baseType))
            return type;
    }
    return nullptr;
}

bool TypeInfoCache::IsBaseClass(Engine::TypeId type) const
{
    const Engine::Lock lock(mutex);
    ReadNewModules();
    return baseClasses.contains(type);
}

} // namespace KorvaneModules::JSON

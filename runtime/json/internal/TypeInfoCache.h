#pragma once

#include "engine/types/TypeInfo.h"

#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

namespace KorvaneModules::JSON {

/// Which classes have a type id, and which classes such a class can stand for. Built once, then only read.
class TypeInfoCache {
public:
    TypeInfoCache();

    /// The own id, or that of the nearest base which has one; null without any.
    static const std::string* GetTypeIdFromType(const Engine::TypeInfo& type);
    /// The first class of that id that is a `baseType`; null when there is none.
    const Engine::TypeInfo* GetType(const std::string& id, Engine::TypeId baseType) const;
    /// Whether a class with a type id derives from it.
    bool IsBaseClass(Engine::TypeId type) const { return baseClasses.contains(type); }

private:
    std::unordered_map<std::string, std::vector<const Engine::TypeInfo*>> typesById;
    std::unordered_set<Engine::TypeId> baseClasses;
};

} // namespace KorvaneModules::JSON

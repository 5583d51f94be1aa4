#pragma once

#include "engine/core/Mutex.h"
#include "engine/types/TypeInfo.h"

#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

namespace KorvaneModules::JSON {

/// Which classes have a type id, and which classes such a class can stand for. Any thread may ask.
class TypeInfoCache {
public:
    /// The own id, or that of the nearest base which has one; null without any.
    static const std::string* GetTypeIdFromType(const Engine::TypeInfo& type);
    /// The first class of that id that is a `baseType`; null when there is none.
    const Engine::TypeInfo* GetType(const std::string& id, Engine::TypeId baseType) const;
    /// Whether a class with a type id derives from it.
    bool IsBaseClass(Engine::TypeId type) const;

private:
    /// Each is read once, at the first question after its registration.
    void ReadNewModules() const QUARLOW_REQUIRES(mutex);

    mutable Engine::Mutex mutex;
    mutable size_t modulesRead QUARLOW_GUARDED_BY(mutex) = 0;
    mutable std::unordered_map<std::string, std::vector<const Engine::TypeInfo*>> typesById QUARLOW_GUARDED_BY(mutex);
    mutable std::unordered_set<Engine::TypeId> baseClasses QUARLOW_GUARDED_BY(mutex);
};

} // namespace KorvaneModules::JSON

#pragma once

#include "runtime/types/Type.h"

#include <vector>

namespace KorvaneModules::ReflectionUtilities {

/// An index that spares a scanner the walk through all types. It may answer with more than is asked for.
class ITypeCache {
public:
    virtual ~ITypeCache() = default;

    virtual std::vector<Method> GetMethodsWithAttribute(Engine::TypeId attribute) const = 0;
    /// Those that derive from the class or implement the interface.
    virtual std::vector<Type> GetTypesDerivedFrom(Engine::TypeId type) const = 0;
    virtual std::vector<Type> GetTypesWithAttribute(Engine::TypeId attribute) const = 0;
};

} // namespace KorvaneModules::ReflectionUtilities

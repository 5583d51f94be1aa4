#pragma once

#include "engine/core/Ref.h"
#include "runtime/types/QueryObjects.h"
#include "runtime/types/Type.h"

#include <vector>

namespace KorvaneModules::ReflectionUtilities {

class IAssembliesRetriever;
class IAssemblyTypeDeterminer;
class ITypeCache;

/// Finds what packages offer each other by attribute, base or interface, in the order of registration.
class IAssembliesScanner {
public:
    virtual ~IAssembliesScanner() = default;

    virtual std::vector<Type> GetTypes(const TypeQueryObject& query) const = 0;
    virtual std::vector<Method> GetMethods(const QueryObject& query) const = 0;
    virtual std::vector<Property> GetProperties(const QueryObject& query) const = 0;
    virtual std::vector<Field> GetFields(const QueryObject& query) const = 0;
    virtual std::vector<Assembly> GetAssemblies(
        const AssemblyQueryObject& query, bool packageAssembliesOnly = false) const = 0;
    std::vector<Assembly> GetAssemblies(AssemblyFilter filter, bool packageAssembliesOnly = false) const
    {
        return GetAssemblies(AssemblyQueryObject{filter}, packageAssembliesOnly);
    }
};

/// Keeps nothing between queries, so any thread may ask.
class AssembliesScanner final : public IAssembliesScanner {
public:
    /// `typeCache` may be none. With one, types and methods come in its order, and methods are only found by attribute.
    AssembliesScanner(Engine::Ref<ITypeCache> typeCache, Engine::Ref<IAssemblyTypeDeterminer> assemblyTypeDeterminer,
        Engine::Ref<IAssembliesRetriever> assembliesRetriever);

    std::vector<Type> GetTypes(const TypeQueryObject& query) const override;
    std::vector<Method> GetMethods(const QueryObject& query) const override;
    std::vector<Property> GetProperties(const QueryObject& query) const override;
    std::vector<Field> GetFields(const QueryObject& query) const override;
    using IAssembliesScanner::GetAssemblies;
    std::vector<Assembly> GetAssemblies(
        const AssemblyQueryObject& query, bool packageAssembliesOnly = false) const override;

private:
    std::vector<Type> AllTypes(const AssemblyQueryObject& query) const;
    std::vector<Type> IndexedTypes(const TypeQueryObject& query) const;
    std::vector<Method> IndexedMethods(const QueryObject& query) const;
    bool IsInAcceptedModule(const Type& type, const AssemblyQueryObject& query) const;

    const Engine::Ref<ITypeCache> typeCache;
    const Engine::Ref<IAssemblyTypeDeterminer> assemblyTypeDeterminer;
    const Engine::Ref<IAssembliesRetriever> assembliesRetriever;
};

class RuntimeAssembliesScannerFactory {
public:
    /// Over the type registry, without an index.
    static Engine::Ref<IAssembliesScanner> Create();
};

} // namespace KorvaneModules::ReflectionUtilities

#pragma once

#include "engine/core/Ref.h"
#include "engine/types/Types.h"
#include "runtime/types/AssembliesRetriever.h"
#include "runtime/types/AssembliesScanner.h"

#include <optional>
#include <string_view>
#include <vector>

namespace KorvaneModules::RuntimeTools {

/// The older and simpler way to look through the game's modules. The searches by attribute and base always go through
/// all runtime modules, whatever `assembliesToSearch` holds.
class IAssemblyScanner {
public:
    using Assemblies = std::vector<ReflectionUtilities::Assembly>;
    using TypeList = std::vector<ReflectionUtilities::Type>;
    using Properties = std::vector<ReflectionUtilities::Property>;
    using Fields = std::vector<ReflectionUtilities::Field>;

    virtual ~IAssemblyScanner() = default;

    /// The game's own module.
    virtual std::optional<ReflectionUtilities::Assembly> GetRuntimeAssembly() const = 0;
    /// The game's own module, and then the packages.
    virtual Assemblies IterateProjectAssemblies() const = 0;
    virtual TypeList IterateRuntimeTypes() const = 0;
    virtual TypeList IterateAllProjectAssemblyTypes() const = 0;
    virtual TypeList IterateTypesInAssemblies(const Assemblies& assemblies) const = 0;

    virtual Properties GetPropertiesWithAttribute(
        Engine::TypeId attributeType, const Assemblies& assembliesToSearch = {}) const = 0;
    virtual Fields GetFieldsWithAttribute(
        Engine::TypeId attributeType, const Assemblies& assembliesToSearch = {}) const = 0;
    /// Neither abstract classes nor interfaces, nor the type itself.
    virtual TypeList GetTypesDerivedFrom(Engine::TypeId type, const Assemblies& assembliesToSearch = {}) const = 0;

    template <class T> Properties GetPropertiesWithAttribute(const Assemblies& assembliesToSearch = {}) const
    {
        return GetPropertiesWithAttribute(typeid(T), assembliesToSearch);
    }
    template <class T> Fields GetFieldsWithAttribute(const Assemblies& assembliesToSearch = {}) const
    {
        return GetFieldsWithAttribute(typeid(T), assembliesToSearch);
    }
    template <class T> TypeList GetTypesDerivedFrom(const Assemblies& assembliesToSearch = {}) const
    {
        return GetTypesDerivedFrom(typeid(T), assembliesToSearch);
    }
};

class AssemblyScanner final : public IAssemblyScanner {
public:
    static constexpr std::string_view KORVANE_ASSEMBLY_NAMESPACE = Engine::Types::PackagePrefix;

    /// Over the type registry.
    AssemblyScanner();
    explicit AssemblyScanner(Engine::Ref<ReflectionUtilities::IAssembliesRetriever> assembliesRetriever);

    std::optional<ReflectionUtilities::Assembly> GetRuntimeAssembly() const override;
    Assemblies IterateProjectAssemblies() const override;
    /// The packages that have neither ".editor" nor ".tests" anywhere in their names.
    Assemblies IterateKorvaneRuntimeAssemblies() const;
    TypeList IterateRuntimeTypes() const override;
    TypeList IterateAllProjectAssemblyTypes() const override { return IterateRuntimeTypes(); }
    TypeList IterateTypesInAssemblies(const Assemblies& assemblies) const override;

    using IAssemblyScanner::GetFieldsWithAttribute;
    using IAssemblyScanner::GetPropertiesWithAttribute;
    using IAssemblyScanner::GetTypesDerivedFrom;
    Properties GetPropertiesWithAttribute(Engine::TypeId attributeType, const Assemblies& = {}) const override;
    Fields GetFieldsWithAttribute(Engine::TypeId attributeType, const Assemblies& = {}) const override;
    TypeList GetTypesDerivedFrom(Engine::TypeId type, const Assemblies& = {}) const override;

private:
    const Engine::Ref<ReflectionUtilities::IAssembliesRetriever> assembliesRetriever;
    const ReflectionUtilities::AssembliesScanner assembliesScanner;
};

class AssemblyUtilities {
public:
    /// The game's own module.
    static std::optional<ReflectionUtilities::Assembly> GetPlayAssembly();
};

} // namespace KorvaneModules::RuntimeTools

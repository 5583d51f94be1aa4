#pragma once

#include "composition/Binding.h"

#include <optional>
#include <unordered_map>
#include <variant>

namespace KorvaneModules::DI {

/// What is injected in place of what the container would choose.
using TargetSpecification = std::variant<TypeSpecification, InstanceSpecification, TypeListSpecification>;

/// The bindings for one consumer, or for all.
class TypeConfiguration {
public:
    explicit TypeConfiguration(std::optional<TypeId> configuredType = std::nullopt)
        : configuredType(configuredType)
    {
    }

    /// The consumer; none when it is for all.
    std::optional<TypeId> ConfiguredType() const { return configuredType; }
    void Set(const WantedInjection& target, TargetSpecification specification);
    /// What is bound for the name and type, else for the type alone. None when that is nothing, or of another kind.
    template <class Kind> std::optional<Binding<Kind>> Find(const WantedInjection& parameter) const;

private:
    std::optional<TypeId> configuredType;
    std::unordered_map<WantedInjection, TargetSpecification> specificationsPerType;
};

/// All bindings.
class ConfigurationQuery {
public:
    TypeConfiguration& Global() { return global; }
    TypeConfiguration& GetConfigurationForType(TypeId consumer)
    {
        return perType.try_emplace(consumer, consumer).first->second;
    }

    // The consumer's own binding of that kind, else the one for all, else none. A binding of another kind under the
    // parameter's name hides what is bound for its type alone.
    std::optional<Binding<TypeSpecification>> TryGetSpecifiedType(const ConsumingInjection& injection) const;
    std::optional<Binding<InstanceSpecification>> TryGetCustomInstance(const ConsumingInjection& injection) const;
    std::optional<Binding<TypeListSpecification>> TryGetTypeList(const ConsumingInjection& injection) const;

    void AddTypeNeedingDependantSystems(TypeId type) { typesNeedingDependantSystems.Add(type); }
    const OrderedSet<TypeId>& TypesNeedingDependantSystems() const { return typesNeedingDependantSystems; }

private:
    template <class Kind> std::optional<Binding<Kind>> Find(const ConsumingInjection& injection) const;

    TypeConfiguration global;
    std::unordered_map<TypeId, TypeConfiguration> perType;
    OrderedSet<TypeId> typesNeedingDependantSystems;
};

} // namespace KorvaneModules::DI

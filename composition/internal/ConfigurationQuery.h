#pragma once

#include "composition/WantedInjection.h"
#include "engine/types/AnyRef.h"

#include <unordered_map>
#include <variant>
#include <vector>

namespace KorvaneModules::DI {

struct TypeSpecification {
    TypeId typeToUse;
};
struct InstanceSpecification {
    AnyRef instanceToUse;
};
struct TypeListSpecification {
    std::vector<TypeId> typesToInject;
};
/// What is injected in place of what the container would choose.
using TargetSpecification = std::variant<TypeSpecification, InstanceSpecification, TypeListSpecification>;

/// The bindings for one consumer, or for all.
class TypeConfiguration {
public:
    void Set(const WantedInjection& target, TargetSpecification specification);
    /// What is bound for the name and type, else for the type alone; null when nothing is.
    const TargetSpecification* Find(const WantedInjection& parameter) const;

private:
    std::unordered_map<WantedInjection, TargetSpecification> specificationsPerType;
};

/// All bindings.
class ConfigurationQuery {
public:
    TypeConfiguration& Global() { return global; }
    TypeConfiguration& GetConfigurationForType(TypeId consumer) { return perType[consumer]; }

    // The consumer's own binding of that kind, else the one for all, else null. A binding of another kind under the
    // parameter's name hides what is bound for its type alone.
    const TypeSpecification* TryGetSpecifiedType(const ConsumingInjection& injection) const;
    const InstanceSpecification* TryGetCustomInstance(const ConsumingInjection& injection) const;
    const TypeListSpecification* TryGetTypeList(const ConsumingInjection& injection) const;

    void AddTypeNeedingDependantSystems(TypeId type) { typesNeedingDependantSystems.Add(type); }
    const OrderedSet<TypeId>& TypesNeedingDependantSystems() const { return typesNeedingDependantSystems; }

private:
    template <class Kind> const Kind* Find(const ConsumingInjection& injection) const;

    TypeConfiguration global;
    std::unordered_map<TypeId, TypeConfiguration> perType;
    OrderedSet<TypeId> typesNeedingDependantSystems;
};

} // namespace KorvaneModules::DI

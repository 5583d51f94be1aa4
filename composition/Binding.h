#pragma once

#include "composition/WantedInjection.h"

#include <optional>
#include <vector>

namespace KorvaneModules::DI {

/// Resolve that type instead of the wanted one.
struct TypeSpecification {
    TypeId typeToUse;
};
struct InstanceSpecification {
    AnyRef instanceToUse;
};
struct TypeListSpecification {
    std::vector<TypeId> typesToInject;
};

/// What was found to be bound, and where.
template <class Specification> struct Binding {
    Specification specification;
    /// With a name only when it was bound for that name.
    WantedInjection forTarget;
    /// The consumer; none when it was bound for all.
    std::optional<TypeId> forType;
};

} // namespace KorvaneModules::DI

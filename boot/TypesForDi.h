#pragma once

#include "engine/core/TypeId.h"

#include <vector>

namespace Pennacle::BootStrapping {

/// What the container may build. Everything else has to be bound, or given by one of these.
class TypesForDi {
public:
    /// The systems, and the few plain classes that packages ask for.
    static std::vector<Engine::TypeId> Get();
    /// Every registered system, builder and composer.
    static std::vector<Engine::TypeId> EnumerateSystemBuilderTypes();
};

} // namespace Pennacle::BootStrapping

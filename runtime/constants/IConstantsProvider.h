#pragma once

#include "engine/core/TypeId.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {
template <class T> class TypeDescription;
}

namespace KorvaneModules::Foundation {

/// The constants of the build by name. Filled by the boot.
class IConstantsProvider {
public:
    virtual ~IConstantsProvider() = default;

    /// Throws when no registered class has it.
    virtual const std::string& GetConstantValue(std::string_view constantName) const = 0;
    /// Throws when a name is there already.
    virtual void AddConstantRepository(Engine::TypeId type) = 0;
    virtual void AddConstantRepositories(const std::vector<Engine::TypeId>& types) = 0;

    static void Describe(Engine::TypeDescription<IConstantsProvider>&) { }
};

} // namespace KorvaneModules::Foundation

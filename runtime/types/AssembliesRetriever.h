#pragma once

#include "runtime/types/Type.h"

#include <vector>

namespace KorvaneModules::ReflectionUtilities {

/// Where a scanner gets its modules from.
class IAssembliesRetriever {
public:
    virtual ~IAssembliesRetriever() = default;
    virtual std::vector<Assembly> GetAllAssemblies() const = 0;
};

/// Those of the type registry, in the order of registration.
class AssembliesRetriever final : public IAssembliesRetriever {
public:
    std::vector<Assembly> GetAllAssemblies() const override;
};

} // namespace KorvaneModules::ReflectionUtilities

#pragma once

#include "runtime/bootstrapping/BootstrapException.h"

#include <vector>

namespace KorvaneModules::Bootstrapping {

class DependencyToInstanceMapper;

/// Tells what composers are waiting for.
class MissingDependencies {
public:
    explicit MissingDependencies(const DependencyToInstanceMapper& mapper)
        : mapper(mapper)
    {
    }

    /// Without those that could be made now.
    std::vector<ComposerInfo> GetComposersWithMissingDependencies(const std::vector<Engine::TypeId>& composers) const;
    /// In the order of the parameters.
    std::vector<Engine::TypeId> GetMissingBuildResults(Engine::TypeId composer) const;

private:
    const DependencyToInstanceMapper& mapper;
};

} // namespace KorvaneModules::Bootstrapping

#pragma once

#include "runtime/bootstrapping/ConfigurationRepository.h"
#include "runtime/bootstrapping/internal/ComposerEntitiesRepository.h"

#include <vector>

namespace KorvaneModules::Bootstrapping {

/// Finds the arguments of a composer among what is configured and what is built.
class DependencyToInstanceMapper {
public:
    DependencyToInstanceMapper(const ComposerEntitiesRepository& entities,
        Ref<const Configuration::IConfigurationRepository> configurationRepository);

    /// One for each parameter, none where there is none yet. Throws when several would do for one.
    std::vector<Engine::AnyRef> GetDependencies(Engine::TypeId composer) const;

private:
    /// `occurrence` is the number of parameters of the same type before this one.
    Engine::AnyRef FindInstance(Engine::TypeId wanted, Engine::TypeId composer, size_t occurrence) const;
    Engine::AnyRef FindOfClass(Engine::TypeId implementation) const;
    Engine::AnyRef FindTheOneImplementing(Engine::TypeId wanted, Engine::TypeId composer) const;

    const ComposerEntitiesRepository& entities;
    const Ref<const Configuration::IConfigurationRepository> configurationRepository;
};

} // namespace KorvaneModules::Bootstrapping

#pragma once

#include "runtime/bootstrapping/ComposerRepository.h"
#include "runtime/bootstrapping/IAutomaticBootstrapper.h"
#include "runtime/bootstrapping/InjectionConfiguration.h"

namespace KorvaneModules::Bootstrapping {

/// A bootstrapper and what it is told its work through.
struct BootstrapperObjects {
    Ref<Foundation::IAutomaticBootstrapper> automaticBootstrapper;
    Ref<Configuration::IInjectionConfiguration> injectionConfiguration;
    Ref<IComposerRepository> composerRepository;
    Ref<Configuration::IConfigurationRepository> configurationRepository;
};

class AutomaticBootstrapperFactory {
public:
    /// It starts with one build result, a `ConstantsProvider` with the constants of the build.
    static BootstrapperObjects Create();
};

} // namespace KorvaneModules::Bootstrapping

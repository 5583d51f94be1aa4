/*
 * Builds a bootstrapper and the two repositories it works with, gives it the constants as a build
 * result, and returns them together with an injection configuration.
 */
#include "runtime/bootstrapping/AutomaticBootstrapperFactory.h"

#include "runtime/bootstrapping/internal/AutomaticBootstrapper.h"
#include "runtime/constants/ConstantsProvider.h"

namespace KorvaneModules::Bootstrapping {

BootstrapperObjects AutomaticBootstrapperFactory::Create()
{
    const auto configurations = MakeRef<Configuration::ConfigurationRepository>();
    const auto composers = MakeRef<ComposerRepository>();
    // The same two repositories are returned below, so the caller and the bootstrapper work on the
    // same objects.
    const auto bootstrapper = MakeRef<AutomaticBootstrapper>(composers, configurations);

    const auto constants = MakeRef<Foundation::ConstantsProvider>();
    constants->AddConstantRepositories(Foundation::ConstantsTypeIterator().GetConstantsTypes());
    bootstrapper->AddBuildResult(constants);

    return {bootstrapper, MakeRef<Configuration::InjectionConfiguration>(configurations), composers, configurations};
}

} // namespace KorvaneModules::Bootstrapping

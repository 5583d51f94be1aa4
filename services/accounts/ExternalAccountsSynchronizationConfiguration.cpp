#include "services/accounts/ExternalAccountsSynchronizationConfiguration.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

void AccountTypeConfiguration::Describe(TypeDescription<AccountTypeConfiguration>& type)
{
    type.Json<&AccountTypeConfiguration::AccountType>("AccountType");
    type.Json<&AccountTypeConfiguration::Enabled>("Enabled");
}

void ExternalAccountsSynchronizationConfiguration::Describe(
    TypeDescription<ExternalAccountsSynchronizationConfiguration>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"AccountTypes"})
        .Json<&ExternalAccountsSynchronizationConfiguration::AccountTypeConfigurations>("AccountTypeConfigurations");
}

} // namespace KorvaneModules::ExternalAccountsSynchronization

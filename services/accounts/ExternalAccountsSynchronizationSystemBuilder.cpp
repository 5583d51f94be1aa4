#include "services/accounts/ExternalAccountsSynchronizationSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/accounts/internal/ExternalAccountRepository.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

using Analytics::Interfaces::IAnalytics;
using Configuration::IConfigurationGetterFactory;
using ExternalAnalytics::IExternalAnalytics;

void ExternalAccountsSynchronizationSystem::Describe(TypeDescription<ExternalAccountsSynchronizationSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&ExternalAccountsSynchronizationSystem::externalAccountRegistry>("externalAccountRegistry")
        .Gives<&ExternalAccountsSynchronizationSystem::externalAccountRepository>("externalAccountRepository");
}

ExternalAccountsSynchronizationSystemBuilder::ExternalAccountsSynchronizationSystemBuilder(Ref<IAnalytics> analytics,
    Ref<IExternalAnalytics> externalAnalytics, Ref<IConfigurationGetterFactory> configurationGetterFactory)
    : analytics(std::move(analytics))
    , externalAnalytics(std::move(externalAnalytics))
    , configurationGetterFactory(std::move(configurationGetterFactory))
{
}

Ref<Foundation::ISystem> ExternalAccountsSynchronizationSystemBuilder::Build()
{
    const auto repository = MakeRef<ExternalAccountRepository>(analytics, externalAnalytics,
        configurationGetterFactory->GetConfiguration<ExternalAccountsSynchronizationConfiguration>());
    const auto system = MakeRef<ExternalAccountsSynchronizationSystem>();
    system->externalAccountRegistry = repository;
    system->externalAccountRepository = repository;
    return system;
}

void ExternalAccountsSynchronizationSystemBuilder::Describe(
    TypeDescription<ExternalAccountsSynchronizationSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<IAnalytics, IExternalAnalytics, IConfigurationGetterFactory>(
        "analytics", "externalAnalytics", "configurationGetterFactory");
}

} // namespace KorvaneModules::ExternalAccountsSynchronization

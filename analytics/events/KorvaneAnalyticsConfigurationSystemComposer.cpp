/*
 * Copies one number from the loaded configuration into a settings object while it is being
 * constructed, and offers that object to the composition. `Describe` names the factory that the
 * constructor needs and the field that is given out.
 */
#include "analytics/events/KorvaneAnalyticsConfigurationSystemComposer.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace KorvaneModules::KorvaneAnalyticsConfiguration {

using KorvaneModules::Configuration::IConfigurationGetterFactory;

void KorvaneAnalyticsConfigurationSystemComposer::Configuration::Describe(TypeDescription<Configuration>& type)
{
    type.Json<&Configuration::SendToStagingModulo>("SendToStagingModulo")
        .Attribute(Korvane::ConfigProviderAttribute{"AnalyticsConfig"});
}

KorvaneAnalyticsConfigurationSystemComposer::KorvaneAnalyticsConfigurationSystemComposer(
    const Ref<IConfigurationGetterFactory>& configurationGetterFactory)
    : korvaneAnalyticsConfiguration(MakeRef<Analytics::KorvaneAnalyticsConfiguration>())
{
    // The number is copied, so the settings object doesn't follow when the factory later has
    // another configuration.
    korvaneAnalyticsConfiguration->SendToStagingModulo =
        configurationGetterFactory->GetConfiguration<Configuration>()->Get()->SendToStagingModulo;
}

void KorvaneAnalyticsConfigurationSystemComposer::Describe(
    TypeDescription<KorvaneAnalyticsConfigurationSystemComposer>& type)
{
    // `Built` lists what the constructor takes, so the two have to change together.
    type.Is<SystemComposition::ISystemComposer>()
        .Built<IConfigurationGetterFactory>("configurationGetterFactory")
        .Gives<&KorvaneAnalyticsConfigurationSystemComposer::korvaneAnalyticsConfiguration>(
            "korvaneAnalyticsConfiguration");
}

} // namespace KorvaneModules::KorvaneAnalyticsConfiguration

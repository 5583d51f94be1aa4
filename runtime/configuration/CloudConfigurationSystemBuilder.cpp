/*
 * Hooks the configuration into the synchronisation with the web service. Build makes a downloader
 * from the request factory, the repository and the targeting parameters handler, wraps it with the
 * update controller in a synchronizer, and registers that with the cloud synchronizer. The system
 * that it returns is empty: all the work hangs on the registration.
 */
#include "runtime/configuration/CloudConfigurationSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/internal/ConfigurationSynchronizer.h"

namespace KorvaneModules::CloudConfiguration {

/// Before the lists and profiles that a new configuration may affect.
constexpr int32_t Priority = 10;

void CloudConfigurationSystem::Describe(TypeDescription<CloudConfigurationSystem>& type)
{
    type.Is<Foundation::ISystem>();
}

CloudConfigurationSystemBuilder::CloudConfigurationSystemBuilder(
    Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer,
    Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
    Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler,
    Ref<Configuration::IConfigurationRepository> configurationRepository,
    Ref<Configuration::IConfigurationUpdateController> configurationUpdateController)
    : cloudSynchronizer(std::move(cloudSynchronizer))
    , requestFactory(std::move(requestFactory))
    , targetingParametersHandler(std::move(targetingParametersHandler))
    , configurationRepository(std::move(configurationRepository))
    , configurationUpdateController(std::move(configurationUpdateController))
{
}

Ref<Foundation::ISystem> CloudConfigurationSystemBuilder::Build()
{
    // The synchronizer is handed to the registry and to nobody else here, not even to the returned
    // system. Each call of Build registers a new one, so a second call would leave two of them
    // registered.
    cloudSynchronizer->RegisterCloudSynchronizable(
        MakeRef<ConfigurationSynchronizer>(configurationUpdateController,
            MakeRef<ConfigurationDownloader>(requestFactory, configurationRepository, targetingParametersHandler)),
        Priority);
    return MakeRef<CloudConfigurationSystem>();
}

void CloudConfigurationSystemBuilder::Describe(TypeDescription<CloudConfigurationSystemBuilder>& type)
{
    // Types and names stand in the order of the constructor's parameters, so a change to one of
    // the three lists has to be made in the others.
    type.Is<Foundation::ISystemBuilder>()
        .Built<CloudSynchronization::ICloudSynchronizer, KorvaneCloud::Api::IRequestFactory,
            KorvaneCloud::TargetingParameters::ITargetingParametersHandler, Configuration::IConfigurationRepository,
            Configuration::IConfigurationUpdateController>("cloudSynchronizer", "requestFactory",
            "targetingParametersHandler", "configurationRepository", "configurationUpdateController");
}

} // namespace KorvaneModules::CloudConfiguration

/*
 * Declares a system without members and the builder that sets it up. The builder keeps the five
 * services it is given until Build joins them to the cloud synchronizer; the system then only
 * stands for the fact that this was done.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules {
namespace CloudSynchronization {
// Only Refs to these types occur in this header, so their names are enough. Build calls the cloud
// synchronizer, so the source file needs its full type.
class ICloudSynchronizer;
}
namespace KorvaneCloud::Api {
class IRequestFactory;
}
namespace KorvaneCloud::TargetingParameters {
class ITargetingParametersHandler;
}
namespace Configuration {
class IConfigurationRepository;
class IConfigurationUpdateController;
} // namespace Configuration
} // namespace KorvaneModules

namespace KorvaneModules::CloudConfiguration {

struct CloudConfigurationSystem final : Foundation::ISystem {
    static void Describe(TypeDescription<CloudConfigurationSystem>& type);
};

/// Lets each synchronisation with the web service bring a newer configuration.
class CloudConfigurationSystemBuilder final : public Foundation::ISystemBuilder {
public:
    CloudConfigurationSystemBuilder(Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer,
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler,
        Ref<Configuration::IConfigurationRepository> configurationRepository,
        Ref<Configuration::IConfigurationUpdateController> configurationUpdateController);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the class that Build makes, as Build itself returns no more than an ISystem.
    Engine::TypeId GetSystemType() const override { return typeid(CloudConfigurationSystem); }

    static void Describe(TypeDescription<CloudConfigurationSystemBuilder>& type);

private:
    // These are const, so Build copies the Refs, and the builder still shares the services
    // afterwards.
    const Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer;
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler;
    const Ref<Configuration::IConfigurationRepository> configurationRepository;
    const Ref<Configuration::IConfigurationUpdateController> configurationUpdateController;
};

} // namespace KorvaneModules::CloudConfiguration

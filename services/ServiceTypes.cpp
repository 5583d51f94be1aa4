#include "services/ServiceTypes.h"

#include "engine/core/TypeModule.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/ITargetingParametersHandler.h"
#include "services/sync/ICloudSynchronizer.h"

void RegisterServiceTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;

    module.Add<KorvaneCloud::Api::ConfigurationGetParameters, KorvaneCloud::Api::ConfigurationGetModifiedResult>();
    module.Add<KorvaneCloud::Api::IRequestFactory, KorvaneCloud::TargetingParameters::ITargetingParametersHandler,
        CloudSynchronization::ICloudSynchronizer>();
}

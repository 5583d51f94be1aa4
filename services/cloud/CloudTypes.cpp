#include "services/cloud/CloudTypes.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/ConfigurationRecords.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/ITargetingParametersHandler.h"

void RegisterCloudTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;
    module.Add<KorvaneCloud::Api::ConfigurationGetParameters, KorvaneCloud::Api::ConfigurationGetModifiedResult>();
    module.Add<KorvaneCloud::Api::IRequestFactory, KorvaneCloud::TargetingParameters::ITargetingParametersHandler>();
}

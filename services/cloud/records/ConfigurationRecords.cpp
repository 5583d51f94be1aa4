/*
 * Ties the members of the configuration request and its two results to JSON keys, then adds the
 * three types to a type module in one call. The Describe overloads are static, so another source
 * file can't reach them and the registration stays beside them. A member added to a struct needs
 * its own Json entry here.
 */
#include "services/cloud/records/ConfigurationRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<ConfigurationGetParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&ConfigurationGetParameters::Version>("version")
        .Json<&ConfigurationGetParameters::TargetingParameters>("targetingParameters");
}

static void Describe(TypeDescription<ConfigurationGetResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&ConfigurationGetResult::Configuration>("configuration")
        .Json<&ConfigurationGetResult::MetaData>("metaData");
}

// Same keys as ConfigurationGetResult, kept on an unrelated type, so a key renamed there must be
// renamed here too.
static void Describe(TypeDescription<ConfigurationGetModifiedResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&ConfigurationGetModifiedResult::Configuration>("configuration")
        .Json<&ConfigurationGetModifiedResult::MetaData>("metaData");
}

void RegisterConfigurationRecords(Engine::TypeModule& module)
{
    module.Add<ConfigurationGetParameters, ConfigurationGetResult, ConfigurationGetModifiedResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api

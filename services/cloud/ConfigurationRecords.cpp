/*
 * Maps the request for a configuration and its answer to their JSON keys.
 */
#include "services/cloud/ConfigurationRecords.h"

#include "engine/types/TypeDescription.h"
#include "runtime/json/JsonAttributes.h"

namespace KorvaneModules::KorvaneCloud::Api {

void ConfigurationGetParameters::Describe(TypeDescription<ConfigurationGetParameters>& type)
{
    // The attribute is set here directly, since this record doesn't derive from ICloudDto, which
    // carries it too.
    type.Json<&ConfigurationGetParameters::Version>("version")
        .Json<&ConfigurationGetParameters::TargetingParameters>("targetingParameters")
        .Attribute(JsonOmitValidatingPolymorphismAttribute());
}

void ConfigurationGetModifiedResult::Describe(TypeDescription<ConfigurationGetModifiedResult>& type)
{
    type.Json<&ConfigurationGetModifiedResult::Configuration>("configuration");
}

} // namespace KorvaneModules::KorvaneCloud::Api

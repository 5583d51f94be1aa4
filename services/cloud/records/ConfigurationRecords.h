#pragma once

#include "services/cloud/records/CommonRecords.h"

namespace KorvaneModules::KorvaneCloud::Api {

struct ConfigurationGetParameters : ICloudDto {
    /// Of the configuration that the device has.
    int32_t Version = 0;
    MaybeTable TargetingParameters;
};

struct ConfigurationGetResult : ICloudDto {
    /// None when the device has the latest one.
    MaybeTable Configuration;
    Ref<Api::MetaData> MetaData;
};

struct ConfigurationGetModifiedResult : ICloudDto {
    /// None when the device has the latest one.
    MaybeTable Configuration;
    Ref<Api::MetaData> MetaData;
};

} // namespace KorvaneModules::KorvaneCloud::Api

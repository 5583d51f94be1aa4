#pragma once

#include "services/cloud/records/CommonRecords.h"

namespace KorvaneModules::KorvaneCloud::Api {

struct AssetBundlesGetParameters : ICloudDto {
    /// Of the list that the device has.
    int32_t Version = 0;
    MaybeTable TargetingParameters;
};

struct AssetBundleDTO : ICloudDto {
    MaybeText URL;
    MaybeText Filename;
    MaybeText UpdatedAt;
    MaybeText ExternalId;
};

struct AssetBundlesGetResult : ICloudDto {
    int32_t Version = 0;
    /// By name.
    MaybeMap<Ref<AssetBundleDTO>> AssetBundles;
    Ref<Api::MetaData> MetaData;
};

} // namespace KorvaneModules::KorvaneCloud::Api

#pragma once

#include "services/cloud/ICloudDto.h"

namespace KorvaneModules::KorvaneCloud::Api {

/// Of endpoints that take nothing.
struct NullParameters : ICloudDto { };

/// Of endpoints that answer with the envelope alone.
struct NullResult : ICloudDto { };

struct MetaDataAbTests : ICloudDto {
    MaybeText PublishId;
    MaybeText TestId;
    MaybeText GroupId;
};

/// The A/B tests that the player takes part in.
struct MetaData : ICloudDto {
    MaybeList<Ref<MetaDataAbTests>> AbTests;
};

} // namespace KorvaneModules::KorvaneCloud::Api

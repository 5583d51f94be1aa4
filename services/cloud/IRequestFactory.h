#pragma once

#include "services/cloud/ConfigurationRecords.h"
#include "services/cloud/ICloudRequest.h"

namespace KorvaneModules::KorvaneCloud::Api {

template <class Result>
using CloudRequestFor = RequestManagement::ICloudRequest<RequestManagement::ICloudResponseGeneric<Result>>;

/// Makes the calls to the web service, one operation for each.
class IRequestFactory {
public:
    virtual ~IRequestFactory() = default;

    virtual Ref<CloudRequestFor<ConfigurationGetModifiedResult>> CreateConfigurationGetModifiedRequest(
        const ConfigurationGetParameters& requestBody, KorvaneRequest::RequestPriority requestPriority) = 0;

    static void Describe(TypeDescription<IRequestFactory>&) { }
};

} // namespace KorvaneModules::KorvaneCloud::Api

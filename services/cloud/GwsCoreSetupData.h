#pragma once

#include <cstdint>
#include <string>

namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest {

/// What the boot tells the client of the web service.
struct GwsCoreSetupData {
    /// Without a slash at its end.
    std::string cloudUrl;
    std::string sharedGameSecret;
    int32_t defaultRequestTimeoutInSeconds = 30;
    int32_t interactiveRequestTimeoutInSeconds = 10;
};

} // namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest

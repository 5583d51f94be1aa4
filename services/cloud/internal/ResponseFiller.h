#pragma once

#include "engine/net/WebRequest.h"
#include "services/cloud/ICloudResponse.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Failures of the game's own making take the same way as the service's answers.
class ResponseFiller {
public:
    static constexpr const char* ClientTimeoutMessage = "Client timeout. Request timed out...";

    /// No web request: it has timed out.
    static Fibers::Routine FillResponse(Ref<ICloudResponse> cloudResponse, Ref<Engine::WebRequest> webRequest);
    static Fibers::Routine FillWithFailure(Ref<ICloudResponse> cloudResponse, ReturnCode code, std::string errorInfo);
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

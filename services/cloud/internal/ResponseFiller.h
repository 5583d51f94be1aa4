#pragma once

#include "engine/net/WebRequest.h"
#include "services/cloud/ICloudResponse.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Failures of the game's own making take the same way as the service's answers.
class IResponseFiller {
public:
    virtual ~IResponseFiller() = default;

    /// No web request: it has timed out.
    virtual Fibers::Routine FillResponse(
        Ref<ICloudResponse> cloudResponse, Ref<Engine::WebRequest> webRequest) const = 0;
    virtual Fibers::Routine FillWithFailure(
        Ref<ICloudResponse> cloudResponse, ReturnCode code, std::string errorInfo) const = 0;
};

class ResponseFiller final : public IResponseFiller {
public:
    static constexpr const char* ClientTimeoutMessage = "Client timeout. Request timed out...";

    Fibers::Routine FillResponse(Ref<ICloudResponse> cloudResponse, Ref<Engine::WebRequest> webRequest) const override;
    Fibers::Routine FillWithFailure(
        Ref<ICloudResponse> cloudResponse, ReturnCode code, std::string errorInfo) const override;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

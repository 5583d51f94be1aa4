#pragma once

#include "engine/net/WebRequest.h"
#include "fibers/EnumeratorResult.h"
#include "services/cloud/AuthenticationMode.h"
#include "services/cloud/ICloudDto.h"
#include "services/cloud/ICloudResponse.h"
#include "services/cloud/RequestPriority.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// An exchange that is about to begin.
struct RequestInfo {
    std::string Url;
    /// Holds the nonce, so nobody may log it as it is.
    JsonTable Body;
};

/// An exchange that has ended.
class ResponseInfo {
public:
    /// No web request after a time-out.
    ResponseInfo(std::string url, Ref<ICloudResponse> response, Ref<Engine::WebRequest> webRequest);

    const std::string& Url() const { return url; }
    /// The envelope's "metaData".
    JsonTable Headers() const;
    /// Only without any response: the runner makes one of a time-out too.
    bool DidTimeOut() const { return !response; }
    std::string Error() const { return response ? response->GetErrorInfo() : ""; }
    int32_t ReturnCode() const { return response->GetReturnCode(); }
    /// Holds the next nonce, so nobody may log it as it is.
    const std::string& ResponseBody() const { return response->Body(); }
    /// The headers of the HTTP answer.
    Engine::WebHeaders ResponseHeaders() const { return webRequest ? webRequest->Headers() : Engine::WebHeaders(); }

private:
    std::string url;
    Ref<ICloudResponse> response;
    Ref<Engine::WebRequest> webRequest;
};

/// What a request asks of the runner.
struct CloudCall {
    /// The path.
    std::string endpoint;
    /// Written anew for each attempt.
    Ref<ICloudDto> cloudDto;
    KorvaneRequest::RequestPriority requestPriority = KorvaneRequest::RequestPriority::Default;
    AuthenticationMode authenticationMode = AuthenticationMode::None;
    /// An empty one for the endpoint's result.
    Ref<ICloudResponse> (*createResponse)() = nullptr;
};

class ICloudRequestRunner {
public:
    using Result = Fibers::EnumeratorResult<Ref<ICloudResponse>>;

    virtual ~ICloudRequestRunner() = default;

    // Once for each attempt.
    virtual Event<const RequestInfo&>& OnRequestStarted() = 0;
    virtual Event<const ResponseInfo&>& OnHeadersReceived() = 0;
    /// Always leaves a response. The request goes on while the routine's fiber isn't stepped, and ends with it.
    virtual Fibers::Routine ExecuteRequest(CloudCall call, Ref<Result> result) = 0;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

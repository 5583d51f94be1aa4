#pragma once

#include "services/cloud/ICloudRequestRunner.h"
#include "services/cloud/internal/CloudRequestProcessor.h"
#include "services/cloud/internal/CloudRequestResultHandler.h"
#include "services/cloud/internal/RequestBuilder.h"
#include "services/cloud/internal/RequestQueue.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Takes a request through the queue and its one or two attempts. Held by whoever waits for one.
class CloudRequestRunner final : public ICloudRequestRunner {
public:
    CloudRequestRunner(std::string host, RequestBuilder requestBuilder, Ref<CloudRequestResultHandler> resultHandler,
        Ref<AuthenticationProviding::IAuthenticationProviderRepository> providers, CloudRequestProcessor processor,
        Ref<InstallIdentification::IInstallId> installId);

    Event<const RequestInfo&>& OnRequestStarted() override { return requestStarted; }
    Event<const ResponseInfo&>& OnHeadersReceived() override { return headersReceived; }
    Fibers::Routine ExecuteRequest(CloudCall call, Ref<Result> result) override;

private:
    Fibers::Routine QueueAndSend(CloudCall call, Ref<Result> result);
    Fibers::Routine Attempt(CloudCall call, Ref<ICloudResponse> response);
    void TakeInstallId(const Engine::WebRequest& answered);

    const std::string host;
    const RequestBuilder requestBuilder;
    const Ref<CloudRequestResultHandler> resultHandler;
    const Ref<AuthenticationProviding::IAuthenticationProviderRepository> providers;
    const CloudRequestProcessor processor;
    const Ref<InstallIdentification::IInstallId> installId;
    RequestQueue queue;
    Event<const RequestInfo&> requestStarted;
    Event<const ResponseInfo&> headersReceived;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

/*
 * Declares the runner that joins builder, queue, processor, filler and result handler into one
 * path. Its routines last over several frames and so write into shared objects instead of
 * returning a value. What belongs to a single call travels in their parameters, which lets several
 * calls be under way in one runner.
 */
#pragma once

#include "services/cloud/ICloudRequestRunner.h"
#include "services/cloud/internal/CloudRequestProcessor.h"
#include "services/cloud/internal/CloudRequestResultHandler.h"
#include "services/cloud/internal/RequestBuilder.h"
#include "services/cloud/internal/RequestQueue.h"
#include "services/cloud/internal/ResponseFiller.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Takes a request through the queue and its one or two attempts. Held by whoever waits for one.
class CloudRequestRunner final : public ICloudRequestRunner {
public:
    CloudRequestRunner(std::string host, Ref<IRequestBuilder> requestBuilder, Ref<IRequestQueue> requestQueue,
        Ref<ICloudRequestResultHandler> resultHandler, Ref<IResponseFiller> responseFiller,
        Ref<AuthenticationProviding::IAuthenticationProviderRepository> providers,
        Ref<ICloudRequestProcessor> processor, Ref<InstallIdentification::IInstallId> installId);

    Event<const RequestInfo&>& OnRequestStarted() override { return requestStarted; }
    Event<const ResponseInfo&>& OnHeadersReceived() override { return headersReceived; }
    // The result is filled by the time the routine ends normally. An exception from the work is
    // thrown on to the caller instead.
    Fibers::Routine ExecuteRequest(CloudCall call, Ref<Result> result) override;

private:
    Fibers::Routine QueueAndSend(CloudCall call, Ref<Result> result);
    Fibers::Routine Attempt(CloudCall call, Ref<ICloudResponse> response);
    Fibers::Routine Fail(CloudCall call, ReturnCode code, std::string errorInfo, Ref<Result> result) const;
    void TakeInstallId(const Engine::WebRequest& answered);

    // Joined to the endpoint with nothing between them: an endpoint that starts with a slash needs
    // a host that ends without one.
    const std::string host;
    const Ref<IRequestBuilder> requestBuilder;
    const Ref<IRequestQueue> requestQueue;
    const Ref<ICloudRequestResultHandler> resultHandler;
    const Ref<IResponseFiller> responseFiller;
    const Ref<AuthenticationProviding::IAuthenticationProviderRepository> providers;
    const Ref<ICloudRequestProcessor> processor;
    const Ref<InstallIdentification::IInstallId> installId;
    // Raised once for each attempt, so twice for a request that is retried.
    Event<const RequestInfo&> requestStarted;
    Event<const ResponseInfo&> headersReceived;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

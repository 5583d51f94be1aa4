#include "services/cloud/internal/CloudRequestProcessor.h"

#include "engine/core/Clock.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

CloudRequestProcessor::CloudRequestProcessor(RequestTimeoutSettings timeouts)
    : timeouts(std::move(timeouts))
{
}

Fibers::Routine CloudRequestProcessor::Run(std::string url, std::string postData, Engine::WebHeaders headers,
    KorvaneRequest::RequestPriority requestPriority, Ref<Result> enumeratorResult) const
{
    const double timeout = timeouts.GetTimeout(requestPriority);
    const Engine::Stopwatch stopwatch; // Not the date, which the player may set.
    const auto webRequest = MakeRef<Engine::WebRequest>(Engine::WebMessage{
        .address = std::move(url), .method = "POST", .body = std::move(postData), .headers = std::move(headers)});
    webRequest->Send();
    while (!webRequest->IsDone()) {
        if (stopwatch.Seconds() >= timeout)
            co_return;
        co_yield Fibers::NextFrame;
    }
    enumeratorResult->value = webRequest;
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

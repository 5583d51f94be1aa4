#include "services/cloud/internal/CloudRequestProcessor.h"

#include "fibers/FiberHelper.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

namespace {

/// Bytes. The largest honest answer, a whole configuration, has some ten thousand. To read a text of nothing but
/// numbers takes a hundred times its size.
constexpr int64_t LargestAnswer = int64_t(512) * 1024;

} // namespace

CloudRequestProcessor::CloudRequestProcessor(RequestTimeoutSettings timeouts)
    : timeouts(std::move(timeouts))
{
}

Fibers::Routine CloudRequestProcessor::Run(std::string url, std::string postData, Engine::WebHeaders headers,
    KorvaneRequest::RequestPriority requestPriority, Ref<Result> enumeratorResult) const
{
    const auto webRequest = MakeRef<Engine::WebRequest>(Engine::WebMessage{.address = std::move(url),
        .method = "POST",
        .body = std::move(postData),
        .headers = std::move(headers),
        .sizeLimit = LargestAnswer});
    webRequest->Send();
    co_yield FiberHelper::WaitUntil(
        [webRequest] { return webRequest->IsDone(); }, timeouts.GetTimeout(requestPriority));
    if (webRequest->IsDone())
        enumeratorResult->value = webRequest;
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

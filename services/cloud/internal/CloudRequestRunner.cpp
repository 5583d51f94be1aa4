/*
 * Carries a call from the check of its authentication through the queue to one or two exchanges
 * with the server. ExecuteRequest runs QueueAndSend on a separate fiber; that waits for its turn
 * and calls Attempt, which builds and sends the request, fills the response and passes it to the
 * result handler. The outcome is left in the shared result. If that is still empty when the fiber
 * has ended, the caller gets a connection error instead.
 */
#include "services/cloud/internal/CloudRequestRunner.h"

#include "fibers/Fiber.h"
#include "runtime/types/EnumName.h"
#include "services/cloud/internal/LogCategory.h"

#include <fmt/format.h>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

using Fibers::Fiber;
using Fibers::Routine;

namespace {

template <class... Arguments> void Tell(fmt::format_string<const Arguments&...> format, const Arguments&... arguments)
{
    // The lambda refers to the arguments, so it is only good for the length of this call.
    Log::Info(LogCategory::Instance(), [&] { return fmt::format(format, arguments...); });
}

// Steps the work by hand, once a frame, so that its exception surfaces in this try block and can
// be left for the fiber that waits.
Routine RunAndCatch(Routine work, Ref<std::exception_ptr> error)
{
    Fiber fiber(std::move(work), Fibers::FiberBucket::Manual);
    try {
        while (fiber.Step())
            co_yield Fibers::NextFrame;
    } catch (...) {
        *error = std::current_exception();
    }
}

/// The scheduler steps the work, so it goes on while the caller's fiber stands still, as a background task's does
/// during a level. It still ends with the caller, and its errors are the caller's.
Routine RunOnOwnFiber(Routine work)
{
    // Shared, because one fiber writes the error and another reads it.
    const auto error = MakeRef<std::exception_ptr>();
    const Fiber fiber(RunAndCatch(std::move(work), error));
    while (!fiber.IsTerminated())
        co_yield Fibers::NextFrame;
    if (*error)
        std::rethrow_exception(*error);
}

} // namespace

CloudRequestRunner::CloudRequestRunner(std::string host, Ref<IRequestBuilder> requestBuilder,
    Ref<IRequestQueue> requestQueue, Ref<ICloudRequestResultHandler> resultHandler, Ref<IResponseFiller> responseFiller,
    Ref<AuthenticationProviding::IAuthenticationProviderRepository> providers, Ref<ICloudRequestProcessor> processor,
    Ref<InstallIdentification::IInstallId> installId)
    : host(std::move(host))
    , requestBuilder(std::move(requestBuilder))
    , requestQueue(std::move(requestQueue))
    , resultHandler(std::move(resultHandler))
    , responseFiller(std::move(responseFiller))
    , providers(std::move(providers))
    , processor(std::move(processor))
    , installId(std::move(installId))
{
}

Routine CloudRequestRunner::ExecuteRequest(CloudCall call, Ref<Result> result)
{
    Tell("Starting request for '{}' with priority '{}'", call.endpoint, EnumName(call.requestPriority));
    if (!providers->CanAuthenticate(call.authenticationMode)) {
        Log::Warning(LogCategory::Instance(), [&] {
            return fmt::format("Authentication unavailable for endpoint '{}'. '{}' is required for this endpoint!",
                call.endpoint, EnumName(call.authenticationMode));
        });
        // Fails before the queue is entered, so there is no place to give back.
        co_yield Fail(call, ReturnCode::AuthenticationFailed, "Authentication unavailable, request aborted...", result);
        co_return;
    }
    co_yield RunOnOwnFiber(QueueAndSend(call, result));
    if (!result->value) // The scheduler has ended all its fibers, but the caller's is none of them.
        co_yield Fail(call, ReturnCode::ClientConnectionError, "Request aborted...", result);
}

// Sets the result only after the last attempt. Work that ends early leaves it empty, which is how
// ExecuteRequest notices.
Routine CloudRequestRunner::QueueAndSend(CloudCall call, Ref<Result> result)
{
    Tell("Request '{}' entering queue with priority '{}'", call.endpoint, EnumName(call.requestPriority));
    const auto place = MakeRef<IRequestQueue::Place>();
    // Registered before the wait, so that the place is also given back when the fiber ends while
    // waiting or in the middle of an attempt. The handler holds the queue itself and does not need
    // the runner.
    co_yield Fiber::OnExit([queue = requestQueue, place] { queue->RequestDone(place->value); });
    co_yield requestQueue->WaitForTurn(call.requestPriority, place);
    Tell("Request '{}' completed queue with priority '{}'", call.endpoint, EnumName(call.requestPriority));

    Ref<ICloudResponse> response = call.createResponse();
    co_yield Attempt(call, response);
    // This refusal brings a fresh nonce, so a second attempt may pass.
    if (response->GetReturnCode() == ReturnCode::AuthenticationFailedInvalidNonce) {
        Tell("Retrying request {}", call.endpoint);
        // A new response object, so that nothing of the refused one remains. The place in the
        // queue is kept, and if the second attempt is refused too, that refusal is the result:
        // there is no third.
        response = call.createResponse();
        co_yield Attempt(call, response);
    }
    result->value = response;
}

// Builds the body anew each time, which lets a second attempt use the nonce that the first one's
// answer brought.
Routine CloudRequestRunner::Attempt(CloudCall call, Ref<ICloudResponse> response)
{
    const RequestInfo request{host + call.endpoint, requestBuilder->GetRequestBody(call.cloudDto, call.endpoint)};
    const std::string postData = requestBuilder->GetPostData(request.Body);
    // Made from the very text that is sent, so postData must not change after this.
    const Engine::WebHeaders headers = requestBuilder->GetHeaders(call.authenticationMode, call.endpoint, postData);
    requestStarted.Raise(request);

    const auto answered = MakeRef<ICloudRequestProcessor::Result>();
    co_yield processor->Run(request.Url, postData, headers, call.requestPriority, answered);
    if (answered->value)
        TakeInstallId(*answered->value);
    // After a time-out the web request is null, and the filler has to make a response out of that.
    co_yield responseFiller->FillResponse(response, answered->value);
    // Raised after a time-out too, so listeners must expect a null web request.
    headersReceived.Raise({request.Url, response, answered->value});

    const std::string code = ReturnCodeName(response->GetReturnCode());
    if (response->WasSuccessful()) {
        Tell("Request '{}' completed with success, response return code: '{}'", call.endpoint, code);
    } else {
        Tell("Request '{}' completed with failure, response return code: '{}', error: '{}'", call.endpoint, code,
            response->GetErrorInfo());
    }
    // Must come before the return to QueueAndSend, since this is what stores the fresh nonce for a
    // retry.
    resultHandler->HandleResponse(*response, call.endpoint);
}

// Makes a response without any exchange. Neither the events nor the result handler learn of it.
Routine CloudRequestRunner::Fail(CloudCall call, ReturnCode code, std::string errorInfo, Ref<Result> result) const
{
    const Ref<ICloudResponse> response = call.createResponse();
    co_yield responseFiller->FillWithFailure(response, code, std::move(errorInfo));
    result->value = response;
}

void CloudRequestRunner::TakeInstallId(const Engine::WebRequest& answered)
{
    const std::optional<std::string> id = answered.Header("x-korvane-install-id");
    // The first id stays: a later answer with another one changes nothing while an id is set.
    if (id && !installId->IsSet())
        installId->Set(*id);
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

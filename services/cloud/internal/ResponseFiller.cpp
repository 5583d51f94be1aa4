/*
 * Chooses the body of a response by how its web request ended: the received text unchanged, or a
 * small JSON table with a return code and an error text.
 */
#include "services/cloud/internal/ResponseFiller.h"

#include "runtime/json/JsonText.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

Fibers::Routine ResponseFiller::FillResponse(
    Ref<ICloudResponse> cloudResponse, Ref<Engine::WebRequest> webRequest) const
{
    // The order of the tests matters: the request must exist before it is asked for its error, and
    // an error counts even if some text has arrived.
    if (!webRequest)
        co_yield FillWithFailure(cloudResponse, ReturnCode::ClientConnectionError, ClientTimeoutMessage);
    else if (webRequest->Error())
        co_yield FillWithFailure(cloudResponse, ReturnCode::ClientConnectionError, *webRequest->Error());
    else if (webRequest->Text().empty())
        co_yield FillWithFailure(cloudResponse, ReturnCode::UnexpectedError, "Unexpected error...");
    else
        co_yield cloudResponse->SetBody(webRequest->Text());
}

// The text is taken by value, as the routine may still run when the caller's string is gone.
Fibers::Routine ResponseFiller::FillWithFailure(
    Ref<ICloudResponse> cloudResponse, ReturnCode code, std::string errorInfo) const
{
    co_yield cloudResponse->SetBody(
        toJson(JsonTable{{"returnCode", static_cast<int32_t>(code)}, {"errorInfo", errorInfo}}));
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

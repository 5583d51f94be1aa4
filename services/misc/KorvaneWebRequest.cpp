#include "services/misc/KorvaneWebRequest.h"

namespace KorvaneModules::KorvaneRequest {

KorvaneWebRequest::KorvaneWebRequest(Engine::WebMessage message)
    : url(message.address)
    , request(std::make_unique<Engine::WebRequest>(std::move(message)))
{
}

std::string KorvaneWebRequest::Error() const
{
    return request ? request->Error().value_or("") : "The request has been disposed of";
}

std::string KorvaneWebRequest::Text() const
{
    return request ? request->Text() : "";
}

std::vector<uint8_t> KorvaneWebRequest::Bytes() const
{
    if (!request)
        return {};
    return {request->Bytes().begin(), request->Bytes().end()};
}

Engine::WebHeaders KorvaneWebRequest::ResponseHeaders() const
{
    return request ? request->Headers() : Engine::WebHeaders();
}

void KorvaneWebRequest::Send()
{
    if (request && !std::exchange(isSent, true))
        request->Send();
}

Fibers::Routine KorvaneWebRequest::WaitForCompletion()
{
    Send();
    while (!IsDone())
        co_yield Fibers::NextFrame;
}

LegacyWebRequest::LegacyWebRequest(Engine::WebMessage message)
    : KorvaneWebRequest(std::move(message))
{
    Send();
}

} // namespace KorvaneModules::KorvaneRequest

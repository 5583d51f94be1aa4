/*
 * Hands one call to the runner and keeps the box its response arrives in. The endpoint and the
 * authentication mode come from the derived class, and the response's class from the function
 * given to Run.
 */
#include "services/cloud/CloudRequest.h"

#include "services/cloud/ICloudRequestRunner.h"

#include <stdexcept>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

CloudRequestBase::CloudRequestBase(Ref<ICloudRequestRunner> cloudRequestRunner, Ref<ICloudDto> parametersBody,
    KorvaneRequest::RequestPriority requestPriority)
    : cloudRequestRunner(std::move(cloudRequestRunner))
    , parametersBody(std::move(parametersBody))
    , requestPriority(requestPriority)
{
}

CloudRequestBase::~CloudRequestBase() = default;

Fibers::Routine CloudRequestBase::Run(Ref<ICloudResponse> (*createResponse)())
{
    if (result)
        throw std::logic_error("This request has already been executed. Create a new instance to run another request!");
    // Made before the first yield, so a second Run throws even while the first is still under way.
    result = MakeRef<ICloudRequestRunner::Result>();
    const Ref<ICloudRequestRunner> runner = cloudRequestRunner; // Held for as long as its routine runs.
    co_yield runner->ExecuteRequest(
        {std::string(Endpoint()), parametersBody, requestPriority, GetAuthenticationMode(), createResponse}, result);
}

Ref<ICloudResponse> CloudRequestBase::UntypedResponse() const
{
    // None before Run, and then whatever the runner has put into the box so far.
    return result ? result->value : nullptr;
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

/*
 * Splits a request into an untyped base, which talks to the runner, and a thin template that adds
 * the class of the result. A concrete request supplies the endpoint and the authentication mode;
 * Execute runs it once, and GetResponse then gives the typed answer.
 */
#pragma once

#include "fibers/EnumeratorResult.h"
#include "services/cloud/AuthenticationMode.h"
#include "services/cloud/CloudResponse.h"
#include "services/cloud/ICloudDto.h"
#include "services/cloud/ICloudRequest.h"
#include "services/cloud/RequestPriority.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

class ICloudRequestRunner;

/// All of a request that doesn't depend on the class of its result.
class CloudRequestBase {
public:
    CloudRequestBase(Ref<ICloudRequestRunner> cloudRequestRunner, Ref<ICloudDto> parametersBody,
        KorvaneRequest::RequestPriority requestPriority);
    virtual ~CloudRequestBase();

    virtual std::string_view Endpoint() const = 0;
    virtual AuthenticationMode GetAuthenticationMode() const = 0;
    KorvaneRequest::RequestPriority GetRequestPriority() const { return requestPriority; }
    // Has an effect only before the request is executed, since Run copies the priority into its
    // call.
    void SetRequestPriority(KorvaneRequest::RequestPriority priority) { requestPriority = priority; }

protected:
    /// Throws the second time.
    Fibers::Routine Run(Ref<ICloudResponse> (*createResponse)());
    Ref<ICloudResponse> UntypedResponse() const;

private:
    const Ref<ICloudRequestRunner> cloudRequestRunner;
    const Ref<ICloudDto> parametersBody;
    KorvaneRequest::RequestPriority requestPriority;
    Ref<Fibers::EnumeratorResult<Ref<ICloudResponse>>> result; // none until it is executed
};

template <class Result>
class CloudRequest : public CloudRequestBase, public ICloudRequest<ICloudResponseGeneric<Result>> {
public:
    using CloudRequestBase::CloudRequestBase;

    Fibers::Routine Execute() final
    {
        // The lambda captures nothing, so it converts to the plain function pointer that Run
        // takes. Through it the untyped runner can make a response that knows Result.
        return Run([]() -> Ref<ICloudResponse> { return MakeRef<CloudResponse<Result>>(); });
    }
    Ref<ICloudResponseGeneric<Result>> GetResponse() const final
    {
        return Engine::Cast<ICloudResponseGeneric<Result>>(UntypedResponse());
    }
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

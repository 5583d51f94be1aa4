#pragma once

#include "services/cloud/CloudRequest.h"

#include <algorithm>
#include <string_view>

namespace KorvaneModules::KorvaneCloud::Api {

template <class Result>
using CloudRequestFor = RequestManagement::ICloudRequest<RequestManagement::ICloudResponseGeneric<Result>>;

/// A text that can be an argument of a template.
template <size_t Size> struct EndpointPath {
    constexpr EndpointPath(const char (&text)[Size]) { std::copy_n(text, Size, characters); }
    char characters[Size]{};
};

/// What each line of Endpoints.inc makes of its request class.
template <EndpointPath Path, RequestManagement::AuthenticationMode Mode, class Parameters, class Result>
class EndpointRequest final : public RequestManagement::CloudRequest<Result> {
public:
    EndpointRequest(Ref<RequestManagement::ICloudRequestRunner> cloudRequestRunner, const Ref<Parameters>& requestBody,
        KorvaneRequest::RequestPriority requestPriority)
        : RequestManagement::CloudRequest<Result>(std::move(cloudRequestRunner), requestBody, requestPriority)
    {
    }

    std::string_view Endpoint() const override { return Path.characters; }
    RequestManagement::AuthenticationMode GetAuthenticationMode() const override { return Mode; }
};

#define ENDPOINT(Request, path, mode, Parameters, Result)                                                              \
    struct Parameters;                                                                                                 \
    struct Result;                                                                                                     \
    using Request = EndpointRequest<path, RequestManagement::AuthenticationMode::mode, Parameters, Result>;
#include "services/cloud/Endpoints.inc"
#undef ENDPOINT

/// Makes the calls to the web service: for each line of Endpoints.inc there is "Create" and the name of its request.
///
///     const auto request = requestFactory->CreateGetProfileRequest(MakeRef<NullParameters>(), priority);
///     co_yield request->Execute(); // Afterwards GetResponse tells how it went.
///
/// A request keeps the record itself, and writes it when it is sent. Include the records that you use: the operations
/// are templates, so that a source compiles only those that it calls.
class IRequestFactory {
public:
    virtual ~IRequestFactory() = default;

#define ENDPOINT(Request, path, mode, Parameters, Result)                                                              \
    template <class Made = Request>                                                                                    \
    Ref<CloudRequestFor<Result>> Create##Request(                                                                      \
        const Ref<Parameters>& requestBody, KorvaneRequest::RequestPriority priority)                                  \
    {                                                                                                                  \
        return MakeRef<Made>(Runner(), requestBody, priority);                                                         \
    }
#include "services/cloud/Endpoints.inc"
#undef ENDPOINT

protected:
    virtual Ref<RequestManagement::ICloudRequestRunner> Runner() const = 0;
};

class RequestFactory final : public IRequestFactory {
public:
    explicit RequestFactory(Ref<RequestManagement::ICloudRequestRunner> cloudRequestRunner)
        : cloudRequestRunner(std::move(cloudRequestRunner))
    {
    }

private:
    Ref<RequestManagement::ICloudRequestRunner> Runner() const override { return cloudRequestRunner; }

    const Ref<RequestManagement::ICloudRequestRunner> cloudRequestRunner;
};

} // namespace KorvaneModules::KorvaneCloud::Api

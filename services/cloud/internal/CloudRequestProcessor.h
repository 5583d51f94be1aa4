#pragma once

#include "engine/net/WebRequest.h"
#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "services/cloud/RequestPriority.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

struct RequestTimeoutSettings {
    OrderedMap<KorvaneRequest::RequestPriority, int32_t> timeoutsInSeconds;

    double GetTimeout(KorvaneRequest::RequestPriority requestPriority) const
    {
        return timeoutsInSeconds.At(requestPriority);
    }
};

/// Runs one exchange against the clock.
class ICloudRequestProcessor {
public:
    using Result = Fibers::EnumeratorResult<Ref<Engine::WebRequest>>;

    virtual ~ICloudRequestProcessor() = default;

    /// Leaves the web request when it is done, and none after a time-out. An answer in the frame of the deadline
    /// counts.
    virtual Fibers::Routine Run(std::string url, std::string postData, Engine::WebHeaders headers,
        KorvaneRequest::RequestPriority requestPriority, Ref<Result> enumeratorResult) const = 0;
};

class CloudRequestProcessor final : public ICloudRequestProcessor {
public:
    explicit CloudRequestProcessor(RequestTimeoutSettings timeouts);

    Fibers::Routine Run(std::string url, std::string postData, Engine::WebHeaders headers,
        KorvaneRequest::RequestPriority requestPriority, Ref<Result> enumeratorResult) const override;

private:
    RequestTimeoutSettings timeouts;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

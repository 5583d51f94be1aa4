#pragma once

#include "services/cloud/RequestPriority.h"
#include "services/misc/IWebRequest.h"

#include <functional>
#include <stdexcept>

namespace KorvaneModules::KorvaneRequest {

struct KorvaneRequestConfiguration {
    // Seconds of real time.
    float requestTimeout = 30.0f;
    float interactiveRequestTimeout = 30.0f;
    /// While this answers true, no request starts, reports or is disposed of. May be none.
    std::function<bool()> pauseRequests;
    /// How many run at once; interactive ones don't count.
    int32_t maxRequests = 2;
};

/// For callers that make an error of a failed request; the queue itself only reports.
class KorvaneRequestException final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Runs plain web requests, only so many at a time. The game's web service has a queue of its own.
class IKorvaneRequest {
public:
    /// Called once: with the request, which may have failed and is disposed of soon after, or with none after a
    /// time-out.
    using Callback = std::function<void(const Ref<IWebRequest>&)>;

    virtual ~IKorvaneRequest() = default;

    /// This one sends a GET, the others a POST.
    virtual Fibers::Routine Run(std::string url, Callback callback, RequestPriority requestPriority) = 0;
    virtual Fibers::Routine Run(
        std::string url, Engine::WebForm form, Callback callback, RequestPriority requestPriority) = 0;
    Fibers::Routine Run(std::string url, std::string postData, Callback callback, RequestPriority requestPriority)
    {
        return Run(std::move(url), std::move(postData), {}, requestPriority, std::move(callback));
    }
    Fibers::Routine Run(std::string url, std::string postData, Engine::WebHeaders headers, Callback callback,
        RequestPriority requestPriority)
    {
        return Run(std::move(url), std::move(postData), std::move(headers), requestPriority, std::move(callback));
    }
    virtual Fibers::Routine Run(std::string url, std::string postData, Engine::WebHeaders headers,
        RequestPriority requestPriority, Callback callback) = 0;
};

} // namespace KorvaneModules::KorvaneRequest

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// The stations of each run of `IKorvaneRequest`, by an id of its own.
class IRequestEvents {
public:
    using Outcome = Event<const std::string&, const Ref<KorvaneRequest::IWebRequest>&>;

    virtual ~IRequestEvents() = default;

    virtual Event<const std::string&>& RequestEnteredQueue() = 0;
    virtual Event<const std::string&>& RequestStarted() = 0;
    /// In time, though perhaps with an error.
    virtual Outcome& RequestCompleted() = 0;
    virtual Outcome& RequestTimedOut() = 0;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

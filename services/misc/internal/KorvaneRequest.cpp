/*
 * Runs web requests as fiber routines and limits how many non-interactive ones run at once. The
 * `Run` overloads differ only in how they create the request; `RunInTurn` waits for a free place,
 * sends, waits for the answer or the timeout, and calls back. The number of taken places and the
 * requests to dispose of lie in a shared `Traffic`, which a `Slot` updates at its start and end. A
 * separate loop disposes of finished requests, at most one a frame.
 */
#include "services/misc/internal/KorvaneRequest.h"

#include "engine/core/Clock.h"
#include "engine/text/Guid.h"
#include "fibers/FiberPool.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::KorvaneRequest {

using Fibers::NextFrame;
using Fibers::Routine;
using KorvaneLogging::Log;

namespace {

using LogCategory = KorvaneLogging::NamedLogCategory<"KorvaneRequest">;

} // namespace

struct KorvaneRequest::Traffic {
    KorvaneRequestConfiguration configuration;
    int32_t requestsRunning = 0;
    /// A request that has timed out runs on here until it ends.
    std::vector<Ref<IWebRequest>> requestsToDispose;

    // Without a `pauseRequests` function nothing is ever paused.
    bool IsPaused() const { return configuration.pauseRequests && configuration.pauseRequests(); }

    void DisposeOfOne()
    {
        const auto done =
            std::ranges::find_if(requestsToDispose, [](const auto& request) { return request->IsDone(); });
        if (done == requestsToDispose.end())
            return;
        IWebRequest& request = **done;
        Log::Info(LogCategory(), [&request] {
            const std::string error = request.Error();
            return "Disposing request after natural completion. URL=" + request.Url()
                + (error.empty() ? "" : ", error=" + error);
        });
        // Comes before the erase, which may drop the last reference to the request.
        request.Dispose();
        requestsToDispose.erase(done);
    }
};

/// However a run ends, its place is free again and its request is seen to.
class KorvaneRequest::Slot {
public:
    Slot(Ref<Traffic> traffic, Ref<IWebRequest> request, bool isCounted)
        : traffic(std::move(traffic))
        , request(std::move(request))
        , weight(isCounted ? 1 : 0)
    {
        this->traffic->requestsRunning += weight;
    }
    Slot(const Slot&) = delete;
    ~Slot()
    {
        // A timed-out request may still be running here. It gives back its place at once, so for a
        // while more than `maxRequests` can be open.
        traffic->requestsToDispose.push_back(request);
        traffic->requestsRunning -= weight;
    }

private:
    const Ref<Traffic> traffic;
    const Ref<IWebRequest> request;
    // 0 for an interactive request, which neither takes a place nor gives one back.
    const int32_t weight;
};

KorvaneRequest::KorvaneRequest(Ref<IWebRequestFactory> factory, const KorvaneRequestConfiguration& configuration)
    : factory(std::move(factory))
    , traffic(MakeRef<Traffic>(configuration))
{
    // With 0, the wait in `RunInTurn` would never end for a non-interactive request.
    if (configuration.maxRequests <= 0)
        throw std::invalid_argument("maxRequests has to be 1 or higher!");
    FiberCtrl::Pool().Run(DisposeOfFinished(traffic));
}

Routine KorvaneRequest::Run(std::string url, Callback callback, RequestPriority requestPriority)
{
    co_yield RunInTurn([&] { return factory->CreateRequest(url); }, requestPriority, callback);
}

Routine KorvaneRequest::Run(std::string url, Engine::WebForm form, Callback callback, RequestPriority requestPriority)
{
    co_yield RunInTurn([&] { return factory->CreateRequest(url, form); }, requestPriority, callback);
}

Routine KorvaneRequest::Run(std::string url, std::string postData, Engine::WebHeaders headers,
    RequestPriority requestPriority, Callback callback)
{
    co_yield RunInTurn([&] { return factory->CreateRequest(url, postData, headers); }, requestPriority, callback);
}

Routine KorvaneRequest::RunInTurn(std::function<Ref<IWebRequest>()> create, RequestPriority priority, Callback callback)
{
    const KorvaneRequestConfiguration& configuration = traffic->configuration;
    const bool isInteractive = priority == RequestPriority::Interactive;
    const std::string id = Engine::Guid::New();
    co_yield WaitWhilePaused();
    enteredQueue.Raise(id);
    while (!isInteractive && traffic->requestsRunning >= configuration.maxRequests)
        co_yield NextFrame;

    const Ref<IWebRequest> request = create();
    // No yield lies between the check of the limit and this line, so no other routine gets a turn
    // to take the same place. With a limit of 2, a third request waits until one of the two slots
    // is gone.
    const Slot slot(traffic, request, !isInteractive);
    request->Send();
    started.Raise(id);
    co_yield WaitForAnswer(
        id, request, isInteractive ? configuration.interactiveRequestTimeout : configuration.requestTimeout);

    co_yield WaitWhilePaused();
    // Null means that there is still no answer. A request that got done after its timeout, say
    // during the pause, is handed over all the same.
    callback(request->IsDone() ? request : nullptr);
    // Keeps the slot, and so the request, for one more frame after the callback; only then may it
    // be disposed of.
    co_yield NextFrame;
}

Routine KorvaneRequest::WaitForAnswer(std::string id, Ref<IWebRequest> request, float timeout)
{
    const Engine::Stopwatch stopwatch;
    float requestTime = 0.0f;
    while (!request->IsDone() && requestTime < timeout) {
        co_yield NextFrame;
        requestTime = static_cast<float>(stopwatch.Seconds());
    }
    // The time decides, not `IsDone`: with a timeout of 10, a request first seen done at 10.2
    // seconds counts as timed out.
    if (requestTime < timeout) {
        completed.Raise(id, request);
        co_return;
    }
    Log::Warning(LogCategory(),
        [&] { return fmt::format("Request timeout. requestTime={}, URL={}", requestTime, request->Url()); });
    timedOut.Raise(id, request);
}

Routine KorvaneRequest::WaitWhilePaused()
{
    while (traffic->IsPaused())
        co_yield NextFrame;
}

Routine KorvaneRequest::DisposeOfFinished(Engine::WeakRef<Traffic> watched)
{
    // No strong reference is held between frames, so the loop ends by itself once the last owner
    // lets go of the traffic.
    while (Traffic* const traffic = watched.Lock().Get()) {
        if (!traffic->IsPaused())
            traffic->DisposeOfOne();
        co_yield NextFrame;
    }
}

} // namespace KorvaneModules::KorvaneRequest

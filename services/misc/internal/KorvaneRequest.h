/*
 * Gives callers routines that carry out web requests, and events that follow each request under
 * one id: it enters the queue, starts, and then completes or times out.
 */
#pragma once

#include "services/misc/IKorvaneRequest.h"

#include <vector>

namespace KorvaneModules::KorvaneRequest {

/// Held by whoever runs one of its routines.
class KorvaneRequest final : public IKorvaneRequest, public KorvaneCloud::RequestManagement::IRequestEvents {
public:
    /// Throws when the configuration allows no request.
    KorvaneRequest(Ref<IWebRequestFactory> factory, const KorvaneRequestConfiguration& configuration);

    using IKorvaneRequest::Run;
    Fibers::Routine Run(std::string url, Callback callback, RequestPriority requestPriority) override;
    Fibers::Routine Run(
        std::string url, Engine::WebForm form, Callback callback, RequestPriority requestPriority) override;
    Fibers::Routine Run(std::string url, std::string postData, Engine::WebHeaders headers,
        RequestPriority requestPriority, Callback callback) override;

    // Raised once a pause is over, also for interactive requests, which then don't wait for a
    // place.
    Event<const std::string&>& RequestEnteredQueue() override { return enteredQueue; }
    Event<const std::string&>& RequestStarted() override { return started; }
    Outcome& RequestCompleted() override { return completed; }
    // The request may still be running when this is raised.
    Outcome& RequestTimedOut() override { return timedOut; }

private:
    struct Traffic;
    class Slot;

    Fibers::Routine RunInTurn(std::function<Ref<IWebRequest>()> create, RequestPriority priority, Callback callback);
    // Raises `completed` or `timedOut`, never both, with the id that `enteredQueue` and `started`
    // had.
    Fibers::Routine WaitForAnswer(std::string id, Ref<IWebRequest> request, float timeout);
    Fibers::Routine WaitWhilePaused();
    // Static and given a weak reference, so that it needs no living `KorvaneRequest` and doesn't
    // keep the traffic alive.
    static Fibers::Routine DisposeOfFinished(Engine::WeakRef<Traffic> watched);

    const Ref<IWebRequestFactory> factory;
    const Ref<Traffic> traffic; // shared with the routines, which may be ended after us
    Event<const std::string&> enteredQueue;
    Event<const std::string&> started;
    Outcome completed;
    Outcome timedOut;
};

} // namespace KorvaneModules::KorvaneRequest

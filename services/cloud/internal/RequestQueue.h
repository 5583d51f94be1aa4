#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "services/cloud/RequestPriority.h"

#include <deque>
#include <functional>
#include <map>
#include <string>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// A request's place in the queue.
struct RequestQueueData {
    KorvaneRequest::RequestPriority RequestPriority = KorvaneRequest::RequestPriority::Default;
    std::string RequestId;
};

/// Admits one request of each priority at a time, in the order of arrival, and none while one of a higher priority
/// waits or runs.
class IRequestQueue {
public:
    using Place = Fibers::EnumeratorResult<RequestQueueData>;

    virtual ~IRequestQueue() = default;

    /// Fills `requestData` at once, and costs no frame when nobody is ahead.
    virtual Fibers::Routine WaitForTurn(KorvaneRequest::RequestPriority priority, Ref<Place> requestData) = 0;
    /// Due however the request ends, also while it waits: its place holds up all behind it.
    virtual void RequestDone(const RequestQueueData& requestQueueData) = 0;
};

class RequestQueue final : public IRequestQueue {
public:
    Fibers::Routine WaitForTurn(KorvaneRequest::RequestPriority priority, Ref<Place> requestData) override;
    void RequestDone(const RequestQueueData& requestQueueData) override;

private:
    bool IsNextRequest(const std::string& requestId) const;

    /// The highest priority first.
    std::map<KorvaneRequest::RequestPriority, std::deque<std::string>, std::greater<>> lines;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

/*
 * Keeps a line of request ids for each priority. An id stays in line while its request runs, so
 * RequestDone is what lets the next one through.
 */
#include "services/cloud/internal/RequestQueue.h"

#include "engine/text/Guid.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

Fibers::Routine RequestQueue::WaitForTurn(KorvaneRequest::RequestPriority priority, Ref<Place> requestData)
{
    const std::string requestId = Engine::Guid::New();
    // Filled before the first yield, so that the caller can give the place back even if it stops
    // waiting.
    requestData->value = {priority, requestId};
    lines[priority].push_back(requestId);
    while (!IsNextRequest(requestId))
        co_yield Fibers::NextFrame;
}

void RequestQueue::RequestDone(const RequestQueueData& requestQueueData)
{
    // Erases by value, so a request can also leave from the middle of its line.
    std::erase(lines[requestQueueData.RequestPriority], requestQueueData.RequestId);
}

bool RequestQueue::IsNextRequest(const std::string& requestId) const
{
    for (const auto& [priority, line] : lines) {
        if (!line.empty())
            return line.front() == requestId;
    }
    return false;
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

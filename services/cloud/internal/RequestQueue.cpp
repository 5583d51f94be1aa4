#include "services/cloud/internal/RequestQueue.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

RequestQueue::Place::Place(RequestQueue& queue, KorvaneRequest::RequestPriority priority)
    : queue(queue)
    , priority(priority)
{
    queue.lines[priority].push_back(this);
}

RequestQueue::Place::~Place()
{
    std::deque<const Place*>& line = queue.lines[priority];
    std::erase(line, this);
    if (line.empty())
        queue.lines.erase(priority);
}

bool RequestQueue::Place::IsNextRequest() const
{
    return queue.lines.begin()->second.front() == this;
}

Fibers::Routine RequestQueue::Place::WaitForTurn() const
{
    while (!IsNextRequest())
        co_yield Fibers::NextFrame;
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

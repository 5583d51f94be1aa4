#pragma once

#include "fibers/Routine.h"
#include "services/cloud/RequestPriority.h"

#include <deque>
#include <functional>
#include <map>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Admits one request of each priority at a time, in the order of arrival, and none while one of a higher priority
/// waits or runs.
class RequestQueue {
public:
    /// A request is in the queue for as long as its place lives.
    class Place {
    public:
        Place(RequestQueue& queue, KorvaneRequest::RequestPriority priority);
        Place(const Place&) = delete;
        ~Place();

        bool IsNextRequest() const;
        /// Costs no frame when nobody is ahead.
        Fibers::Routine WaitForTurn() const;

    private:
        RequestQueue& queue;
        const KorvaneRequest::RequestPriority priority;
    };

private:
    /// The highest priority first; none is empty.
    std::map<KorvaneRequest::RequestPriority, std::deque<const Place*>, std::greater<>> lines;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

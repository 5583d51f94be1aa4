/*
 * Keeps the tracking status and the handler of an open request; a stored handler is what makes the
 * prompt count as shown. Offer has to precede Request, and Request has to precede Answer.
 */
#include "engine/device/TrackingPrompt.h"

#include "engine/core/MainThread.h"

#include <atomic>
#include <stdexcept>
#include <utility>

namespace Engine {

namespace {

std::atomic<int32_t> trackingStatus = TrackingPrompt::NotSupported;
std::function<void()> promptCompleted;

} // namespace

int32_t TrackingPrompt::Status()
{
    return trackingStatus;
}

void TrackingPrompt::Request(std::function<void()> completed)
{
    if (trackingStatus != NotSupported)
        promptCompleted = std::move(completed);
}

void TrackingPrompt::Offer()
{
    trackingStatus = NotDetermined;
}

bool TrackingPrompt::IsShown()
{
    return promptCompleted != nullptr;
}

void TrackingPrompt::Answer(int32_t status)
{
    if (!IsShown())
        throw std::logic_error("The tracking prompt isn't shown");
    // Set before the handler is queued, so that it finds the new status.
    trackingStatus = status;
    // The exchange also closes the prompt.
    MainThread::Post(std::exchange(promptCompleted, nullptr));
}

void TrackingPrompt::Restart()
{
    trackingStatus = NotSupported;
    promptCompleted = nullptr;
}

} // namespace Engine

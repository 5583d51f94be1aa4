/*
 * Passes a request for tracking permission to the system's prompt, and brings the answer back
 * through one static event. That event carries no status, so the caller reads it separately
 * afterwards.
 */
#include "analytics/tracking/AppTrackingAuthorization.h"

#include "engine/device/TrackingPrompt.h"
#include "runtime/device/SystemInfoHelper.h"

#include <array>

namespace KorvaneModules::AppTracking {

std::string NameOf(TrackingAuthorizationStatus status)
{
    static constexpr std::array Names = {"NotSupported", "NotDetermined", "Restricted", "Denied", "Authorized"};
    // Status -1 becomes index 0, NotSupported, and 3 becomes index 4, Authorized; a value outside
    // that range makes at() throw.
    return Names.at(static_cast<size_t>(static_cast<int32_t>(status) + 1));
}

Event<>& TrackingAuthorizationBinding::Completed()
{
    static Event<> completed;
    return completed;
}

void AppTrackingAuthorization::RequestAppTrackingAuthorization(std::function<void()> completed)
{
    // Subscribed before the prompt is requested, so an answer that comes inside the call is still
    // heard.
    answered = TrackingAuthorizationBinding::Completed().Subscribe([this, completed = std::move(completed)] {
        answered.Cancel();
        completed();
    });
    Engine::TrackingPrompt::Request(TrackingAuthorizationBinding::TrackingAuthorizationCompleted);
}

TrackingAuthorizationStatus AppTrackingAuthorization::GetAppTrackingAuthorizationStatus() const
{
    return SystemInfoHelper::GetTrackingAuthorizationStatus();
}

} // namespace KorvaneModules::AppTracking

#pragma once

#include "foundation/EngineNames.h"
#include "runtime/device/ISystemInfo.h"

#include <functional>

namespace KorvaneModules::AppTracking {

/// "Authorized", "Denied", ...
std::string NameOf(TrackingAuthorizationStatus status);

class IAppTrackingAuthorization {
public:
    virtual ~IAppTrackingAuthorization() = default;

    /// Shows the system's prompt. Where there is none nothing happens, and `completed` is never called.
    virtual void RequestAppTrackingAuthorization(std::function<void()> completed) = 0;
    virtual TrackingAuthorizationStatus GetAppTrackingAuthorizationStatus() const = 0;
};

/// Hears from the system that its prompt was answered.
class TrackingAuthorizationBinding {
public:
    static Event<>& Completed();
    static void TrackingAuthorizationCompleted() { Completed().Raise(); }
};

class AppTrackingAuthorization final : public IAppTrackingAuthorization {
public:
    void RequestAppTrackingAuthorization(std::function<void()> completed) override;
    TrackingAuthorizationStatus GetAppTrackingAuthorizationStatus() const override;

private:
    Subscription answered;
};

} // namespace KorvaneModules::AppTracking

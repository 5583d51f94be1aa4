#pragma once

#include "engine/types/AnyRef.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// One link of the chain that an event object passes on its way to the `EventLogger`.
class INormalEventLogger {
public:
    virtual ~INormalEventLogger() = default;

    virtual void LogEvent(const Engine::AnyRef& eventObject) = 0;
    /// For the previous session, whose last activity was then, in seconds since 1970.
    virtual void LogGameEndedEvent(double lastActiveTimestamp) = 0;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule

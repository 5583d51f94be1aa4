#pragma once

#include "analytics/events/IAnalytics.h"

namespace KorvaneModules::Analytics {

/// Drops every event: nothing is stored and nothing is sent.
class NullAnalytics final : public Interfaces::IAnalytics {
public:
    void LogEvent(const Engine::AnyRef&) override { }
};

} // namespace KorvaneModules::Analytics

#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::Analytics::Interfaces {

/// Where every feature reports what happens. Any thread may report.
class IAnalytics {
public:
    virtual ~IAnalytics() = default;
    /// An object of a class that is marked with `KorvaneAnalytics::EventAttribute`.
    virtual void LogEvent(const Engine::AnyRef& eventObject) = 0;

    static void Describe(TypeDescription<IAnalytics>&) { }
};

} // namespace KorvaneModules::Analytics::Interfaces

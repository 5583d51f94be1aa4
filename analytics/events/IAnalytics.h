#pragma once

#include "analytics/events/Event.h"
#include "analytics/events/IEventDecorator.h"
#include "analytics/events/IStatefulParameter.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Analytics::Interfaces {

/// Where every feature reports what happens; see docs/events.md. Any thread may log, all else is for the main thread.
class IAnalytics {
public:
    virtual ~IAnalytics() = default;

    /// On the main thread. A handler must not log an event.
    virtual Event<const KorvaneAnalyticsModule::Event&>& EventLogged() = 0;
    /// An object of a registered event class; throws for any other.
    virtual void LogEvent(const Engine::AnyRef& eventObject) = 0;
    virtual void Register(Ref<KorvaneAnalyticsModule::IStatefulParameter> statefulParameter) = 0;
    [[deprecated("Use stateful parameters instead")]] virtual void RegisterDecorator(
        Ref<IEventDecorator<>> decorator) = 0;

    static void Describe(TypeDescription<IAnalytics>&) { }
};

} // namespace KorvaneModules::Analytics::Interfaces

#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/state/DecoratorRegistry.h"

#include <memory>

namespace KorvaneModules::KorvaneAnalyticsModule {
class IParameterValueRepository;
}

namespace KorvaneModules::Analytics {

/// For tests that run a system without the game: reads each event through its definition and announces it.
/// Nothing is stored and nothing is sent.
class StandInAnalytics final : public Interfaces::IAnalytics, public std::enable_shared_from_this<StandInAnalytics> {
public:
    /// Throws when an event class has no definition.
    StandInAnalytics();

    Event<const KorvaneAnalyticsModule::Event&>& EventLogged() override { return eventLogged; }
    void LogEvent(const Engine::AnyRef& eventObject) override;
    /// Global state only matters to events that are sent.
    void Register(Ref<KorvaneAnalyticsModule::IStatefulParameter>) override { }
    void RegisterDecorator(Ref<Interfaces::IEventDecorator<>> decorator) override;

private:
    const Ref<KorvaneAnalyticsModule::IParameterValueRepository> parameterValues;
    DecoratorRegistry decorators;
    Event<const KorvaneAnalyticsModule::Event&> eventLogged;
};

} // namespace KorvaneModules::Analytics

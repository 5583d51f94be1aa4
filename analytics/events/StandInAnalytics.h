#pragma once

#include "analytics/events/IAnalytics.h"
#include "composition/ISystemComposer.h"

#include <memory>
#include <vector>

namespace KorvaneModules::KorvaneAnalyticsModule {
class IParameterValueRepository;
}

namespace KorvaneModules::Analytics {

/// Reads each event through its definition and announces it. Nothing is stored and nothing is sent.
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
    std::vector<Ref<Interfaces::IEventDecorator<>>> decorators;
    Event<const KorvaneAnalyticsModule::Event&> eventLogged;
};

/// Hands it out, to the locator too.
struct StandInAnalyticsSystem final : SystemComposition::ISystemComposer {
    Ref<Interfaces::IAnalytics> analytics = MakeRef<StandInAnalytics>();

    static void Describe(TypeDescription<StandInAnalyticsSystem>& type);
};

} // namespace KorvaneModules::Analytics

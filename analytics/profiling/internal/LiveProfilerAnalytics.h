/*
 * Stands between the profiler and the analytics service. LiveProfilerAnalytics makes an event for
 * each kind of finding and passes it to the IAnalytics it was given. The decorator is itself an
 * IAnalytics that forwards to another one, and LogEvent is the only call it filters.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/profiling/LiveProfilerSample.h"
#include "runtime/device/ISystemInfo.h"

namespace KorvaneModules::LiveProfiling::Analytics {

/// Drops the events that come once the game is quitting.
class LiveProfilingAnalyticsDecorator final : public KorvaneModules::Analytics::Interfaces::IAnalytics {
public:
    explicit LiveProfilingAnalyticsDecorator(Ref<IAnalytics> decoratee);

    // Whoever subscribes here is subscribed to the decoratee itself.
    Event<const KorvaneAnalyticsModule::Event&>& EventLogged() override { return decoratee->EventLogged(); }
    void LogEvent(const Engine::AnyRef& eventObject) override;
    void Register(Ref<KorvaneAnalyticsModule::IStatefulParameter> parameter) override
    {
        decoratee->Register(std::move(parameter));
    }
    [[deprecated("Use stateful parameters instead")]] void RegisterDecorator(
        Ref<KorvaneModules::Analytics::Interfaces::IEventDecorator<>> decorator) override
    {
        decoratee->RegisterDecorator(std::move(decorator));
    }

private:
    const Ref<IAnalytics> decoratee;
    // Goes from false to true once and is not reset. It is declared before the subscription whose
    // callback sets it, so it is initialised by then.
    bool isQuitting = false;
    Subscription quitting;
};

/// What the profiler finds, as events.
struct LiveProfilerAnalytics {
    Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;

    /// Leaves out a sample with a negative duration.
    void LogLiveProfilerSample(const LiveProfilerSample& sample) const;
    void LogDeviceCapabilities(SystemInfoHelperModule::ISystemInfo& systemInfo) const;
    void LogClientErrorEventFromSample(const std::string& errorName, const LiveProfilerSample& sample) const;
};

} // namespace KorvaneModules::LiveProfiling::Analytics

/*
 * Turns the profiler's findings into event objects and hands them to the analytics it holds. Each
 * event is built in full before LogEvent is called, so the device or sample is read even if the
 * event is then dropped. The decorator stands in front of another IAnalytics and stops passing
 * events on once the application is quitting.
 */
#include "analytics/profiling/internal/LiveProfilerAnalytics.h"

#include "analytics/events/ClientErrorEvent.h"
#include "analytics/profiling/internal/DeviceCapabilitiesEvent.h"
#include "analytics/profiling/internal/LiveProfilerSampleEvent.h"
#include "engine/Application.h"
#include "engine/core/CallStack.h"
#include "engine/text/NumberText.h"

namespace KorvaneModules::LiveProfiling::Analytics {

LiveProfilingAnalyticsDecorator::LiveProfilingAnalyticsDecorator(Ref<IAnalytics> decoratee)
    : decoratee(std::move(decoratee))
    , quitting(Engine::Application::Quitting().Subscribe([this] { isQuitting = true; }))
{
}

void LiveProfilingAnalyticsDecorator::LogEvent(const Engine::AnyRef& eventObject)
{
    if (!isQuitting)
        decoratee->LogEvent(eventObject);
}

void LiveProfilerAnalytics::LogLiveProfilerSample(const LiveProfilerSample& sample) const
{
    if (sample.DurationMS >= 0)
        analytics->LogEvent(MakeRef<LiveProfilerSampleEvent>(sample));
}

void LiveProfilerAnalytics::LogDeviceCapabilities(SystemInfoHelperModule::ISystemInfo& systemInfo) const
{
    analytics->LogEvent(MakeRef<DeviceCapabilitiesEvent>(systemInfo));
}

void LiveProfilerAnalytics::LogClientErrorEventFromSample(
    const std::string& errorName, const LiveProfilerSample& sample) const
{
    // The figures are those of the sample right now, so it should have ended first, as BeginSample
    // sees to. The call stack is captured here and so includes the caller.
    analytics->LogEvent(MakeRef<ClientErrorEvent>(errorName, Engine::CallStack::Capture().Text(), nullptr,
        "Id (sampleID or uniqueSampleId): " + sample.Id, "Trigger: " + sample.Trigger, "Context: " + sample.Context,
        "DurationMS: " + std::to_string(sample.DurationMS),
        "DurationFrames: " + std::to_string(sample.DurationFrames()),
        "MeanFPS: " + Engine::NumberText::Fixed(sample.MeanFPS(), 2)));
}

} // namespace KorvaneModules::LiveProfiling::Analytics

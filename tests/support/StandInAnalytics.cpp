/*
 * Turns an event object into a named event with encoded parameters and raises it for listeners on
 * the main thread, within the call if it was made there.
 */
#include "tests/support/StandInAnalytics.h"

#include "analytics/events/ParameterValueRepository.h"
#include "engine/core/MainThread.h"

namespace KorvaneModules::Analytics {

StandInAnalytics::StandInAnalytics()
    : parameterValues(MakeRef<KorvaneAnalyticsModule::ParameterValueRepository>(
          *ReflectionUtilities::RuntimeAssembliesScannerFactory::Create(),
          *KorvaneAnalyticsModule::EventDefinitionRepository::Create()))
{
}

void StandInAnalytics::LogEvent(const Engine::AnyRef& eventObject)
{
    if (!Engine::MainThread::IsCurrent()) {
        // The weak pointer lets an event that is still queued when this object dies be dropped. It
        // is empty unless a shared pointer owns the object, and then such events are lost.
        Engine::MainThread::Post([self = weak_from_this(), eventObject] {
            if (const auto analytics = self.lock())
                analytics->LogEvent(eventObject);
        });
        return;
    }

    // Decorators come first, so that what they put into the object is there when its parameters
    // are read.
    decorators.InvokeDecorators(eventObject);
    KorvaneAnalyticsModule::Event event{parameterValues->GetEventName(eventObject.Type())};
    for (auto& parameter : parameterValues->GetParameters(eventObject))
        event.EncodedParameters.push_back({std::move(parameter.Name), std::move(parameter.Value), parameter.ValueType});
    eventLogged.Raise(event);
}

void StandInAnalytics::RegisterDecorator(Ref<Interfaces::IEventDecorator<>> decorator)
{
    decorators.RegisterDecorator(std::move(decorator));
}

} // namespace KorvaneModules::Analytics

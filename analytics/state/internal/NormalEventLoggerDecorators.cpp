/*
 * Wraps a normal event logger in two layers. One runs the decorators before an event and announces
 * its missing parameters afterwards; the other refuses an event that arrives while one is still
 * being logged. Handlers and decorators may log events of their own only if the first layer lies
 * outside the second. Game ended events pass through both layers without these steps.
 */
#include "analytics/state/internal/NormalEventLoggerDecorators.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

NestedEventLoggingException::NestedEventLoggingException(const std::string& eventName)
    : std::logic_error("Event " + eventName
          + " is being logged recursively while another event is being logged. This is not allowed. Most likely this "
            "is due to a Global State Provider that sends an event while collecting its data. If this is the case you "
            "should modify that provider to not send events. Look in the stacktrace to find out which global state "
            "provider to fix.")
{
}

NormalEventLoggerEventDecoratorDecorator::NormalEventLoggerEventDecoratorDecorator(
    Ref<Analytics::DecoratorRegistry> decoratorRegistry, Ref<INormalEventLogger> decoratee,
    Ref<NormalEventValidator> validator)
    : decoratorRegistry(std::move(decoratorRegistry))
    , decoratee(std::move(decoratee))
    , validator(std::move(validator))
{
}

void NormalEventLoggerEventDecoratorDecorator::LogEvent(const Engine::AnyRef& eventObject)
{
    decoratorRegistry->InvokeDecorators(eventObject);
    decoratee->LogEvent(eventObject);
    // Reached only when the event was logged; an exception from the decoratee skips the
    // announcement.
    validator->AnnounceMissingParameters();
}

NestedNormalEventLoggerDecorator::NestedNormalEventLoggerDecorator(
    Ref<IParameterValueRepository> parameterValues, Ref<INormalEventLogger> decoratee)
    : parameterValues(std::move(parameterValues))
    , decoratee(std::move(decoratee))
{
}

void NestedNormalEventLoggerDecorator::LogEvent(const Engine::AnyRef& eventObject)
{
    // The exception names the inner event, the one refused, not the one under way. It is thrown
    // before the flag is touched, so the outer event still counts as being logged.
    if (isLogging)
        throw NestedEventLoggingException(parameterValues->GetEventName(eventObject.Type()));
    isLogging = true;
    try {
        decoratee->LogEvent(eventObject);
    } catch (...) {
        // Without this reset, one failed event would cause all later ones to be refused as nested.
        isLogging = false;
        throw;
    }
    isLogging = false;
}

} // namespace KorvaneModules::KorvaneAnalyticsModule

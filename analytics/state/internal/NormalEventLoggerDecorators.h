#pragma once

#include "analytics/events/internal/INormalEventLogger.h"
#include "analytics/state/DecoratorRegistry.h"
#include "analytics/state/internal/NormalEventValidator.h"

#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

class NestedEventLoggingException final : public std::logic_error {
public:
    explicit NestedEventLoggingException(const std::string& eventName);
};

/// The outer link: what runs here may log events itself. Decorators come before the event, reports of what it lacks
/// after it.
class NormalEventLoggerEventDecoratorDecorator final : public INormalEventLogger {
public:
    NormalEventLoggerEventDecoratorDecorator(Ref<Analytics::DecoratorRegistry> decoratorRegistry,
        Ref<INormalEventLogger> decoratee, Ref<NormalEventValidator> validator);

    void LogEvent(const Engine::AnyRef& eventObject) override;
    void LogGameEndedEvent(double lastActiveTimestamp) override { decoratee->LogGameEndedEvent(lastActiveTimestamp); }

private:
    const Ref<Analytics::DecoratorRegistry> decoratorRegistry;
    const Ref<INormalEventLogger> decoratee;
    const Ref<NormalEventValidator> validator;
};

/// The middle link: refuses an event while another is being logged.
class NestedNormalEventLoggerDecorator final : public INormalEventLogger {
public:
    NestedNormalEventLoggerDecorator(Ref<IParameterValueRepository> parameterValues, Ref<INormalEventLogger> decoratee);

    void LogEvent(const Engine::AnyRef& eventObject) override;
    void LogGameEndedEvent(double lastActiveTimestamp) override { decoratee->LogGameEndedEvent(lastActiveTimestamp); }

private:
    const Ref<IParameterValueRepository> parameterValues;
    const Ref<INormalEventLogger> decoratee;
    bool isLogging = false;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
